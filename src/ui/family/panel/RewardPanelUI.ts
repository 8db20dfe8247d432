import type { ViewDescription } from '#engine/view/ViewDescription';
import { listOf } from '../../commonUI/nodes';
import { scrollTrack } from '../../commonUI/scrollTrack';
import { ground, popupWindow } from '../../commonUI/windowParts';
import { RewardItemUI } from '../item/RewardItemUI';

/** The rewards for the levels of the tree. */
export const RewardPanelUI = {
  type: 'View',
  props: { width: 862, height: 410 },
  child: [
    ...popupWindow('升级奖励'),
    ground('inset', { x: 30, y: 58, width: 802, height: 290 }),
    listOf('list', RewardItemUI, {
      x: 39,
      y: 68,
      width: 785,
      height: 270,
      repeatY: 1,
      spaceX: 20,
      hScrollBarSkin: '',
    }),
    {
      type: 'Box',
      props: { x: 40, y: 374, rotation: -90 },
      child: [scrollTrack('imgTrack', 'imgBar', { height: 782 })],
    },
  ],
} as const satisfies ViewDescription;
