import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../../commonUI/controls';
import { costLine, itemCell } from '../../commonUI/items';
import { CENTRED, words } from '../../commonUI/text';
import { popupWindow } from '../../commonUI/windowParts';

export const DeliverLeafSubitPanelUI = {
  type: 'View',
  props: { width: 560, height: 420 },
  child: [
    ...popupWindow('材料不足'),
    words('还差这些材料，要用神叶补齐吗？', { ...CENTRED, y: 66, width: 560, height: 36 }),
    itemCell('item', { x: 219, y: 122 }, 0.8),
    costLine('cost', { x: 190, y: 256 }),
    button('btnOk', '购买', 'yellow', { x: 280, y: 352 }),
  ],
} as const satisfies ViewDescription;
