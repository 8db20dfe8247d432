/*
 * Draws one line of the shopping cart: a check box, a picture, the name and two price slots, one
 * for each coin.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { card } from '../clothTab/rackParts';
import { label } from '../commonUI/text';
import { checkBox } from './checkBox';
import { coinLine } from './coinLine';

/**
 * The name label is as high as the line, 90, so that its middle alignment centres it.
 */
export const CartRenderUI = {
  type: 'Box',
  props: { width: 768, height: 90 },
  child: [
    card,
    checkBox('btnSelect', 'imgSelect', { x: 20, y: 19 }),
    { type: 'Image', props: { var: 'img', x: 150, y: 6, width: 78, height: 78 } },
    label('txtName', { x: 244, height: 90, valign: 'middle', fontSize: 26 }),
    coinLine('imgCoin1', 'txtPrice1', { x: 510, y: 25 }),
    coinLine('imgCoin2', 'txtPrice2', { x: 656, y: 25 }),
  ],
} as const satisfies ViewDescription;
