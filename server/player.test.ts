/*
 * Tests what players own and what their roles can do by calling the handlers of the features
 * directly, without a connection. Before each test, a new world with player 1 is built, and
 * `pushed` starts to collect the names of the messages that the world delivers. Refused requests
 * are recognised by the id of the `GameError` that they throw, so most tests compare numbers and
 * then check that the bag holds the right amounts.
 */
import { beforeEach, expect, test } from 'vitest';
import { pb } from '#pb';
import account, { levelOf } from './account';
import clothes from './clothes';
import { GameError } from './core/GameError';
import { type Player, World } from './core/World';
import { count, give, take } from './item';
import lineup from './lineup';
import role, { leadOf, roleLevel, roleOf } from './role';
import tool from './tool';

const BEANS = 9900001;
const LEAVES = 9900002;
const STAMINA = 9900006;
const EXPERIENCE = 9900007;
const POTION = 1500004;
const SPRITE = 2300008;
const FRIEND = 1410001;

let world: World;
let player: Player;
/** Names of the messages pushed since the last look. */
let pushed: string[];

beforeEach(() => {
  world = new World();
  world.deliver = (_uid, message) => pushed.push((message as { $type: { name: string } }).$type.name);
  pushed = [];
  // The hooks must be registered before `playerOrNew` below, so that they take part in creating
  // the player. The handlers of `lineup` and `tool` are called without starting those features.
  for (const { newPlayer, start } of [account, clothes, role]) {
    if (newPlayer) world.onNewPlayer(newPlayer);
    start?.(world);
  }
  player = world.playerOrNew(1);
  pushed = [];
});

/**
 * Returns the id of the error, or 0 if the action succeeds. Other errors are thrown again, so that
 * a crash cannot pass for a refusal.
 */
const refusal = (act: () => unknown): number => {
  try {
    act();
  } catch (error) {
    if (error instanceof GameError) return error.id;
    throw error;
  }
  return 0;
};
/**
 * Takes all that the player holds before giving, so the final count is exactly `cnt`, whatever a
 * new player starts with. Both steps may push messages, so a test that checks `pushed` must empty
 * it afterwards.
 */
const set = (id: number, cnt: number) => {
  take(world, player, [{ id, cnt: count(player, id) }]);
  give(world, player, [{ id, cnt }]);
};

test('what cannot be paid in full is not paid at all', () => {
  set(BEANS, 10);
  set(LEAVES, 5);
  pushed = [];
  // The leaves are listed twice on purpose. Each entry of 3 is covered by the 5 leaves, but their
  // sum of 6 is not. Checking the entries one by one would take the beans before the shortage
  // showed.
  const price = [
    { id: BEANS, cnt: 10 },
    { id: LEAVES, cnt: 3 },
    { id: LEAVES, cnt: 3 },
  ];
  expect(refusal(() => take(world, player, price))).toBe(1201002);
  expect([count(player, BEANS), count(player, LEAVES), pushed]).toEqual([10, 5, []]);
  // A lack of stamina has its own error id, unlike other items.
  expect(refusal(() => take(world, player, [{ id: STAMINA, cnt: 9999 }]))).toBe(1209006);
});

test('every kind of item goes to its own keeper, which tells the client', () => {
  give(world, player, [
    { id: LEAVES, cnt: 1 },
    { id: 700001, cnt: 1 },
    { id: 2100105, cnt: 1 },
    { id: 1410003, cnt: 1 },
  ]);
  // The messages come in the order in which the items were given.
  expect(pushed).toEqual([
    'sc_item_change_notify',
    'sc_mts_change_notify',
    'sc_clothes_change_notify',
    'sc_role_add_notify',
  ]);
  expect(count(player, 2100105)).toBe(1);
  expect(count(player, 110534)).toBe(0);
});

test('experience raises the player, each level bringing stamina', () => {
  const levels: number[] = [];
  world.onDeed(({ kind, target, count: risen }) => kind === 'level' && levels.push(target, risen));
  const before = count(player, STAMINA);
  give(world, player, [{ id: EXPERIENCE, cnt: 1000 }]);
  // Exactly two numbers mean a single deed, even when several levels are gained at once: the new
  // level and the rise from level 1.
  expect(levels).toEqual([levelOf(player), levelOf(player) - 1]);
  expect(count(player, STAMINA) - before).toBe(10 * (levelOf(player) - 1));
  expect(roleLevel(player, leadOf(player))).toBe(levelOf(player));
});

test('a role is fed no further than to its player, and no potion is wasted', () => {
  const feed = () =>
    role.handlers!.role_update_lvl!(
      world,
      player,
      new pb.cs_role_update_lvl({ roleId: FRIEND, itemId: POTION, itemNum: 9 }),
    );
  // At first the role is already as high as the player, so feeding is refused until the player
  // gains experience.
  expect(refusal(feed)).toBe(1103005);
  give(world, player, [
    { id: EXPERIENCE, cnt: 30000 },
    { id: POTION, cnt: 9 },
  ]);
  feed();
  expect(roleLevel(player, roleOf(player, FRIEND))).toBe(levelOf(player));
  // The request offers 9 potions, but 2 are enough to reach the player's level, so 7 remain.
  expect(count(player, POTION)).toBe(7);
  expect(refusal(feed)).toBe(1103005);
});

test('a second awakening of the same form is refused and paid for once', () => {
  give(world, player, [{ id: SPRITE, cnt: 2 }]);
  const awaken = () =>
    role.handlers!.role_awaken_update!(world, player, new pb.cs_role_awaken_update({ awakenId: 2410001 }));
  expect(awaken()!.role!.id).toBe(1420001);
  expect(refusal(awaken)).toBe(1103012);
  // Of the 2 sprites, the first awakening costs one and the refused one costs nothing.
  expect(count(player, SPRITE)).toBe(1);
});

test('blessing fills a stage, which only then can be raised', () => {
  const request = new pb.cs_role_bless_update({ roleId: FRIEND });
  const raise = () =>
    role.handlers!.role_bless_upgrade!(world, player, new pb.cs_role_bless_upgrade({ roleId: FRIEND }));
  give(world, player, [
    { id: 1500009, cnt: 100 },
    { id: 1500010, cnt: 10 },
  ]);
  expect(refusal(raise)).toBe(1103007);
  let full = 0;
  // Blesses until the first refusal. Running out of materials would end the loop too, so the next
  // line checks that the id is the one for a full stage.
  while (!full) full = refusal(() => role.handlers!.role_bless_update!(world, player, request));
  expect(full).toBe(1103008);
  expect(roleOf(player, FRIEND).attrs[0]).toEqual({ attr: 1, value: 9229 });
  expect(raise()).toEqual({ bLevel: 2 });
});

test('a gift raises favour, by more when the role loves it, until its level closes', () => {
  const gift = (giftId: number) =>
    refusal(() =>
      role.handlers!.role_give_gift!(world, player, new pb.cs_role_give_gift({ roleId: FRIEND, giftId })),
    );
  give(world, player, [{ id: 1510017, cnt: 99 }]);
  expect(gift(1510017)).toBe(0);
  expect(roleOf(player, FRIEND)).toMatchObject({ favor: 36, favorLvl: 1 });
  gift(1510017);
  gift(1510017);
  // Three gifts of 36 would make 108, but favour stops at 100.
  expect(roleOf(player, FRIEND)).toMatchObject({ favor: 100, favorLvl: 2 });
  // This gift is not in the bag, so the refusal is the same as for an unpaid price.
  expect(gift(1510028)).toBe(1201002);
});

test('one wears only own pieces, one for each place', () => {
  const save = (...clothesid: number[]) =>
    refusal(() =>
      clothes.handlers!.save_user_clothes!(world, player, new pb.cs_save_user_clothes({ clothesid })),
    );
  expect(save(115004)).toBe(0);
  // The first piece was accepted alone, so it is the added second piece that causes this refusal.
  expect(save(115004, 100904)).toBe(1200002);
  expect(save(110504)).toBe(1200006);
  expect(save(1)).toBe(1200000);
});

test('boxes, sales and purchases change hands at the listed price', () => {
  const held = (...ids: number[]) => ids.map((id) => count(player, id));
  set(LEAVES, 10);
  set(BEANS, 0);
  const buy = new pb.cs_user_buy_item({ itemId: 1300003, itemCnt: 5 });
  const before = count(player, 1300003);
  account.handlers!.user_buy_item!(world, player, buy);
  // The first purchase used all 10 leaves, 2 for each of the 5 items, so the same request now
  // fails.
  expect(refusal(() => account.handlers!.user_buy_item!(world, player, buy))).toBe(1201002);
  expect(held(LEAVES, 1300003)).toEqual([0, before + 5]);
  // The purchase request is reused as the sale, because both have the same fields. The 5 items
  // bring 8 beans each.
  const sale = account.handlers!.user_sell_item!(world, player, new pb.cs_user_sell_item(buy));
  expect([sale, count(player, BEANS)]).toEqual([{ itemId: BEANS, itemCnt: 40 }, 40]);
  player.data.scienceTree = { levels: { 4: 1, 11: 1 } };
  const rare = { itemId: 1301001, itemCnt: 1 };
  give(world, player, [{ id: rare.itemId, cnt: 1 }]);
  account.handlers!.user_sell_item!(world, player, new pb.cs_user_sell_item(rare));
  expect(count(player, BEANS)).toBe(40 + 24);
  const open = new pb.cs_use_gift_bag_item({ itemId: 1900001, num: 1 });
  expect(tool.handlers!.use_gift_bag_item!(world, player, open)!.itemInfo).toHaveLength(3);
  // The test gives no box, so a new player must start with exactly one. Opening it uses it up.
  expect(refusal(() => tool.handlers!.use_gift_bag_item!(world, player, open))).toBe(1201002);
});

test('a man begins as one, and a player saved before a feature came gets its data', () => {
  // The saved data holds only a profile and one kind of item. The rest must be filled in, and the
  // starting beans are added to the saved 7 instead of replacing them.
  const man = world.playerOrNew(2, { profile: { sex: 2 }, bags: { items: { [BEANS]: 7 } } });
  expect(leadOf(man).id).toBe(1400002);
  expect(count(man, 115034)).toBe(1);
  expect(count(man, BEANS)).toBeGreaterThan(7);
});

test('the lineup has room for partners of the player, each once, and the main task sees them', () => {
  // Hides the outer `set`, which changes item counts. This one returns the refusal id of placing a
  // role, or 0.
  const set = (pos: number, roleId: number) =>
    refusal(() =>
      lineup.handlers!.set_lineup_panel!(world, player, new pb.cs_set_lineup_panel({ pos, roleId })),
    );
  const places = () =>
    lineup.handlers!.get_lineup_panel!(world, player, new pb.cs_get_lineup_panel())!.roleId;
  // The reply begins with position 2, and -1 marks an empty place. Position 3 is still closed at
  // this level.
  expect([set(2, FRIEND), set(3, 1410002), places()]).toEqual([0, 1103015, [FRIEND, -1, -1, -1, -1]]);
  give(world, player, [{ id: EXPERIENCE, cnt: 30000 }]);
  // In turn: a partner who already has a place, a role that is no partner, a partner whom the
  // player lacks, and a position that does not exist.
  expect([set(3, FRIEND), set(3, 1400001), set(3, 1410009), set(9, 1410002)]).toEqual([
    1103015, 1103015, 1103003, 1103015,
  ]);
  // The same request was refused before the player gained experience, so the level is what opened
  // position 3.
  expect([set(3, 1410002), places()!.slice(0, 2)]).toEqual([0, [FRIEND, 1410002]]);
});
