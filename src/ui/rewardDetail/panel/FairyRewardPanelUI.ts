/*
 * Describes a page with one scrolling column of FairyRewardUI rows and the shared indicator. Rows
 * are 133 high with gaps of 5, so four take 547 of the 550 in view.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { indicator, PAGE, VIEW } from '../page';
import { FairyRewardUI } from '../render/FairyRewardUI';

export const FairyRewardPanelUI = {
  type: 'View',
  props: PAGE,
  child: [
    {
      type: 'List',
      props: { ...VIEW, var: 'listFairy', repeatX: 1, spaceY: 5 },
      child: [{ type: 'Box', props: { renderType: 'render', runtime: FairyRewardUI } }],
    },
    indicator,
  ],
} as const satisfies ViewDescription;
