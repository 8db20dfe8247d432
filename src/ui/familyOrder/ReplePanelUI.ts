import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../commonUI/controls';
import { picture } from '../commonUI/nodes';
import { label, outlined, words } from '../commonUI/text';
import { ground, popupWindow } from '../commonUI/windowParts';

/** Leaves in place of the goods that are missing. */
export const ReplePanelUI = {
  type: 'View',
  props: { width: 700, height: 430 },
  child: [
    ...popupWindow('补齐材料'),
    words('还缺少这些材料，要用神叶补齐吗？', { y: 70, width: 700, align: 'center', fontSize: 24 }),
    ground('inset', { x: 90, y: 112, width: 520, height: 160 }),
    {
      type: 'List',
      props: { var: 'list', x: 350, y: 126, anchorX: 0.5, repeatY: 1, spaceX: 20 },
      child: [
        {
          type: 'Box',
          props: { renderType: 'render', width: 130, height: 134 },
          child: [
            ground('paper', { x: 15, width: 100, height: 100 }),
            picture('ico', { x: 25, y: 8, width: 80, height: 80 }),
            label('num', { ...outlined('grey', 22), y: 70, width: 108, align: 'right' }),
            label('txName', { y: 108, width: 130, align: 'center', fontSize: 20 }),
          ],
        },
      ],
    },
    picture('imgLeaf', { x: 296, y: 280, width: 44, height: 44 }),
    label('txCost', { ...outlined('green'), x: 346, y: 288 }),
    button('btnCom', '购买', 'yellow', { x: 350, y: 368 }),
  ],
} as const satisfies ViewDescription;
