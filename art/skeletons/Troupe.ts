import type { AnimationData, BoneData, PoseKey, SlotKey } from '../../src/engine/skeleton/SkeletonData';
import { clip } from './clips';
import { cut, type Puppet } from './Puppet';

interface Act {
  /** Where the actor stands before it moves, and what it hangs on. */
  bone?: Omit<BoneData, 'name'>;
  poses?: PoseKey[];
  alphas?: SlotKey[];
}

/** Gathers an effect of many small actors that share a few pictures, from back to front. */
export class Troupe {
  private readonly puppet: Puppet = {
    bones: [],
    slots: [],
    skins: { default: {} },
    animations: [],
    pictures: {},
  };
  private readonly poses: Record<string, PoseKey[]> = {};
  private readonly alphas: Record<string, SlotKey[]> = {};

  constructor(private readonly folder: string) {}

  /** A picture for actors to show, drawn round the origin. */
  costume(name: string, body: string) {
    const { drawing, x, y } = cut(body, [0, 0], 1);
    const path = `${this.folder}/${name}.png`;
    this.puppet.pictures[path] = drawing;
    return { path, x, y };
  }

  /** A bone that shows nothing; those that hang on it move with it. */
  pivot({ bone, poses }: Act): string {
    const name = `part${this.puppet.bones.length}`;
    this.puppet.bones.push({ name, ...bone });
    if (poses) this.poses[name] = poses;
    return name;
  }

  actor(costume: ReturnType<Troupe['costume']>, act: Act): void {
    const name = this.pivot(act);
    this.puppet.slots.push({ name, bone: name });
    this.puppet.skins.default[name] = costume;
    if (act.alphas) this.alphas[name] = act.alphas;
  }

  perform(duration: number, labels?: AnimationData['labels']): Puppet {
    return {
      ...this.puppet,
      animations: [clip('play', duration, this.poses, { slots: this.alphas, labels })],
    };
  }
}

export const sized = (frame: number, scale: number) => ({ frame, scaleX: scale, scaleY: scale });

/** Unseen until a frame, fully there from the second to the third, and gone at the last. */
export const seen = (...frames: [number, number, number, number]): SlotKey[] =>
  frames.map((frame, index) => ({ frame, alpha: index === 1 || index === 2 ? 1 : 0 }));
