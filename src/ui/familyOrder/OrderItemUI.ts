/*
 * Builds one order card with the needed goods in the upper list and the rewards in the lower one.
 * Both lists draw OrderRwdItemUI cells and share GOODS, so a change there moves them together. The
 * card is anchored at its middle, so whoever places it gives the position of its centre.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../commonUI/controls';
import { listOf } from '../commonUI/nodes';
import { CENTRED, INK, label, words } from '../commonUI/text';
import { ground } from '../commonUI/windowParts';
import { OrderRwdItemUI } from './OrderRwdItemUI';

/**
 * Keeps a single row centred on the card, which is 280 wide. Three cells take (3 × 127 + 2 × 12) ×
 * 0.58, about 235, and fit the inset of 256; a fourth would bring it to about 316, wider than the
 * card.
 */
const GOODS = { x: 140, anchorX: 0.5, repeatY: 1, spaceX: 12, scaleX: 0.58, scaleY: 0.58 };

/** The card of an order. */
export const OrderItemUI = {
  type: 'View',
  props: { width: 280, height: 440, anchorX: 0.5, anchorY: 0.5 },
  child: [
    ground('paper', { width: 280, height: 440 }),
    ground('rose', { x: 12, y: 14, width: 256, height: 50 }),
    label('txName', { ...CENTRED, y: 14, width: 280, height: 50, fontSize: 26 }),
    {
      type: 'VelaButton',
      props: {
        var: 'btnDelete',
        sound: 'normal',
        skin: 'familyOrder/delete.png',
        x: 260,
        y: 20,
        width: 40,
        height: 40,
        isScale: true,
      },
    },
    label('txDesc', {
      ...CENTRED,
      x: 20,
      y: 72,
      width: 240,
      height: 52,
      fontSize: 20,
      color: INK.soft,
      wordWrap: true,
    }),
    ground('inset', { x: 12, y: 128, width: 256, height: 118 }),
    listOf('valueList', OrderRwdItemUI, { ...GOODS, y: 141 }),
    words('完成奖励', { y: 254, width: 280, align: 'center', fontSize: 20 }),
    listOf('rewardList', OrderRwdItemUI, { ...GOODS, y: 282 }),
    button('btnDelivery', '交付', 'green', { x: 140, y: 396, width: 160, height: 62 }),
  ],
} as const satisfies ViewDescription;
