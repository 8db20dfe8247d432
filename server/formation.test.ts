/*
 * Sends lineup requests through the feature's handlers for a new player, then compares both the
 * refusal code and the state that is left. A code of 0 means that the request was accepted.
 * Partner slots, battle seats and prayers are tested apart, and the last test also listens to the
 * messages pushed while the player gains levels.
 */
import { expect, test } from 'vitest';
import { pb } from '#pb';
import { lastExpOfLevel } from '#rules/level';
import { newcomer, refusal } from '../tests/inServer';
import { table } from './core/tables';
import lineup, { prayersOf, seatsOf } from './formation';
import { count, give } from './item';
import { leadOf } from './role';

const EXPERIENCE = 9900007;
const LEAD = 1400001;
const FRIEND = 1410001;
const FRIEND_AWAKENED = 1420001;
const OTHER = 1410002;

test("partner slots accept each of the player's own partners once", () => {
  const { world, player } = newcomer();
  const set = (pos: number, roleId: number) =>
    refusal(() =>
      lineup.handlers!.set_lineup_panel!(world, player, new pb.cs_set_lineup_panel({ pos, roleId })),
    );
  const places = () =>
    lineup.handlers!.get_lineup_panel!(world, player, new pb.cs_get_lineup_panel())!.roleId;
  // A new player has one open slot, which the client calls position 2. Position 3 is refused, and
  // the four closed slots read as -1.
  expect([set(2, FRIEND), set(3, 1410002), places()]).toEqual([0, 1103015, [FRIEND, -1, -1, -1, -1]]);
  give(world, player, [{ id: EXPERIENCE, cnt: 30000 }]);
  // The experience has opened position 3, so the refusals now have other causes: a partner who
  // already has a slot, the main role, two roles that are not owned, and a position beyond the
  // slots.
  expect([set(3, FRIEND), set(3, 1400001), set(3, 1410009), set(3, 5), set(9, 1410002)]).toEqual([
    1103015, 1103015, 1103003, 1103003, 1103015,
  ]);
  expect([set(3, 1410002), places()!.slice(0, 2)]).toEqual([0, [FRIEND, 1410002]]);
});

test.each([
  ['the main role and one partner', [0, FRIEND, 0, 0, 0, LEAD], 0],
  ['without the main role', [FRIEND, 0, 0, 0, 0, 0], 1103015],
  ['more than the level allows', [LEAD, FRIEND, OTHER, 0, 0, 0], 1103015],
  ['a role twice', [LEAD, LEAD, 0, 0, 0, 0], 1103015],
  ['a role that is not owned', [LEAD, 1410009, 0, 0, 0, 0], 1103003],
  ['too few seats', [LEAD], 1103015],
])('seats: %s', (_, roleId, refused) => {
  const { world, player } = newcomer();
  const request = new pb.cs_set_battle_array_seat({ roleId });
  expect(refusal(() => lineup.handlers!.set_battle_array_seat!(world, player, request))).toBe(refused);
  // A refused request must leave the initial seats, with the main role alone on the first one.
  expect(seatsOf(player)).toEqual(refused ? [LEAD, 0, 0, 0, 0, 0] : roleId);
});

test.each([
  ['the prayer of an owned form', [0, 1620001, 0], 0],
  ['the prayer of a form that is not owned', [1620002, 0, 0], 1313001],
  ['a prayer twice', [1620001, 1620001, 0], 1313001],
  ['four slots', [1620001, 0, 0, 0], 1313001],
])('prayers: %s', (_, skillId, refused) => {
  const { world, player } = newcomer();
  // Only skills of forms in this list can be chosen, so it is extended before the request.
  leadOf(player).allPray.push(1400005);
  const request = new pb.cs_set_god_pray_skill({ skillId });
  expect(refusal(() => lineup.handlers!.set_god_pray_skill!(world, player, request))).toBe(refused);
  expect(prayersOf(player)).toEqual(refused ? [0, 0, 0] : skillId);
});

test('the client is told only of levels that open a slot, and two forms of a role cannot both have a seat', () => {
  const told: unknown[] = [];
  const { world, player } = newcomer((_, message) => {
    if (message instanceof pb.sc_get_lineup_panel) told.push(message.roleId);
  });
  // Registers the listener that pushes the panel, so it must run before the levels are gained.
  lineup.start!(world);
  const reach = (level: number) => {
    const exp = lastExpOfLevel([...table('characterLevel').values()], level);
    // Gives only the difference, because the player keeps the experience from earlier levels.
    give(world, player, [{ id: EXPERIENCE, cnt: exp - count(player, EXPERIENCE) }]);
  };
  for (const level of [4, 6, 9]) reach(level);
  expect(told).toEqual([[0, 0, -1, -1, -1]]);

  give(world, player, [{ id: FRIEND_AWAKENED, cnt: 1 }]);
  const seat = (...roleId: number[]) =>
    refusal(() =>
      lineup.handlers!.set_battle_array_seat!(world, player, new pb.cs_set_battle_array_seat({ roleId })),
    );
  // With two open slots, three roles may have seats. The first request has three too, so it fails
  // only because two of them are forms of one role.
  expect([seat(LEAD, FRIEND, FRIEND_AWAKENED, 0, 0, 0), seat(LEAD, FRIEND, OTHER, 0, 0, 0)]).toEqual([
    1103015, 0,
  ]);
});
