/*
 * Lays out one tab as a background with a button that ignores the mouse, so taps reach the tab
 * itself.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { mark } from '../parts';

/**
 * With anchorX 0.9 the tab's origin lies 108 from its left edge.
 */
const SIZE = { width: 120, height: 120 } as const;

/** A tab of the welfare window. */
export const ActivityItemUI = {
  type: 'Box',
  props: { ...SIZE, anchorX: 0.9, anchorY: 0.5 },
  child: [
    mark('bg', 'tabOff', SIZE),
    {
      type: 'VelaButton',
      props: { var: 'btn', x: 60, y: 64, width: 116, height: 104, redX: 86, redY: -4, mouseEnabled: false },
    },
  ],
} as const satisfies ViewDescription;
