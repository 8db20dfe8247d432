import type { ViewDescription } from '#engine/view/ViewDescription';
import { STRIP, slotList, speedUpButton } from './strip';

/** The queue of a workshop. */
export const ProducePanelUI = {
  type: 'View',
  props: STRIP,
  child: [slotList(656), speedUpButton],
} as const satisfies ViewDescription;
