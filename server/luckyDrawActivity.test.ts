/*
 * Sends draw requests straight to the event's handler and checks tickets, prizes and refusals.
 * `wisher` sets up a new player with the given number of tickets, and its `draw` returns the
 * prizes of one reply. The tests share the table rows, so a test that edits a row has to put the
 * old value back.
 */
import { expect, test } from 'vitest';
import { pb } from '#pb';
import { DRAW_EVENT, DRAW_TICKET, SHOWN_SUITS } from '#rules/luckyDrawActivity';
import { POOL, PRIZE } from '#rules/prize';
import { arrangePrizes } from '../tests/inDraws';
import { newcomer, refusal } from '../tests/inServer';
import { profile } from './account';
import { piecesOfSuit } from './clothes';
import { row } from './core/tables';
import { count, give } from './item';
import luckyDrawActivity from './luckyDrawActivity';

/**
 * The ids in a reply are keys of `godTree` rows, not item ids. Row 133, for example, gives item
 * 2300006.
 */
const prizeOf = (id: number) => row('godTree', id)!;

function wisher(tickets: number) {
  const { world, player } = newcomer();
  give(world, player, [{ id: DRAW_TICKET, cnt: tickets }]);
  const draw = (times: number) =>
    luckyDrawActivity.handlers!.activity_draw!(world, player, new pb.cs_activity_draw({ times }))!.item!;
  return { world, player, draw };
}

test('each draw costs a ticket, and a refused request costs none', () => {
  const { player, draw } = wisher(20);
  expect([10, 1].map((times) => draw(times).length)).toEqual([10, 1]);
  // After 11 of 20 tickets, 9 are left. That is too few for ten draws, and 0 and 2 are not allowed
  // numbers.
  expect([10, 0, 2].map((times) => refusal(() => draw(times)))).not.toContain(0);
  const event = row('eventControl', DRAW_EVENT)!;
  event.eventOff = 1;
  expect(refusal(() => draw(1))).toMatch(/结束/);
  event.eventOff = 0;
  expect(count(player, DRAW_TICKET)).toBe(9);
});

test('a fairy that the player already owns is replaced by shards', () => {
  const [KING_ROW, KING, SHARDS] = [133, 2300006, 1520002];
  const { world, player, draw } = wisher(2);
  arrangePrizes(world, player, [KING_ROW, KING_ROW]);
  expect([...draw(1), ...draw(1)].map(({ flag }) => flag)).toEqual([0, 1]);
  expect([KING, SHARDS].map((id) => count(player, id))).toEqual([1, 20]);
});

test.each([1, 2])('enough draws complete the suits of sex %i, and give no piece or role twice', (sex) => {
  const ROUNDS = 1000;
  const { player, draw } = wisher(10 * ROUNDS);
  profile(player).sex = sex;
  const won = Array.from({ length: ROUNDS }, () => draw(10)).flatMap((items) => items.map(({ id }) => id!));
  expect(won.filter((id) => prizeOf(id).module !== POOL.EVENT)).toEqual([]);
  const single = won.filter((id) => prizeOf(id).type === PRIZE.CLOTHES || prizeOf(id).type === PRIZE.ROLE);
  // A set drops repeats, so equal lengths mean that no piece or role came twice.
  expect(single).toHaveLength(new Set(single).size);
  const pieces = SHOWN_SUITS.flatMap((suit) => piecesOfSuit(suit, sex));
  expect(pieces.map((id) => count(player, id))).toEqual(Array(21).fill(1));
});
