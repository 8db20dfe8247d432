import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../../commonUI/controls';
import { INK, label, words } from '../../commonUI/text';
import { ground, popupWindow } from '../../commonUI/windowParts';

/** Asks before the player leaves the family. */
export const LeavePanelUI = {
  type: 'View',
  props: { width: 606, height: 403 },
  child: [
    ...popupWindow('离开家族'),
    ground('inset', { x: 40, y: 66, width: 526, height: 208 }),
    label('txDesc', { y: 122, width: 606, align: 'center', fontSize: 28 }),
    words('注：离开家族后，对当前家族的累计贡献将清零', {
      y: 192,
      width: 606,
      align: 'center',
      color: INK.bad,
    }),
    button('btnLeave', '确定离开', 'pink', { x: 190, y: 330 }),
    button('btnCanel', '再想想', 'green', { x: 416, y: 330 }),
  ],
} as const satisfies ViewDescription;
