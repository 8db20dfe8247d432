import type { ViewDescription } from '#engine/view/ViewDescription';
import { button, tab } from '../commonUI/controls';
import { listOf } from '../commonUI/nodes';
import { INK, label, words } from '../commonUI/text';
import { ground, popupWindow } from '../commonUI/windowParts';
import { badge, field, headings, ROWS } from '../family/parts';
import { COLUMNS, FamilyItemUI } from './item/FamilyItemUI';

/** The screen for finding a family. */
export const FamilyAcModuleUI = {
  type: 'View',
  props: { width: 1110, height: 673 },
  child: [
    ...popupWindow('家族'),
    ground('inset', { x: 36, y: 62, width: 362, height: 576 }),
    {
      type: 'Box',
      props: { var: 'boxInfo', x: 48, y: 74 },
      child: [
        ground('glade', { width: 338, height: 303 }),
        { type: 'Panel', props: { var: 'sp', y: 4, width: 338, height: 295 } },
        ...badge('imgBoard', 48, 48, 72),
        ground('cream', { y: 310, width: 338, height: 48 }),
        words('族长：', { x: 84, y: 323 }),
        label('txLeaderName', { x: 150, y: 323 }),
        words('名称', { x: 10, y: 378, color: INK.soft }),
        label('txFamilyName', { x: 76, y: 378 }),
        words('宣言', { x: 10, y: 422, color: INK.soft }),
        label('txManifesto', { x: 76, y: 422, width: 256, height: 120, wordWrap: true, leading: 5 }),
      ],
    },
    tab('tab1', '推荐家族', { x: 428, y: 62, width: 136 }),
    tab('tab2', '家族列表', { x: 566, y: 62, width: 136 }),
    tab('tab3', '邀请列表', { x: 704, y: 62, width: 136 }),
    {
      type: 'VelaButton',
      props: { x: 826, y: 76, width: 30, height: 30, mouseEnabled: false, redPoint: '802' },
    },
    ...field(
      'TextInput',
      'inputName',
      { x: 854, y: 65, width: 168, height: 48 },
      { prompt: '家族名称搜索', align: 'center', maxChars: 7 },
    ),
    {
      type: 'VelaButton',
      props: {
        var: 'btnSearch',
        skin: 'family/look.png',
        x: 1050,
        y: 89,
        width: 48,
        height: 48,
        isScale: true,
      },
    },
    ground('inset', { x: 414, y: 118, width: 660, height: 430 }),
    headings({ x: 434, y: 132, width: 620 }, COLUMNS),
    listOf('list', FamilyItemUI, {
      ...ROWS,
      x: 434,
      y: 184,
      width: 620,
      height: 348,
      spaceY: 4,
      selectEnable: true,
    }),
    label('txNone', {
      text: '【暂无家族】',
      x: 414,
      y: 330,
      width: 660,
      align: 'center',
      fontSize: 28,
      color: INK.soft,
    }),
    button('btnCreate', '创建家族', 'yellow', { x: 610, y: 600, width: 200 }),
    button('btnJoin', '加入家族', 'green', { x: 878, y: 600, width: 200 }),
  ],
} as const satisfies ViewDescription;
