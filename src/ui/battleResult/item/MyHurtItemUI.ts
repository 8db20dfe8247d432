/*
 * Builds the damage row of the player's side and adds a career icon.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { hurtRow, ROW } from './hurtRow';

/**
 * imgCareer fits between imgAttrIco, ending at 156, and txtDamage, starting at 196.
 */
export const MyHurtItemUI = {
  type: 'Box',
  props: ROW,
  child: [
    ...hurtRow('left', 'battleResult/myBar.png'),
    { type: 'Image', props: { var: 'imgCareer', x: 158, y: 26, width: 34, height: 34 } },
  ],
} as const satisfies ViewDescription;
