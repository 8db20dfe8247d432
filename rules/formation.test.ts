/*
 * Checks how the battle seats follow a change of partner, and why a role dropped on a seat is
 * refused. Both tables share one seating, so a team of three is full.
 */
import { expect, test } from 'vitest';
import { seatRefusal, seatsAfterPartnerChange } from './formation';

const [LEAD, A, B, C] = [10, 20, 30, 40];
const A_AWAKENED = 21;
/**
 * Forms of one character share their tens: 20 and 21 both give group 2.
 */
const seating = { lead: LEAD, capacity: 3, groupOf: (role: number) => Math.floor(role / 10) };

// A leaving role of 0 matches the first empty seat, whereas undefined matches none.
test.each([
  ['a newcomer takes the first empty seat', [LEAD, 0, A, 0], 0, B, [LEAD, B, A, 0]],
  ['but not beyond the capacity', [LEAD, C, A, 0], 0, B, [LEAD, C, A, 0]],
  ['nor when seated already', [LEAD, 0, A, 0], 0, A, [LEAD, 0, A, 0]],
  ['a successor takes the seat, however full', [LEAD, C, 0, A], A, B, [LEAD, C, 0, B]],
  ['also another form of who leaves', [LEAD, A, 0, 0], A, A_AWAKENED, [LEAD, A_AWAKENED, 0, 0]],
  ['one whose other form sits only empties it', [LEAD, A, B, 0], B, A_AWAKENED, [LEAD, A, 0, 0]],
  ['who leaves without a successor', [LEAD, 0, 0, A], A, 0, [LEAD, 0, 0, 0]],
  ['who did not sit hands nothing on', [LEAD, 0, 0, 0], A, B, [LEAD, 0, 0, 0]],
  ['nor does a slot that was never told', [LEAD, 0, 0, 0], undefined, B, [LEAD, 0, 0, 0]],
])('a partner slot changes: %s', (_, seats, leaving, coming, after) => {
  expect(seatsAfterPartnerChange(seats, leaving, coming, seating)).toEqual(after);
});

// The occupant of the target seat does not count, so A's other form may replace A on seat 1.
test.each([
  [A_AWAKENED, 0, 'same character'],
  [A_AWAKENED, 1, undefined],
  [C, 0, 'lead'],
  [C, 2, undefined],
  [C, 3, 'full'],
])('role %i dropped on seat %i of a full team: %s', (role, seat, refusal) => {
  expect(seatRefusal([LEAD, A, B, 0], seat, role, seating)).toBe(refusal);
});
