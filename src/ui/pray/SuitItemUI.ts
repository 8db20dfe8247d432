/*
 * Draws one piece of a prayer suit as a card, with its picture, a row of hearts, its name and its
 * price.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../commonUI/controls';
import { CENTRED, INK, label } from '../commonUI/text';
import { ground } from '../commonUI/windowParts';

/**
 * The button and imgHas take the same place at the bottom, and neither starts hidden, so one of
 * them has to be hidden for each card. The hearts have no fixed number across. centerX keeps the
 * row in the middle of the card, whatever its length.
 */
export const SuitItemUI = {
  type: 'Box',
  props: { width: 136, height: 203 },
  child: [
    ground('paper', { width: 136, height: 203 }),
    { type: 'Image', props: { var: 'ico', x: 30, y: 8, width: 76, height: 76 } },
    {
      type: 'List',
      props: { var: 'list', centerX: 0, y: 82, repeatY: 1, spaceX: 5 },
      child: [
        { type: 'Image', props: { renderType: 'render', skin: 'pray/heart.png', width: 18, height: 18 } },
      ],
    },
    label('txName', { ...CENTRED, y: 100, width: 136, height: 24, fontSize: 20 }),
    { type: 'Image', props: { var: 'costIco', x: 32, y: 122, width: 30, height: 30 } },
    label('txCost', { x: 66, y: 122, height: 30, valign: 'middle', fontSize: 20, color: INK.soft }),
    button('buy', '购买', 'yellow', { x: 68, y: 174, width: 104, height: 44, sound: 'sure' }),
    {
      type: 'Image',
      props: { var: 'imgHas', skin: 'pray/owned.png', x: 18, y: 156, width: 100, height: 34 },
    },
  ],
} as const satisfies ViewDescription;
