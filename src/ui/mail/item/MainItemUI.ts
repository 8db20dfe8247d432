/*
 * Lays out one row of the mail list, with pictures for background, state and box around a title
 * and a time.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { INK, label } from '../../commonUI/text';

/**
 * The parts follow each other closely: the title is cut off at 606, the box spans 614 to 690, and
 * the time starts at 696.
 */
export const MainItemUI = {
  type: 'Box',
  props: { width: 850, height: 96 },
  child: [
    {
      type: 'Image',
      props: { var: 'imgBG', skin: 'mail/di1.png', width: 850, height: 96, sizeGrid: '24,24,24,24' },
    },
    {
      type: 'Image',
      props: { var: 'imgState', skin: 'mail/weidu.png', x: 20, y: 10, width: 76, height: 76 },
    },
    label('txTitle', { x: 116, y: 32, width: 490, fontSize: 26, bold: true, overflow: 'hidden' }),
    { type: 'Image', props: { var: 'imgBox', skin: 'mail/box1.png', x: 614, y: 12, width: 76, height: 68 } },
    label('txTime', { x: 696, y: 36, width: 126, align: 'right', color: INK.soft }),
  ],
} as const satisfies ViewDescription;
