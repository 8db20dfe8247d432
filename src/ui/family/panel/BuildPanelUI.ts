import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../../commonUI/controls';
import { MIDDLE, picture } from '../../commonUI/nodes';
import { INK, label, words } from '../../commonUI/text';
import { ground } from '../../commonUI/windowParts';
import { BuildItemUI } from '../item/BuildItemUI';

/** The tab of the buildings. */
export const BuildPanelUI = {
  type: 'View',
  props: { width: 970, height: 554 },
  child: [
    {
      type: 'List',
      props: { var: 'list', x: 8, y: 4, repeatY: 1, repeatX: 4, spaceX: 16, selectEnable: true },
      child: [{ type: 'Box', props: { renderType: 'render', runtime: BuildItemUI } }],
    },
    ground('paper', { x: 8, y: 440, width: 956, height: 112 }),
    words('建筑效果：', { x: 26, y: 462, fontSize: 20, color: INK.soft }),
    label('txDesc1', { x: 124, y: 462, fontSize: 20 }),
    words('升级效果：', { x: 26, y: 508, fontSize: 20, color: INK.soft }),
    label('txDesc', { x: 124, y: 508, fontSize: 20 }),
    {
      type: 'Box',
      props: { var: 'boxReward', x: 586, y: 446 },
      child: [
        ground('cream', { width: 186, height: 100 }),
        words('升级奖励', { x: 12, y: 10, width: 20, fontSize: 20, leading: -2, wordWrap: true }),
        picture('rewardIco', { ...MIDDLE, x: 84, y: 40, width: 68, height: 68 }),
        label('txLimit', { x: 32, y: 72, width: 104, align: 'center', fontSize: 20 }),
        {
          type: 'VelaButton',
          props: {
            var: 'btnLook',
            skin: 'family/look.png',
            x: 154,
            y: 50,
            width: 48,
            height: 48,
            isScale: true,
          },
        },
      ],
    },
    button('btnDonate', '捐献', 'yellow', { x: 868, y: 498, width: 160 }),
    button('btnUnlock', '解锁', 'green', { x: 868, y: 498, width: 160 }),
  ],
} as const satisfies ViewDescription;
