import type { ViewDescription } from '#engine/view/ViewDescription';
import { BANNER, bannerPlate, figure } from '../family/banner';

/** The banner of the fruit picking, during a round or before one. */
export const PickItemActivityInfoUI = {
  type: 'View',
  props: { ...BANNER, mouseEnabled: false },
  child: [
    ...bannerPlate('familyPickItem'),
    {
      type: 'Box',
      props: { var: 'boxPlay' },
      child: [
        ...figure('当前采摘：', 'txtRound', 32, 68),
        ...figure('家园剩余果实数：', 'txtRestNum', 222, 68),
        ...figure('结束倒计时：', 'txtRestTime', 118, 100),
      ],
    },
    {
      type: 'Box',
      props: { var: 'boxWait' },
      child: [
        ...figure('当前采摘：', 'txtRound1', 138, 68),
        ...figure('开始倒计时：', 'txtRestTime1', 118, 100),
      ],
    },
  ],
} as const satisfies ViewDescription;
