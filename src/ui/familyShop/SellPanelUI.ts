import type { ViewDescription } from '#engine/view/ViewDescription';
import { button, stepButton } from '../commonUI/controls';
import { MIDDLE, picture } from '../commonUI/nodes';
import { CENTRED, INK, label } from '../commonUI/text';
import { ground, popupWindow } from '../commonUI/windowParts';

/** One of the goods, and how many of them to buy. */
export const SellPanelUI = {
  type: 'View',
  props: { width: 744, height: 520 },
  child: [
    ...popupWindow('购买商品'),
    ground('inset', { x: 40, y: 70, width: 664, height: 190 }),
    picture('imgBorad', { x: 70, y: 100, width: 130, height: 130 }),
    picture('ico', { ...MIDDLE, x: 135, y: 165, width: 100, height: 100 }),
    label('txName', { x: 226, y: 92, fontSize: 28 }),
    label('txDesc', { x: 226, y: 134, width: 450, fontSize: 20, wordWrap: true, color: INK.soft }),
    picture('iCost', { x: 222, y: 208, width: 36, height: 36 }),
    label('txSell', { x: 264, y: 214, fontSize: 24 }),
    label('txResidue', { x: 460, y: 214, width: 216, align: 'right', fontSize: 24 }),
    stepButton('btnReduce', 'reduce', { x: 262, y: 310 }),
    ground('inset', { x: 308, y: 280, width: 128, height: 60 }),
    label('txCount', { ...CENTRED, x: 308, y: 280, width: 128, height: 60, fontSize: 30 }),
    stepButton('btnAdd', 'add', { x: 482, y: 310 }),
    picture('iCost1', { x: 322, y: 358, width: 40, height: 40 }),
    label('txTotal', { x: 370, y: 364, fontSize: 28 }),
    button('btnBuy', '购买', 'yellow', { x: 372, y: 452, sound: 'sure' }),
  ],
} as const satisfies ViewDescription;
