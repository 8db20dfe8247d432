/*
 * Draws one map stage as a stack of named layers and gives it three keyframe animations. The
 * pedestal and its light lie at the bottom, the stage's icons stand on it, and the pointer and the
 * lock come last, so they cover the rest. Animations find their nodes by number: a child's
 * `compId` must equal the `target` of the track that moves it. `ani1` bobs the pointer, `ani2`
 * turns the rays and makes the sparkles twinkle, and `ani3` pulses the two rings.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { MIDDLE, picture } from '../../commonUI/nodes';
import { CENTRED, INK, label, outlined } from '../../commonUI/text';
import { ground } from '../../commonUI/windowParts';
import { decor, lock } from '../parts';

/** The middle of the pedestal, which is placed on the road. */
export const FOOT = { x: 60, y: 92 } as const;

/**
 * The common place of the fight, story, game and chest icons. It is centred on the pedestal, since
 * 18 + 84 / 2 = 60. The icons lie exactly over one another, so where several are visible the later
 * child covers the earlier.
 */
const MARK = { x: 18, y: 16, width: 84, height: 84 } as const;
/**
 * Names and numbers pair up by position, and each number must stay unique within this view.
 * `ARROW` is 1, for example: `imgNow` carries it as `compId` and `ani1` targets it.
 */
const [ARROW, INNER_RING, OUTER_RING, GLOW, LEFT_SPARKLE, RIGHT_SPARKLE] = [1, 2, 3, 4, 5, 6];

/** Moves a value from `from` to `to` and back. */
const swing = (from: number, to: number, frames: number) => [
  { index: 0, value: from, tween: true, tweenMethod: 'quadInOut' },
  { index: Math.floor(frames / 2), value: to, tween: true, tweenMethod: 'quadInOut' },
  { index: frames, value: from },
];

/**
 * Has no x or y, so both rings share the origin of `boxNow`. That box flattens them to lie on the
 * ground: 137 becomes about 158 wide (times 1.15) and 79 high (times 0.58).
 */
const ring = (compId: number) =>
  ({ ...decor('adventure/ring.png', { ...MIDDLE, width: 137, height: 137 }), compId }) as const;
/**
 * Width and height get the same values, so the ring stays round before its box flattens it, and it
 * grows more opaque as it shrinks. With 25 frames the turning point is floor(12.5) = 12: the inner
 * ring is 110 wide at frame 0, 97 at frame 12 and 110 again at frame 25.
 */
const pulse = (target: number, wide: number, narrow: number) => ({
  target,
  keyframes: { width: swing(wide, narrow, 25), height: swing(wide, narrow, 25), alpha: swing(0.5, 1, 25) },
});

/**
 * The y of 60 holds only until `ani2` plays, because `twinkle` then sets y from 66 up to 48 and
 * back. The two x values, 14 and 106, lie 46 to either side of the middle at 60.
 */
const sparkle = (compId: number, x: number) =>
  ({ ...decor('adventure/sparkle.png', { ...MIDDLE, x, y: 60, width: 26, height: 26 }), compId }) as const;
/**
 * The callers pass opposite alpha ranges, so one sparkle fades out while the other appears: at
 * frame 20 the left one is at 1 and the right one at 0. Each track ends on its starting value, so
 * a replay begins without a jump. Its 40 frames match the turn of the rays in the same animation;
 * change both together.
 */
const twinkle = (target: number, from: number, to: number) => ({
  target,
  keyframes: { alpha: swing(from, to, 40), y: swing(66, 48, 40), rotation: swing(0, 60, 40) },
});

/** A stage on its chapter's map. */
export const AdvMapItemUI = {
  type: 'View',
  props: { width: 120, height: 126 },
  child: [
    picture('imgNow1', { ...MIDDLE, ...FOOT, skin: 'adventure/baseLight.png', width: 170, height: 100 }),
    {
      type: 'Box',
      props: { var: 'boxNow', x: FOOT.x, y: FOOT.y + 4, scaleX: 1.15, scaleY: 0.58, mouseEnabled: false },
      child: [ring(INNER_RING), ring(OUTER_RING)],
    },
    decor('adventure/pedestal.png', { name: 'imgBot', x: 6, y: 68, width: 108, height: 58 }),
    picture('imgRole', { ...MARK, skin: 'adventure/fight.png' }),
    { type: 'Clip', props: { ...MARK, var: 'clipStage', skin: 'adventure/story.png', clipX: 2 } },
    {
      type: 'Box',
      props: { var: 'boxGame' },
      child: [{ type: 'Clip', props: { ...MARK, var: 'clip_game', skin: 'adventure/game.png', clipX: 2 } }],
    },
    {
      type: 'Box',
      props: { var: 'boxReward' },
      child: [
        {
          ...picture('imgLight', {
            ...MIDDLE,
            skin: 'adventure/rays.png',
            x: 60,
            y: 62,
            width: 150,
            height: 150,
          }),
          compId: GLOW,
        },
        { type: 'Clip', props: { ...MARK, var: 'clipBox', skin: 'adventure/chest.png', clipX: 2 } },
        {
          type: 'Box',
          props: { var: 'boxSparkles' },
          child: [sparkle(LEFT_SPARKLE, 14), sparkle(RIGHT_SPARKLE, 106)],
        },
        {
          type: 'Box',
          props: { var: 'boxRwdInfo', x: 8, y: -24 },
          child: [
            decor('adventure/bubble.png', { width: 104, height: 50 }),
            picture('imgRwd', { x: 7, y: 2, width: 36, height: 36 }),
            label('txtReward', { ...CENTRED, x: 40, width: 58, height: 40, fontSize: 20, bold: true }),
          ],
        },
      ],
    },
    label('txtStage', {
      ...CENTRED,
      y: 104,
      width: 120,
      height: 28,
      ...outlined('yellow', 22),
      strokeColor: INK.plain,
    }),
    {
      ...picture('imgNow', { skin: 'adventure/pointer.png', x: 37, y: 8, width: 46, height: 50, pivotY: 52 }),
      compId: ARROW,
    },
    {
      type: 'Box',
      props: { var: 'boxLock' },
      child: [
        lock({ x: 28, y: 32 }),
        ground('rose', { x: -10, y: 96, width: 140, height: 48 }),
        label('txtLock', { ...CENTRED, x: -10, y: 96, width: 140, height: 46, color: INK.bad }),
      ],
    },
  ],
  animations: [
    {
      name: 'ani1',
      frameRate: 24,
      action: 2,
      nodes: [{ target: ARROW, keyframes: { y: swing(8, 25, 16) } }],
    },
    {
      name: 'ani2',
      frameRate: 24,
      nodes: [
        {
          target: GLOW,
          keyframes: {
            rotation: [
              { index: 0, value: 0, tween: true },
              { index: 40, value: 47.6 },
            ],
          },
        },
        twinkle(LEFT_SPARKLE, 0, 1),
        twinkle(RIGHT_SPARKLE, 1, 0),
      ],
    },
    {
      name: 'ani3',
      frameRate: 24,
      action: 2,
      nodes: [pulse(INNER_RING, 110, 97), pulse(OUTER_RING, 137, 101)],
    },
  ],
} as const satisfies ViewDescription;
