/*
 * Describes the picker under the chat: a column of choices on the left, a panel of content with
 * its page marks, and a row of choices below.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { CENTRED, label } from '../commonUI/text';
import { ground } from '../commonUI/windowParts';

/**
 * Gives the cell, its background and its name one size. The background has no skin, so code sets
 * it per cell.
 */
const choice = (width: number, height: number) =>
  ({
    type: 'Box',
    props: { renderType: 'render', width, height },
    child: [
      { type: 'Image', props: { var: 'bg', width, height, sizeGrid: '24,24,24,24' } },
      label('txName', { ...CENTRED, width, height, fontSize: 20 }),
    ],
  }) as const;

/**
 * pageList starts at the panel's middle, 119 + 474 / 2 = 356. Four bottom cells need 4 * 112 + 3 *
 * 2 = 454 of 474.
 */
export const ChatComponentUI = {
  type: 'View',
  props: { width: 614, height: 306, y: 432 },
  child: [
    ground('inset', { x: 117, y: 2, width: 478, height: 236 }),
    {
      type: 'List',
      props: { var: 'leftList', x: 16, y: 4, width: 100, height: 294, repeatX: 1, spaceY: 6 },
      child: [choice(100, 92)],
    },
    { type: 'Panel', props: { var: 'grid', x: 119, y: 12, width: 474, height: 197, hScrollBarSkin: '' } },
    { type: 'Box', props: { var: 'pageList', x: 356, y: 214 } },
    {
      type: 'List',
      props: {
        var: 'bottomList',
        x: 119,
        y: 242,
        width: 474,
        height: 50,
        repeatY: 1,
        spaceX: 2,
        hScrollBarSkin: '',
      },
      child: [choice(112, 50)],
    },
  ],
} as const satisfies ViewDescription;
