/*
 * Shows a basket with three fruit counters stacked in it, one for each grade, and lets touches
 * pass since the view takes no mouse input.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { label } from '../commonUI/text';

function fruit<const Grade extends 1 | 2 | 3>(grade: Grade) {
  // Rows are 66 apart: grades 1, 2 and 3 start at 14, 80 and 146, and the last icon ends at 206 in
  // a basket 222 high.
  const y = 66 * grade - 52;
  return [
    { type: 'Image', props: { skin: `familyPickItem/fruit${grade}.png`, x: 12, y, width: 60, height: 60 } },
    label(`txtNum_${grade}`, { x: 76, y: y + 20, fontSize: 24 }),
  ] as const;
}

/** How many of each fruit the player has. */
export const PickItemActivityHaveInfoUI = {
  type: 'View',
  props: { width: 146, height: 222, mouseEnabled: false },
  child: [
    { type: 'Image', props: { skin: 'familyPickItem/basket.png', width: 146, height: 222 } },
    ...fruit(1),
    ...fruit(2),
    ...fruit(3),
  ],
} as const satisfies ViewDescription;
