/*
 * Lays out a panel with three tabs above a scrolling list of short texts. The second and third
 * tabs start disabled, each with a lock drawn over its right end. Those two locks have no var,
 * unlike imgLock in the list's rows, which code can reach by name.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { tab } from '../commonUI/controls';
import { CENTRED, INK, label, words } from '../commonUI/text';
import { ground } from '../commonUI/windowParts';

/**
 * Also gives the flower in a row its size and height, with the skin replaced after the spread. A y
 * of 10 centres a picture of 34 in a row of 54.
 */
const LOCK = { skin: 'roleChain2/lock.png', y: 10, width: 34, height: 34 } as const;

/**
 * A row and its gap take 54 + 17 = 71, so the list's 474 shows six whole rows and 48 of the
 * seventh.
 */
export const InteliPanelUI = {
  type: 'View',
  props: { width: 460, height: 590 },
  child: [
    tab('tab_0', '喜好', { x: 26, width: 134, index: 1 }),
    tab('tab_1', '绽放', { x: 163, width: 134, disabled: true }),
    tab('tab_2', 'CG', { x: 300, width: 134, disabled: true }),
    { type: 'Image', props: { ...LOCK, x: 260 } },
    { type: 'Image', props: { ...LOCK, x: 397 } },
    words('好感度越高，知道的秘密越多', { ...CENTRED, y: 558, width: 460, fontSize: 20, color: INK.soft }),
    {
      type: 'List',
      props: {
        var: 'listHobby',
        x: 26,
        y: 68,
        width: 407,
        height: 474,
        repeatX: 1,
        spaceY: 17,
        vScrollBarSkin: '',
      },
      child: [
        {
          type: 'Box',
          props: { renderType: 'render', width: 407, height: 54 },
          child: [
            ground('rose', { width: 407, height: 54 }),
            { type: 'Image', props: { ...LOCK, skin: 'roleChain2/flower.png', x: 14 } },
            label('txt', { ...CENTRED, width: 407, height: 54 }),
            { type: 'Image', props: { ...LOCK, var: 'imgLock', x: 356 } },
          ],
        },
      ],
    },
  ],
} as const satisfies ViewDescription;
