/*
 * Lays out one day of the sign-in grid; the marks follow the reward in the child order, so they
 * are drawn over it.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { itemCell } from '../../commonUI/items';
import { label, outlined } from '../../commonUI/text';
import { mark } from '../parts';

/**
 * A local constant, not the window's FRAME from parts. It leaves 7 free on both sides of the 122
 * wide cell.
 */
const FRAME = { x: 7, y: 9, width: 108, height: 108 } as const;

export const DailyLoginRenderUI = {
  type: 'Box',
  props: { width: 122, height: 120 },
  child: [
    itemCell('mcReward', { x: 0, y: 6 }, 0.8),
    mark('imgDark', 'taken', FRAME),
    mark('imgTomorrow', 'next', { x: 0, y: 2, width: 122, height: 122 }),
    label('txtDay', { ...outlined('yellow', 20), x: 14, y: 14 }),
    mark('imgReSign', 'makeUp', { x: 4, y: 82, width: 36, height: 36 }),
    mark('imgDouble', 'double', { x: 52, y: 2, width: 70, height: 28 }),
  ],
} as const satisfies ViewDescription;
