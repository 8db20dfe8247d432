/*
 * Describes one pray skill slot: a button with an icon over it.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';

/**
 * The icon is 94 wide at 13, so it is centred across the 120 and leaves the button's rim visible.
 */
export const PrayItemUI = {
  type: 'Box',
  props: { width: 120, height: 120 },
  child: [
    {
      type: 'VelaButton',
      props: {
        var: 'btnAdd',
        skin: 'battleArray/praySlot.png',
        x: 60,
        y: 60,
        width: 120,
        height: 120,
        sound: 'normal',
      },
    },
    { type: 'Image', props: { var: 'ico', x: 13, y: 11, width: 94, height: 94 } },
  ],
} as const satisfies ViewDescription;
