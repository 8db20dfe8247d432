/*
 * Describes the battle ground in three layers: the field with eight fighter positions, a picture
 * at the right edge, and a cut-in that plays over everything. The field and the cut-in picture sit
 * in centred boxes 1334 wide, so their coordinates hold on a wider stage, while the shade and the
 * band stretch with it. The animation finds its nodes by compId, so those numbers and the targets
 * must change together.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { FILL, shade } from '../parts';

/** A fighter's position. x and y are those of its feet; the box begins 75 to the left of them and 180 above. */
const stand = <const Name extends string>(name: Name, x: number, y: number) =>
  ({ type: 'Box', props: { var: name, x: x - 75, y: y - 180, width: 150, height: 180 } }) as const;

/**
 * Heights of the feet in the back and front rows. Fighters with odd numbers stand at FAR and even
 * ones at NEAR; 0 to 3 are on the left and 4 to 7 on the right.
 */
const [FAR, NEAR] = [468, 584];

/**
 * A keyframe whose tween method shapes the way to the next key.
 */
const key = (index: number, value: number, tweenMethod = 'linearNone') =>
  ({ index, value, tween: true, tweenMethod }) as const;

/**
 * The near row comes after the far row because the boxes overlap in height, 288 to 468 against 404
 * to 584, and the nearer figures must be in front.
 */
export const GroundUI = {
  type: 'Box',
  props: { width: 1334, height: 750 },
  child: [
    {
      type: 'Box',
      props: { var: 'boxField', centerX: 0, width: 1334, height: 750 },
      child: [
        { type: 'Image', props: { var: 'imgTurn', skin: 'battle/turn.png', width: 150, height: 56 } },
        stand('fighter_1', 405, FAR),
        stand('fighter_3', 145, FAR),
        stand('fighter_5', 919, FAR),
        stand('fighter_7', 1199, FAR),
        stand('fighter_0', 535, NEAR),
        stand('fighter_2', 275, NEAR),
        stand('fighter_4', 779, NEAR),
        stand('fighter_6', 1059, NEAR),
        { type: 'Box', props: { var: 'boxEffect' } },
      ],
    },
    {
      type: 'Box',
      props: { right: 0, y: 522, width: 0, height: 0 },
      child: [
        {
          type: 'Box',
          props: { var: 'boxCorner' },
          child: [{ type: 'Image', props: { var: 'imgCorner', width: 200, height: 228 } }],
        },
      ],
    },
    {
      type: 'Box',
      compId: 1,
      props: { ...FILL, var: 'boxCutIn' },
      child: [
        shade,
        {
          type: 'Image',
          compId: 2,
          props: { skin: 'battle/band.png', left: 0, right: 0, y: 375, height: 320, anchorY: 0.5 },
        },
        {
          type: 'Box',
          props: { centerX: 0, width: 1334, height: 750 },
          child: [
            { type: 'Image', compId: 3, props: { var: 'imgCutIn', y: 375, anchorX: 0.5, anchorY: 0.5 } },
          ],
        },
      ],
    },
  ],
  animations: [
    {
      name: 'ani1',
      frameRate: 30,
      nodes: [
        { target: 1, keyframes: { alpha: [key(0, 0), key(4, 1), key(28, 1), key(33, 0)] } },
        { target: 2, keyframes: { scaleY: [key(0, 0.05, 'backOut'), key(7, 1), key(28, 1), key(33, 0.05)] } },
        {
          target: 3,
          keyframes: { x: [key(0, -300, 'cubicOut'), key(8, 630), key(26, 700, 'cubicIn'), key(33, 1640)] },
        },
      ],
    },
  ],
} as const satisfies ViewDescription;
