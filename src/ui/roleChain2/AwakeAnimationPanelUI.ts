import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../commonUI/controls';
import { CENTRED, outlined, words } from '../commonUI/text';
import { ground } from '../commonUI/windowParts';

const MIDDLE = { anchorX: 0.5, anchorY: 0.5 } as const;
const FIGURE = { ...MIDDLE, y: 375, scaleX: 0.85, scaleY: 0.85 } as const;
const WIDEST = { x: -333, width: 2000, height: 750 } as const;

export const AwakeAnimationPanelUI = {
  type: 'View',
  props: { width: 1334, height: 750 },
  child: [
    { type: 'Image', props: { ...WIDEST, skin: 'roleChain2/night.png' } },
    {
      type: 'Box',
      props: { var: 'boxAni' },
      child: [
        { type: 'Image', props: { ...FIGURE, var: 'imgAniRole', x: 667 } },
        { type: 'Box', props: { var: 'sk', x: 667, y: 375, scaleX: 2.5, scaleY: 2.5 } },
        { type: 'Image', props: { ...MIDDLE, var: 'imgFairy', x: 667, y: 405, scaleX: 1.5, scaleY: 1.5 } },
        { type: 'Image', props: { ...WIDEST, var: 'imgFlash', skin: 'roleChain2/flash.png', alpha: 0 } },
      ],
    },
    {
      type: 'Box',
      props: { var: 'boxInfo', visible: false },
      child: [
        { type: 'Image', props: { ...FIGURE, var: 'imgRole', x: 420 } },
        ground('window', { x: 780, y: 90, width: 450, height: 580 }),
        words('觉醒成功', { ...outlined('yellow', 44), ...CENTRED, x: 780, y: 128, width: 450 }),
        { type: 'Image', props: { ...MIDDLE, var: 'imgName', x: 1005, y: 224 } },
        { type: 'Image', props: { var: 'imgAttr', x: 826, y: 194, width: 58, height: 58 } },
        { type: 'Image', props: { var: 'imgBattleTyle', x: 1130, y: 200, width: 48, height: 48 } },
        { type: 'SkeletonPlayer', props: { var: 'skRole', x: 1005, y: 520 } },
        button('btnClose', '返回', 'blue', { x: 905, y: 596 }),
        button('btnSee', '查看', 'yellow', { x: 1105, y: 596 }),
      ],
    },
  ],
} as const satisfies ViewDescription;
