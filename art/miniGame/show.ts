import type { PoseKey, SlotKey } from '#engine/skeleton/SkeletonData';
import { SkeletonBuilder } from '../skeletons/SkeletonBuilder';
import type { SkeletonDrawing } from '../skeletons/SkeletonDrawing';

/** A part of a skeleton: a picture with its own bone. */
export interface Prop {
  /** SVG elements, drawn round the point 0, 0. */
  body: string;
  /** Drawings that replace `body` in other skins of the skeleton. */
  skins?: Record<string, string>;
  x?: number;
  y?: number;
  poses?: PoseKey[];
  alphas?: SlotKey[];
}

/** Visible from one frame to another, with a short fade at each end. */
export const seen = (from: number, until: number, fade = 3): SlotKey[] => [
  ...(from > 0
    ? [
        { frame: 0, alpha: 0 },
        { frame: from, alpha: 0 },
      ]
    : []),
  { frame: from > 0 ? from + fade : 0, alpha: 1 },
  { frame: until - fade, alpha: 1 },
  { frame: until, alpha: 0 },
];

/** A skeleton with one clip. `props` are in order from back to front. */
export function show(folder: string, name: string, duration: number, props: Prop[]): SkeletonDrawing {
  const troupe = new SkeletonBuilder(folder);
  for (const { body, skins = {}, x, y, poses, alphas } of props) {
    const prop = troupe.addPart(troupe.addPicture(body), { bone: { x, y }, poses, alphas });
    for (const [skin, other] of Object.entries(skins))
      troupe.setPicture(prop, troupe.addPicture(other), skin);
  }
  return troupe.build(duration, undefined, name);
}
