import type { ViewDescription } from '#engine/view/ViewDescription';

/** The frame of the collection album, which shows one page at a time. */
export const CollectionModuleUI = {
  type: 'View',
  props: { width: 1334, height: 750 },
  child: [{ type: 'Box', props: { var: 'boxPanel', x: 0, y: 0 } }],
} as const satisfies ViewDescription;
