import type { ViewDescription } from '#engine/view/ViewDescription';
import { CENTRED, INK, label, words } from '../commonUI/text';
import { ground, popupWindow } from '../commonUI/windowParts';

/** The week's orders. */
export const FamilyOrderUI = {
  type: 'View',
  props: { width: 990, height: 630 },
  child: [
    ...popupWindow('家族订单'),
    words('本周剩余订单数', { x: 700, y: 58 }),
    ground('cream', { x: 866, y: 46, width: 80, height: 48 }),
    label('txCount', { ...CENTRED, x: 866, y: 46, width: 80, height: 48, fontSize: 26 }),
    ground('inset', { x: 40, y: 100, width: 910, height: 466 }),
    { type: 'Box', props: { var: 'boxCards', x: 59, y: 113 } },
    label('txFinish', {
      text: '【本周家族订单已全部完成】',
      y: 316,
      width: 990,
      align: 'center',
      fontSize: 28,
      color: INK.soft,
    }),
    words('每周一00:00刷新', { y: 576, width: 990, align: 'center', color: INK.soft }),
  ],
} as const satisfies ViewDescription;
