import type { ViewDescription } from '#engine/view/ViewDescription';
import { itemList } from '../../commonUI/items';
import { picture } from '../../commonUI/nodes';

/** The contents of the chest. The screen sets the width by the number of items. */
export const RewardPanelUI = {
  type: 'View',
  props: { width: 400, height: 112 },
  child: [
    picture('bg', { skin: 'commonUI/ground_cream.png', sizeGrid: '24,24,24,24', x: -6, height: 112 }),
    itemList('list', { y: 6, spaceX: -14 }, 0.7),
  ],
} as const satisfies ViewDescription;
