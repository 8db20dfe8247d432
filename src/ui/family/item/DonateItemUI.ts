import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../../commonUI/controls';
import { MIDDLE, picture } from '../../commonUI/nodes';
import { label, words } from '../../commonUI/text';

/** One kind of donation. */
export const DonateItemUI = {
  type: 'View',
  props: { width: 260, height: 436 },
  child: [
    picture('imgBG', { width: 260, height: 436 }),
    label('txType', { y: 24, width: 260, align: 'center', fontSize: 30 }),
    label('txMoney', { y: 218, width: 260, align: 'center' }),
    label('txDonate', { y: 252, width: 260, align: 'center' }),
    { type: 'Image', props: { skin: 'family/line.png', x: 30, y: 292, width: 200, height: 2 } },
    words('消耗', { x: 52, y: 310 }),
    picture('imgCost', { ...MIDDLE, x: 124, y: 322, width: 40, height: 40 }),
    label('txCost', { x: 150, y: 310 }),
    button('donate', '捐献', 'yellow', { x: 130, y: 386, width: 160 }),
  ],
} as const satisfies ViewDescription;
