import type { ViewDescription } from '#engine/view/ViewDescription';

/** The progress of a pick, above the head of the player who picks. */
export const PickProgressUI = {
  type: 'Box',
  props: { width: 110, height: 22, anchorX: 0.5 },
  child: [
    { type: 'Image', props: { skin: 'commonUI/pickProgressBg.png', width: 110, height: 22 } },
    {
      type: 'Image',
      props: { skin: 'commonUI/pickProgress.png', x: 4, y: 4, width: 102, height: 14 },
      child: [{ type: 'Rect', props: { var: 'shown', renderType: 'mask', width: 102, height: 14 } }],
    },
  ],
} as const satisfies ViewDescription;
