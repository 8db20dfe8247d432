/*
 * Enlarges the warehouse through its one handler, which spends tickets when `itemNum` is above 0
 * and otherwise buys a level. The tests check the resulting size and level, and that a refused
 * request leaves the bag as it was.
 */
import { expect, test } from 'vitest';
import { pb } from '#pb';
import { LEAVES } from '#rules/item';
import { EXPANSION_TICKET } from '#rules/warehouse';
import { refusal, worldOf } from '../tests/inServer';
import { count, give } from './item';
import warehouse from './warehouse';

const BOARD = 800001;
const BRICK = 800002;
const TOO_FEW = 1201010;
const CANNOT_GROW = 1203002;

function keeper() {
  const world = worldOf([]);
  const player = world.playerOrNew(1);
  return {
    gets: (id: number, cnt: number) => give(world, player, [{ id, cnt }]),
    holds: (...ids: number[]) => ids.map((id) => count(player, id)),
    // Without an argument this buys a level, which lets `refusal(enlarges)` test that path.
    enlarges: (itemNum = 0) =>
      warehouse.handlers!.mts_warehouse_capacity!(
        world,
        player,
        new pb.cs_mts_warehouse_capacity({ itemNum }),
      ),
  };
}

test('tickets and levels both raise the capacity, and leaves replace missing materials', () => {
  const { gets, holds, enlarges } = keeper();
  gets(EXPANSION_TICKET, 3);
  expect(refusal(() => enlarges(4))).toBe(TOO_FEW);
  // Tickets change the size but not the level.
  expect(enlarges(3)).toEqual({ size: 315, pkglvl: 1 });

  gets(BOARD, 5);
  gets(BRICK, 1);
  // The level needs 3 boards and more bricks than the one held, and there are no leaves yet to
  // replace the rest.
  expect(refusal(enlarges)).toBe(TOO_FEW);
  gets(LEAVES, 30);
  expect(enlarges()).toEqual({ size: 365, pkglvl: 2 });
  // The refused attempt took nothing: 5 - 3 boards, 1 - 1 bricks and 30 - 25 leaves remain.
  expect(holds(BOARD, BRICK, LEAVES)).toEqual([2, 0, 5]);
});

test('nothing is taken after the last level, or at the largest capacity', () => {
  const { gets, holds, enlarges } = keeper();
  gets(LEAVES, 1_000_000);
  // No materials are held, so leaves pay for all nine steps from level 1 to 10.
  for (let level = 1; level < 10; level++) enlarges();
  expect(refusal(enlarges)).toBe(CANNOT_GROW);
  gets(EXPANSION_TICKET, 2001);
  enlarges(2000);
  // The size check comes before the tickets are taken, so 1 of 2001 is left.
  expect([refusal(() => enlarges(1)), ...holds(EXPANSION_TICKET)]).toEqual([CANNOT_GROW, 1]);
});
