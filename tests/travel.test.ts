/*
 * Travels between maps and friends' homes, and checks which screens, locks and likes the player
 * sees after each move. Arrival is recognised by a button or name that the place shows, such as
 * btnProduce at home. The server's data is changed directly where something must happen while a
 * screen is open, such as a gain of experience or a new day.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { DAY } from '#rules/day';
import { home } from '#server/gardens/homeData';
import { count, give } from '#server/item';
import { SMALL } from './GameHost';
import type { Player } from './Player';
import { Playground } from './Playground';
import { AFAR, FAST } from './pace';

const WORLD_MAPS = 'worldMap.WorldMapModule';
const FRIEND = 990001;
const TEA_HOUSE = 400001;
const LOVE = 9900013;
const EXPERIENCE = 9900007;

let playground: Playground;
beforeAll(async () => {
  playground = await Playground.open();
});
afterAll(() => playground.close());

/** Enters with a level at which the world's maps and friends are unlocked. */
function enter(uid: number, pace = FAST): Promise<Player> {
  // The record must exist before entry, or the player would start without the experience. The
  // amount has to open the world map but stay below level 20, because the first test expects
  // lock_14 to be closed.
  playground.server.world.playerOrNew(uid, { bags: { items: { [EXPERIENCE]: 2000 } } });
  return playground.enter(uid, SMALL, pace);
}

test('the player travels to another map by the world map, and home again', async () => {
  const player = await enter(41);
  await player.tap('main.btnWorldMap');
  await player.waitForText(`${WORLD_MAPS}.lock_14.txtLockInfo`, /^20级 开启$/);
  await player.waitForText(`${WORLD_MAPS}.lock_15.txtLockInfo`, /^敬请期待$/);
  await player.tap(`${WORLD_MAPS}.map_18`);
  await player.waitFor('main.btnWareHouse');

  // Choosing the map where the player already is must only give a message.
  await player.tap('main.btnWorldMap');
  await player.tap(`${WORLD_MAPS}.map_18`);
  await player.waitForText('words.txt', /^已经在这个地图中了！$/);
  await player.tap('main.btnWorldMap');
  await player.tap(`${WORLD_MAPS}.map_9999`);
  await player.waitFor('main.btnProduce');

  // The reward of the last harvest may arrive when the map is already open.
  await player.tap('main.btnWorldMap');
  await player.waitFor(`${WORLD_MAPS}.lock_14`);
  const { world } = playground.server;
  // Raises the experience from 2000 to at least 202000 while the map is open. The lock must go
  // without the map being opened again.
  world.runTransaction(() => give(world, world.player(41), [{ id: EXPERIENCE, cnt: 200000 }]));
  await player.waitUntilGone(`${WORLD_MAPS}.lock_14`);
});

test("a friend is helped and liked, and the next friend's home is a step away", async () => {
  const uid = 42;
  const player = await enter(uid, AFAR);
  const { world } = playground.server;
  await player.page.evaluate((friend) => window.game.visit(friend, { x: 900, y: 700 }), FRIEND);
  await player.waitForText('main.txtName', /^小鹿阿栗$/);

  // The bubble on the map is found by the building's getTime, so the value is taken from the
  // server's data for the friend's home.
  const house = home(world.player(FRIEND)).items.find(({ buildId }) => buildId === TEA_HOUSE)!;
  await player.tap(`map.${house.getTime}.bubble`);
  await player.waitForText('words.txt', /^加速奖励：/);
  // A new player has none of this item, so one piece means that the help was rewarded once.
  expect(count(world.player(uid), LOVE)).toBe(1);

  await player.tap('main.mcLike');
  await player.waitForText('words.txt', /^获得：\S+ x5$/);
  await player.waitForText('main.mcLike', /imgLike/);
  await player.waitForText('main.txtInfo_0', /给小鹿阿栗玩家的家园点赞啦！$/);

  // A new day that begins while a screen is open also brings a new like.
  await player.open('clothChange.ClothChangeModule');
  await playground.control('clock', { advance: DAY });
  await player.page.evaluate(() => window.game.closeAll());
  await player.waitForText('main.mcLike', /imgUnlike/);

  await player.tapTwice('main.mcNext');
  // Matches any name that does not begin with the first friend's name, so the test does not depend
  // on who comes next.
  await player.waitForText('main.txtName', /^(?!小鹿阿栗)./);
  // The total is exact, so an extra request from the second tap on mcNext would fail here.
  expect(playground.sent(uid, 'enter_map')).toHaveLength(3);
  await player.waitForText('main.mcLike', /imgUnlike/);
  // A screen that is tapped while leaving does not open at home.
  await playground.beforeReply(uid, 'enter_map', async () => {
    // Both taps happen before the reply to enter_map, so the second one reaches the friend's home
    // while the player is already leaving.
    await player.tap('main.btnBack');
    await player.tap('main.mcShowMoreInfo');
  });
  await player.waitFor('main.btnProduce');
  // Gives a late screen time to appear. Without this, the check for no open screens could pass too
  // early.
  await player.settle();
  await player.waitForModules();
});
