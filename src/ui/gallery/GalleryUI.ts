import type { ViewDescription } from '#engine/view/ViewDescription';

/** The frame of the page that shows every component alive. */
export const GalleryUI = {
  type: 'View',
  props: { width: 1334, height: 750 },
  child: [
    { type: 'Rect', props: { width: 1334, height: 64, fillColor: '#8fd05a' } },
    { type: 'Rect', props: { y: 64, width: 1334, height: 4, fillColor: '#63ae3c' } },
    { type: 'HBox', props: { var: 'boxTabs', x: 16, y: 17, space: 4 } },
    { type: 'Box', props: { var: 'boxSection', y: 68, width: 1334, height: 682 } },
  ],
} as const satisfies ViewDescription;
