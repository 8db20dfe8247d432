/*
 * Builds the shopping cart as a window over a backdrop: a check box for all lines, column
 * headings, the list of CartRenderUI lines, and totals in two coins with clear and confirm
 * buttons. Window parts are placed relative to an inner box of 860 by 610, whose x of 237 centres
 * it in 1334.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../commonUI/controls';
import { CENTRED, label, words } from '../commonUI/text';
import { ground, popupWindow } from '../commonUI/windowParts';
import { CartRenderUI } from './CartRenderUI';
import { checkBox } from './checkBox';
import { coinLine } from './coinLine';

/**
 * Matches the height of the heading line, so the three words align; callers add x.
 */
const HEADING = { y: 54, height: 52, valign: 'middle', fontSize: 24 } as const;

/**
 * The root lets clicks through, but imgBackdrop takes the mouse and so stops them where it lies.
 * The headings follow the lines: the list starts at 46, so a line's check box at 20 meets btnAll
 * at 66, and its name at 244 meets the heading at 290. A height of 372 shows three lines and part
 * of a fourth, which starts at 300.
 */
export const ShoppingCartPanelUI = {
  type: 'View',
  props: { width: 1334, height: 750, mouseThrough: true },
  child: [
    {
      type: 'Image',
      props: {
        var: 'imgBackdrop',
        skin: 'sellStore/backdrop.png',
        sizeGrid: '4,4,4,4',
        height: 750,
        mouseEnabled: true,
      },
    },
    {
      type: 'Box',
      props: { x: 237, y: 112, width: 860, height: 610 },
      child: [
        ...popupWindow('购物车'),
        checkBox('btnAll', 'imgAll', { x: 66, y: 54 }),
        words('全选', { ...HEADING, x: 126 }),
        words('商品信息', { ...HEADING, x: 290 }),
        words('价格', { ...HEADING, x: 630 }),
        ground('inset', { x: 36, y: 112, width: 788, height: 392 }),
        label('txtEmpty', {
          ...CENTRED,
          text: '购物车还是空的，去挑几件吧~',
          y: 112,
          width: 860,
          height: 392,
          fontSize: 26,
        }),
        {
          type: 'List',
          props: {
            var: 'list',
            x: 46,
            y: 122,
            width: 768,
            height: 372,
            repeatX: 1,
            spaceY: 10,
            vScrollBarSkin: '',
          },
          child: [{ type: 'Box', props: { renderType: 'render', runtime: CartRenderUI } }],
        },
        words('总计：', { x: 50, y: 526, height: 40, valign: 'middle', fontSize: 26 }),
        coinLine('imgCoin1', 'txtPrice1', { x: 130, y: 526 }),
        coinLine('imgCoin2', 'txtPrice2', { x: 294, y: 526 }),
        button('btnClear', '清空', 'pink', { x: 552, y: 548, width: 150, sound: 'error' }),
        button('btnSure', '确定', 'yellow', { x: 730, y: 548, sound: '' }),
      ],
    },
  ],
} as const satisfies ViewDescription;
