/*
 * Draws a coin icon and a price, with the old price struck through below. The old price, its
 * caption and the strike line share boxOriPrice, so hiding that box removes all three.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { INK, label, words } from '../commonUI/text';

/**
 * Shared by the caption and the old price so that they look like one line.
 */
const SMALL = { fontSize: 19, color: INK.soft } as const;

/** The price in one currency, with the price before the discount below it. */
export const PriceRenderUI = {
  type: 'Box',
  props: { width: 88, height: 50 },
  child: [
    { type: 'Image', props: { var: 'imgIcon', width: 30, height: 30 } },
    label('txtPrice', { x: 32, height: 30, valign: 'middle' }),
    {
      type: 'Box',
      props: { var: 'boxOriPrice', y: 28 },
      child: [
        words('原价', SMALL),
        label('txtOriPrice', { ...SMALL, x: 38 }),
        {
          type: 'Image',
          props: {
            var: 'imgDiscount',
            skin: 'sellStore/strike.png',
            x: 36,
            y: 11,
            width: 40,
            height: 2,
            rotation: -6,
          },
        },
      ],
    },
  ],
} as const satisfies ViewDescription;
