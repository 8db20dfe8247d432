import type { Keyframe, PropertyValue } from '#engine/view/ViewDescription';

/** The keyframes of a property, by frame. Numbers change evenly from one to the next, other values jump. */
export const frames = (values: Record<number, PropertyValue>): Keyframe[] =>
  Object.entries(values).map(([index, value]) => ({ index: Number(index), value, tween: true }));
