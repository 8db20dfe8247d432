/*
 * Production is played through the real page and checked against the records of the server that
 * runs in the same process. Each test prepares its own player, by control commands or by
 * transactions on the world, then enters, taps, and compares what the page shows with what the
 * server holds. The tests share one playground and its clock, so every test has a uid of its own,
 * and start times are set relative to `world.clock.now`.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { update } from '#proto/fields';
import { MINUTE } from '#rules/day';
import { LEAVES, VIP_EXPERIENCE } from '#rules/item';
import { ON_MAP } from '#rules/map';
import { table } from '#server/core/tables';
import { takeWithEnergy } from '#server/elfEnergy';
import { givePetCard } from '#server/flowerPet';
import { addItem, home } from '#server/gardens/homeData';
import { allMaterials, count, give, take } from '#server/item';
import type { Player } from './Player';
import { Playground } from './Playground';

const PRODUCE = 'produce.ProduceModule';
const QUEUE = `${PRODUCE}.queuePanel`;
const ENERGY = 'elfEnergy.ElfEnergyModule';
const ARTISAN = 'workShop.WorkShopModule';
const FIRST_TASK = 'task.TaskModule.mcMainTaskPanel.mcMainTaskList[0]';
const TEA_HOUSE = 400001;
const SPINNERY = 400009;
const CAKE_TOWER = 400018;
const LILY = 900001;
const SLOWEST = { id: 900011, time: 16200 };
const TEA = 700001;
const PETAL = 1300001;
const STAR_DUST = 1550001;
const FIRST_CRAFT = 1082;

let playground: Playground;
beforeAll(async () => {
  playground = await Playground.open();
});
afterAll(() => playground.close());

const recordOf = (uid: number) => playground.server.world.player(uid);
/**
 * Looks the tea house up anew on each call, so assertions see the current state. The player must
 * own one, since the result is asserted to exist.
 */
const teaHouseOf = (uid: number) => home(recordOf(uid)).items.find(({ buildId }) => buildId === TEA_HOUSE)!;
const sent = (uid: number, name: string) => playground.sent(uid, name).length;

/** Confirms a dialog, closes it and taps the button that opens it. The dialog must not open before the reply. */
function confirmAndReopen(
  player: Player,
  uid: number,
  request: string,
  confirm: string,
  opener: string,
): Promise<void> {
  return playground.beforeReply(uid, request, async () => {
    // The confirming tap sends the request. Closing the dialog and tapping its opener then happen
    // while the reply is still held back.
    for (const path of [confirm, 'dialog.btnClose', opener]) await player.tap(path);
    // Without this pause, the check for a missing dialog could pass before the page has reacted to
    // the last tap.
    await player.settle();
    await player.waitUntilGone('dialog');
  });
}

test('a player collects, orders a batch with leaves for what is missing, hurries it and collects again', async () => {
  const uid = 81;
  await playground.control('player', { uid });
  await playground.control('player', { uid, bags: { materials: { [PETAL]: 5 }, items: { [STAR_DUST]: 3 } } });
  const held = (id: number) => count(recordOf(uid), id);
  // Later amounts are compared with these, so the test does not depend on what a new player starts
  // with.
  const [tea, leaves] = [held(TEA), held(LEAVES)];
  const player = await playground.enter(uid);
  await player.tap('main.btnProduce');
  await player.tap(`${PRODUCE}.tab2`);
  // Each round taps the first place twice. After the first round the third place is gone, after
  // the second the queue is empty: four taps, four teas.
  for (const left of [2, 0]) {
    await player.tapTwice(`${QUEUE}.list[0]`);
    await player.waitUntilGone(`${QUEUE}.list[${left}]`);
  }
  expect(held(TEA)).toBe(tea + 4);

  await player.tap(`${PRODUCE}.recipePanel.btnPro`);
  await player.waitForText('dialog.txtNum', /^2$/);
  // Too large a number is cut down to what is possible, here from 99 to 15.
  await player.write('dialog.txtNum', '99');
  await player.waitForText('dialog.txtNum', /^15$/);
  // Selecting everything first makes the typed 2 replace the 15 instead of following it.
  await player.page.keyboard.press('ControlOrMeta+A');
  await player.page.keyboard.type('2');
  await player.tap('dialog.btnAdd');
  await player.waitForText('dialog.txCostNum', /^x1$/);
  await player.tap('dialog.btnPro');
  await player.tap('dialog.btnSure');
  await player.waitFor(`${QUEUE}.list[2].wait`);
  // The typed 2 and one tap on `btnAdd` make 3. All five petals are used, and one leaf pays for
  // what they do not cover.
  expect([teaHouseOf(uid).workshop!.total, held(PETAL), held(LEAVES)]).toEqual([3, 0, leaves - 1]);

  // After a tap that was too early, or was refused, the products can still be collected.
  await player.tap(`${QUEUE}.list[0]`);
  await player.tap(`${QUEUE}.btnSheepUp`);
  await player.tap('dialog.btnSure');
  await player.waitFor(`${QUEUE}.list[0].mcGetState`);
  // The refusal is arranged just before the tap that it is meant for. The second tap on the same
  // product then succeeds.
  await playground.control('fail', { uid, name: 'get_some_build_product', id: 0, desc: '稍后再来' });
  await player.tap(`${QUEUE}.list[0]`);
  await player.waitForText('words.txt', /^稍后再来$/);
  await player.catchUp();
  await player.tap(`${QUEUE}.list[0]`);
  await player.waitUntilGone(`${QUEUE}.list[2]`);
  // Four requests came from the first loop, one was refused and one succeeded, which makes 6. The
  // tap on unfinished work sent none. One star dust of three went on the speed-up.
  expect([held(TEA), held(STAR_DUST), sent(uid, 'get_some_build_product')]).toEqual([tea + 5, 2, 6]);

  // Enough for both remaining products, so that a single tap on `btnAllHarvest` brings the tea
  // from 5 to 7 above the start.
  await playground.control('clock', { advance: 240 });
  await player.waitFor(`${QUEUE}.list[1].mcGetState`);
  await player.tap(`${PRODUCE}.btnAllHarvest`);
  await player.waitFor(`${PRODUCE}.recipePanel.btnPro`);
  expect(held(TEA)).toBe(tea + 7);
});

test('a speed-up costs no more than the player agreed to, and nothing once the work is done', async () => {
  const uid = 82;
  await playground.control('player', { uid, advanced: true });
  const { world } = playground.server;
  // The first of two products has 3000 - 2710 = 290 seconds left, and the dialog asks 1 star dust
  // for that.
  world.runTransaction(() =>
    update(teaHouseOf(uid).workshop!, { total: 2, oneTime: 3000, beginTime: world.clock.now - 2710 }),
  );
  const player = await playground.enter(uid);
  await player.open(PRODUCE, TEA_HOUSE);
  await player.tap(`${QUEUE}.btnSheepUp`);
  await player.waitForText('dialog.txt', /消耗1星之粉/);
  // 300 seconds pass the remaining 290, so the open dialog now concerns the second product, with
  // 2990 seconds left.
  await playground.control('clock', { advance: 300 });
  await player.waitFor(`${QUEUE}.list[0].mcGetState`);
  // This tap agrees to the old price. It must not buy at the new one: the dialog asks again, now
  // for 10.
  await player.tap('dialog.btnSure');
  await player.waitForText('dialog.txt', /消耗10星之粉/);
  // The second product is finished too, while the dialog is still open. Confirming now must send
  // nothing, which the count of 0 at the end proves.
  await playground.control('clock', { advance: 3000 });
  await player.waitUntilGone(`${QUEUE}.btnSheepUp`);
  await player.tap('dialog.btnSure');
  await player.tap(`${QUEUE}.list[0]`);
  await player.waitUntilGone(`${QUEUE}.list[1]`);
  expect(sent(uid, 'some_product_quick_finish')).toBe(0);
});

test('science shortens the work and adds to the yield, and a workshop in the package works on', async () => {
  const uid = 88;
  await playground.control('player', { uid, advanced: true });
  // 7 % less work, 10 % less growth, and 45 % + 20 % more flowers on land.
  await playground.control('player', { uid, scienceTree: { levels: { 2: 5, 6: 5, 8: 5, 9: 5 } } });
  const { world } = playground.server;
  world.runTransaction(() => {
    // Empties the tea house, so that the places seen in its queue later come from this test's own
    // order.
    teaHouseOf(uid).workshop!.total = 0;
    // Added without a place on the map, unlike the flowers that another test plants with `whereIs:
    // ON_MAP`.
    const { workshop } = addItem(recordOf(uid), SPINNERY);
    update(workshop!, { total: 2, oneTime: 600, beginTime: world.clock.now });
  });
  const player = await playground.enter(uid);
  await player.tap('main.btnProduce');
  // 1m48s is 108 seconds, which is 120 less 10 %. The tea below takes 7 % less than 120, 111.6,
  // shown as 1m52s.
  await player.waitForText(`${PRODUCE}.list[0].txTime`, /^1m48s$/);
  await player.waitForText(`${PRODUCE}.list[0].txLimit`, /^3$/);
  await player.tap(`${PRODUCE}.tab2`);
  await player.waitForText(`${PRODUCE}.list[0].txTime`, /^1m52s$/);
  await player.waitForText(`${PRODUCE}.recipePanel.txTime`, /^用时: 00:01:52$/);
  // The reply to a harvest redraws the screen. That must not cancel a tap that has waited for the reply.
  await playground.beforeReply(uid, 'one_click_get_output', async () => {
    for (const button of ['btnAllHarvest', 'recipePanel.btnPro']) await player.tap(`${PRODUCE}.${button}`);
  });
  await confirmAndReopen(
    player,
    uid,
    'add_product_in_build',
    'dialog.btnPro',
    `${PRODUCE}.recipePanel.btnPro`,
  );
  await player.waitFor(`${QUEUE}.list[1].wait`);
  await player.waitForModules(PRODUCE);
  // The server must have rounded as the page did: 112 seconds are the 1m52s shown before the
  // order.
  expect(teaHouseOf(uid).workshop!.oneTime).toBe(112);

  await player.tap(`${PRODUCE}.btnClose`);
  await player.waitForModules();
  await player.open(PRODUCE, SPINNERY);
  await player.waitFor(`${QUEUE}.list[1].wait`);
  // Finishes the first of two products at 600 seconds each. The second has only begun, so there is
  // still something to speed up.
  await playground.control('clock', { advance: 600 });
  await player.waitFor(`${QUEUE}.list[0].mcGetState`);
  await player.tap(`${QUEUE}.list[0]`);
  await player.waitUntilGone(`${QUEUE}.list[1]`);
  await player.tap(`${QUEUE}.btnSheepUp`);
  await player.tap('dialog.btnSure');
  await player.waitFor(`${QUEUE}.list[0].mcGetState`);
});

test('a tap on a locked flower does not select it, and the hundredth lily raises lilies to the next level', async () => {
  const uid = 83;
  await playground.control('player', { uid });
  // One harvest short of a hundred, so the single lily collected below makes the difference.
  await playground.control('player', { uid, home: { harvests: { [LILY]: 99 } } });
  await playground.control('clock', { advance: 120 });
  const { world } = playground.server;
  // Plants a flower of the given age and returns the path of its bubble in the page. The item's
  // `getTime` is what identifies it there. The columns must differ, as the row is fixed.
  const plant = (buildId: number, col: number, age: number) =>
    world.runTransaction(() => {
      const flower = { beginTime: world.clock.now - age, weedStages: 0, needWater: 0, needFertillzer: 0 };
      return `map.${addItem(recordOf(uid), buildId, { whereIs: ON_MAP, row: 30, col, flower }).getTime}.bubble`;
    });
  plant(LILY, 30, 1000);
  // At 80 % of 16200 seconds, this flower is 12960 seconds old and lacks 3240, so it is not ripe
  // by age alone.
  const slow = plant(SLOWEST.id, 34, SLOWEST.time * 0.8);
  const player = await playground.enter(uid);
  await player.tap('main.btnProduce');
  await player.waitForText(`${PRODUCE}.list[0].txLv`, /^1$/);
  await player.tap(`${PRODUCE}.list[3]`);
  await player.waitForText('words.txt', /^还未解锁！$/);
  // Only if the lily is still selected does this collect a lily and raise its level from 1 to 2. A
  // selection of the locked flower would leave the level as it was.
  await player.tap(`${PRODUCE}.flowerPanel.list[0]`);
  await player.waitForText(`${PRODUCE}.list[0].txLv`, /^2$/);
  await player.tap(`${PRODUCE}.list[0].btnInfo`);
  await player.waitForText('dialog.txtLv', /^等级\(2\/10\)$/);

  const ripe = home(recordOf(uid)).items.find(
    ({ buildId, flower }) => buildId === LILY && flower!.beginTime,
  )!;
  await player.waitForText(`map.${ripe.getTime}.bubble.txtNum`, /^x3$/);
  // The bubble must be missing first, or its appearance after the gift of VIP experience would
  // prove nothing.
  expect(await player.page.evaluate((path) => window.game.where(path), slow)).toBeNull();
  world.runTransaction(() => give(world, recordOf(uid), [{ id: VIP_EXPERIENCE, cnt: 4000 }]));
  await player.waitForText(`${slow}.txtNum`, /^x\d$/);
});

test('a workshop that is bought stays chosen where it moves to, ready to be placed', async () => {
  const uid = 87;
  const player = await playground.enterAdvanced(uid);
  await player.open(PRODUCE, CAKE_TOWER);
  // The second tap comes while the purchase may still be under way. One request and one workshop
  // are expected all the same.
  await player.tapTwice(`${PRODUCE}.list[17].btnBuy`);
  await expect.poll(() => count(recordOf(uid), CAKE_TOWER)).toBe(1);
  // The bought workshop leaves place 17 and becomes the last of those owned. With five owned, for
  // example, its card is `list[4]`.
  const card = `${PRODUCE}.list[${home(recordOf(uid)).items.filter(({ workshop }) => workshop).length - 1}]`;
  await player.waitFor(`${card}.imgSel`);
  await player.waitFor(`${card}.btnPlace`);
  expect(sent(uid, 'shop_buy_item')).toBe(1);
});

test('an upgrade is paid once, reaches its workshop after the panel has closed, and ends at the last level', async () => {
  const uid = 84;
  await playground.control('player', { uid, advanced: true });
  const { world } = playground.server;
  // Kept as a list before anything is taken, because the same materials are given back further
  // down.
  const materials = allMaterials(recordOf(uid));
  world.runTransaction(() => {
    update(teaHouseOf(uid).workshop!, { level: 17 });
    take(world, recordOf(uid), materials);
  });
  const player = await playground.enter(uid);
  await player.open(PRODUCE, TEA_HOUSE);
  await player.tap(`${PRODUCE}.list[0].btnInfo`);
  await player.waitForText('dialog.list[2].txtnum', /^0\//);
  // Simulates a harvest whose reply comes late.
  world.runTransaction(() => give(world, recordOf(uid), materials));
  // The dialog is still open from before the gift, so it must update its amounts by itself.
  await player.waitForText('dialog.list[2].txtnum', /^[1-9]/);
  // Two quick taps must raise the level once, from 17 to 18, and the single request counted below
  // confirms it.
  await player.tapTwice('dialog.btnUpgrade');
  await player.waitForText('dialog.txtLv', /^等级\(18\/20\)$/);
  await player.tap('dialog.btnClose');
  expect(sent(uid, 'build_upgrade_level')).toBe(1);

  await player.tap(`${PRODUCE}.list[0].btnLv`);
  await confirmAndReopen(player, uid, 'build_upgrade_level', 'dialog.btnUpgrade', `${PRODUCE}.list[0].btnLv`);
  await player.waitForText('dialog.txtLv', /^等级\(19\/20\)$/);
  await player.waitForText(`${PRODUCE}.list[0].txLv`, /^19$/);

  // Only the reply is lost. The server has done the upgrade.
  await playground.control('mute', { uid, name: 'build_upgrade_level' });
  // No reply arrives, so the page has to learn of level 20 in another way than by the answer to
  // this request.
  await player.tap('dialog.btnUpgrade');
  await player.waitForText(`${PRODUCE}.list[0].txLv`, /^20$/);
  await player.tap(`${PRODUCE}.list[0].btnInfo`);
  await player.waitForText('words.txt', /已满级了~$/);
});

test('orbs that could not be fetched at first are fetched when needed, refilled and awakened', async () => {
  const uid = 85;
  await playground.control('player', { uid });
  const { world } = playground.server;
  world.runTransaction(() => {
    // Takes 60 energy, which leaves about 40. The pattern `4\d` allows for what grows back while
    // the page loads.
    takeWithEnergy(world, recordOf(uid), [], 60);
    givePetCard(world, recordOf(uid), 3);
  });
  // Set before the player enters, so that the first request for the orbs is the one that fails.
  await playground.control('fail', { uid, name: 'get_spirit_info', id: 0, desc: '稍后再来' });
  const player = await playground.enter(uid);
  await player.open(ENERGY);
  await player.waitForText(`${ENERGY}.txtNum`, /^4\d$/);
  await player.tap(`${ENERGY}.elf_0.btn`);
  await player.waitForText('dialog.txtNum', /^[56]\d$/);
  // The number in the open dialog has to fall as energy grows back, without the dialog being
  // opened again.
  await playground.control('clock', { advance: 80 * MINUTE });
  await player.waitForText('dialog.txtNum', /^[12]\d$/);
  await confirmAndReopen(player, uid, 'buy_spirit', 'dialog.btnSure', `${ENERGY}.elf_0.btn`);
  await player.waitForText(`${ENERGY}.txtNum`, /^100$/);
  await player.waitForModules(ENERGY);
  await player.tap(`${ENERGY}.elf_1.btn`);
  await player.tap('dialog.btnAwake');
  await player.waitFor(`${ENERGY}.elf_1.boxNum`);
  await player.waitForText(`${ENERGY}.txtTotal`, /^\/200$/);
});

test('a task leads to the artisan, who learns a blueprint and crafts its decoration', async () => {
  const uid = 86;
  // With all other tasks marked as done, the crafting task is the first in the list, where
  // `FIRST_TASK` expects it.
  const others = [...table('taskData').values()].filter(({ task_id }) => task_id !== FIRST_CRAFT);
  const done = Object.fromEntries(others.map(({ task_id }) => [task_id, true]));
  await playground.control('player', { uid, advanced: true });
  playground.server.world.runTransaction(() =>
    update(recordOf(uid).data, {
      tasks: { day: 0, done, open: { [FIRST_CRAFT]: { state: 1, base: 0 } } },
    }),
  );
  const player = await playground.enter(uid);
  await player.tap('main.btnTask');
  await player.tap(`${FIRST_TASK}.btnGo`);
  await player.tap(`${ARTISAN}.list[4]`);
  await player.waitForText(`${ARTISAN}.txtRightTitle`, /^建造图纸$/);
  // The same button first learns the blueprint and then crafts. Waiting for the title to change
  // keeps the second tap from landing too early.
  await player.tap(`${ARTISAN}.btnRight`);
  await player.waitForText(`${ARTISAN}.txtRightTitle`, /^制作材料$/);
  await player.tap(`${ARTISAN}.btnRight`);
  await player.waitForText('dialog.txtName', /^蒲公英风车$/);
  await player.tapPlace(333, 187);
  await player.waitForModules(ARTISAN);
  await player.waitForText(`${ARTISAN}.txtNum`, /^库存：1$/);
  expect(home(recordOf(uid)).decorations[301005]).toBe(1);
  await player.tap(`${ARTISAN}.btnClose`);
  await player.tap('main.btnTask');
  // The same button that led to the artisan now hands in the finished task. Polling is needed as
  // the server records it only after the request arrives.
  await player.tap(`${FIRST_TASK}.btnGo`);
  await expect.poll(() => recordOf(uid).data.tasks).toHaveProperty(`done.${FIRST_CRAFT}`);
});
