/*
 * Lays out the blessing page: name and fighting power on top, seven balls on a blue ground, four
 * bonus rows, and the cost with its button at the bottom. The balls share one layout and have no
 * `var`, so their order in `boxBless` is what tells them apart.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../commonUI/controls';
import { CENTRED, INK, label, outlined, words } from '../commonUI/text';
import { ground } from '../commonUI/windowParts';
import { BlessBallCompUI } from './BlessBallCompUI';
import { STRIPE, WIDTH } from './parts';

/**
 * Counted inside `boxBless`, which starts at y 42. The middle ball is thus at 196 on the page,
 * about the centre of the ground from 40 to 354.
 */
const [MIDDLE_X, MIDDLE_Y] = [WIDTH / 2, 154];

/**
 * Takes the distance from the middle ball to the centre of this one. At 64 and 96 that is about
 * 115, more than the ball's 100, so neighbours do not touch.
 */
const ball = (right: number, down: number) =>
  ({ type: 'Box', props: { runtime: BlessBallCompUI, x: MIDDLE_X + right, y: MIDDLE_Y + down } }) as const;

/**
 * Makes one row as a tuple, with the index in the three names. The `const` type parameter keeps
 * them literal, such as `add_2`.
 */
const bonus = <const Index extends number>(index: Index) => {
  // Rows are 34 high and 37 apart. The last, index 3, starts at 360 + 111 = 471 and ends at 505,
  // above the stage picture at 512.
  const line = { y: 360 + index * 37, height: 34 } as const;
  const text = { ...line, valign: 'middle', fontSize: 20 } as const;
  return [
    { type: 'Image', props: { ...STRIPE, ...line, var: `unlockBg_${index}`, width: WIDTH } },
    label(`unlock_${index}`, { ...text, x: 20, color: INK.soft }),
    label(`add_${index}`, { ...text, x: 270 }),
  ] as const;
};

export const BlessPanelUI = {
  type: 'View',
  props: { width: WIDTH, height: 604 },
  child: [
    label('txtName', { x: 6, y: 4, fontSize: 24 }),
    words('战斗力', { x: 254, y: 6, color: INK.soft }),
    label('txtFight', { x: 328, y: 6 }),
    ground('sky', { y: 40, width: WIDTH, height: 314 }),
    label('txtStage', { ...outlined('blue', 22), x: 14, y: 52 }),
    {
      type: 'Box',
      props: { var: 'boxBless', y: 42 },
      child: [
        ball(0, 0),
        ball(64, -96),
        ball(-64, -96),
        ball(-64, 96),
        ball(64, 96),
        ball(-128, 0),
        ball(128, 0),
      ],
    },
    ...bonus(0),
    ...bonus(1),
    ...bonus(2),
    ...bonus(3),
    { type: 'Image', props: { var: 'imgIcon', x: 40, y: 536, width: 56, height: 56 } },
    label('txtBlessNum', { ...CENTRED, align: 'left', x: 104, y: 536, height: 56, fontSize: 26 }),
    {
      type: 'Image',
      props: { var: 'imgUpBlessStage', skin: 'foster/nextStage.png', x: 92, y: 512, width: 92, height: 32 },
    },
    button('btnBlessing', '祝福', 'yellow', { x: 346, y: 560, sound: 'sure' }),
  ],
} as const satisfies ViewDescription;
