/*
 * Checks the science tree from its opening to its effects on the garden, orders and sales. Both
 * tests share one playground, but each has its own player, so neither depends on what the other
 * has done. The tests act through the page and then compare what it shows with the server's
 * records and tables.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { FAIRY_BEANS } from '#rules/item';
import { ON_MAP } from '#rules/map';
import { row } from '#server/core/tables';
import { addItem } from '#server/gardens/homeData';
import { count } from '#server/item';
import { orderBoard } from '#server/orderSystem';
import { plantsOfTree } from '#server/spirittree';
import { goToTree, SCIENCE, treeOpened } from './inScience';
import { Playground } from './Playground';

const WATER = 1534001;
const LILY = 900001;
const HONEY = 700002;

let playground: Playground;
beforeAll(async () => {
  playground = await Playground.open();
});
afterAll(() => playground.close());

/**
 * Looks the player up in the server's world at each call, so assertions rest on the server's state
 * and not on what the page believes.
 */
const recordOf = (uid: number) => playground.server.world.player(uid);

test('the tree is cleaned and opened, and its first node blooms, rises and lets more flowers grow', async () => {
  const uid = 4201;
  const player = await playground.enterAdvanced(uid, treeOpened(false));
  await goToTree(player);
  // The first confirmation is refused with this message, and the map must still show 1003. Only
  // the second one may lead on to 1004.
  await playground.control('fail', { uid, name: 'set_client_common_data', id: 0, desc: '再等等' });
  await player.tap('scienceTree.button');
  await player.tap('dialog.btnSure');
  await player.waitForText('words', /再等等/);
  await player.waitForText('scienceTree.mapImg', /1003/);
  await player.tap('scienceTree.button');
  await player.tap('dialog.btnSure');
  await player.waitFor('scienceTree.arrow');
  await player.waitForText('scienceTree.mapImg', /1004/);

  await player.tap('scienceTree');
  await player.waitFor(`${SCIENCE}.node_1.imgRed`);
  // Both taps fall before the reply. The level must still read 1/15, which shows that the double
  // tap bought one level and not two.
  await playground.beforeReply(uid, 'open_science_tree', () => player.tapTwice(`${SCIENCE}.btnUpgrade`));
  await player.waitForText(`${SCIENCE}.htmlTx`, /^1\/15$/);
  expect(count(recordOf(uid), WATER)).toBe(45);
  await player.tap(`${SCIENCE}.btnUpgrade`);
  await player.waitForText(`${SCIENCE}.effectList[0].desc`, /^家园种植上限提升2$/);
  await player.waitForText(`${SCIENCE}.list[0].cnt`, /^ea\/7$/);

  await player.tap(`${SCIENCE}.node_2`);
  await player.waitForText(`${SCIENCE}.htmlFacter`, /百花满园升级至5级/);
  await player.tap(`${SCIENCE}.btnBack`);
  await player.tap('main.btnProduce');
  // The science node adds 2 to what the spirit tree allows. If the tree allows 30, the text must
  // end in /32; the slash keeps 132 from matching.
  const cap = new RegExp(`/${plantsOfTree(recordOf(uid)) + 2}$`);
  await player.waitForText('produce.ProduceModule.flowerPanel.txtFloweer', cap);
});

test('with the science tree, growing flowers ripen sooner, and orders and sales show and pay more', async () => {
  const uid = 4202;
  // Maps node ids to levels. Node 6 starts at 4, so that the test can raise it while the flower is
  // growing.
  const levels = { 1: 5, 2: 5, 6: 4, 10: 15, 11: 5 };
  await playground.control('player', { uid, advanced: true, scienceTree: { levels } });
  const { world } = playground.server;
  // The flower is planted before the player enters. Its `getTime` then serves to find it again
  // among the nodes on the stage.
  const { getTime } = world.runTransaction(() =>
    addItem(recordOf(uid), LILY, { whereIs: ON_MAP, row: 25, col: 30 }),
  );
  const player = await playground.enter(uid);
  // Searches the stage depth first for the flower and returns its `tecSpeed`. A branch without it
  // gives undefined, which `find(Boolean)` skips; a speed of 0 would be skipped too.
  const pace = () =>
    player.page.evaluate(`(function find(node) {
      return node.mapItemInfo?.getTime === ${getTime} ? node.mapItemInfo.tecSpeed : node.children.map(find).find(Boolean);
    })(game.stage)`);
  await expect.poll(pace).toBe(5);
  await player.open(SCIENCE);
  await player.tap(`${SCIENCE}.node_6`);
  await player.tap(`${SCIENCE}.btnUpgrade`);
  await expect.poll(pace).toBe(10);
  await player.tap(`${SCIENCE}.btnBack`);

  await player.tap('main.btnOrder');
  await player.waitFor('.board.taskPanel.accept');
  // Takes the unboosted rewards from the table row of the first order, to calculate what the page
  // must show with the bonuses.
  const { foundationReward, itemReward } = row('orderBase', orderBoard(recordOf(uid)).orders[0].orderId)!;
  const shown = async (path: string) => Number(await player.waitForText(path, /^\d+$/));
  const reward = (place: number) => shown(`.board.taskPanel.rewardList[${place}].num`);
  expect(itemReward[0].v1).toBe(FAIRY_BEANS);
  // Item rewards are raised by 30%: 50 beans would be shown as 65.
  expect(await reward(0)).toBe(Math.round((itemReward[0].v2 * 130) / 100));
  // This reward stands in the place after the item rewards and is raised by 22%: 100 would be
  // shown as 122.
  expect(await reward(itemReward.length)).toBe(Math.round((foundationReward * 122) / 100));
  await player.tap('.btnClose');

  await player.open('backpack.BackpackModule');
  await player.tap('.list[1]');
  // The panel proposes half of the stock, rounded up, so 7 pieces would be sold as 4. The bonus of
  // 30% is applied to the total and not to the single price.
  const worth = Math.ceil(count(recordOf(uid), HONEY) / 2) * row('materialBag', HONEY)!.sell;
  const price = Math.round((worth * 130) / 100);
  expect(await shown('.sellPanel.txPrice')).toBe(price);
  const beans = count(recordOf(uid), FAIRY_BEANS);
  await player.tap('.sellPanel.btnSell');
  await expect.poll(() => count(recordOf(uid), FAIRY_BEANS)).toBe(beans + price);
});
