/*
 * Describes an offer window with a column of tabs at its left edge. Its top line is one sentence
 * made of fixed words with two picture-digit numbers between them, txtCost and txtValue. Below
 * come the list of items, the remaining time, a price and the buy button. The tabs stay outside
 * the Box of the window, so what is placed inside that Box counts from x 80 of the view.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { itemList } from '../commonUI/items';
import { CENTRED, INK, label, words } from '../commonUI/text';
import { textButton } from '../commonUI/textButton';
import { ground, popupWindow } from '../commonUI/windowParts';

/**
 * The sheet names the characters in the order in which the digit pictures hold them. It has digits
 * only, so an amount with a decimal point or a sign has no picture for that character.
 */
const DIGITS = { sheet: '0123456789', align: 'center' } as const;

/**
 * The sentence leaves fixed gaps for the numbers: txtCost runs from 416 to 500 and the next words
 * start at 502, while txtValue runs from 684 to 780 before the words at 782. A wider number needs
 * the words after it moved too.
 */
export const LittleChargeModuleUI = {
  type: 'View',
  props: { width: 1020, height: 540 },
  child: [
    {
      type: 'List',
      props: { var: 'listTab', x: 4, y: 44, repeatX: 1, spaceY: 6 },
      child: [
        {
          type: 'Image',
          props: { renderType: 'render', skin: 'littleCharge/btn_biaoqian.png', width: 92, height: 72 },
        },
      ],
    },
    {
      type: 'Box',
      props: { x: 80, width: 860, height: 540 },
      child: [
        ...popupWindow('限时特惠'),
        {
          type: 'Image',
          props: { skin: 'unpack/littleCharge/gift.png', x: 36, y: 56, width: 280, height: 448 },
        },
        words('仅需', { x: 354, y: 90, fontSize: 30 }),
        {
          type: 'FontClip',
          props: {
            ...DIGITS,
            var: 'txtCost',
            skin: 'littleCharge/font_cost.png',
            x: 416,
            y: 58,
            width: 84,
            spaceX: -8,
          },
        },
        words('元，立得价值', { x: 502, y: 90, fontSize: 30 }),
        {
          type: 'FontClip',
          props: {
            ...DIGITS,
            var: 'txtValue',
            skin: 'littleCharge/font_value.png',
            x: 684,
            y: 72,
            width: 96,
            spaceX: -6,
          },
        },
        words('元', { x: 782, y: 90, fontSize: 30 }),
        ground('inset', { x: 334, y: 144, width: 490, height: 208 }),
        {
          type: 'Box',
          props: { x: 334, y: 164, width: 490, height: 172 },
          child: [itemList('list', { centerX: 0, repeatX: 3, spaceX: 6 })],
        },
        { type: 'Image', props: { skin: 'littleCharge/clock.png', x: 440, y: 364, width: 46, height: 46 } },
        words('剩余时间', { x: 494, y: 375, fontSize: 24 }),
        label('txtTime', { x: 602, y: 372, fontSize: 28, color: INK.bad }),
        label('txtPrice', {
          ...CENTRED,
          x: 410,
          y: 430,
          width: 120,
          height: 60,
          fontSize: 40,
          color: INK.bad,
        }),
        textButton('btnBuy', 'commonBtn/btn_l_y.png', 'littleCharge/buy.png', { x: 644, y: 462, width: 210 }),
      ],
    },
  ],
} as const satisfies ViewDescription;
