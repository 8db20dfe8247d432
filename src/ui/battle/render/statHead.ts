/*
 * Builds the children common to the statistics heads of both sides, with only the picture of the
 * bar left to the caller.
 */
import { label, outlined, words } from '../../commonUI/text';
import { ground } from '../../commonUI/windowParts';
import { share } from '../parts';

/**
 * Sizes both the head and its paper ground. The bar's track ends at 110 + 222 = 332, 20 before the
 * right edge.
 */
export const HEAD = { width: 352, height: 104 };

/** A fighter's portrait, and beside it the damage that it dealt. */
export const statHead = (barSkin: string) =>
  [
    ground('paper', HEAD),
    { type: 'Image', props: { var: 'img', x: 14, y: 10, width: 84, height: 84 } },
    { type: 'Image', props: { var: 'imgAttr', x: 110, y: 16, width: 36, height: 36 } },
    words('Lv', { ...outlined('yellow', 18), x: 10, y: 76 }),
    label('txtlv', { ...outlined('yellow', 22), x: 34, y: 72 }),
    label('txtHurt', { x: 160, y: 19, width: 170, fontSize: 28, align: 'right' }),
    ...share(barSkin, 110, 62, 222),
  ] as const;
