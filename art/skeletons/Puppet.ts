import type { AnimationData, BoneData, PictureData, SlotData } from '#engine/skeleton/SkeletonData';
import { bounds } from '../bounds';
import type { Drawing } from '../svg';

/** A skeleton with its pictures as separate drawings, before they are packed into one sheet. */
export interface Puppet {
  bones: BoneData[];
  slots: SlotData[];
  /** By skin, then slot. */
  skins: Record<string, Record<string, PictureData>>;
  animations: AnimationData[];
  pictures: Record<string, Drawing>;
  /** Another skeleton file with the same pictures, whose sheet serves this one too. */
  sheetOf?: string;
}

/** Crops a drawing to its content. Also returns the position of its corner, relative to a joint of the figure. */
export function cut(body: string, joint: readonly [x: number, y: number], scale: number) {
  const [left, top, width, height] = bounds(body);
  const edge = 2 / scale;
  const view = [left - edge, top - edge, width + 2 * edge, height + 2 * edge] as const;
  const drawing: Drawing = {
    width: Math.ceil(view[2] * scale),
    height: Math.ceil(view[3] * scale),
    view: [view[0], view[1], Math.ceil(view[2] * scale) / scale, Math.ceil(view[3] * scale) / scale],
    body,
  };
  const round = (value: number) => Math.round(value * 10) / 10;
  return { drawing, x: round((view[0] - joint[0]) * scale), y: round((view[1] - joint[1]) * scale) };
}

/**
 * A bone for each side. The right one hangs on a mirror, so that the same turn moves both outwards, and both show the
 * same pictures.
 */
export function pairOfBones(name: string, parent: string | undefined, x: number, y: number): BoneData[] {
  return [
    { name: `${name}Left`, parent, x, y },
    { name: `${name}Mirror`, parent, x: -x, y, scaleX: -1 },
    { name: `${name}Right`, parent: `${name}Mirror` },
  ];
}
