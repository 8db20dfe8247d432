/*
 * Draws one pack of the newbie gift list: a background, a row of half-size items, a price and two
 * stamps. The price is a row of pictures, with the currency sign as an image of its own because
 * the sheet of txtPrice has digits only. For the same reason a price with a decimal point can't be
 * shown in it.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { itemList } from '../commonUI/items';

/**
 * Both stamps take this same place, centred on the card at 118, and neither starts hidden. At most
 * one should be visible at a time, or they cover each other.
 */
const STAMP = { x: 28, y: 70, width: 180, height: 110 } as const;

/** A gift pack. Its name is part of its picture. */
export const NewbieRwdRenderUI = {
  type: 'Box',
  props: { width: 236, height: 364 },
  child: [
    { type: 'Image', props: { var: 'imgBg', skin: 'newbieGift/item1.png', width: 236, height: 364 } },
    {
      type: 'Box',
      props: { y: 204, width: 236, height: 76 },
      child: [itemList('list', { centerX: 0, spaceX: -8 }, 0.5)],
    },
    {
      type: 'Image',
      props: {
        var: 'imgPrice',
        skin: 'commonBtn/btn_l_y.png',
        sizeGrid: '0,30,0,30',
        x: 33,
        y: 284,
        width: 170,
        height: 64,
      },
      child: [
        {
          type: 'HBox',
          props: { centerX: 0, y: 8, space: -4, align: 'middle' },
          child: [
            { type: 'Image', props: { skin: 'newbieGift/yuan.png', width: 36, height: 42 } },
            {
              type: 'FontClip',
              props: { var: 'txtPrice', skin: 'newbieGift/font_price.png', sheet: '0123456789', spaceX: -4 },
            },
          ],
        },
      ],
    },
    { type: 'Image', props: { var: 'imgOwned', skin: 'newbieGift/owned.png', ...STAMP } },
    { type: 'Image', props: { var: 'imgGet', skin: 'newbieGift/taken.png', ...STAMP } },
  ],
} as const satisfies ViewDescription;
