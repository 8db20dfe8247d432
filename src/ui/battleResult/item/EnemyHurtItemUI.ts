/*
 * Builds the enemy's damage row, with its horizontal distances measured from the right.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { hurtRow, ROW } from './hurtRow';

export const EnemyHurtItemUI = {
  type: 'Box',
  props: ROW,
  child: hurtRow('right', 'battleResult/enemyBar.png'),
} as const satisfies ViewDescription;
