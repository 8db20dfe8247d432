/*
 * Lays out a popup that offers a small pack of goods, with a caption picture, a row of items, a
 * number label and the button to buy.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../../commonUI/controls';
import { itemList } from '../../commonUI/items';
import { CENTRED, label, outlined } from '../../commonUI/text';
import { ground, popupWindow } from '../../commonUI/windowParts';

/**
 * The caption and the inset both start at 36 and are 528 wide, which leaves 36 on the right as
 * well (600 - 36 - 528).
 */
export const CheapBuyPanelUI = {
  type: 'View',
  props: { width: 600, height: 490 },
  child: [
    ...popupWindow('心愿礼包'),
    {
      type: 'Image',
      props: { skin: 'luckyDrawActivity/packCaption.png', x: 36, y: 58, width: 528, height: 130 },
    },
    ground('inset', { x: 36, y: 198, width: 528, height: 172 }),
    itemList('list', { x: 85, y: 216, repeatX: 3, repeatY: 1, spaceX: 40 }, 0.8),
    label('txtNeedNum', { ...CENTRED, ...outlined('pink', 44), x: 110, y: 384, width: 160, height: 66 }),
    button('btnBuy', '购买', 'yellow', { x: 390, y: 420 }),
  ],
} as const satisfies ViewDescription;
