/*
 * Checks the spirit tree through a whole cycle: watering, picking, a tenfold draw, an upgrade and
 * growth over time. The prizes are arranged beforehand and the clock is moved by hand, so the
 * amounts and waiting times can be predicted. The steps build on one another, since each starts
 * from the dew, crystals and level that the previous ones left.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { DEW } from '#rules/spirittree';
import { count, give, take } from '#server/item';
import { treeLevelOf } from '#server/spirittree';
import { arrangePrizes } from './inDraws';
import { Playground } from './Playground';

const TREE = 'spirittree.SpirittreeModule';
/** Rows of the table godTree, and the item of the first. An advanced player owns the king already. */
const [THREE_ESSENCES, KING] = [54, 17];
const ESSENCE = 1533002;
const HOUR = 3600;

let playground: Playground;
beforeAll(async () => {
  playground = await Playground.open();
});
afterAll(() => playground.close());

const sent = (uid: number, name: string) => playground.sent(uid, name).length;

test('the tree is watered, picked and upgraded, each once for a double tap, and grows by itself', async () => {
  const uid = 2601;
  const { world } = playground.server;
  await playground.control('player', { uid, advanced: true });
  await playground.control('player', { uid, spiritTree: { level: 4 } });
  const saved = world.player(uid);
  // Takes all dew away before the player enters, so that the first watering can succeed only if it
  // is free.
  world.runTransaction(() => take(world, saved, [{ id: DEW, cnt: count(saved, DEW) }]));
  const player = await playground.enter(uid);
  // Makes both taps before the reply to the request arrives. The counts of requests below show
  // that the second tap sent nothing.
  const tapTwice = (path: string, request: string) =>
    playground.beforeReply(uid, request, () => player.tapTwice(path));
  await player.tap('main.btnBless');
  await player.tap(`${TREE}.btnOnekey`);
  await player.waitForText('words.txt', /神树上没有花神结晶可收取/);

  // The first watering needs no dew.
  await tapTwice('.btnOne', 'water_spirit_tree');
  await player.waitForText('.btnOne', /btn_water1\.png/);
  await playground.control('fail', { uid, name: 'collect_flower_god_crystal', id: 0, desc: '还没熟透' });
  await player.tap('.ball0');
  await player.waitForText('words.txt', /还没熟透/);
  const essences = count(saved, ESSENCE);
  // Fixes the next prize to the row that gives 3 essences, which the expected text and amount rely
  // on.
  arrangePrizes(world, saved, [THREE_ESSENCES]);
  await tapTwice('.ball0', 'collect_flower_god_crystal');
  await player.waitForText('dialog.txtName', /^中\n级\n神\n树\n精\n华\nx3$/);
  await player.tap('dialog.boxMain');
  await player.waitUntilGone('.ball0');
  // The two picks are the refused one and the successful one; neither double tap adds a request.
  expect([sent(uid, 'water_spirit_tree'), sent(uid, 'collect_flower_god_crystal')]).toEqual([1, 2]);
  expect(count(saved, ESSENCE)).toBe(essences + 3);

  world.runTransaction(() => give(world, saved, [{ id: DEW, cnt: 10 }]));
  arrangePrizes(world, saved, [THREE_ESSENCES, KING, ...Array(10).fill(THREE_ESSENCES)]);
  // The dew was given on the server while the player was online, so the page must show it before
  // it can be spent.
  await player.waitForText('story.coins.listMoney[2].txt', /^10$/);
  await player.waitForText('.txtTime', /^4[12]:/);
  await player.tap('.btnTen');
  await player.tap('.btnOnekey');
  await player.waitForModules(TREE, 'TenRewardPanel', 'OneRewardPanel');
  await player.waitUntilGone('dialog.boxKing');
  await player.tap('dialog.boxMain');
  await player.waitFor('dialog.imgClose');
  await player.waitForText('dialog.boxCon.cell11.mcReward.txtName', /中级神树精华/);
  // Of the 12 arranged prizes, 11 give 3 essences each. These 33 and the 3 from the first pick
  // make 36, and all 10 dew are spent.
  expect([count(saved, DEW), count(saved, ESSENCE)]).toEqual([0, essences + 36]);
  await player.tapPlace(5, 5);

  // Level 5 has a shorter period, which the running wait is cut to.
  await player.tap('.btnUpgrade');
  await player.waitForText('dialog.txtNextTime', /^39:54:00$/);
  await tapTwice('dialog.btnUpgrade', 'spirit_tree_upgrade_level');
  await player.waitForText('dialog.txtLv', /^等级\(5\/50\)$/);
  await player.tap('dialog.btnClose');
  // The full wait is 39:54:00. The pattern also accepts 39:53, because the seconds run on during
  // the taps.
  await player.waitForText('.txtTime', /^39:5[34]:/);
  expect([treeLevelOf(saved), sent(uid, 'spirit_tree_upgrade_level')]).toEqual([5, 1]);

  await playground.control('clock', { advance: 40 * HOUR });
  await player.waitFor('.ball0');
  // 40 hours are 6 minutes longer than the wait of 39:54, so the next crystal has already grown
  // for 6 minutes and has about 39:48 left.
  await player.waitForText('.txtTime', /^39:4[78]:/);

  // Simulates a pick whose reply was lost.
  await playground.control('player', { uid, crystals: { mask: 0 } });
  await player.tap('.ball0');
  await player.waitUntilGone('.ball0');
});
