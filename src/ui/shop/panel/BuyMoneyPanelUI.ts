import type { ViewDescription } from '#engine/view/ViewDescription';
import { CENTRED, label } from '../../commonUI/text';

/** The price on a card of the shop. */
export const BuyMoneyPanelUI = {
  type: 'Box',
  props: { width: 160, height: 42 },
  child: [
    { type: 'Image', props: { skin: 'shop/price.png', width: 160, height: 42 } },
    { type: 'Image', props: { var: 'mcMoneyImg', x: 8, scaleX: 0.4, scaleY: 0.4 } },
    label('txtMoney', { ...CENTRED, x: 44, width: 104, height: 40, fontSize: 24, bold: true }),
  ],
} as const satisfies ViewDescription;
