/*
 * Describes one cell of the reward grid: an item scaled to 0.7, an owned mark over its upper left
 * part, and a name centred across the full width of the cell.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { itemCell } from '../../commonUI/items';
import { label } from '../../commonUI/text';

export const OneRewardUI = {
  type: 'Box',
  props: { width: 152, height: 126 },
  child: [
    itemCell('mcItem', { x: 23 }, 0.7),
    {
      type: 'Image',
      props: { var: 'imgGet', skin: 'rewardDetail/owned.png', x: 4, width: 88, height: 38 },
    },
    label('txtName', { y: 100, width: 152, fontSize: 19, align: 'center' }),
  ],
} as const satisfies ViewDescription;
