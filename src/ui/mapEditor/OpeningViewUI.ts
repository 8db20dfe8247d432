import type { ViewDescription } from '#engine/view/ViewDescription';

/** The ring that fills while the player presses an object that can be moved. */
export const OpeningViewUI = {
  type: 'Box',
  props: { width: 101, height: 101, anchorX: 0.5, anchorY: 0.5, mouseEnabled: false },
  child: [
    { type: 'Image', props: { skin: 'mapEditor/circle.png', width: 101, height: 101 } },
    {
      type: 'Image',
      props: { skin: 'mapEditor/circle1.png', width: 101, height: 101 },
      child: [
        {
          type: 'Pie',
          props: {
            var: 'spMask',
            renderType: 'mask',
            x: 50.5,
            y: 50.5,
            radius: 53,
            startAngle: -90,
            endAngle: -90,
          },
        },
      ],
    },
  ],
} as const satisfies ViewDescription;
