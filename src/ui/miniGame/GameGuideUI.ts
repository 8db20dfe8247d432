import type { ViewDescription } from '#engine/view/ViewDescription';
import { howTo } from './parts';

/** A mini-game's demonstration, and the button below it. */
export const GameGuideUI = {
  type: 'View',
  props: { width: 254, height: 750 },
  child: howTo(127, 355),
} as const satisfies ViewDescription;
