/*
 * Plants, builds and moves things in the map editor by mouse, and compares the result with the
 * items in the server's record. A helper searches the visible part of the map for a free cell with
 * the server's own placement rules, drops the held item there and returns the cell, which the
 * tests then look for in the record. The page and the record may differ until a save succeeds, and
 * several tests check both sides in that state. Saves are refused, cut or left unanswered through
 * server controls that are set just before the tap.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { pb } from '#pb';
import { type Cell, cellAt } from '#rules/hexGrid';
import { EXPERIENCE } from '#rules/item';
import { ON_MAP } from '#rules/map';
import { isArea } from '#rules/mapGround';
import { familyOf } from '#server/family/register';
import { itemsOnMap as onFamilyMap } from '#server/familyBuilds';
import { checkPlaces, groundOfMap } from '#server/gardens/ground';
import { home } from '#server/gardens/homeData';
import { count, give } from '#server/item';
import task from '#server/task';
import { SMALL } from './GameHost';
import { refusal } from './inServer';
import type { Player } from './Player';
import { Playground } from './Playground';

const LILY = 900001;
const LILY_SEED = 2000001;
const PETAL = 1300001;
const BEANS = 9900001;
const ARCH = 309001;
const TEA_HOUSE = 400001;
const SPINNERY = 400009;
const FLAG = 308001;
const FIRST_TASK = 1;
const STREET = 'shoppingMall.ShoppingMallModule';
const SHOP = 'shop.ShopModule';
/**
 * Turns page pixels into units of the map by division. If the page were 667 wide, the scale would
 * be 0.5, and 100 pixels would span 200 units.
 */
const PAGE_SCALE = SMALL.width / 1334;

let playground: Playground;
beforeAll(async () => {
  playground = await Playground.open();
});
afterAll(() => playground.close());

const recordOf = (uid: number) => playground.server.world.player(uid);
/**
 * Reads the record anew at each call, so a result kept from before a save doesn't show what the
 * save changed.
 */
const standing = (uid: number) => home(recordOf(uid)).items.filter(({ whereIs }) => whereIs === ON_MAP);
const itemsOf = (uid: number, buildId: number) => standing(uid).filter((item) => item.buildId === buildId);
/**
 * Copies only the position, so that two results can be compared with `toEqual` whatever else
 * `where` returns.
 */
const cameraOf = async (player: Player) => {
  const { x, y } = (await player.page.evaluate(() => window.game.where('map')))!;
  return { x, y };
};

/**
 * The type of one entry in the fourth argument of `checkPlaces`, taken from the function so that
 * both stay in step.
 */
type Standing = Parameters<typeof checkPlaces>[3][number];

/** Drags the held item to a visible place with enough room for it, and drops it there. */
async function dropOnFreeGround(
  player: Player,
  buildId: number,
  others: readonly Standing[],
  mapId = 1,
): Promise<Cell> {
  const codes = groundOfMap(mapId);
  // Near the edges the map would scroll, and bars at the top and the right cover bubbles.
  await player.page.mouse.move(SMALL.width / 2, SMALL.height / 2);
  const camera = await cameraOf(player);
  // Tries 10 rows of 42 points, 10 pixels apart, and takes the first that fits.
  for (let y = 130; y < 230; y += 10)
    for (let x = 80; x < 500; x += 10) {
      // The camera's position is subtracted first, because the map may be shifted on the page, and
      // only then is the distance scaled.
      const cell = cellAt((x - camera.x) / PAGE_SCALE, (y - camera.y) / PAGE_SCALE);
      const item = { buildId, ...cell, isReverse: 0 };
      // The item is passed both as the change and among everything that stands on the map.
      // `refusal` gives 0 when the check passes, so any other result moves on to the next point.
      if (refusal(() => checkPlaces(codes, (code) => !isArea(code), [item], [...others, item]))) continue;
      await player.page.mouse.move(x, y);
      // The button is still down from the press that picked the item up. Releasing it is what
      // drops the item.
      await player.page.mouse.up();
      return cell;
    }
  throw new Error(`no room in view for ${buildId}`);
}

/**
 * Picks the item up by its hand, drops it and confirms the place. In an open editing session this
 * doesn't save yet, and `btnSave` has to follow. `others` has to list what stands on the page's
 * map, which may differ from the server's record, and `mapId` chooses the ground to check against.
 */
async function putDown(
  player: Player,
  buildId: number,
  others: readonly Standing[],
  mapId = 1,
): Promise<Cell> {
  await player.press('mapEditor.hand');
  const cell = await dropOnFreeGround(player, buildId, others, mapId);
  await player.tap('mapEditor.btnSure');
  return cell;
}

test('a newcomer buys two seeds, plants them, which is the first task, waters one and harvests it', async () => {
  const uid = 901;
  await playground.control('player', { uid, bags: { items: { [LILY_SEED]: 0 } } });
  // Removes all flowers, since a new garden already has the maximum number.
  await playground.control('player', { uid, home: { items: standing(uid).filter(({ flower }) => !flower) } });
  const player = await playground.enter(uid);
  const { world } = playground.server;
  const { task_finish_interactive: accept, get_task_reward: reward } = task.handlers!;
  const taskid = FIRST_TASK;
  world.runTransaction(() => accept!(world, recordOf(uid), new pb.cs_task_finish_interactive({ taskid })));
  // Asks the server directly for the task's reward. `refusal(claim)` is therefore a test of
  // whether the task is done, but a successful call really takes the reward, so it can pass only
  // after the last step.
  const claim = () =>
    world.runTransaction(() => reward!(world, recordOf(uid), new pb.cs_get_task_reward({ taskid })));
  const [beans, petals] = [BEANS, PETAL].map((id) => count(recordOf(uid), id));
  await player.tap('main.btnShop');
  await player.tap(`${STREET}.btnPlantShop`);
  await player.tap(`${SHOP}.seedPanel.list[1].btnBuy`);
  await player.waitForText('words.txt', /^还未解锁！$/);
  await player.tap(`${SHOP}.seedPanel.list[0].btnBuy`);
  await player.tap('dialog.btnAdd');
  await player.tap('dialog.btnSure');
  await player.tap('dialog.btnPut');
  await player.waitForModules();
  // Two seeds cost 6 beans, so 3 each. The tap on the locked second seed has cost nothing.
  expect([count(recordOf(uid), BEANS), count(recordOf(uid), LILY_SEED)]).toEqual([beans - 6, 2]);

  await putDown(player, LILY, standing(uid));
  await expect.poll(() => itemsOf(uid, LILY)).toHaveLength(1);
  // One of two seeds is planted, and the task isn't finished yet.
  expect(refusal(claim)).not.toBe(0);
  const cell = await putDown(player, LILY, standing(uid));
  await player.waitFor('main.btnEdit');
  // Both lilies have the same `buildId`, so the second is found by its cell. Each call searches
  // again, and after the harvest it finds nothing.
  const lily = () => itemsOf(uid, LILY).find(({ row, col }) => row === cell.row && col === cell.col)!;
  expect(count(recordOf(uid), LILY_SEED)).toBe(0);
  await player.waitForText('main.txtTaskStep', /^2$/);

  const bubble = `map.${lily().getTime}.bubble`;
  const { needFertillzer } = lily().flower!;
  await player.tap(bubble);
  // Whether the flower asks for fertilizer differs from one to the next, so the path takes one tap
  // or two.
  if (needFertillzer) {
    await player.waitForText(`${bubble}.mcRewardImg`, /fertilizer/);
    await player.tap(bubble);
  }
  await player.waitUntilGone(bubble);
  // Moves the game's clock on, so that the flower ripens without a real wait.
  await playground.control('clock', { advance: 120 });
  await player.waitForText(`${bubble}.mcRewardImg`, new RegExp(`${PETAL}`));
  await player.tap(bubble);
  await expect.poll(lily).toBeUndefined();
  expect(count(recordOf(uid), PETAL)).toBeGreaterThan(petals);
  expect(refusal(claim)).toBe(0);

  // The reward of a harvest may arrive when the next screen is already open.
  await player.open(SHOP);
  await player.waitFor(`${SHOP}.seedPanel.list[1].boxLock`);
  // The experience unlocks the second seed, and the lock has to vanish from the shop that is
  // already open.
  world.runTransaction(() => give(world, recordOf(uid), [{ id: EXPERIENCE, cnt: 2000 }]));
  await player.waitUntilGone(`${SHOP}.seedPanel.list[1].boxLock`);
});

test('a refused save leaves the editor open with its changes, and a workshop from its shop joins them', async () => {
  const uid = 902;
  const player = await playground.enterAdvanced(uid);
  // The arch's key is taken before the map is cleared, since the record no longer holds the arch
  // after the save.
  const [{ getTime: arch }] = itemsOf(uid, ARCH);
  await player.tap('main.btnEdit');
  await player.tap('mapEditor.btnClearAllDesc');
  await player.tap('dialog.btnSure');
  await playground.control('fail', { uid, name: 'map_build_opt', id: 0, desc: '现在不能保存' });
  await player.tap('mapEditor.btnSave');
  await player.waitForText('words.txt', /^现在不能保存$/);
  // The page keeps its cleared map although the save was refused, while the server still has the
  // arch.
  await player.waitUntilGone(`map.${arch}`);
  expect(itemsOf(uid, ARCH)).toHaveLength(1);

  await player.tap('mapEditor.btnShop');
  await player.tap(`${SHOP}.tab_1`);
  await player.tap(`${SHOP}.housePanel.list[0].btnBuy`);
  await player.tap('dialog.btnPut');
  await player.waitForModules();
  // Everything else has been cleared on the page but still stands in the record, so only workshops
  // and flowers count as obstacles here.
  const cell = await putDown(
    player,
    SPINNERY,
    standing(uid).filter(({ workshop, flower }) => workshop || flower),
  );
  await player.tap('mapEditor.btnSave');
  await player.waitFor('main.btnEdit');
  expect(itemsOf(uid, ARCH)).toEqual([]);
  expect(itemsOf(uid, SPINNERY)).toMatchObject([cell]);
});

test('if the connection breaks in the map editor, changes are saved once, unless the player was undoing them', async () => {
  const uid = 905;
  const { server } = playground;
  await playground.control('player', { uid, advanced: true });
  await playground.control('player', { uid, home: { items: standing(uid).filter(({ flower }) => !flower) } });
  const player = await playground.enter(uid);
  await player.tap('main.btnEdit');
  await player.tap('mapEditor.btnClearAllDesc');
  await player.tap('dialog.btnSure');
  await player.tap('mapEditor.btnUndo');
  // Set before the question about undoing is confirmed, because that tap leads to the request that
  // is cut.
  await playground.control('cut', { uid, name: 'map_build_opt' });
  await player.tap('dialog.btnSure');
  await player.waitForText('words.txt', /^网络刚刚断过/);
  expect(itemsOf(uid, ARCH)).toHaveLength(1);

  await player.waitFor('main.btnEdit');
  await player.tap('main.btnEdit');
  await player.tap('mapEditor.btnClearAllDesc');
  await player.tap('dialog.btnSure');
  // This time nothing was being undone, so the cleared map is saved after the reconnect without a
  // tap on save.
  server.drop(uid);
  await player.waitForText('words.txt', /^刚才的布置已经保存好啦~$/);
  expect(itemsOf(uid, ARCH)).toEqual([]);

  await player.waitFor('main.btnEdit');
  await player.tap('main.btnEdit');
  await player.tap('mapEditor.btnShop');
  await player.tap(`${SHOP}.seedPanel.list[0].btnBuy`);
  await player.tap('dialog.btnAdd');
  await player.tap('dialog.btnSure');
  await player.tap('dialog.btnPut');
  await player.waitForModules();
  await putDown(player, LILY, standing(uid));
  await playground.control('mute', { uid, name: 'map_build_opt' });
  await player.tap('mapEditor.btnSave');
  // The save has reached the record although the page has had no answer. Dropping the line only
  // now creates the case where sending the changes again could plant a second lily.
  await expect.poll(() => itemsOf(uid, LILY)).toHaveLength(1);
  server.drop(uid);
  await player.waitForText('words.txt', /^刚才的布置已经保存好啦~$/);
  await player.tap('main.btnEdit');
  await player.waitFor('mapEditor.btnHide');
  // Checked again after the reconnect: one lily and not two.
  expect(itemsOf(uid, LILY)).toHaveLength(1);
});

test('a long press picks up an item without moving the map, and the item is saved where it is dropped', async () => {
  const uid = 903;
  const player = await playground.enter(uid);
  const [{ getTime }] = itemsOf(uid, TEA_HOUSE);
  const camera = await cameraOf(player);
  await player.press(`map.${getTime}`);
  await player.waitFor('mapEditor.hand');
  // Gives the map time to move, so that an unwanted shift would show in the next line.
  await player.settle(10);
  expect(await cameraOf(player)).toEqual(camera);
  // The tea house's old place is still in the list, so the item has to move to a different one.
  await dropOnFreeGround(player, TEA_HOUSE, standing(uid));
  await playground.control('fail', { uid, name: 'map_build_opt', id: 0, desc: '现在不能保存' });
  await player.tap('mapEditor.btnSure');
  await player.waitForText('words.txt', /^现在不能保存$/);

  // Leaves the refused change by selecting the item and cancelling, so the second press starts
  // from the place the server knows.
  await player.tap(`map.${getTime}`);
  await player.tap('mapEditor.btnCancel');
  await player.waitFor('mapEditor.btnHide');
  await player.press(`map.${getTime}`);
  const cell = await dropOnFreeGround(player, TEA_HOUSE, standing(uid));
  await player.tap('mapEditor.btnSure');
  await player.waitFor('main.btnEdit');
  expect(itemsOf(uid, TEA_HOUSE)).toMatchObject([cell]);
});

test("the chief places a mirrored flag on the family's map, and then others can edit the map again", async () => {
  const uid = 904;
  const player = await playground.enterAdvanced(uid);
  // Looked up anew at each call, because the arranger and the items change during the test.
  const family = () => familyOf(playground.server.world, recordOf(uid))!;
  await player.tap('main.btnFamily');
  await player.waitFor('main.btnDonate');
  await player.tap('main.btnEdit');
  await player.tap('mapEditor.itemList[0]');
  await player.tap('mapEditor.btnReverse');
  // The family's map has its own ground, number 2, and its items come from the family instead of
  // the player's home.
  const cell = await putDown(player, FLAG, onFamilyMap(family()), 2);
  expect(family().arranger).toBe(uid);
  await player.tap('mapEditor.btnSave');
  // While the chief is editing, `arranger` holds the chief's id. It goes back to 0 after the save,
  // which frees the map for others.
  await expect.poll(() => family().arranger).toBe(0);
  expect(family().items.at(-1)).toMatchObject({ buildId: FLAG, ...cell, isReverse: 1 });
});
