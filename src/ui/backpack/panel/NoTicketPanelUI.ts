/*
 * Describes the popup shown under the warehouse expansion title when there is no expansion ticket,
 * with two buttons naming places to get more.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../../commonUI/controls';
import { itemCell } from '../../commonUI/items';
import { INK, words } from '../../commonUI/text';
import { ground, popupWindow } from '../../commonUI/windowParts';

/**
 * The buttons sit at 190 and 450, each 130 from 320, the middle of the panel, so moving one calls
 * for moving the other.
 */
export const NoTicketPanelUI = {
  type: 'View',
  props: { width: 640, height: 400 },
  child: [
    ...popupWindow('仓库扩容'),
    ground('inset', { x: 40, y: 66, width: 560, height: 190 }),
    itemCell('ticket', { x: 66, y: 92 }, 0.95),
    words('还没有仓库扩容券哦~', { x: 236, y: 116, fontSize: 30 }),
    words('可以去这些地方获得更多', { x: 236, y: 172, fontSize: 24, color: INK.soft }),
    button('btnAdv', '主线冒险', 'blue', { x: 190, y: 322, width: 230, height: 78 }),
    button('btnShop', '家族神秘商店', 'yellow', { x: 450, y: 322, width: 230, height: 78 }),
  ],
} as const satisfies ViewDescription;
