/*
 * Lays out a small pop-up that gives a notice and offers two buttons to other places. The notice
 * is a picture, not text: `clipTitle` cuts its skin into two frames, one above the other, and the
 * layout does not set which one shows.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { CENTRED, INK, words } from '../../commonUI/text';
import { popupWindow } from '../../commonUI/windowParts';

/**
 * Both buttons take their row, size and sound from here. Their x values, 210 and 410, lie 100 to
 * either side of 310, the middle of the window.
 */
const WAY = { y: 290, width: 130, height: 144, isScale: true, sound: 'normal' } as const;

/**
 * The title clip keeps 90 free on both sides: 90 + 440 + 90 = 620. A new width for the window
 * means new x values here.
 */
export const NoSelectableUI = {
  type: 'View',
  props: { width: 620, height: 410 },
  child: [
    ...popupWindow('提示'),
    {
      type: 'Clip',
      props: {
        var: 'clipTitle',
        skin: 'formation/nothingLeft.png',
        clipY: 2,
        x: 90,
        y: 72,
        width: 440,
        height: 50,
      },
    },
    { type: 'Image', props: { skin: 'formation/divider.png', x: 60, y: 140, width: 500, height: 6 } },
    words('可以去这些地方看看', { ...CENTRED, y: 166, width: 620, fontSize: 24, color: INK.soft }),
    { type: 'VelaButton', props: { ...WAY, var: 'btnTree', skin: 'formation/toTree.png', x: 210 } },
    { type: 'VelaButton', props: { ...WAY, var: 'btnAct', skin: 'formation/toEvents.png', x: 410 } },
  ],
} as const satisfies ViewDescription;
