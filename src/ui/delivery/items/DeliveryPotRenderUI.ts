import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../../commonUI/controls';
import { itemList } from '../../commonUI/items';
import { CENTRED, label, words } from '../../commonUI/text';
import { ground } from '../../commonUI/windowParts';

export const DeliveryPotRenderUI = {
  type: 'View',
  props: { width: 400, height: 560 },
  child: [
    ground('window', { x: 0, y: 0, width: 400, height: 560 }),
    { type: 'Image', props: { var: 'imgDetail', skin: 'delivery/flowerpot.png', x: 90, y: 24 } },
    {
      type: 'List',
      props: { var: 'listGoods', x: 50, y: 250, width: 300, height: 56, repeatY: 1, spaceX: 4 },
      child: [{ type: 'Image', props: { renderType: 'render', width: 56, height: 56 } }],
    },
    label('txtHint', { ...CENTRED, y: 380, width: 400, height: 60, fontSize: 26 }),
    {
      type: 'Box',
      props: { var: 'boxDelivering', y: 316 },
      child: [
        words('花精灵宅急便正在送货中~\n花精灵将在', { align: 'center', width: 400, leading: 4 }),
        label('txtTime', { align: 'center', y: 60, width: 400, fontSize: 34 }),
        words('之后回到驿站', { align: 'center', y: 104, width: 400 }),
        button('btnReturn', '立即返回', 'blue', { x: 200, y: 180 }),
      ],
    },
    {
      type: 'Box',
      props: { var: 'boxReward', y: 336 },
      child: [
        itemList('listReward', { x: 30, width: 612, height: 150 }, 0.56),
        button('btnReward', '领取', 'yellow', { x: 200, y: 160 }),
      ],
    },
  ],
} as const satisfies ViewDescription;
