/*
 * Describes one tab as a Box filled exactly by its button, so both sizes of 112 by 50 must change
 * together.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';

export const SectionTabUI = {
  type: 'Box',
  props: { width: 112, height: 50 },
  child: [
    {
      type: 'Button',
      props: {
        var: 'button',
        skin: 'parts/sectionTab.png',
        stateNum: 2,
        width: 112,
        height: 50,
        labelSize: 20,
        labelColors: '#8a5f3c,#8a5f3c,#8a4a12',
      },
    },
  ],
} as const satisfies ViewDescription;
