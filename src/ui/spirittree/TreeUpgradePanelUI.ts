import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../commonUI/controls';
import { itemCell } from '../commonUI/items';
import { CENTRED, INK, label, words } from '../commonUI/text';
import { ground, popupWindow } from '../commonUI/windowParts';

const HEADINGS = { x: 290, fontSize: 24 } as const;
const NEXT = { x: 640, fontSize: 24, color: INK.good } as const;

export const TreeUpgradePanelUI = {
  type: 'View',
  props: { width: 887, height: 590 },
  child: [
    ...popupWindow('精灵神树'),
    ground('inset', { x: 36, y: 60, width: 815, height: 200 }),
    { type: 'Image', props: { skin: 'res/spirittree/tree.png', x: 46, y: 80, width: 230, height: 130 } },
    label('txtLv', { ...CENTRED, x: 46, y: 216, width: 230 }),
    words('产出神树结晶并决定了花种和建筑的等级上限', { ...HEADINGS, y: 80 }),
    words('自动获得结晶：', { ...HEADINGS, y: 126 }),
    label('txtTime', { ...HEADINGS, x: 480, y: 126 }),
    label('txtNextTime', { ...NEXT, y: 126 }),
    words('建筑升级上限：', { ...HEADINGS, y: 168 }),
    label('txtNum', { ...HEADINGS, x: 480, y: 168 }),
    label('txtNextNum', { ...NEXT, y: 168 }),
    label('txtMax', { ...HEADINGS, y: 218, fontSize: 20, color: INK.soft }),
    {
      type: 'HTMLDivElement',
      props: { var: 'txtLvNeed', x: 60, y: 278, width: 600, height: 32, fontSize: 24 },
    },
    { type: 'Image', props: { var: 'imgLv', x: 786, y: 268, width: 50, height: 50 } },
    {
      type: 'List',
      props: { var: 'listNeed', x: 56, y: 326, repeatX: 5, repeatY: 1 },
      child: [
        {
          type: 'Box',
          props: { renderType: 'render', width: 144, height: 150 },
          child: [
            itemCell('item', { x: 14, y: 0 }, 0.75),
            {
              type: 'HTMLDivElement',
              props: { var: 'txtnum', y: 118, width: 144, height: 26, fontSize: 20, align: 'center' },
            },
          ],
        },
      ],
    },
    { type: 'Image', props: { var: 'imgItem', x: 786, y: 360, width: 50, height: 50 } },
    button('btnUpgrade', '升级', 'green', { x: 443, y: 524 }),
  ],
} as const satisfies ViewDescription;
