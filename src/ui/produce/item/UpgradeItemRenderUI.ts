import type { ViewDescription } from '#engine/view/ViewDescription';

/** An item that an upgrade costs, and how many the player owns. */
export const UpgradeItemRenderUI = {
  type: 'Box',
  props: { width: 128, height: 116 },
  child: [
    {
      type: 'Image',
      props: { var: 'imgFrame', name: 'click', x: 22, width: 84, height: 84, mouseEnabled: true },
    },
    { type: 'Image', props: { var: 'imgIcon', x: 31, y: 9, width: 66, height: 66 } },
    {
      type: 'HTMLDivElement',
      props: { var: 'txtnum', y: 88, width: 128, align: 'center', fontSize: 20 },
    },
  ],
} as const satisfies ViewDescription;
