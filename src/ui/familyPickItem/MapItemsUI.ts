import type { ViewDescription } from '#engine/view/ViewDescription';
import { MIDDLE, picture } from '../commonUI/nodes';

/** A fruit on the map, in front of a turning glow. */
export const MapItemsUI = {
  type: 'View',
  props: { width: 107, height: 107, mouseEnabled: false },
  child: [
    picture('imgBg', { ...MIDDLE, skin: 'familyPickItem/glow.png', x: 53, y: 53, width: 107, height: 107 }),
    picture('imgIcon', { ...MIDDLE, x: 53, y: 52, width: 80, height: 80 }),
  ],
} as const satisfies ViewDescription;
