import { expect, test } from 'vitest';
import { placeTalk } from './placeTalk';

const TALK = { width: 600, height: 300 };
const STAGE = { width: 1334, height: 750 };

test.each([
  ['at the lower right', { x: 1200, y: 650, width: 80, height: 80 }, false, { x: 600, y: 350, scale: 1 }],
  ['at the upper left', { x: 20, y: 20, width: 80, height: 80 }, false, { x: 100, y: 100, scale: 1 }],
  ['in the middle', { x: 500, y: 200, width: 300, height: 100 }, false, { x: 734, y: 300, scale: 1 }],
  [
    'too large to leave room',
    { x: 450, y: 100, width: 800, height: 600 },
    false,
    { x: 0, y: 0, scale: 0.75 },
  ],
  ['under a question', { x: 720, y: 420, width: 150, height: 66 }, true, { x: 120, y: 450, scale: 1 }],
])('the talk keeps clear of a hole %s', (_where, hole, keepsLow, place) => {
  expect(placeTalk(hole, TALK, STAGE, keepsLow)).toEqual(place);
});
