import { Matrix } from 'pixi.js';
import { Ease } from '../Tween';
import type { SlotKey } from './SkeletonData';
import type { Animation, BoneKey, FullPose, SkeletonTemplate } from './SkeletonTemplate';

/** Used anew for every skeleton, whose pose is drawn before the next one's is worked out. */
const matrices: Matrix[] = [];
const local = new Matrix();
const still: FullPose = { x: 0, y: 0, rotation: 0, scaleX: 1, scaleY: 1 };
const moved: FullPose = { ...still };

/** Where every bone lies at a frame, in the skeleton's coordinates. The matrices hold until the next call. */
export function poseBones(
  { bones }: SkeletonTemplate,
  animation: Animation | undefined,
  frame: number,
): readonly Matrix[] {
  for (let place = 0; place < bones.length; place++) {
    const { parent, pose } = bones[place];
    const keys = animation?.bones[place];
    const change = keys?.length ? poseAt(keys, frame) : still;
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

function poseAt(keys: BoneKey[], frame: number): FullPose {
  const place = keyBefore(keys, frame);
  const key = keys[place];
  const next = keys[place + 1];
  if (!next || frame <= key.frame) return key;
  const amount = key.ease((frame - key.frame) / (next.frame - key.frame));
  moved.x = key.x + (next.x - key.x) * amount;
  moved.y = key.y + (next.y - key.y) * amount;
  moved.rotation = key.rotation + (next.rotation - key.rotation) * amount;
  moved.scaleX = key.scaleX + (next.scaleX - key.scaleX) * amount;
  moved.scaleY = key.scaleY + (next.scaleY - key.scaleY) * amount;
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

/** The path that the last key up to this frame changed a slot's picture to. */
export function pathAt(keys: SlotKey[], frame: number): string | undefined {
  for (let place = keyBefore(keys, frame); place >= 0; place--) if (keys[place].path) return keys[place].path;
  return undefined;
}

/** The last key up to a frame; before all keys, the first. */
function keyBefore(keys: readonly { frame: number }[], frame: number): number {
  let place = keys.length - 1;
  while (place > 0 && keys[place].frame > frame) place--;
  return place;
}
