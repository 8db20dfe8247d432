/*
 * Describes a card for choosing a chat bubble: a preview, a lock, a name, and below them either a
 * mark for the bubble in use or a price.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { CENTRED, INK, label } from '../commonUI/text';
import { ground } from '../commonUI/windowParts';

/**
 * Sizes the view and both backgrounds, so imgSelect covers the paper exactly when it is shown.
 */
const CARD = { width: 143, height: 181 } as const;

/**
 * txUsing and boxPrice overlap at the bottom and neither starts hidden, so code must pick one.
 */
export const BubbleItemUI = {
  type: 'View',
  props: CARD,
  child: [
    ground('paper', CARD),
    { type: 'Image', props: { ...ground('mint', CARD).props, var: 'imgSelect' } },
    { type: 'Image', props: { var: 'imgBubble', x: 21, y: 30, width: 100, height: 55 } },
    {
      type: 'Image',
      props: { var: 'imgLock', skin: 'commonUI/mcLock.png', x: 52, y: 36, width: 40, height: 40 },
    },
    label('txName', { ...CENTRED, y: 98, width: 143 }),
    label('txUsing', { ...CENTRED, y: 136, width: 143, text: '使用中', color: INK.good }),
    {
      type: 'Box',
      props: { var: 'boxPrice', x: 32, y: 130 },
      child: [
        { type: 'Image', props: { var: 'imgPrice', width: 34, height: 34 } },
        label('txPrice', { x: 40, y: 5 }),
      ],
    },
  ],
} as const satisfies ViewDescription;
