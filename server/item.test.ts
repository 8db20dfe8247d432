/*
 * Checks how `give` and `take` move items between a player's storages, and which messages the
 * client gets for it. Every test starts with a new player and reads the names of the messages from
 * `pushed`. The bare imports are there for what those modules do when they load.
 */
import { beforeEach, expect, test } from 'vitest';
import { newcomer, refusal } from '../tests/inServer';
import { table } from './core/tables';
import type { Player, World } from './core/World';
import './home';
import { count, give, take } from './item';
import './workShop';

const BEANS = 9900001;
const LEAVES = 9900002;
const EXPERIENCE = 9900007;

let world: World;
let player: Player;
/** Names of the messages pushed so far. Tests empty the list before the step that they check. */
let pushed: string[];
// `newcomer` already sends messages while it sets up the player, so `pushed` must be a list before
// that call and is emptied again after it.
beforeEach(() => {
  const tell = (_uid: number, message: object) =>
    pushed.push((message as { $type: { name: string } }).$type.name);
  pushed = [];
  ({ world, player } = newcomer(tell));
  pushed = [];
});

const set = (id: number, cnt: number) => {
  take(world, player, [{ id, cnt: count(player, id) }]);
  give(world, player, [{ id, cnt }]);
};

test('a price that cannot be paid in full takes nothing', () => {
  set(BEANS, 10);
  set(LEAVES, 5);
  pushed = [];
  // Each line for `LEAVES` is within the 5 that the player has, but `take` adds them up to 6 and
  // refuses. The beans come first and would suffice, so this also shows that nothing is taken
  // before all items are checked.
  const price = [
    { id: BEANS, cnt: 10 },
    { id: LEAVES, cnt: 3 },
    { id: LEAVES, cnt: 3 },
  ];
  expect(refusal(() => take(world, player, price))).toBe(1201010);
  expect([count(player, BEANS), count(player, LEAVES), pushed]).toEqual([10, 5, []]);
});

test('each kind of item has its own storage, which notifies the client', () => {
  give(world, player, [
    { id: LEAVES, cnt: 1 },
    { id: 700001, cnt: 1 },
    { id: 2100105, cnt: 1 },
    { id: 1410003, cnt: 1 },
  ]);
  expect(pushed).toEqual([
    'sc_item_change_notify',
    'sc_mts_change_notify',
    'sc_clothes_change_notify',
    'sc_role_add_notify',
    // A new role may be able to awaken, so the red point for this is sent too.
    'sc_system_red_point_notify',
  ]);
  expect(count(player, 2100105)).toBe(1);
  expect(count(player, 110534)).toBe(0);
});

test("the garden's client is told of seeds from a mail, but not of bought ones, which it counts itself", () => {
  const seeds = [{ id: 2000001, cnt: 2 }];
  // The last argument marks the seeds as bought: they are stored and counted as usual, but
  // `sc_add_build_notify` is left out.
  give(world, player, seeds, true);
  expect(pushed).toEqual(['sc_item_change_notify']);
  give(world, player, seeds);
  expect(pushed.slice(1)).toEqual(['sc_item_change_notify', 'sc_add_build_notify']);
});

test('the items that `give` returns are those that the player got, even if one was owned already or comes twice', () => {
  const tables = ['itemBag', 'materialBag', 'itemCloth', 'characterId'] as const;
  const things = tables.flatMap((name) => [...table(name).keys()].map(Number));
  const decorations = [...table('castHouse').values()].map(({ buildingId }) => buildingId);
  // Leave out experience, since a new level also gives stamina.
  const ids = [...things, ...decorations].filter((id) => id !== EXPERIENCE);
  // Keeps the expected counts, starting from what the player has and adding only what `give`
  // returns. In the second round the player already owns the clothes and roles, so their
  // replacements must be reported too.
  const told = new Map(ids.map((id) => [id, count(player, id)]));
  for (const cnt of [1, 2])
    for (const given of ids)
      for (const come of give(world, player, [{ id: given, cnt }]))
        told.set(come.id, told.get(come.id)! + come.cnt);
  expect(ids.filter((id) => count(player, id) !== told.get(id))).toEqual([]);
});
