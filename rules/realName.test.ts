/*
 * Checks the path from identity number to birthday, age scope and representative age, and that
 * malformed numbers give undefined.
 */
import { expect, test } from 'vitest';
import { ageOfScope, ageScope, birthOf } from './realName';

test('an identity number tells the scope of an age, from the birthday on', () => {
  const birth = birthOf('11010120101227123X')!;
  expect(birth).toBe('2010-12-27');
  const scopes = ['2018-12-26', '2018-12-27', '2026-12-26', '2026-12-27', '2028-12-27'].map((day) =>
    ageScope(birth, new Date(`${day}T12:00:00`)),
  );
  expect(scopes).toEqual([1, 2, 2, 3, 4]);
  // A scope keeps only its lowest age from 8 up, so the player aged 15 comes back as 8.
  expect(scopes.map(ageOfScope)).toEqual([7, 8, 8, 16, 18]);
  // The last two have the full length but name 30 February and month 13.
  expect(['', '12345', '110101201002301234', '110101201013011234'].map(birthOf)).toEqual(
    Array(4).fill(undefined),
  );
});
