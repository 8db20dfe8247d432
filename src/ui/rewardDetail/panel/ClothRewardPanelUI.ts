/*
 * Describes a page with an empty scrolling panel, clothPanel, to be filled at run time, and the
 * shared scroll indicator beside it.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { indicator, PAGE, VIEW } from '../page';

export const ClothRewardPanelUI = {
  type: 'View',
  props: PAGE,
  child: [{ type: 'Panel', props: { ...VIEW, var: 'clothPanel' } }, indicator],
} as const satisfies ViewDescription;
