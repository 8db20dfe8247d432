/*
 * Checks which places in the lineup a player can fill, and with whom.
 */
import { expect, test } from 'vitest';
import { pb } from '#pb';
import { newcomer, refusal } from '../tests/inServer';
import { give } from './item';
import lineup from './lineup';

const EXPERIENCE = 9900007;
const FRIEND = 1410001;

test('the lineup has room for partners of the player, each once, and the main task sees them', () => {
  const { world, player } = newcomer();
  const set = (pos: number, roleId: number) =>
    refusal(() =>
      lineup.handlers!.set_lineup_panel!(world, player, new pb.cs_set_lineup_panel({ pos, roleId })),
    );
  const places = () =>
    lineup.handlers!.get_lineup_panel!(world, player, new pb.cs_get_lineup_panel())!.roleId;
  // Position 2 is index 0 of `partners`. The new player's level does not open position 3 yet, so
  // the panel shows -1 there.
  expect([set(2, FRIEND), set(3, 1410002), places()]).toEqual([0, 1103015, [FRIEND, -1, -1, -1, -1]]);
  give(world, player, [{ id: EXPERIENCE, cnt: 30000 }]);
  // `FRIEND` already stands at position 2, and position 9 would be index 7 of only five places.
  expect([set(3, FRIEND), set(3, 1400001), set(3, 1410009), set(3, 5), set(9, 1410002)]).toEqual([
    1103015, 1103015, 1103003, 1103003, 1103015,
  ]);
  expect([set(3, 1410002), places()!.slice(0, 2)]).toEqual([0, [FRIEND, 1410002]]);
});
