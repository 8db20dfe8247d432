/*
 * Describes the action point display: a round plate with the number and a row of pips on a
 * capsule. The pips have no var, so they are reached by child index, and pip i is child i + 2.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { CENTRED, label, outlined, words } from '../../commonUI/text';

/**
 * The last pip starts at 96 + 37 * 11 = 503 and ends at 537, inside the capsule's end at 552; a
 * thirteenth would run past it.
 */
const PIPS = 12;

/** The action points come after the first two children. */
export const MovePointUI = {
  type: 'Box',
  props: { width: 552, height: 88 },
  child: [
    {
      type: 'Image',
      props: { skin: 'battle/capsule.png', x: 44, y: 16, width: 508, height: 58, sizeGrid: '24,24,24,24' },
    },
    {
      type: 'Image',
      props: { skin: 'battle/pointsPlate.png', width: 88, height: 88 },
      child: [
        label('txtNum', { ...outlined('blue', 38), ...CENTRED, y: 12, width: 88, height: 54 }),
        words('行动点', { ...outlined('blue', 20), y: 66, width: 88, align: 'center' }),
      ],
    },
    ...Array.from(
      { length: PIPS },
      (_, i) =>
        ({
          type: 'Image',
          props: { skin: 'battle/pip.png', x: 96 + 37 * i, y: 24, width: 34, height: 42 },
        }) as const,
    ),
  ],
} as const satisfies ViewDescription;
