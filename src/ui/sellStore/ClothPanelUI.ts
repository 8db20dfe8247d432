/*
 * Builds the panel of single clothes in the shop: a rack with a list of ClothRenderUI cards, a
 * column of tabs, tools for searching, buying all and clearing, and two coin amounts beside the
 * cart button. Its root covers the full 1334 by 750.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { emptyRack, rack, rackList, roundButton, tabColumn } from '../clothTab/rackParts';
import { button } from '../commonUI/controls';
import { CENTRED, label, outlined } from '../commonUI/text';
import { ground } from '../commonUI/windowParts';
import { ClothRenderUI } from './ClothRenderUI';
import { coinLine } from './coinLine';

/**
 * One size for the search clip and both round buttons, so the three tools match.
 */
const TOOL = { width: 76, height: 84 } as const;

/**
 * mouseThrough lets clicks on the empty part of this full-size view reach what lies below. The
 * badge with the cart count ignores the mouse, so it does not take clicks meant for the button
 * near it.
 */
export const ClothPanelUI = {
  type: 'View',
  props: { width: 1334, height: 750, mouseThrough: true },
  child: [
    ...rack,
    emptyRack('这一类暂时没有上架的服装~'),
    rackList('listCloth', ClothRenderUI, 3),
    tabColumn(86),
    {
      type: 'Clip',
      props: { ...TOOL, var: 'btnSearch', skin: 'sellStore/search.png', clipY: 2, x: 430, y: 378 },
    },
    roundButton('btnBuyAll', 'sellStore/pack.png', { ...TOOL, x: 468, y: 514 }),
    roundButton('btnClear', 'sellStore/restore.png', { ...TOOL, x: 468, y: 608 }),
    ground('cream', { x: 40, y: 672, width: 290, height: 60 }),
    coinLine('imgCoin1', 'txtCoin1', { x: 54, y: 682 }),
    coinLine('imgCoin2', 'txtCoin2', { x: 214, y: 682 }),
    button('btnCart', '购物车', 'yellow', { x: 420, y: 702, width: 164, sound: 'normal' }),
    {
      type: 'Image',
      props: { var: 'imgRed', skin: 'sellStore/count.png', x: 474, y: 654, mouseEnabled: false },
      child: [label('txtCartNum', { ...CENTRED, ...outlined('pink', 20), width: 36, height: 34 })],
    },
  ],
} as const satisfies ViewDescription;
