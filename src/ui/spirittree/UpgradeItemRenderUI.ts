import type { ViewDescription } from '#engine/view/ViewDescription';

/** An item that the next level costs, and how many the player owns. */
export const UpgradeItemRenderUI = {
  type: 'Box',
  props: { width: 140, height: 134 },
  child: [
    { type: 'Image', props: { var: 'imgFrame', name: 'click', x: 18, width: 104, height: 104 } },
    { type: 'Image', props: { var: 'imgIcon', x: 30, y: 10, width: 80, height: 80 } },
    {
      type: 'HTMLDivElement',
      props: { var: 'txtnum', y: 108, width: 140, height: 26, fontSize: 20, align: 'center' },
    },
  ],
} as const satisfies ViewDescription;
