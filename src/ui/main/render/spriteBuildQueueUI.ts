import type { ViewDescription } from '#engine/view/ViewDescription';

/** A small energy orb. */
export const spriteBuildQueueUI = {
  type: 'View',
  props: { width: 54, height: 35 },
  child: [
    { type: 'Image', props: { var: 'imgBar', skin: 'main/elfBar.png', x: 28, y: 13, width: 32, height: 9 } },
    { type: 'Image', props: { skin: 'main/elfFrame.png', width: 35, height: 35 } },
    {
      type: 'Image',
      props: { skin: 'main/elfBall.png', x: 3.5, y: 3.5, width: 28, height: 28 },
      child: [{ type: 'Rect', props: { var: 'imgMask', renderType: 'mask', width: 28, height: 28 } }],
    },
    { type: 'Image', props: { skin: 'main/elfLight.png', x: 3.5, y: 3.5, width: 28, height: 28 } },
    { type: 'Image', props: { var: 'imgLock', skin: 'main/elfLock.png', x: 7, y: 6, width: 22, height: 22 } },
  ],
} as const satisfies ViewDescription;
