/*
 * Tests dressing and shopping: the wardrobe, saved looks, the cart, suits and the exchange store.
 * What a figure wears is looked up in the page's own tree of nodes, while ownership, money and
 * saved clothes are read from the server's record. Several tests refuse or hold back a reply and
 * meanwhile close the screen, to prove that neither clothes nor purchases depend on the screen
 * staying open. The tests share one playground, but each uses players of its own.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { userBase } from '#server/account';
import { hasPiece } from '#server/clothes';
import { count } from '#server/item';
import type { Player } from './Player';
import { Playground } from './Playground';
import { AFAR } from './pace';
import { showSuitTab } from './showSuitTab';

const WARDROBE = 'clothChange.ClothChangeModule';
const STORE = 'sellStore.SellStoreModule';
const NEIGHBOUR = 990001;
const [BEANS, COINS, PETALS] = [9900001, 9900005, 1540001];
const [FIRST_HAIR, STAR_HAIR, BERRY_HAIR, SAILOR_HAIR, SODA_HAIR] = [115004, 100904, 101104, 101204, 101304];
const [SCHOOL_SUIT, SCHOOL_HAIR] = [2100014, 101404];
const TABS = '.clothPanel.boxTabCon';
const SAVE = '.clothPanel.imgOk';

let playground: Playground;
beforeAll(async () => {
  playground = await Playground.open();
});
afterAll(() => playground.close());

const recordOf = (uid: number) => playground.server.world.player(uid);
const wornBy = (uid: number) => userBase(playground.server.world, recordOf(uid)).curClothes;
/**
 * Beans first, then coins. The tests unpack and compare the pair in this order.
 */
const purseOf = (uid: number) => [BEANS, COINS].map((id) => count(recordOf(uid), id));
const offer = (index: number) => `.clothPanel.listCloth[${index}]`;

interface Node {
  children: Node[];
  isIdWearing?(id: number): boolean;
}

/** Runs in the page: whether some figure there wears the piece. */
function isWorn(piece: number): boolean {
  // The function is run inside the page, so it can use only its argument and what exists there,
  // nothing else from this module.
  const nodes = [window.game.stage as unknown as Node];
  // The list grows while it is walked: the children of a node are added at the end and visited
  // later. The loop therefore reaches the whole tree below the stage and ends when the last nodes
  // have no children.
  for (const node of nodes) nodes.push(...node.children);
  return nodes.some((node) => node.isIdWearing?.(piece));
}

/**
 * Waits until the piece is worn. To prove that it is not worn, isWorn is evaluated once instead,
 * as a wait could not show that.
 */
const seesWorn = ({ page }: Player, piece: number) => page.waitForFunction(isWorn, piece);

test('new clothes survive a failed save, are seen by another player and are worn after a reload', async () => {
  const uid = 1101;
  const [player, other] = await Promise.all([playground.enterAdvanced(uid), playground.enter(1102)]);
  // Both players visit the same host, since the second one has to see the first to notice the
  // change of clothes.
  for (const { page } of [player, other]) await page.evaluate((host) => window.game.visit(host), NEIGHBOUR);
  await other.waitFor(`people.${uid}`);
  await player.open(WARDROBE);
  await player.tap('.clothPanel.clothList[0]');
  await playground.control('fail', { uid, name: 'save_user_clothes', id: 1200001, desc: '' });
  await player.tap(SAVE);
  await player.waitForText('words.txt', /失败/);
  // After the refusal the server must still have the old hair, and the other player must not see
  // the new one.
  expect(wornBy(uid)).toContain(FIRST_HAIR);
  expect(await other.page.evaluate(isWorn, STAR_HAIR)).toBe(false);

  // Saves again without choosing the hair again, so the choice has to outlast the refusal.
  await player.tap(SAVE);
  await seesWorn(other, STAR_HAIR);
  // With both pages closed, the clothes that the next page shows can only come from the server.
  await Promise.all([player.page.close(), other.page.close()]);
  const again = await playground.enter(uid);
  await seesWorn(again, STAR_HAIR);
  await again.tap('main.btnCloth');
  await again.waitFor('.clothPanel.clothList[0].imgWorn');
  await again.waitUntilGone('.clothPanel.clothList[0].imgNew');

  // Clothes that are tried on are saved, even if the connection breaks and the screen closes.
  await again.tap('.clothPanel.clothList[1]');
  playground.server.drop(uid);
  await expect.poll(() => wornBy(uid)).not.toContain(STAR_HAIR);
});

test('a look is saved, named, put on and deleted; a player who returns before the save is answered wears it', async () => {
  const uid = 1103;
  const look = '.clothPanel.dapeiList[0]';
  const player = await playground.enterAdvanced(uid, {}, AFAR);
  await player.open(WARDROBE);
  await player.tap('.clothPanel.clothList[0]');
  await player.tap(`${TABS}.55555`);
  await player.tap(look);
  await player.tap(`${look}.btnEdit`);
  await player.write('dialog.txtInput', '星星落下来🌸');
  await player.tap('dialog.btnSure');
  // The flower at the end of the typed name is missing from the saved one.
  await player.waitForText(`${look}.txtName`, /^星星落下来$/);
  await player.tap('.btnClose');
  await player.waitForModules();

  await player.open(WARDROBE);
  await player.tap(`${TABS}.55555`);
  // After the wardrobe is opened again the look is at index 2 instead of 0, so it is found by its
  // name and used under its new path.
  const moved = '.clothPanel.dapeiList[2]';
  await player.waitForText(`${moved}.txtName`, /^星星落下来$/);
  await player.tap(moved);
  await player.tap('dialog.btnSure');
  await player.tap(`${moved}.btnDelete`);
  await player.tap('dialog.btnSure');
  await player.waitFor(`${moved}.imgAdd`);
  // Closes and reopens the wardrobe before the save is answered. The new screen must nevertheless
  // show the star hair as worn.
  await playground.beforeReply(uid, 'save_user_clothes', async () => {
    await player.tap(SAVE);
    await player.tap('.btnClose');
    await player.waitForModules();
    await player.tap('main.btnCloth');
  });
  await player.waitFor('.clothPanel.clothList[0].imgWorn');
  await seesWorn(player, STAR_HAIR);
});

test('the ticked pieces of the cart are paid once and put on', async () => {
  const uid = 1104;
  const player = await playground.enterAdvanced(uid);
  const [beans, coins] = purseOf(uid);
  await player.open(WARDROBE);
  await player.tap('.btnStore');
  await player.waitForModules(STORE);
  for (const path of [offer(0), '.clothPanel.btnBuyAll', `${offer(1)}.btnCart`, `${offer(2)}.btnCart`])
    await player.tap(path);
  await player.tap('.clothPanel.btnCart');
  // Unticks the third piece, the soda hair. It is neither paid nor received, and stays as the
  // single piece in the cart.
  await player.tap('.cartPanel.list[2].btnSelect');
  await player.waitForText('.cartPanel.txtPrice1', /^3024$/);
  await player.waitForText('.cartPanel.txtPrice2', /^2$/);
  await player.tap('.cartPanel.btnSure');
  await player.takeReward();
  await player.tap('dialog.btnSure');
  await expect.poll(() => wornBy(uid)).toContain(BERRY_HAIR);
  // The exact difference shows that the price was taken once: 3024 beans and 2 coins, as the cart
  // had announced.
  expect(purseOf(uid)).toEqual([beans - 3024, coins - 2]);
  expect([SAILOR_HAIR, SODA_HAIR].map((id) => hasPiece(recordOf(uid), id))).toEqual([true, false]);
  await player.waitForText('.clothPanel.txtCartNum', /^1$/);
});

test('buying a suit removes its pieces from the cart, and a purchase succeeds even if the store is closed', async () => {
  const uid = 1105;
  const player = await playground.enterAdvanced(uid);
  await player.open(STORE);
  await player.tap(`${offer(3)}.btnCart`);
  await player.tap(`${offer(0)}.btnCart`);
  await showSuitTab(player);
  await player.tap('.suitPanel.list[0].btnCheck');
  await seesWorn(player, SCHOOL_HAIR);
  await player.tapTwice('.detailPanel.btnBuy');
  await player.takeReward();
  await player.waitFor('.detailPanel.mcSuitHaveState');
  // Two taps on btnBuy must yield one suit.
  expect(count(recordOf(uid), SCHOOL_SUIT)).toBe(1);
  for (const path of ['.detailPanel.btnClose', '.tab_cloth', '.clothPanel.btnCart']) await player.tap(path);
  // Two pieces were put into the cart. The suit has removed its own, and 720 is the price of the
  // berry hair that is left.
  await player.waitForText('.cartPanel.txtPrice1', /^720$/);

  await playground.beforeReply(uid, 'buy_clothes', async () => {
    await player.tap('.cartPanel.btnSure');
    // Closes the store while the purchase is unanswered. The reward must still appear, and the
    // piece must be in the record.
    await player.page.evaluate(() => window.game.closeAll());
  });
  await player.takeReward();
  await player.waitForModules();
  expect(hasPiece(recordOf(uid), BERRY_HAIR)).toBe(true);
});

test('the exchange store asks for petals, whatever else the player has', async () => {
  const uid = 1106;
  const player = await playground.enterAdvanced(uid);
  const petals = count(recordOf(uid), PETALS);
  await player.open(STORE, 'clothExchange');
  // The order matters: one piece is taken from the first tab and one from another before the cart
  // is opened.
  for (const path of [
    `${offer(0)}.btnCart`,
    `${TABS}.under999[1]`,
    `${offer(0)}.btnCart`,
    '.clothPanel.btnCart',
  ])
    await player.tap(path);
  await player.tap('.cartPanel.btnSure');
  // With both pieces ticked the purchase is turned down. After the second is unticked the other
  // can be bought, and 48 petals are taken for it.
  await player.waitForText('words.txt', /不可快捷购买/);
  await player.tap('.cartPanel.list[1].btnSelect');
  await player.tap('.cartPanel.btnSure');
  await player.takeReward();
  expect(count(recordOf(uid), PETALS)).toBe(petals - 48);
});
