/*
 * Lays out the screen for making a suit: the doll and the suit's name at the left, three tabs and
 * a window at the right. In the window, clothList shows the pieces in one row, and the name,
 * materials and cost below belong to the selected piece. Five pieces fit, as 5 * 135 + 4 * 9 is
 * 711 of the list's 712. btnMake and imgCom both lie at x 918, the middle of the window (520 + 796
 * / 2), so they take turns there. mcGuide1 covers the materials but has the mouse disabled, so it
 * takes no clicks from them.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { tab } from '../../commonUI/controls';
import { itemList } from '../../commonUI/items';
import { listOf, MIDDLE, picture } from '../../commonUI/nodes';
import { CENTRED, label, outlined, words } from '../../commonUI/text';
import { ground } from '../../commonUI/windowParts';
import { ClothItemUI } from '../item/ClothItemUI';

/** A tab with its red dot, and a mark for when all its pieces are made. */
function pieceTab<const N extends 1 | 2 | 3>(number: N, text: string) {
  // Tabs stand 168 apart: 1 gives 560, 2 gives 728 and 3 gives 896. The mark and the red dot are
  // placed from the same x, so they move with their tab. For tab 1 they start at 676 and 692. N
  // keeps the number as a literal type, so that names such as tab1 can stay literal too.
  const x = 392 + 168 * number;
  return [
    tab(`tab${number}`, text, { x, y: 92 }),
    picture(`imgSuc${number}`, { skin: 'familyTailor/has.png', x: x + 116, y: 108, width: 30, height: 30 }),
    picture(`imgRed_${number}`, { skin: 'commonRes/red.png', x: x + 132, y: 92 }),
  ] as const;
}

/** A doll in the whole suit, the suit's pieces, and the materials for the selected one. */
export const MakePanelUI = {
  type: 'View',
  props: { width: 1334, height: 750, mouseThrough: true },
  child: [
    { type: 'Box', props: { var: 'boxDoll', x: 288, y: 428 } },
    {
      type: 'Box',
      props: { var: 'boxName', x: 24, y: 130 },
      child: [
        { type: 'Image', props: { skin: 'familyTailor/pennant.png', width: 60, height: 210 } },
        label('txSuitName', {
          ...outlined('pink', 30),
          ...CENTRED,
          y: 8,
          width: 60,
          height: 170,
          leading: 6,
        }),
      ],
    },
    ground('cream', { x: 178, y: 684, width: 220, height: 50 }),
    label('txProgress', { ...CENTRED, x: 178, y: 684, width: 220, height: 48 }),
    ...pieceTab(1, '服装'),
    ...pieceTab(2, '饰品'),
    ...pieceTab(3, '妆容'),
    ground('window', { x: 520, y: 146, width: 796, height: 586 }),
    ground('inset', { x: 548, y: 174, width: 740, height: 188 }),
    listOf('clothList', ClothItemUI, {
      x: 562,
      y: 188,
      width: 712,
      height: 160,
      repeatY: 1,
      spaceX: 9,
      hScrollBarSkin: '',
    }),
    label('txPiece', { x: 548, y: 376, width: 740, align: 'center', fontSize: 28 }),
    ground('cream', { x: 548, y: 420, width: 740, height: 196 }),
    ground('rose', { x: 562, y: 436, width: 54, height: 164 }),
    label('txDesc', {
      ...CENTRED,
      x: 576,
      y: 436,
      width: 26,
      height: 164,
      fontSize: 24,
      leading: 6,
      wordWrap: true,
    }),
    itemList('materialList', { x: 634, y: 434, width: 640, height: 172, spaceX: 4 }),
    {
      type: 'Box',
      props: { var: 'boxCost', x: 590, y: 642 },
      child: [
        words('消耗', { y: 9, fontSize: 24 }),
        picture('imgCost', { x: 56, width: 44, height: 44 }),
        label('txCost', { x: 106, y: 8, fontSize: 26 }),
      ],
    },
    {
      type: 'VelaButton',
      props: {
        var: 'btnMake',
        skin: 'commonBtn/btn_l_y.png',
        sizeGrid: '0,30,0,30',
        x: 918,
        y: 666,
        width: 180,
        height: 70,
        isScale: true,
      },
      child: [picture('imgMake', { centerX: 0, centerY: -3 })],
    },
    picture('imgCom', { ...MIDDLE, x: 918, y: 664 }),
    { type: 'Box', props: { var: 'mcGuide1', x: 548, y: 370, width: 740, height: 246, mouseEnabled: false } },
  ],
} as const satisfies ViewDescription;
