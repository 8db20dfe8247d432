/*
 * Lays out the page for raising a star level: rows of star marks, the present and next count,
 * three lines of figures, then the effect, the cost and the button. Repeated nodes are built once
 * from constants and placed several times. Positions are fixed numbers, so a part that grows needs
 * those below it moved.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../commonUI/controls';
import { CENTRED, INK, label, outlined } from '../commonUI/text';
import { ground } from '../commonUI/windowParts';
import { heading, STRIPE, WIDTH } from './parts';

/**
 * Twelve marks at six a row fill two rows; a third would start at 14 + 2 * 60 = 134 and run past
 * the 150 high ground.
 */
const STAR_MARKS = 12;
const MARKS_A_ROW = 6;

/**
 * Names count from star_0. Mark 7 falls in column 1 of the second row: x = 30 + 67 = 97, y = 14 +
 * 60 = 74.
 */
const marks = Array.from({ length: STAR_MARKS }, (_, index) => ({
  type: 'Clip',
  props: {
    name: `star_${index}`,
    skin: 'foster/mark.png',
    clipX: 2,
    x: 30 + (index % MARKS_A_ROW) * 67,
    y: 14 + Math.floor(index / MARKS_A_ROW) * 60,
    width: 58,
    height: 58,
  },
}));

const FIGURE = { height: 44, valign: 'middle', fontSize: 24 } as const;

/**
 * The runtime of box_0, box_1 and box_2, so a change here shows in all three; they start 50 apart,
 * leaving 6 between lines.
 */
const AttrLineUI = {
  type: 'Box',
  props: { width: WIDTH, height: 44 },
  child: [
    { type: 'Image', props: { ...STRIPE, width: WIDTH, height: 44 } },
    { type: 'Image', props: { var: 'img', x: 16, y: 3, width: 38, height: 38 } },
    label('txtName', { ...FIGURE, x: 64, color: INK.soft }),
    label('txtAttr', { ...FIGURE, x: 170 }),
    label('attr_3', { ...FIGURE, x: 310, color: INK.good }),
  ],
} as const;

const SMALL_STAR = { skin: 'foster/star.png', y: 2, width: 40, height: 40 } as const;
/**
 * The width also places the stars: txtLvNow ends at 50 and txtNext at 164 + 50 = 214, where a
 * small star begins.
 */
const COUNT = { ...CENTRED, ...outlined('yellow', 32), width: 50, height: 44 } as const;

export const StarPanelUI = {
  type: 'View',
  props: { width: WIDTH, height: 604 },
  child: [
    ground('lilac', { width: WIDTH, height: 150 }),
    { type: 'Box', props: { var: 'boxMarks' }, child: marks },
    {
      type: 'Box',
      props: { var: 'boxCanUpgrade', x: 96, y: 158 },
      child: [
        label('txtLvNow', COUNT),
        { type: 'Image', props: { ...SMALL_STAR, x: 50 } },
        { type: 'Image', props: { skin: 'foster/arrow.png', x: 112, y: 2, width: 40, height: 40 } },
        label('txtNext', { ...COUNT, x: 164 }),
        { type: 'Image', props: { ...SMALL_STAR, x: 214 } },
      ],
    },
    { type: 'Box', props: { var: 'box_0', runtime: AttrLineUI, y: 210 } },
    { type: 'Box', props: { var: 'box_1', runtime: AttrLineUI, y: 260 } },
    { type: 'Box', props: { var: 'box_2', runtime: AttrLineUI, y: 310 } },
    heading('升星特效', { y: 368 }),
    label('txtSp', { ...CENTRED, x: 16, y: 400, width: 420, height: 60, wordWrap: true, color: INK.good }),
    { type: 'Image', props: { var: 'imgIcon', x: 156, y: 466, width: 56, height: 56 } },
    label('txtCost', { x: 220, y: 466, height: 56, valign: 'middle', fontSize: 26 }),
    button('btnStar', '升星', 'yellow', { x: WIDTH / 2, y: 564 }),
  ],
} as const satisfies ViewDescription;
