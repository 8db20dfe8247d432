import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../../commonUI/controls';
import { picture } from '../../commonUI/nodes';
import { scrollTrack } from '../../commonUI/scrollTrack';
import { CENTRED, label, words } from '../../commonUI/text';
import { ground, popupWindow } from '../../commonUI/windowParts';
import { ROWS } from '../parts';

/** The conditions for joining: the lowest level, and whether approval is needed. */
export const ApplySetPanelUI = {
  type: 'View',
  props: { width: 618, height: 438 },
  child: [
    ...popupWindow('申请条件'),
    words('等级下限', { y: 66, width: 618, align: 'center', fontSize: 24 }),
    ground('inset', { x: 161, y: 102, width: 306, height: 142 }),
    {
      type: 'List',
      props: { ...ROWS, var: 'list', x: 171, y: 110, width: 268, height: 126, selectEnable: true },
      child: [
        {
          type: 'Box',
          props: { renderType: 'render', width: 268, height: 48 },
          child: [
            picture('sel', {
              skin: 'commonUI/ground_mint.png',
              sizeGrid: '24,24,24,24',
              width: 268,
              height: 48,
            }),
            label('num', { ...CENTRED, width: 268, height: 48, fontSize: 26 }),
          ],
        },
      ],
    },
    scrollTrack('imgTrack', 'imgBar', { x: 444, y: 112, height: 122 }, 61),
    picture('btnCheckBox', { skin: 'family/check.png', x: 184, y: 262, width: 44, height: 44 }),
    picture('imgTick', {
      skin: 'family/tick.png',
      x: 186,
      y: 262,
      width: 40,
      height: 40,
      mouseEnabled: false,
    }),
    words('自动同意家族申请', { x: 240, y: 272 }),
    button('btnCancel', '取消', 'pink', { x: 196, y: 366 }),
    button('btnSure', '确定', 'green', { x: 422, y: 366 }),
  ],
} as const satisfies ViewDescription;
