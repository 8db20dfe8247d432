/*
 * Makes a skeleton with one bone, one slot and one picture, and gives it a fixed list of clips.
 * The clips address the bone as `body`, so that name must stay the same in both places. The list
 * is built once and shared by the skeletons of all calls, so changing it in one result changes the
 * others.
 */
import type { AnimationData } from '#engine/skeleton/SkeletonData';
import { act, keys, swing } from './clips';
import { cut, type SkeletonDrawing } from './SkeletonDrawing';

/**
 * The pose without any change. Clips that start and end on it can repeat without a jump.
 */
const still = {};

/** Clips for a figure that is one picture and looks to the left: breathe, hop, lunge, shrink back and fall. */
const CLIPS: AnimationData[] = [
  act('idle', 60, { body: swing(60, still, { scaleX: 0.97, scaleY: 1.05 }, still) }),
  act('move', 24, {
    body: swing(
      24,
      { scaleY: 0.94 },
      { y: -16, scaleY: 1.05 },
      { scaleY: 0.94 },
      { y: -16, scaleY: 1.05 },
      { scaleY: 0.94 },
    ),
  }),
  act(
    'attack1',
    26,
    {
      body: keys(
        { frame: 0 },
        { frame: 7, x: 20, scaleY: 0.86 },
        { frame: 13, x: -60, y: -14, rotation: -12 },
        { frame: 26 },
      ),
    },
    { labels: [{ frame: 13, name: 'complete' }] },
  ),
  act(
    'attack2',
    46,
    {
      body: keys(
        { frame: 0 },
        { frame: 12, scaleX: 1.15, scaleY: 0.8 },
        { frame: 24, y: -90, scaleX: 1.1, scaleY: 1.12 },
        { frame: 32, x: -46, scaleX: 1.2, scaleY: 0.78 },
        { frame: 46 },
      ),
    },
    {
      labels: [
        { frame: 8, name: 'cutln' },
        { frame: 32, name: 'complete' },
      ],
    },
  ),
  act('hurt', 14, {
    body: keys({ frame: 0 }, { frame: 4, x: 20, rotation: 8, scaleY: 0.9 }, { frame: 14 }),
  }),
  act('dead', 26, {
    body: keys({ frame: 0 }, { frame: 10, y: -20, rotation: 20 }, { frame: 26, x: 16, rotation: 92 }),
  }),
];

/** A figure that is one picture. `feet` is the point where it touches the ground. */
export function beast(
  folder: string,
  body: string,
  feet: readonly [x: number, y: number],
  scale: number,
): SkeletonDrawing {
  const path = `${folder}/body.png`;
  // Measured from `feet`, so squashing and turning happen about the ground point. With content
  // starting at 10, feet at 50 and scale 2, `x` is (10 - 1 - 50) * 2 = -82.
  const { drawing, x, y } = cut(body, feet, scale);
  return {
    bones: [{ name: 'body' }],
    slots: [{ name: 'body', bone: 'body' }],
    skins: { default: { body: { path, x, y } } },
    animations: CLIPS,
    pictures: { [path]: drawing },
  };
}
