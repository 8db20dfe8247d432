/*
 * Fills the side of the board while a new order is on its way, with a countdown and a button to
 * pay for speed.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../../commonUI/controls';
import { costLine } from '../../commonUI/items';
import { CENTRED, label, words } from '../../commonUI/text';

/**
 * The minutes are aligned right and end at 216, where the colon begins, and the seconds start at
 * 244, where it ends. The digits thus stay close to the colon whatever their width.
 */
export const waitPanelUI = {
  type: 'View',
  props: { width: 460, height: 560 },
  child: [
    { type: 'Image', props: { skin: 'orderSystem/wait.png', x: 160, y: 56, width: 140, height: 140 } },
    words('新的订单正在路上', { ...CENTRED, y: 218, width: 460, height: 36, fontSize: 26 }),
    label('txtMinute', { x: 130, y: 268, width: 86, align: 'right', fontSize: 52 }),
    words(':', { x: 216, y: 264, width: 28, align: 'center', fontSize: 52 }),
    label('txtSeconds', { x: 244, y: 268, width: 86, fontSize: 52 }),
    costLine('cost', { x: 140, y: 352 }),
    button('btnSpeedUp', '加速', 'yellow', { x: 230, y: 438, sound: 'sure' }),
  ],
} as const satisfies ViewDescription;
