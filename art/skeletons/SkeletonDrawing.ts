import type { AnimationData, BoneData, PictureData, SlotData } from '#engine/skeleton/SkeletonData';
import { bounds } from '../bounds';
import type { Drawing } from '../svg';

/** A skeleton with its pictures as separate drawings, before they are packed into one sheet. */
export interface SkeletonDrawing {
  bones: BoneData[];
  slots: SlotData[];
  /** Pictures by skin, then by slot. */
  skins: Record<string, Record<string, PictureData>>;
  animations: AnimationData[];
  pictures: Record<string, Drawing>;
  /** Path of another skeleton file with the same pictures. Both use the sheet of that file. */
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
 * Returns bones for the left and the right side. The right bone has a mirrored parent, so that equal rotations move
 * both sides outwards, and both use the same pictures.
 */
export function pairOfBones(name: string, parent: string | undefined, x: number, y: number): BoneData[] {
  return [
    { name: `${name}Left`, parent, x, y },
    { name: `${name}Mirror`, parent, x: -x, y, scaleX: -1 },
    { name: `${name}Right`, parent: `${name}Mirror` },
  ];
}
