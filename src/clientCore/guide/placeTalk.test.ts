/*
 * Checks with worked numbers which form of the text box `placeTalk` chooses and where it goes,
 * from open corners to a stage where something must be covered.
 */
import { expect, test } from 'vitest';
import { placeTalk } from './placeTalk';

const STAGE = { width: 1334, height: 750 };
/** Forms of the text box: the text with a figure beside it, and the text alone. */
const FORMS = [
  [
    { x: 0, y: 100, width: 400, height: 150 },
    { x: 400, y: 0, width: 200, height: 300 },
  ],
  [{ x: 0, y: 100, width: 400, height: 150 }],
];

// In the first case, form 0 spans 600 by 300, so its last position inside the margin is 728, 444.
// Shifted by the hole's distance from the far edges, that gives 594, 344.
test.each([
  ['at the lower right', { x: 1200, y: 650, width: 80, height: 80 }, [], { form: 0, x: 594, y: 344 }],
  ['at the upper left', { x: 20, y: 20, width: 80, height: 80 }, [], { form: 0, x: 106, y: 106 }],
  [
    'beside something to keep free',
    { x: 1200, y: 650, width: 80, height: 80 },
    [{ x: 700, y: 500, width: 400, height: 250 }],
    { form: 0, x: 706, y: 246 },
  ],
  [
    'that leaves room only for the text',
    { x: 0, y: 0, width: 920, height: 750 },
    [],
    { form: 1, x: 926, y: 494 },
  ],
  [
    'even if it has to cover something else',
    { x: 500, y: 300, width: 440, height: 150 },
    [
      { x: 0, y: 0, width: 500, height: 750 },
      { x: 500, y: 0, width: 834, height: 300 },
      { x: 500, y: 450, width: 834, height: 300 },
    ],
    { form: 1, x: 94, y: 356 },
  ],
])('the text box does not cover a hole %s', (_where, hole, free, place) => {
  // The position is the form's origin: at y 494, the lone text starts at 594.
  expect(placeTalk(FORMS, hole, free, STAGE)).toEqual(place);
});
