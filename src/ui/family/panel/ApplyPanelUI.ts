import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../../commonUI/controls';
import { listOf } from '../../commonUI/nodes';
import { INK, label } from '../../commonUI/text';
import { ground, popupWindow } from '../../commonUI/windowParts';
import { ApplyItemUI } from '../item/ApplyItemUI';
import { ROWS } from '../parts';

/** The applications. */
export const ApplyPanelUI = {
  type: 'View',
  props: { width: 764, height: 665 },
  child: [
    ...popupWindow('申请列表'),
    ground('inset', { x: 38, y: 56, width: 688, height: 499 }),
    listOf('list', ApplyItemUI, { ...ROWS, x: 49, y: 65, width: 666, height: 481 }),
    label('imgNone', {
      text: '【暂无申请】',
      y: 290,
      width: 764,
      align: 'center',
      fontSize: 28,
      color: INK.soft,
    }),
    button('btnAgree', '全部同意', 'green', { x: 260, y: 602 }),
    button('btnDeny', '全部拒绝', 'pink', { x: 504, y: 602 }),
  ],
} as const satisfies ViewDescription;
