import type { ViewDescription } from '#engine/view/ViewDescription';
import { MIDDLE, picture } from '../commonUI/nodes';

/** Enlarges the digits, as the cards show these cells at little more than half their size. */
const DIGITS = 1.3;

/** One of the goods that an order needs, or a reward. */
export const OrderRwdItemUI = {
  type: 'View',
  props: { width: 127, height: 166 },
  child: [
    picture('imgBg', { width: 127, height: 127 }),
    picture('ico', { ...MIDDLE, x: 64, y: 62, width: 100, height: 100 }),
    {
      type: 'FontClip',
      props: {
        var: 'txtUp',
        skin: 'commonRes/font_num.png',
        sheet: '0123456789/abcdefghijklmnopqrst+-~',
        y: 82,
        width: 118 / DIGITS,
        scaleX: DIGITS,
        scaleY: DIGITS,
        spaceX: -4,
        align: 'right',
      },
    },
    {
      type: 'HTMLDivElement',
      props: { var: 'txtDown', x: -16, y: 130, width: 160, fontSize: 30, align: 'center' },
    },
  ],
} as const satisfies ViewDescription;
