import type { ViewDescription } from '#engine/view/ViewDescription';
import { itemList } from '../../commonUI/items';
import { ground } from '../../commonUI/windowParts';

/** The reward of the purchase or of a day after it. */
export const RebateRenderUI = {
  type: 'Box',
  props: { width: 256, height: 288 },
  child: [
    ground('paper', { width: 256, height: 288 }),
    {
      type: 'Image',
      props: { var: 'imgIcon', skin: 'rebate/icon_0.png', x: 10, y: 8, width: 236, height: 116 },
    },
    {
      type: 'Box',
      props: { y: 126, width: 256, height: 106 },
      child: [itemList('listRwd', { centerX: 0 }, 0.72)],
    },
    {
      type: 'Box',
      props: { var: 'boxTitle', x: 38, y: 232, width: 180, height: 44 },
      child: [
        { type: 'Image', props: { var: 'imgTitle', skin: 'rebate/购买即得.png', width: 180, height: 44 } },
      ],
    },
    {
      type: 'Image',
      props: { var: 'imgGet', skin: 'rebate/taken.png', x: 63, y: 210, width: 130, height: 80 },
    },
  ],
} as const satisfies ViewDescription;
