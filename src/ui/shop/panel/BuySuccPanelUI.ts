import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../../commonUI/controls';
import { CENTRED, label } from '../../commonUI/text';
import { board } from '../../commonUI/windowParts';

const MIDDLE = { x: 310, y: 200, anchorX: 0.5, anchorY: 0.5 } as const;

/**
 * Shows a purchase and offers to place it. The panel is so high up that its buttons are not where the shop sells its
 * goods.
 */
export const BuySuccPanelUI = {
  type: 'View',
  props: { width: 620, height: 620, mouseThrough: true },
  child: [
    {
      type: 'Box',
      props: { width: 620, height: 500 },
      child: [
        ...board('shop/bought.png', 320),
        { type: 'Image', props: { ...MIDDLE, skin: 'shop/rays.png', width: 320, height: 320 } },
        { type: 'Image', props: { ...MIDDLE, var: 'mcRewardImg' } },
        label('txtName', { ...CENTRED, y: 340, width: 620, height: 36, fontSize: 28 }),
        button('btnBack', '返回商店', 'blue', { x: 190, y: 424, width: 200 }),
        button('btnPut', '放置', 'green', { x: 430, y: 424, width: 200 }),
      ],
    },
  ],
} as const satisfies ViewDescription;
