import type { ViewDescription } from '#engine/view/ViewDescription';

/** The frame of the page that shows every component at work. */
export const GalleryUI = {
  type: 'View',
  props: { width: 1334, height: 750, centerX: 0 },
  child: [
    { type: 'Rect', props: { x: -400, width: 2134, height: 64, fillColor: '#8fd05a' } },
    { type: 'Rect', props: { x: -400, y: 64, width: 2134, height: 4, fillColor: '#63ae3c' } },
    { type: 'HBox', props: { var: 'boxTabs', x: 16, y: 17, space: 4 } },
    { type: 'Box', props: { var: 'boxSection', y: 68, width: 1334, height: 682 } },
  ],
} as const satisfies ViewDescription;
