import type { Keyframe, PropertyValue } from '#engine/view/ViewDescription';

/** The keys of a timeline's property, by frame. Numbers glide evenly from one to the next, all else jumps. */
export const frames = (values: Record<number, PropertyValue>): Keyframe[] =>
  Object.entries(values).map(([index, value]) => ({ index: Number(index), value, tween: true }));
