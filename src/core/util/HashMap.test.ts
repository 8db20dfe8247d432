/*
 * Checks that replacing a value keeps the key's place, while removing and adding it again moves it
 * to the end, and that missing keys give null.
 */
import { expect, test } from 'vitest';
import { HashMap } from './HashMap';

test('keeps the order in which keys were first added, and converts numbers to text', () => {
  const map = new HashMap<string>();
  map.add(12, 'a');
  map.add('b', 'b');
  map.add(2, 'c');
  map.add('12', 'd');
  expect(map.toArray()).toEqual([
    ['12', 'd'],
    ['b', 'b'],
    ['2', 'c'],
  ]);
  expect(map.remove(12)).toBe('d');
  map.add(12, 'e');
  expect(map.getKeys()).toEqual(['b', '2', '12']);
  expect([map.get('gone'), map.remove('gone'), map.length]).toEqual([null, null, 3]);
});
