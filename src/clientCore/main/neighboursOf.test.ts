/*
 * Checks `neighboursOf` against a table of friends and strangers, with lists of zero to three
 * friends.
 */
import { expect, test } from 'vitest';
import { neighboursOf } from './neighboursOf';

// As a `place`, -1 means a stranger; as a result, it means nobody. With just one other friend,
// `previous` stays -1, so that the same friend does not appear on both sides.
test.each([
  { who: 'anybody, without friends', place: -1, length: 0, previous: -1, next: -1 },
  { who: 'the only friend', place: 0, length: 1, previous: -1, next: -1 },
  { who: 'a stranger, with one friend', place: -1, length: 1, previous: -1, next: 0 },
  { who: 'one of two friends', place: 0, length: 2, previous: -1, next: 1 },
  { who: 'the other one', place: 1, length: 2, previous: -1, next: 0 },
  { who: 'a stranger, with two friends', place: -1, length: 2, previous: 1, next: 0 },
  { who: 'the first of three', place: 0, length: 3, previous: 2, next: 1 },
  { who: 'the last of three', place: 2, length: 3, previous: 1, next: 0 },
  { who: 'a stranger, with three friends', place: -1, length: 3, previous: 2, next: 0 },
])('friends beside $who', ({ place, length, previous, next }) => {
  expect(neighboursOf(place, length)).toEqual([previous, next]);
});
