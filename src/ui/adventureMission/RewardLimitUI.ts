import type { ViewDescription } from '#engine/view/ViewDescription';
import { decor } from '../adventure/parts';
import { picture } from '../commonUI/nodes';
import { CENTRED, INK, label, words } from '../commonUI/text';
import { skinOf } from './parts';

const LINE = { ...CENTRED, x: -35, width: 70, height: 20 } as const;

/** Marks the power at which an item can be found. Its origin is on the power bar. */
export const RewardLimitUI = {
  type: 'Box',
  props: {},
  child: [
    picture('imgItem', { x: -21, y: -54, width: 42, height: 42 }),
    decor(skinOf('pin'), { x: -7, y: -14, width: 14, height: 28 }),
    words('战斗力', { ...LINE, y: 16, fontSize: 20, color: INK.soft }),
    label('txtLimit', { ...LINE, y: 36, fontSize: 20 }),
  ],
} as const satisfies ViewDescription;
