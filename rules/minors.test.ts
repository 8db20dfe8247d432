/*
 * Checks when minors are kept from playing or paying, with values on both sides of the limits. The
 * tests compare only whether a reason is returned, not its wording.
 */
import { expect, test } from 'vitest';
import { reasonNotToPay, reasonToStop } from './minors';

// At night the time played does not matter. Reaching the allowance exactly already stops play:
// 5399 seconds pass, 5400 do not. Age 0 means unknown and counts as a minor.
test.each([
  { age: 17, hour: 21, played: 0, stops: false },
  { age: 17, hour: 22, played: 0, stops: true },
  { age: 17, hour: 7, played: 0, stops: true },
  { age: 17, hour: 8, played: 5399, stops: false },
  { age: 17, hour: 8, played: 5400, stops: true },
  { age: 17, hour: 12, played: 10799, holiday: true, stops: false },
  { age: 17, hour: 12, played: 10800, holiday: true, stops: true },
  { age: 0, hour: 23, played: 0, stops: true },
  { age: 18, hour: 23, played: 90000, stops: false },
])('at $age, $hour o’clock and after $played seconds play stops: $stops', (each) => {
  const { age, hour, played, holiday = false, stops } = each;
  expect(reasonToStop(age, hour, played, holiday) !== null).toBe(stops);
});

// Payments may reach a limit exactly: at 8, 50 after 150 makes the monthly 200 and passes, while
// at 15, 50 after 151 is refused.
test.each([
  { age: 0, cost: 6, paid: 0, refused: true },
  { age: 7, cost: 6, paid: 0, refused: true },
  { age: 8, cost: 50, paid: 150, refused: false },
  { age: 8, cost: 51, paid: 0, refused: true },
  { age: 15, cost: 50, paid: 151, refused: true },
  { age: 16, cost: 100, paid: 300, refused: false },
  { age: 17, cost: 101, paid: 0, refused: true },
  { age: 17, cost: 100, paid: 301, refused: true },
  { age: 18, cost: 648, paid: 9999, refused: false },
])('at $age, $cost yuan after $paid are refused: $refused', ({ age, cost, paid, refused }) => {
  expect(reasonNotToPay(age, cost, paid) !== null).toBe(refused);
});
