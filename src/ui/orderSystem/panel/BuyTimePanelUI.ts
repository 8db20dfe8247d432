/*
 * Lays out the window for buying more tries: a number between a minus and a plus button, the cost
 * below it, and a choice to cancel or confirm.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button, stepButton } from '../../commonUI/controls';
import { costLine } from '../../commonUI/items';
import { CENTRED, label } from '../../commonUI/text';
import { ground, popupWindow } from '../../commonUI/windowParts';

/**
 * The pairs of buttons stand at 190 and 410, each 110 from the middle of the window at 300, where
 * the number is centred too.
 */
export const BuyTimePanelUI = {
  type: 'View',
  props: { width: 600, height: 390 },
  child: [
    ...popupWindow('购买次数'),
    {
      type: 'HTMLDivElement',
      props: { var: 'txtTime', y: 76, width: 600, height: 36, fontSize: 24, align: 'center' },
    },
    stepButton('btnSub', 'reduce', { x: 190, y: 164 }),
    ground('inset', { x: 236, y: 134, width: 128, height: 60 }),
    label('txtNum', { ...CENTRED, x: 236, y: 134, width: 128, height: 60, fontSize: 30 }),
    stepButton('btnAdd', 'add', { x: 410, y: 164 }),
    costLine('cost', { x: 210, y: 220 }),
    button('btnCancle', '取消', 'pink', { x: 190, y: 320, sound: 'error' }),
    button('btnSure', '确定', 'yellow', { x: 410, y: 320, sound: 'sure' }),
  ],
} as const satisfies ViewDescription;
