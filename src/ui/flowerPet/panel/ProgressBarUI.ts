import type { ViewDescription } from '#engine/view/ViewDescription';
import { picture } from '../../commonUI/nodes';

/** A round button. `bar` covers the share of the waiting time that is left. */
export const ProgressBarUI = {
  type: 'View',
  props: { width: 145, height: 145 },
  child: [
    picture('imgCircle', { skin: 'flowerPet/circle.png', x: 8, y: 8, width: 129, height: 129 }),
    picture('ico', { skin: 'flowerPet/touch.png', x: 20, y: 22, width: 105, height: 105 }),
    { type: 'Pie', props: { var: 'bar', x: 72.5, y: 71, radius: 52, fillColor: '#000000', alpha: 0.5 } },
  ],
} as const satisfies ViewDescription;
