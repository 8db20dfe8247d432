import type { ViewDescription } from '#engine/view/ViewDescription';

/** A role with a favour task for the player. */
export const TaskNpcItemUI = {
  type: 'View',
  props: { width: 105, height: 87 },
  child: [
    { type: 'Image', props: { skin: 'main/npcPlate.png', x: 6, y: 4, width: 78, height: 80 } },
    { type: 'Image', props: { var: 'ico', x: 45, y: 43, width: 68, height: 67, anchorX: 0.5, anchorY: 0.5 } },
    { type: 'Image', props: { skin: 'main/npcTrack.png', x: 84, y: 12, width: 14, height: 66 } },
    {
      type: 'Image',
      props: { skin: 'main/npcProgress.png', x: 86, y: 14, width: 10, height: 62 },
      child: [{ type: 'Rect', props: { var: 'spMask', renderType: 'mask', width: 30, height: 62 } }],
    },
    {
      type: 'Image',
      props: { var: 'imgTip', skin: 'main/icon_new.png', x: 66, y: 0, width: 32, height: 32 },
    },
  ],
} as const satisfies ViewDescription;
