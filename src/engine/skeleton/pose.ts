import { Matrix } from 'pixi.js';
import { Ease } from '../Tween';
import type { SlotKey } from './SkeletonData';
import type { Animation, BoneKey, FullPose, SkeletonTemplate } from './SkeletonTemplate';

/**
 * Matrices that all skeletons share. This works because each skeleton is drawn before the pose of the next one is
 * computed.
 */
const matrices: Matrix[] = [];
const local = new Matrix();
const still: FullPose = { x: 0, y: 0, rotation: 0, scaleX: 1, scaleY: 1 };
const moved: FullPose = { ...still };

/** An animation at one of its frames. */
export interface AnimationState {
  animation?: Animation;
  frame: number;
  /** The pose from which the animation blends in. Undefined when the blend is complete. */
  before?: readonly FullPose[];
}

/** Returns the position of each bone, in the coordinates of the skeleton. The next call overwrites the result. */
export function poseBones({ bones }: SkeletonTemplate, moment: AnimationState): readonly Matrix[] {
  for (let place = 0; place < bones.length; place++) {
    const { parent, pose } = bones[place];
    const change = changeAt(moment, place);
    const angle = ((pose.rotation + change.rotation) * Math.PI) / 180;
    const cos = Math.cos(angle);
    const sin = Math.sin(angle);
    const scaleX = pose.scaleX * change.scaleX;
    const scaleY = pose.scaleY * change.scaleY;
    local.set(cos * scaleX, sin * scaleX, -sin * scaleY, cos * scaleY, pose.x + change.x, pose.y + change.y);
    matrices[place] ??= new Matrix();
    matrices[place].copyFrom(local);
    if (parent >= 0) matrices[place].prepend(matrices[parent]);
  }
  return matrices;
}

/**
 * Returns the change that the animation makes to the pose of each bone. The result is a copy, so later calls do not
 * overwrite it.
 */
export const changesAt = ({ bones }: SkeletonTemplate, moment: AnimationState): FullPose[] =>
  bones.map((_, place) => ({ ...changeAt(moment, place) }));

function changeAt({ animation, frame, before }: AnimationState, place: number): FullPose {
  const keys = animation?.bones[place];
  const change = keys?.length ? poseAt(keys, frame) : still;
  return before && animation ? between(before[place], change, Ease.quadOut(frame / animation.blend)) : change;
}

function poseAt(keys: BoneKey[], frame: number): FullPose {
  const place = keyBefore(keys, frame);
  const key = keys[place];
  const next = keys[place + 1];
  if (!next || frame <= key.frame) return key;
  return between(key, next, key.ease((frame - key.frame) / (next.frame - key.frame)));
}

function between(one: FullPose, other: FullPose, amount: number): FullPose {
  moved.x = one.x + (other.x - one.x) * amount;
  moved.y = one.y + (other.y - one.y) * amount;
  moved.rotation = one.rotation + (other.rotation - one.rotation) * amount;
  moved.scaleX = one.scaleX + (other.scaleX - one.scaleX) * amount;
  moved.scaleY = one.scaleY + (other.scaleY - one.scaleY) * amount;
  return moved;
}

export function alphaAt(keys: SlotKey[], frame: number): number {
  const place = keyBefore(keys, frame);
  const { alpha = 1, frame: start, ease } = keys[place];
  const next = keys[place + 1];
  if (!next || frame <= start) return alpha;
  const amount = (Ease[ease as keyof typeof Ease] ?? Ease.linearNone)((frame - start) / (next.frame - start));
  return alpha + ((next.alpha ?? 1) - alpha) * amount;
}

/**
 * Returns the picture that an animation shows in a slot at a frame, or undefined if that is the picture of the skin.
 */
export function pathAt(keys: SlotKey[], frame: number): string | undefined {
  for (let place = keyBefore(keys, frame); place >= 0; place--) if (keys[place].path) return keys[place].path;
  return undefined;
}

/** Returns the index of the last keyframe up to a frame, or 0 if there is none. */
function keyBefore(keys: readonly { frame: number }[], frame: number): number {
  let place = keys.length - 1;
  while (place > 0 && keys[place].frame > frame) place--;
  return place;
}
