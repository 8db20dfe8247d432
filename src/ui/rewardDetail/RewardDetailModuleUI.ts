/*
 * Describes the reward preview window: a column of up to five tabs beside it, and a box,
 * mcPanelCon, that takes the page of the chosen tab. The ground and that box share the size PAGE,
 * which the pages use too.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { ground, popupWindow } from '../commonUI/windowParts';
import { PAGE } from './page';
import { TabUI } from './render/TabUI';

/**
 * The tabs come before the window's parts because they reach under its edge: they start at -144
 * and are 170 wide, so they end at 26.
 */
export const RewardDetailModuleUI = {
  type: 'View',
  props: { width: 900, height: 660 },
  child: [
    {
      type: 'List',
      props: { var: 'listTab', x: -144, y: 70, repeatX: 1, repeatY: 5, spaceY: 20 },
      child: [{ type: 'Box', props: { renderType: 'render', runtime: TabUI } }],
    },
    ...popupWindow('奖励预览'),
    ground('inset', { ...PAGE, x: 32, y: 56 }),
    { type: 'Box', props: { ...PAGE, var: 'mcPanelCon', x: 32, y: 56 } },
  ],
} as const satisfies ViewDescription;
