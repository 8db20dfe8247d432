import type { ViewDescription } from '#engine/view/ViewDescription';
import { MIDDLE, picture } from '../commonUI/nodes';
import { CENTRED, INK, label, outlined } from '../commonUI/text';
import { ground } from '../commonUI/windowParts';

/** One of the goods. */
export const ShopItemUI = {
  type: 'View',
  props: { width: 190, height: 235 },
  child: [
    ground('paper', { width: 190, height: 235 }),
    label('txName', { y: 16, width: 190, align: 'center' }),
    picture('iQuality', { x: 41, y: 46, width: 108, height: 108 }),
    picture('ico', { ...MIDDLE, x: 95, y: 100, width: 84, height: 84 }),
    picture('iLock', { skin: 'commonUI/mcLock.png', x: 112, y: 108 }),
    {
      type: 'Box',
      props: { var: 'boxOpen' },
      child: [
        picture('iTime', { skin: 'familyShop/time.png', x: 16, y: 156, width: 28, height: 28 }),
        label('txDesc', { y: 160, width: 190, align: 'center', fontSize: 19, color: INK.soft }),
        {
          type: 'Box',
          props: { var: 'boxDiscount' },
          child: [
            picture('iDiscountBG', { skin: 'familyShop/discount.png', x: 8, y: 42, width: 56, height: 56 }),
            label('txDiscount', { ...CENTRED, ...outlined('pink', 20), x: 8, y: 42, width: 56, height: 54 }),
            label('txDiscountPrice', {
              x: 132,
              y: 196,
              width: 48,
              align: 'center',
              fontSize: 20,
              color: INK.soft,
            }),
            picture('imgLine', { skin: 'familyShop/strike.png', x: 134, y: 206, width: 44, height: 2 }),
          ],
        },
        label('iSellout', {
          ...outlined('pink', 36),
          ...CENTRED,
          ...MIDDLE,
          text: '已售罄',
          x: 95,
          y: 100,
          width: 150,
          height: 50,
          rotation: -14,
        }),
      ],
    },
    picture('iPrice', { x: 44, y: 188, width: 36, height: 36 }),
    label('txPrice', { x: 84, y: 194, fontSize: 24 }),
  ],
} as const satisfies ViewDescription;
