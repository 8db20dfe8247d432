/*
 * Calls the hut and temple handlers directly in a small test world and compares their refusals,
 * where 0 means that the call succeeded. Each test starts with a new world and one player, and the
 * news pushed by the server collects in `told`. Stock and owned pieces are read around the calls
 * to show what a refusal leaves unchanged. The last test needs only the tables.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { pb } from '#pb';
import { BaseBuild } from '#rules/family';
import { refusal, worldOf } from '../tests/inServer';
import account from './account';
import clothes, { hasPiece, piecesOfSuit } from './clothes';
import { REFUSED } from './core/GameError';
import { table } from './core/tables';
import type { Player, World } from './core/World';
import family from './family';
import { familyOf, levelRowsOf } from './family/register';
import tailor from './familyTailor';
import items, { allMaterials, count, give, take } from './item';

const LOCKED = '当前图纸尚未解锁^_^';
const CONTRIBUTION = 9900010;
const PETALS = 1300001;

let world: World;
let player: Player;
let told: object[];

beforeEach(() => {
  told = [];
  world = worldOf([account, clothes, family, tailor], (_uid, news) => told.push(news));
  // The tailor pushes its red point only to players who are online, so the red point test depends
  // on this.
  world.isOnline = () => true;
  player = world.playerOrNew(1, { profile: { sex: 1 } });
  for (const each of [account, items]) each.advanced!(world, player);
});
afterEach(() => world.clock.stop());

const inTemple = (clothesid: number) =>
  refusal(() => tailor.handlers!.create_tailor_temple_clothes!(world, player, { clothesid }));
const inHut = (clothesid: number) =>
  refusal(() => tailor.handlers!.create_family_suit_clothes!(world, player, { clothesid }));

test("the temple makes each piece once, only for the player's sex, and the suits in their order", () => {
  const petals = count(player, PETALS);
  expect([130929, 104104, 105204, 130920, 130920].map(inTemple)).toEqual([
    REFUSED.NO_SUCH_ITEM,
    REFUSED.NO_SUCH_ITEM,
    LOCKED,
    0,
    '已经拥有这件服装啦~',
  ]);
  // Only the one success costs petals: 130920 takes 2, and the four refusals take none.
  expect(count(player, PETALS)).toBe(petals - 2);
  // Having the pieces of this suit unlocks 105204, which was refused above, while 105304 stays
  // locked.
  for (const id of piecesOfSuit(2100051, 1)) inTemple(id);
  expect([105204, 105304].map(inTemple)).toEqual([0, LOCKED]);
});

test("the hut's level decides what it makes, and a player who cannot pay loses nothing", () => {
  expect(inHut(104104)).toBe('未加入任何家族^_^');
  family.advanced!(world, player);
  expect(inHut(104104)).toBe(LOCKED);
  // Donations decide a building's level, so the amount in the first level row lifts the hut just
  // far enough for 104104, but not for 104204.
  familyOf(world, player)!.buildings[BaseBuild.TAILOR].donate = levelRowsOf(BaseBuild.TAILOR)[0].item[0].v2;
  take(world, player, [{ id: CONTRIBUTION, cnt: count(player, CONTRIBUTION) - 360 }]);
  expect([104204, 104104].map(inHut)).toEqual([LOCKED, 0]);
  const materials = allMaterials(player);
  expect(inHut(104108)).toBe(REFUSED.TOO_FEW_ITEMS);
  expect([allMaterials(player), hasPiece(player, 104104), hasPiece(player, 104108)]).toEqual([
    materials,
    true,
    false,
  ]);
});

test("the temple's red point is sent when the player's materials change", () => {
  // Empties `told` on each call, so that every check sees only the news since the check before it.
  const points = () => told.splice(0).filter((news) => news instanceof pb.sc_system_red_point_notify);
  take(world, player, allMaterials(player));
  expect(points().at(-1)).toMatchObject({ remove: 4601 });
  give(world, player, [{ id: PETALS, cnt: 1 }]);
  expect(points()).toEqual([]);
  // The second petal reaches the amount that a pattern needs, 2, so only this gain sends the
  // point.
  give(world, player, [{ id: PETALS, cnt: 1 }]);
  expect(points()).toMatchObject([{ point: 4601 }]);
});

test.for([
  ['familyClothStore', [2100041, 2100042, 2100043, 2100044]],
  ['clothTemple', [2100051, 2100052, 2100053, 2100054, 2100055, 2100056]],
] as const)('%s has all pieces of its suits, made from existing materials', ([name, suits]) => {
  const rows = [...table(name).values()];
  const pieces = suits.flatMap((id) => [...piecesOfSuit(id, 1), ...piecesOfSuit(id, 2)]);
  expect(new Set(rows.map(({ clothId }) => clothId))).toEqual(new Set(pieces));
  expect(
    rows.flatMap((row) => row.materials).filter(({ v1 }) => !table('materialBag').has(String(v1))),
  ).toEqual([]);
});
