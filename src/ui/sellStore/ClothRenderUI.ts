/*
 * Draws one garment card in the shop: picture, quality row, name and prices, with marks for worn,
 * new, limited time and owned laid over them, and a cart switch. Everything sits in one inner box,
 * which takes its props from pressed, while the outer box keeps the card's size for the list.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { card, chosenFrame, halo, nameLine, PRESS, pressed, qualityRow } from '../clothTab/rackParts';
import { CENTRED, label } from '../commonUI/text';
import { ground } from '../commonUI/windowParts';
import { priceBoxes } from './priceBoxes';

/**
 * The two tags mirror each other: one starts at 9, the other ends at 119 + 62 = 181, which is 9
 * from the right edge.
 */
const TAG = { y: 9, width: 62, height: 38 } as const;

/**
 * The time strip ends at 125, just before the cart switch at 127. imgHave is set by its right
 * edge, so its distance from that side stays 6 whatever its width; it reaches into the area of the
 * switch.
 */
export const ClothRenderUI = {
  type: 'Box',
  props: { width: 190, height: 280 },
  child: [
    {
      type: 'Box',
      props: pressed(190, 280),
      compId: 1,
      child: [
        card,
        halo(16, 144),
        { type: 'Image', props: { var: 'img', centerX: 0, y: 22, width: 130, height: 130 } },
        qualityRow('listStar', 'sellStore/heart.png', { x: 14, y: 154 }),
        nameLine({ y: 178 }),
        ground('cream', { x: 8, y: 210, width: 174, height: 62 }),
        ...priceBoxes(216),
        chosenFrame,
        { type: 'Image', props: { ...TAG, var: 'imgWearing', skin: 'sellStore/wearing.png', x: 9 } },
        { type: 'Image', props: { ...TAG, var: 'imgNew', skin: 'sellStore/new.png', x: 119 } },
        {
          type: 'Image',
          props: { var: 'imgTime', skin: 'sellStore/time.png', x: 9, y: 126, width: 116, height: 26 },
          child: [label('txtTime', { ...CENTRED, width: 116, height: 26, fontSize: 20, color: '#ffffff' })],
        },
        { type: 'Image', props: { var: 'imgHave', skin: 'sellStore/yiyongyou.png', right: 6, y: 146 } },
        {
          type: 'Clip',
          props: {
            var: 'btnCart',
            skin: 'sellStore/toCart.png',
            clipY: 2,
            x: 127,
            y: 122,
            width: 56,
            height: 56,
          },
        },
      ],
    },
  ],
  animations: [PRESS],
} as const satisfies ViewDescription;
