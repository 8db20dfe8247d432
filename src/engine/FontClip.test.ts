/*
 * Checks in a real layout that `FontClip` scales a number down to a smaller width and keeps its
 * lower edge in place.
 */
import { expect, test, vi } from 'vitest';
import { FontClip } from './FontClip';

/** An empty picture with room for ten characters, each 20 pixels wide. */
const STRIP = Object.assign(document.createElement('canvas'), { width: 200, height: 30 }).toDataURL();

test('a long number shrinks to the width that was set', async () => {
  const clip = Object.assign(new FontClip(), { sheet: '0123456789', skin: STRIP, value: '99991234' });
  // The skin loads asynchronously; afterwards eight characters of 20 pixels give 160.
  await vi.waitFor(() => expect(clip.width).toBe(160));
  Object.assign(clip, { width: 100, align: 'right' });
  // The scale is 100 / 160 = 0.625, so the row is 18.75 high and starts at 11.25 to end at 30.
  const { left, right, bottom } = clip.container.getLocalBounds();
  expect([left, right, bottom].map(Math.round)).toEqual([0, 100, 30]);
});
