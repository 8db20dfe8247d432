/*
 * Builds the shared statistics head with the player's bar picture; layout changes belong in
 * statHead.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { HEAD, statHead } from './statHead';

export const StatHead_myUI = {
  type: 'Box',
  props: HEAD,
  child: statHead('battle/battleResult/myBar.png'),
} as const satisfies ViewDescription;
