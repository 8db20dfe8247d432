import type { ViewDescription } from '#engine/view/ViewDescription';
import { MIDDLE, picture } from '../../commonUI/nodes';
import { label } from '../../commonUI/text';
import { ground } from '../../commonUI/windowParts';

/** A piece of a suit. */
export const ClothItemUI = {
  type: 'View',
  props: { width: 135, height: 160 },
  child: [
    ground('paper', { width: 135, height: 160 }),
    picture('imgSel', { skin: 'familyTailor/chosen.png', width: 135, height: 160 }),
    picture('ico', { ...MIDDLE, x: 67, y: 66, width: 100, height: 100 }),
    label('txName', { y: 122, width: 135, align: 'center' }),
    picture('imgHas', { skin: 'familyTailor/has.png', x: 92, y: 80, width: 36, height: 36 }),
    picture('imgRed', { skin: 'commonRes/red.png', x: 103, y: 6 }),
  ],
} as const satisfies ViewDescription;
