/*
 * Draws a character's attributes in one of two forms that share the same space: `boxOther` lists
 * totals in two columns, `boxSelf` splits them into total, stars and prayers. Neither starts
 * hidden, so the code has to choose one. The rows of both begin with the same parts from `line`.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { CENTRED, INK, label, words } from '../commonUI/text';
import { heading, STRIPE, WIDTH } from './parts';

const HEIGHT = 32;
/**
 * Spread after `COLUMN`, this raises the height from 30 to 32, the full row, while the column's
 * width stays.
 */
const FIGURE = { height: HEIGHT, valign: 'middle', fontSize: 20 } as const;
const COLUMN = { ...CENTRED, y: 0, width: 116, height: 30 } as const;
/**
 * The left edges of the columns lie 116 apart, the width in `COLUMN`, so headings and figures line
 * up without gaps.
 */
const [TOTAL, STARS, PRAYERS] = [100, 216, 332];

/**
 * Returns a tuple to be spread at the start of a row. The names `bg`, `ico` and `txtName` are thus
 * the same in both lists.
 */
const line = (width: number) =>
  [
    { type: 'Image', props: { ...STRIPE, var: 'bg', width, height: HEIGHT } },
    { type: 'Image', props: { var: 'ico', x: 8, y: 1, width: 30, height: 30 } },
    label('txtName', { ...FIGURE, x: 44, color: INK.soft }),
  ] as const;

/**
 * The two forms differ in height: four rows end at 32 + 4 * 32 + 3 * 4 = 172, seven rows at 32 + 7
 * * 32 + 6 * 3 = 274. Mind this when placing something below.
 */
export const AttrCompUI = {
  type: 'Box',
  props: { width: WIDTH, height: 180 },
  child: [
    {
      type: 'Box',
      props: { var: 'boxOther' },
      child: [
        heading('基础属性值', {}),
        {
          type: 'List',
          props: { var: 'attrList', y: 32, repeatX: 2, repeatY: 4, spaceX: 8, spaceY: 4 },
          child: [
            {
              type: 'Box',
              props: { renderType: 'render', width: 222, height: HEIGHT },
              child: [...line(222), label('txtTotal', { ...FIGURE, x: 96, width: 114, align: 'right' })],
            },
          ],
        },
      ],
    },
    {
      type: 'Box',
      props: { var: 'boxSelf' },
      child: [
        words('总值', { ...COLUMN, x: TOTAL, color: INK.soft }),
        words('星级', { ...COLUMN, x: STARS, color: INK.soft }),
        words('神祈', { ...COLUMN, x: PRAYERS, color: INK.soft }),
        {
          type: 'List',
          props: { var: 'attrListSelf', y: 32, repeatX: 1, repeatY: 7, spaceY: 3 },
          child: [
            {
              type: 'Box',
              props: { renderType: 'render', width: WIDTH, height: HEIGHT },
              child: [
                ...line(WIDTH),
                label('txtTotal', { ...COLUMN, ...FIGURE, x: TOTAL }),
                label('txtStar', { ...COLUMN, ...FIGURE, x: STARS, color: INK.good }),
                label('txtPray', { ...COLUMN, ...FIGURE, x: PRAYERS, color: INK.good }),
              ],
            },
          ],
        },
      ],
    },
  ],
} as const satisfies ViewDescription;
