/*
 * Checks opening hours for each value of `resident`, including the excluded end minute of a
 * window.
 */
import { expect, test } from 'vitest';
import { isOpenAt, RESIDENT } from './opening';

test.each([
  ['2026-03-01T12:00', true],
  ['2026-03-01T12:59', true],
  ['2026-03-01T13:00', false],
  ['2026-03-01T19:30', true],
  ['2026-03-02T12:30', false],
])('Sunday at noon and in the evening: %s is %s', (time, isOpen) => {
  const times = { openingday: [7], openingtime: ['12:00_13:00', '19:00_20:00'] };
  // Without a zone the text is parsed as local time, matching the local hours and weekday that
  // `isOpenAt` reads.
  const at = (resident: number) => isOpenAt({ ...times, resident }, new Date(time).getTime() / 1000);
  expect([RESIDENT.AT_TIMES, RESIDENT.ALWAYS, RESIDENT.CLOSED].map(at)).toEqual([isOpen, true, false]);
});

// One empty list means no restriction, so two empty lists need their own check to count as closed.
test('a chapter that opens at times but names none is shut', () => {
  expect(isOpenAt({ resident: RESIDENT.AT_TIMES, openingday: [], openingtime: [] }, 0)).toBe(false);
});
