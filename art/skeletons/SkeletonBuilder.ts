import type { AnimationData, BoneData, PictureData, PoseKey, SlotKey } from '#engine/skeleton/SkeletonData';
import { round } from '../svg';
import { clip } from './clips';
import { cut, type SkeletonDrawing } from './SkeletonDrawing';

interface PartOptions {
  /** Parent bone and position before the first movement. */
  bone?: Omit<BoneData, 'name'>;
  poses?: PoseKey[];
  alphas?: SlotKey[];
}

/** Builds a skeleton of many small parts that share a few pictures. Parts are added from back to front. */
export class SkeletonBuilder {
  private readonly skeleton: SkeletonDrawing = {
    bones: [],
    slots: [],
    skins: { default: {} },
    animations: [],
    pictures: {},
  };
  private readonly knownPictures = new Map<string, PictureData>();
  private readonly poses: Record<string, PoseKey[]> = {};
  private readonly alphas: Record<string, SlotKey[]> = {};

  constructor(private readonly folder: string) {}

  /**
   * Adds a picture for parts, drawn round the origin. `sharpness` is its resolution, in pixels for one pixel of the
   * stage. Soft lights need few, and pictures that grow need more.
   */
  addPicture(body: string, sharpness = 1): PictureData {
    const known = this.knownPictures.get(body);
    if (known) return known;
    const { drawing, x: left, y: top } = cut(body, [0, 0], sharpness);
    const path = `${this.folder}/${this.knownPictures.size}.png`;
    const [x, y, width, height] = [left, top, drawing.width, drawing.height].map((each) =>
      round(each / sharpness),
    );
    const costume = { path, x, y, width, height };
    this.skeleton.pictures[path] = drawing;
    this.knownPictures.set(body, costume);
    return costume;
  }

  /** Adds a bone without a picture. Its child bones move with it. */
  addBone({ bone, poses }: PartOptions): string {
    const name = `part${this.skeleton.bones.length}`;
    this.skeleton.bones.push({ name, ...bone });
    if (poses) this.poses[name] = poses;
    return name;
  }

  addPart(costume: PictureData, act: PartOptions = {}): string {
    const name = this.addBone(act);
    this.skeleton.slots.push({ name, bone: name });
    this.setPicture(name, costume);
    if (act.alphas) this.alphas[name] = act.alphas;
    return name;
  }

  /** Sets the picture that a part has in a skin. */
  setPicture(actor: string, costume: PictureData, skin = 'default'): void {
    this.skeleton.skins[skin] = { ...this.skeleton.skins[skin], [actor]: costume };
  }

  /** Returns the skeleton with one clip, in which all parts move as they were defined. */
  build(duration: number, labels?: AnimationData['labels'], name = 'play'): SkeletonDrawing {
    return this.buildWithClips([clip(name, duration, this.poses, { slots: this.alphas, labels })]);
  }

  /** Returns the skeleton with the given clips, which refer to parts by the names that `addPart` returned. */
  buildWithClips(animations: AnimationData[]): SkeletonDrawing {
    return { ...this.skeleton, animations };
  }
}

export const sized = (frame: number, scale: number) => ({ frame, scaleX: scale, scaleY: scale });

/** Invisible until the first frame, fully visible from the second to the third, and gone at the last. */
export const seen = (...frames: [number, number, number, number]): SlotKey[] =>
  frames.map((frame, index) => ({ frame, alpha: index === 1 || index === 2 ? 1 : 0 }));
