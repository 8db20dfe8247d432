/*
 * Builds the shared statistics head with the enemy's bar picture, so its parts have the same var
 * names as on the player's side.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { HEAD, statHead } from './statHead';

export const StatHead_enemyUI = {
  type: 'Box',
  props: HEAD,
  child: statHead('battle/battleResult/enemyBar.png'),
} as const satisfies ViewDescription;
