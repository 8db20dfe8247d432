import type { ViewDescription } from '#engine/view/ViewDescription';

/** The frame of the collection album, in which one panel takes the other's place. */
export const CollectionModuleUI = {
  type: 'View',
  props: { width: 1334, height: 750 },
  child: [{ type: 'Box', props: { var: 'boxPanel', x: 0, y: 0 } }],
} as const satisfies ViewDescription;
