/*
 * Lays out a full-stage tool for editing which cells a building occupies. The building and its
 * cells sit in the middle, with a strip of instructions and controls above and another below. The
 * strips come later in the child list, so a large building passes beneath them.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../commonUI/controls';
import { field } from '../commonUI/field';
import { label, words } from '../commonUI/text';
import { toolBackdrop } from '../commonUI/toolBackdrop';
import { closeButtonAt, ground } from '../commonUI/windowParts';

/**
 * Half of 1334 × 750. The box placed here makes the stage's middle the origin for both of its
 * children.
 */
const PATCH_CENTRE = { x: 667, y: 375 } as const;

/**
 * The layer mcCon follows mcBuildImg, so what is added to it is drawn over the building.
 */
export const mapItemsEditModuleUI = {
  type: 'View',
  props: { width: 1334, height: 750 },
  child: [
    toolBackdrop,
    {
      type: 'Box',
      props: PATCH_CENTRE,
      child: [
        { type: 'Image', props: { var: 'mcBuildImg' } },
        { type: 'Box', props: { var: 'mcCon' } },
      ],
    },
    ground('paper', { x: 20, y: 14, width: 1200, height: 96 }),
    words('点击六边形方块，改变占位状态。绿色表示占用，红色表示不占用', { x: 44, y: 32 }),
    words('点击“拖动建筑”进入拖动地图，点击“退出”退出', { x: 44, y: 68 }),
    button('btnEdit', '拖动建筑', 'blue', { x: 840, y: 62 }),
    button('btnReverse', '翻转', 'pink', { x: 1030, y: 62 }),
    label('txtReverse', { x: 1140, y: 48, fontSize: 26, text: '没翻' }),
    ground('paper', { x: 20, y: 606, width: 1294, height: 130 }),
    words('建筑ID：', { x: 44, y: 642, fontSize: 26 }),
    field('txtInputID', '', { x: 160, y: 632, width: 220, height: 46, fontSize: 26, text: 'TextInput' }),
    button('btnChange', '更换', 'green', { x: 490, y: 656 }),
    words('点击更换，可以通过输入的ID更换不同的建筑或者装饰', { x: 44, y: 696 }),
    button('btnSave', '保存', 'yellow', { x: 1200, y: 656 }),
    words('点击保存，输出数据（数据输出在F12，console里面）', { x: 690, y: 696, width: 600, align: 'right' }),
    closeButtonAt({ right: 20, top: 26 }),
  ],
} as const satisfies ViewDescription;
