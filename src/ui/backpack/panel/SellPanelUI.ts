/*
 * Describes a small panel for selling one kind of goods: icon, name and description on top, a
 * number between reduce and add buttons, and a sell button that carries the price. It draws its
 * own window ground and has no title or close button of its own. anchorX 0.5 makes the panel's x
 * its middle, while y stays its top.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { CENTRED, INK, label, outlined, words } from '../../commonUI/text';
import { ground } from '../../commonUI/windowParts';

/**
 * The row is built around x 200: the number fills the capsule from 124 to 276, and the two buttons
 * stand 114 to either side.
 */
export const SellPanelUI = {
  type: 'View',
  props: { width: 400, height: 300, anchorX: 0.5, mouseEnabled: true },
  child: [
    ground('window', { width: 400, height: 300 }),
    { type: 'Image', props: { var: 'goodsIco', x: 30, y: 34, width: 88, height: 88 } },
    label('txName', { x: 130, y: 28, fontSize: 26 }),
    label('txDesc', { x: 130, y: 66, width: 244, fontSize: 20, leading: 4, wordWrap: true, color: INK.soft }),
    {
      type: 'Image',
      props: { skin: 'commonUI/capsule.png', x: 124, y: 144, width: 152, height: 44, sizeGrid: '0,18,0,18' },
    },
    label('txNum', { ...CENTRED, x: 124, y: 144, width: 152, height: 44, fontSize: 26 }),
    { type: 'VelaButton', props: { var: 'btnReduce', skin: 'alert/btn_reduce.png', x: 86, y: 166 } },
    { type: 'VelaButton', props: { var: 'btnAdd', skin: 'alert/btn_add.png', x: 314, y: 166 } },
    {
      type: 'VelaButton',
      props: {
        var: 'btnSell',
        skin: 'commonBtn/btn_l_y.png',
        sizeGrid: '0,30,0,30',
        isScale: true,
        x: 200,
        y: 240,
        width: 280,
        height: 70,
      },
      child: [
        words('出售', { ...outlined('yellow', 28), x: 30, height: 64, valign: 'middle' }),
        { type: 'Image', props: { var: 'imgBean', x: 98, y: 10, width: 44, height: 44 } },
        label('txPrice', { ...outlined('yellow', 26), ...CENTRED, x: 140, width: 120, height: 64 }),
      ],
    },
  ],
} as const satisfies ViewDescription;
