/*
 * Describes the popup that confirms a warehouse expansion, with the ticket and its number at the
 * left, the present and the next capacity at the right, and cancel and upgrade buttons below.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../../commonUI/controls';
import { itemCell } from '../../commonUI/items';
import { CENTRED, INK, label, words } from '../../commonUI/text';
import { ground, popupWindow } from '../../commonUI/windowParts';

/**
 * Keeps both capacities on one line and in one size; each label adds its own x. They cover 244 to
 * 364 and 448 to 568, which leaves the gap for the arrow at 372.
 */
const CAPACITY = { ...CENTRED, y: 160, width: 120, height: 56, fontSize: 38 } as const;

export const UpgradePanelUI = {
  type: 'View',
  props: { width: 640, height: 400 },
  child: [
    ...popupWindow('仓库扩容'),
    ground('inset', { x: 40, y: 66, width: 560, height: 200 }),
    itemCell('ticket', { x: 66, y: 80 }, 0.95),
    label('txtNum', { ...CENTRED, x: 66, y: 222, width: 144, fontSize: 26 }),
    words('容量上限提升', { ...CENTRED, x: 240, y: 108, width: 330, fontSize: 28 }),
    label('txtNow', { ...CAPACITY, x: 244 }),
    { type: 'Image', props: { skin: 'alert/arrow.png', x: 372, y: 160 } },
    label('txtTo', { ...CAPACITY, x: 448, color: INK.good }),
    button('btnCancle', '取消', 'pink', { x: 200, y: 326 }),
    button('btnUpgrade', '扩容', 'green', { x: 440, y: 326 }),
  ],
} as const satisfies ViewDescription;
