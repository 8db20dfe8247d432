/*
 * Checks how the board refills a column from a limited pool, and which words come with runs of
 * hits and misses.
 */
import { expect, test } from 'vitest';
import { Sprite } from '#engine/Sprite';
import { CardBoard } from './CardBoard';
import type { CardRender } from './CardRender';
import { Streaks } from './Streaks';

test('columns close up and fill while the pool lasts; after that gaps stay', () => {
  const area = new Sprite();
  const board = new CardBoard(area, {
    chapterID: 1,
    columns: 4,
    timeLimit: 1,
    elementGroup: [{ v1: 1, v2: 18 }],
  });
  // Of the 18 cards, 16 lie on the board and 2 stay in the pool, so the first removal uses the
  // pool up.
  board.createMap();
  const column = () => [0, 1, 2, 3].map((row) => area.getChildByName<CardRender>(`${row}_2`)!);
  const before = column();
  board.remove([before[1], before[3]]);
  const filled = column();
  const [firstDrawn, secondDrawn] = area.children.slice(-2);
  // The remaining cards keep their order and move to the highest rows; the first card drawn lands
  // next to them, the second in row 0.
  expect(filled.map((card) => [secondDrawn, firstDrawn, before[0], before[2]].indexOf(card))).toEqual([
    0, 1, 2, 3,
  ]);
  expect(board.leftNum).toBe(16);

  board.remove([filled[2], filled[3]]);
  expect(column().map((card) => filled.indexOf(card))).toEqual([0, 1, -1, -1]);
  expect(board.leftNum).toBe(14);
  area.dispose();
});

test.each([
  ['++-++', '.魔..魔'],
  ['++++++', '.魔你.魔你'],
  ['----', '.离在.'],
])('for the pairs %s, the host says lines that begin with %s', (pairs, lines) => {
  const runs = new Streaks();
  // A dot stands for a pair without words.
  expect([...pairs].map((pair) => runs.count(pair === '+')?.[0] ?? '.').join('')).toBe(lines);
});
