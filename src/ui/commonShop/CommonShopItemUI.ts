/*
 * Describes a shop card in layers: shelf, paper, goods, then the marks that lie over them. Marks
 * that belong together share a box, so hiding `boxDiscount` hides the badge, the old price and its
 * strike at once. `boxDetail` has no position, so its children use the card's coordinates, whereas
 * those of `boxTime` and `boxPrice` count from their own box. The shelf is 740 wide and reaches
 * far beyond the card; it comes first, to lie beneath the card, and ignores the mouse, so that it
 * takes no taps from the neighbours.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { MIDDLE, picture } from '../commonUI/nodes';
import { CENTRED, INK, label, outlined } from '../commonUI/text';
import { ground } from '../commonUI/windowParts';

/**
 * The icon and the sold-out mark are centred at x = 88, half of this, written as a plain number.
 * Change them together.
 */
const WIDTH = 176;
/**
 * Its middle is at x = 32 + 56 = 88 and y = 44 + 56 = 100, exactly where `imgIcon` is centred. The
 * icon is 88 wide, so a rim of 12 shows around it.
 */
const PLATE = { x: 32, y: 44, width: 112, height: 112 } as const;

/** An item of the shop, as a card on a shelf. */
export const CommonShopItemUI = {
  type: 'View',
  props: { width: WIDTH, height: 244 },
  child: [
    picture('imgShelf', { skin: 'commonShop/row.png', y: 220, width: 740, height: 24, mouseEnabled: false }),
    ground('paper', { width: WIDTH, height: 224 }),
    label('txtName', { y: 14, width: WIDTH, align: 'center', fontSize: 21 }),
    picture('imgQuality', PLATE),
    picture('imgIcon', { ...MIDDLE, x: 88, y: 100, width: 88, height: 88 }),
    picture('imgLock', { skin: 'commonUI/mcLock.png', x: 108, y: 112 }),
    picture('imgLImit', { skin: 'commonShop/limit.png', x: 112, y: 40, width: 60, height: 30 }),
    picture('imgFairyLevel', { x: 4, y: 118, width: 76, height: 42 }),
    {
      type: 'Box',
      props: { var: 'boxDetail' },
      child: [
        {
          type: 'Box',
          props: { var: 'boxDiscount' },
          child: [
            picture('imgDiscount', { skin: 'commonShop/discount.png', x: 6, y: 38, width: 54, height: 54 }),
            label('txtDiscount', { ...CENTRED, ...outlined('pink', 20), x: 6, y: 38, width: 54, height: 52 }),
            picture('imgOldCost', { x: 52, y: 158, width: 22, height: 22 }),
            label('txtOldPrice', { x: 78, y: 158, fontSize: 20, color: INK.soft }),
            picture('imgStrike', { skin: 'commonShop/strike.png', x: 76, y: 168, width: 46, height: 2 }),
          ],
        },
        {
          type: 'Box',
          props: { var: 'boxTime', x: 18, y: 130 },
          child: [
            picture('imgTime', { skin: 'commonShop/time.png', width: 140, height: 28 }),
            picture('imgClock', { skin: 'commonShop/clock.png', x: 2, width: 28, height: 28 }),
            label('txtTime', { ...CENTRED, x: 28, width: 108, height: 28, fontSize: 20, color: '#ffffff' }),
          ],
        },
        picture('imgSoldOut', {
          ...MIDDLE,
          skin: 'commonShop/soldOut.png',
          x: 88,
          y: 104,
          width: 132,
          height: 48,
          rotation: -14,
        }),
      ],
    },
    {
      type: 'Box',
      props: { var: 'boxPrice', x: 20, y: 170 },
      child: [
        picture('imgCapsule', { skin: 'commonShop/price.png', width: 136, height: 34 }),
        picture('imgCost', { x: 2, y: -1, width: 36, height: 36 }),
        label('txtPrice', { ...CENTRED, x: 34, width: 92, height: 34, fontSize: 23 }),
      ],
    },
  ],
} as const satisfies ViewDescription;
