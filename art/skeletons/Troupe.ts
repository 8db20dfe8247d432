import type { AnimationData, BoneData, PictureData, PoseKey, SlotKey } from '#engine/skeleton/SkeletonData';
import { round } from '../svg';
import { clip } from './clips';
import { cut, type Puppet } from './Puppet';

interface Act {
  /** Where the actor stands before it moves, and what it hangs on. */
  bone?: Omit<BoneData, 'name'>;
  poses?: PoseKey[];
  alphas?: SlotKey[];
}

/** Gathers a skeleton of many small actors that share a few pictures, from back to front. */
export class Troupe {
  private readonly puppet: Puppet = {
    bones: [],
    slots: [],
    skins: { default: {} },
    animations: [],
    pictures: {},
  };
  private readonly costumes = new Map<string, PictureData>();
  private readonly poses: Record<string, PoseKey[]> = {};
  private readonly alphas: Record<string, SlotKey[]> = {};

  constructor(private readonly folder: string) {}

  /**
   * A picture for actors to show, drawn round the origin. `sharpness` is how many pixels it gets for one of the stage:
   * lights need few, and what swells needs more.
   */
  costume(body: string, sharpness = 1): PictureData {
    const known = this.costumes.get(body);
    if (known) return known;
    const { drawing, x: left, y: top } = cut(body, [0, 0], sharpness);
    const path = `${this.folder}/${this.costumes.size}.png`;
    const [x, y, width, height] = [left, top, drawing.width, drawing.height].map((each) =>
      round(each / sharpness),
    );
    const costume = { path, x, y, width, height };
    this.puppet.pictures[path] = drawing;
    this.costumes.set(body, costume);
    return costume;
  }

  /** A bone that shows nothing; those that hang on it move with it. */
  pivot({ bone, poses }: Act): string {
    const name = `part${this.puppet.bones.length}`;
    this.puppet.bones.push({ name, ...bone });
    if (poses) this.poses[name] = poses;
    return name;
  }

  actor(costume: PictureData, act: Act = {}): string {
    const name = this.pivot(act);
    this.puppet.slots.push({ name, bone: name });
    this.dress(name, costume);
    if (act.alphas) this.alphas[name] = act.alphas;
    return name;
  }

  /** What an actor shows, in another skin than the usual one. */
  dress(actor: string, costume: PictureData, skin = 'default'): void {
    this.puppet.skins[skin] = { ...this.puppet.skins[skin], [actor]: costume };
  }

  /** All do as their acts say. */
  perform(duration: number, labels?: AnimationData['labels'], name = 'play'): Puppet {
    return this.repertoire([clip(name, duration, this.poses, { slots: this.alphas, labels })]);
  }

  /** The same with clips of their own, which name the actors as `actor` did. */
  repertoire(animations: AnimationData[]): Puppet {
    return { ...this.puppet, animations };
  }
}

export const sized = (frame: number, scale: number) => ({ frame, scaleX: scale, scaleY: scale });

/** Unseen until a frame, fully there from the second to the third, and gone at the last. */
export const seen = (...frames: [number, number, number, number]): SlotKey[] =>
  frames.map((frame, index) => ({ frame, alpha: index === 1 || index === 2 ? 1 : 0 }));
