import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../../commonUI/controls';
import { costLine, itemList } from '../../commonUI/items';
import { CENTRED, words } from '../../commonUI/text';
import { popupWindow } from '../../commonUI/windowParts';

export const notEnoughPanelUI = {
  type: 'View',
  props: { width: 640, height: 420 },
  child: [
    ...popupWindow('材料不足'),
    words('还差这些材料，要用神叶补齐吗？', { ...CENTRED, y: 66, width: 640, height: 36, fontSize: 24 }),
    itemList('itemList', { x: 76, y: 122, width: 612, height: 150 }, 0.8),
    costLine('cost', { x: 230, y: 256 }),
    button('btnOk', '购买', 'yellow', { x: 320, y: 352 }),
  ],
} as const satisfies ViewDescription;
