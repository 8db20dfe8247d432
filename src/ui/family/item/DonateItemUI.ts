/*
 * Describes a card with a kind of donation, its texts, its cost and the button to donate. `imgBG`
 * and `imgCost` get a place but no skin here, so the code that fills the card has to choose their
 * pictures.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../../commonUI/controls';
import { MIDDLE, picture } from '../../commonUI/nodes';
import { label, words } from '../../commonUI/text';

/**
 * Shared by the view and `imgBG`, so the background covers exactly the whole card.
 */
const DONATION_CARD = { width: 260, height: 372 } as const;

/** One kind of donation. */
export const DonateItemUI = {
  type: 'View',
  props: DONATION_CARD,
  child: [
    picture('imgBG', DONATION_CARD),
    label('txType', { y: 18, width: 260, align: 'center', fontSize: 30 }),
    label('txMoney', { y: 180, width: 260, align: 'center' }),
    label('txDonate', { y: 208, width: 260, align: 'center' }),
    { type: 'Image', props: { skin: 'family/line.png', x: 30, y: 242, width: 200, height: 2 } },
    words('消耗', { x: 52, y: 254 }),
    picture('imgCost', { ...MIDDLE, x: 124, y: 266, width: 40, height: 40 }),
    label('txCost', { x: 150, y: 254 }),
    button('donate', '捐献', 'yellow', { x: 130, y: 324, width: 160, height: 62 }),
  ],
} as const satisfies ViewDescription;
