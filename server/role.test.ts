/*
 * Checks how roles gain levels, awakened forms, blessings and favour by calling the handlers
 * directly on a new player. `refusal` yields the error code of a refused call and 0 for one that
 * goes through. The expected numbers depend on the rows of the game's tables, so a change there
 * can break a test without any change in the rules.
 */
import { expect, test } from 'vitest';
import { pb } from '#pb';
import { ATTACK } from '#rules/role';
import { newcomer, refusal } from '../tests/inServer';
import { levelOf } from './account';
import { row } from './core/tables';
import { count, give } from './item';
import role, { roleLevel, roleOf } from './role';
import { roleFighter } from './scene/fighter';

const EXPERIENCE = 9900007;
const POTION = 1500004;
const SPRITE = 2300008;
const FRIEND = 1410001;

test("potions raise a role at most to its player's level, and surplus potions are kept", () => {
  const { world, player } = newcomer();
  const feed = () =>
    role.handlers!.role_update_lvl!(
      world,
      player,
      new pb.cs_role_update_lvl({ roleId: FRIEND, itemId: POTION, itemNum: 9 }),
    );
  // The role already has the player's level, and this is checked before the potions, of which
  // there are none yet.
  expect(refusal(feed)).toBe(1103005);
  give(world, player, [
    { id: EXPERIENCE, cnt: 30000 },
    { id: POTION, cnt: 9 },
  ]);
  feed();
  expect(roleLevel(player, roleOf(player, FRIEND))).toBe(levelOf(player));
  // Two of the nine are used, min(9, ceil(room / value)) = 2; experience beyond the level's limit
  // is cut off.
  expect(count(player, POTION)).toBe(7);
  expect(refusal(feed)).toBe(1103005);
});

test('an awakened form is sent as a new role, and a second awakening is refused and costs nothing', () => {
  const told: number[][] = [];
  const { world } = newcomer((_uid, message) => {
    if (message instanceof pb.sc_role_add_notify) told.push(message.roles.map(({ id }) => id));
  });
  // Saved worlds of earlier versions may contain a second sprite.
  const player = world.playerOrNew(2, { bags: { items: { [SPRITE]: 2 }, materials: {} } });
  const awaken = () =>
    role.handlers!.role_awaken_update!(world, player, new pb.cs_role_awaken_update({ awakenId: 2410001 }));
  expect(awaken()!.role!.id).toBe(1420001);
  expect(told.at(-1)).toEqual([1420001]);
  // The form is now owned, which is checked before a sprite is taken, so one of two remains.
  expect(refusal(awaken)).toBe(1103012);
  expect(count(player, SPRITE)).toBe(1);
});

test('the red point for awakening lights when a player with the sprite gets the role', () => {
  const points: number[] = [];
  const { world, player } = newcomer((_uid, message) => {
    if (message instanceof pb.sc_system_red_point_notify) points.push(message.point);
  });
  give(world, player, [{ id: 2300012, cnt: 1 }]);
  give(world, player, [{ id: 1410005, cnt: 1 }]);
  // The sprite alone gives 0, since the role that it awakens is missing; the role completes the
  // pair.
  expect(points).toEqual([0, 2701]);
});

test('a blessing stage can be raised once it is full, and then gives its bonus in battle', () => {
  const { world, player } = newcomer();
  const request = new pb.cs_role_bless_update({ roleId: FRIEND });
  const raise = () =>
    role.handlers!.role_bless_upgrade!(world, player, new pb.cs_role_bless_upgrade({ roleId: FRIEND }));
  give(world, player, [
    { id: 1500009, cnt: 100 },
    { id: 1500010, cnt: 10 },
  ]);
  expect(refusal(raise)).toBe(1103007);
  let full: number | string = 0;
  // Ends at the first refusal of any kind, so the next line checks that the blessing was full
  // rather than the items used up.
  while (!full) full = refusal(() => role.handlers!.role_bless_update!(world, player, request));
  expect(full).toBe(1103008);
  expect(roleOf(player, FRIEND).attrs[0]).toEqual({ attr: 1, value: 9229 });
  const attack = () => roleFighter(roleOf(player, FRIEND), 1, 1).attributes[ATTACK];
  const before = attack();
  expect(raise()).toEqual({ bLevel: 2 });
  expect(attack() - before).toBe(row('characterBless', FRIEND)!.stage2Special.v2);
});

test('a gift raises favour, more if the role likes it, up to the limit of the favour level', () => {
  const { world, player } = newcomer();
  const gift = (giftId: number) =>
    refusal(() =>
      role.handlers!.role_give_gift!(world, player, new pb.cs_role_give_gift({ roleId: FRIEND, giftId })),
    );
  give(world, player, [{ id: 1510017, cnt: 99 }]);
  expect(gift(1510017)).toBe(0);
  expect(roleOf(player, FRIEND)).toMatchObject({ favor: 36, favorLvl: 1 });
  gift(1510017);
  gift(1510017);
  // 36 + 36 = 72, and the third gift adds only the missing 28. The level stays at 1 because favour
  // tasks begin instead.
  expect(roleOf(player, FRIEND)).toMatchObject({ favor: 100, favorLvl: 1 });
  expect(gift(1510017)).toBe(1103004);
  // Refused for the gift itself, before the full favour is looked at.
  expect(gift(1510028)).toBe(1201010);
});
