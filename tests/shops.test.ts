/*
 * Checks the shops, the top-up with VIP rewards, and the pet with its card. All tests share one
 * playground, while each uses its own player. They tap through the page and then compare the goods
 * held on the server and the number of requests sent with what one purchase should cause. Several
 * taps are made before a reply arrives, to show that a request in progress is not repeated.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { DAY, untilMidnight } from '#rules/day';
import { COOKIE, PetCard } from '#rules/flowerPet';
import { LEAVES } from '#rules/item';
import { givePetCard } from '#server/flowerPet';
import { count, give } from '#server/item';
import { moveInto } from './inFamily';
import type { Player } from './Player';
import { Playground } from './Playground';

const STREET = 'shoppingMall.ShoppingMallModule';
const SHOP = 'commonShop.CommonShopModule';
const MONEY_SHOP = 'moneyShop.MoneyShopModule';
const ADVENTURE = 'adventure.AdventureModule';
const PET = 'flowerPet.FlowerPetModule';
const SPIRIT_BEANS = 9900003;
const PET_EXPERIENCE = 9900016;
/** The suit that comes with the first year card. */
const YEAR_SUIT = 2100114;

let playground: Playground;
beforeAll(async () => {
  playground = await Playground.open();
});
afterAll(() => playground.close());

const held = (uid: number, id: number) => count(playground.server.world.player(uid), id);
/**
 * Refused requests count too: the first test expects 3, of which one was made to fail.
 */
const timesSent = (uid: number, name: string) => playground.sent(uid, name).length;
/**
 * Looks once and does not wait, so call it only after a wait has made sure that the page has
 * reached the expected state.
 */
const isShown = (player: Player, path: string) =>
  player.page.evaluate((name) => window.game.where(name) !== null, path);

test('a player buys limited goods until they are sold out; other goods lead to the card that they require', async () => {
  const uid = 2301;
  const player = await playground.enterAdvanced(uid);
  const [cookies, leaves] = [held(uid, COOKIE), held(uid, LEAVES)];
  // The shop does not offer boxes with suits, since this player has them.
  const [dew, biscuits] = ['.list[0]', '.list[1]'];
  await player.tap('main.btnShop');
  await player.tap(`${STREET}.btnFairyShop`);
  await player.waitForModules(SHOP);

  // The first attempt is refused, and the dialog must stay open, since the next steps write an
  // amount into it.
  await playground.control('fail', { uid, name: 'common_shop_buy_item', id: 0, desc: '稍后再试' });
  await player.tap(biscuits);
  await player.tap('dialog.btnSure');
  await player.waitForText('words', /稍后再试/);
  await player.write('dialog.txtNum', '3');
  // Three biscuits cost 30, so one costs 10. The next tap lowers the amount to 2.
  await player.waitForText('dialog.txtTotal', /^30$/);
  await player.tap('dialog.btnReduce');
  // A double tap must buy once: the player gets 2 biscuits, not 4.
  await player.tapTwice('dialog.btnSure');
  await player.takeReward();
  expect(held(uid, COOKIE)).toBe(cookies + 2);

  await player.tap('.btnClose');
  await player.tap(`${STREET}.btnFairyShop`);
  await player.waitForModules(SHOP);
  await player.tap(biscuits);
  // Of the 5 allowed in a day, 2 are bought, so 3 remain when the dialog opens again.
  await player.waitForText('dialog.txtLimit', /3/);
  const { clock } = playground.server.world;
  // Goes just past midnight while the dialog is open; the limit in it must return to 5 without
  // reopening.
  await playground.control('clock', { advance: untilMidnight(clock.now) + 1 });
  await player.waitForText('dialog.txtLimit', /5/);
  await player.tap('dialog.btnMax');
  await player.tap('dialog.btnSure');
  await player.takeReward();
  await player.waitFor(`${biscuits}.imgSoldOut`);
  await player.tap(biscuits);
  await player.waitForText('words', /商品已售罄~/);
  // The purchases of 2 and 5 make 7 biscuits, at 10 leaves each.
  expect([held(uid, COOKIE), held(uid, LEAVES)]).toEqual([cookies + 7, leaves - 70]);

  await player.tap(dew);
  await player.tap('dialog.btnSure');
  // The next dialog has a `btnSure` as well. Without this wait, the second tap could still hit the
  // one of the purchase dialog.
  await player.waitUntilGone('dialog.btnMax');
  await player.tap('dialog.btnSure');
  await player.waitForModules(PET);
  // The refused attempt and the two purchases make 3. The tap for the goods that need the card
  // sends no purchase.
  expect(timesSent(uid, 'common_shop_buy_item')).toBe(3);
});

test('the purchase dialog covers the shop until the server has replied or the connection is lost', async () => {
  const uid = 2304;
  const player = await playground.enterAdvanced(uid);
  const { world } = playground.server;
  // Puts the player into a family first, for the family shop that the loop opens.
  world.runTransaction(() => moveInto(world, world.player(uid), '白帆渡口'));
  // Each row holds the module, the value it opens with, the goods to tap, the request that buys
  // them, and the panels that must lie above the module afterwards. For two of the shops there are
  // none, so `result` is empty.
  for (const [module, datum, offer, request, ...result] of [
    ['familyShop.FamilyShopModule', 1, '.list[1]', 'family_shop_buy_item'],
    ['shop.ShopModule', 0, '.seedPanel.list[0].btnBuy', 'shop_buy_item', 'BuySuccPanel'],
    [SHOP, 1, '.list[1]', 'common_shop_buy_item'],
  ] as const) {
    await player.open(module, datum);
    await player.tap(offer);
    // While the reply is held back, the dialog must remain after the confirmation. Once it has
    // been closed by hand, a tap on the same goods must leave only the shop open.
    await playground.beforeReply(uid, request, async () => {
      await player.tap('dialog.btnSure');
      await player.settle();
      await player.waitForModules(module, 'QuickBuyPanel');
      // If the player closes it, no second one opens for the same goods meanwhile.
      for (const path of ['dialog.btnClose', offer]) await player.tap(path);
      await player.settle();
      await player.waitForModules(module);
    });
    await player.waitForModules(module, ...result);
    // The reply can open a reward panel, which would cover the next dialog.
    await player.catchUp();
    await player.page.evaluate(() => window.game.closeAll());
  }

  // The currency bar stays above the dialog. Taps on it must not offer the clovers again after the purchase.
  const [beans, clovers] = ['story.coins.listMoney[1]', 'story.coins.listMoney[3]'];
  await player.open(ADVENTURE);
  await player.tap(clovers);
  await player.waitFor('dialog.btnSure');
  // The confirmation and both taps on the bar happen before the reply, so they meet a purchase
  // that is still in progress.
  await playground.beforeReply(uid, 'shop_buy_item', async () => {
    for (const path of ['dialog.btnSure', beans, clovers]) await player.tap(path);
  });
  await player.takeReward();
  // The dialog left over is the one for the beans, the other goods tapped meanwhile. After it
  // closes, only the adventure module may remain, so no dialog for the clovers was waiting behind
  // it.
  await player.waitForText('dialog.txtName', /^仙豆$/);
  await player.tap('dialog.btnClose');
  await player.waitForModules(ADVENTURE);

  await player.open(SHOP, 1);
  await player.tap('.list[1]');
  // The reply to this purchase is withheld, so that the connection can be lost while the dialog is
  // waiting for it.
  await playground.control('mute', { uid, name: 'common_shop_buy_item' });
  const leaves = 'story.coins.listMoney[3]';
  const purchases = timesSent(uid, 'common_shop_buy_item');
  for (const path of ['dialog.btnSure', leaves]) await player.tap(path);
  // Waits until the request has been sent before cutting the connection; otherwise there might be
  // no purchase whose reward could appear. Exactly one more is expected.
  await expect.poll(() => timesSent(uid, 'common_shop_buy_item')).toBe(purchases + 1);
  await playground.control('drop', { uid });
  await player.takeReward();
  await player.settle();
  await player.waitForModules();
});

test('a player without enough spirit beans tops up, reaches VIP 2 and claims its rewards', async () => {
  const uid = 2302;
  const player = await playground.enterAdvanced(uid, { bags: { items: { [SPIRIT_BEANS]: 12 } } });
  // Both amounts are taken before any purchase, because all later expectations are differences
  // from them.
  const [beans, leaves] = [held(uid, SPIRIT_BEANS), held(uid, LEAVES)];
  await player.open(SHOP, 1);
  await player.tap('.list[2]');
  await player.tap('dialog.btnSure');
  // Here too the purchase dialog must be gone before the next tap, since the following dialog uses
  // the same button name.
  await player.waitUntilGone('dialog.btnMax');
  await player.tap('dialog.btnSure');
  await player.waitForModules(MONEY_SHOP);
  await player.waitForText('.txtProgress', /^0\/10$/);

  await player.tapTwice('.list[1]');
  await player.takeReward();
  await player.waitForText('.txtVip', /^2$/);
  await player.waitUntilGone('.list[1].txtDes');
  await player.waitUntilGone('.list[1].boxExtra');
  // The top-up was tapped twice but may count only once: 300 beans and 300 leaves.
  expect([held(uid, SPIRIT_BEANS), held(uid, LEAVES)]).toEqual([beans + 300, leaves + 300]);

  await player.tap('.btnTab');
  await player.waitForText('.txtPage', /^2\/12$/);
  await player.tapTwice('.btnGetReward');
  await player.takeReward();
  await player.waitFor('.imgPrevRed');
  await player.tap('.btnPrev');
  await player.waitUntilGone('.btnPrev');
  // The reward of the second page has been claimed, so from the first page no mark may point
  // forward to it. The vanished `btnPrev` shows that the first page is reached.
  expect(await isShown(player, '.imgNextRed')).toBe(false);

  // The reward is shown even if the reply comes after the shop has closed.
  await playground.beforeReply(uid, 'get_vip_level_reward', async () => {
    await player.tap('.btnGetReward');
    await player.tap('.btnClose');
  });
  await player.takeReward();
  // One request for each of the two pages, although the first was tapped twice. Both rewards
  // together add 150 leaves to the 300 from the top-up.
  expect([timesSent(uid, 'get_vip_level_reward'), held(uid, LEAVES)]).toEqual([2, leaves + 450]);
});

test('a pet is fed until its next form, and wears a card until the card expires', async () => {
  const uid = 2303;
  const player = await playground.enterAdvanced(uid);
  const { world } = playground.server;
  // This is enough for a single feeding to bring the pet to level 2, as the steps below expect.
  world.runTransaction(() => give(world, world.player(uid), [{ id: PET_EXPERIENCE, cnt: 695 }]));
  await player.tap('main.btnVipPet');
  await player.waitForModules(PET);
  await player.tap('.btnBox');
  await player.takeReward();
  await player.waitUntilGone('.rewardView');

  await player.tap('.feedView');
  await player.takeReward();
  await player.waitForText('.petView.txLv', /^2$/);
  await player.waitFor('.rewardView');
  // The server also makes the pet wait after a feeding that has raised its level.
  await player.tap('.btnBack');
  await player.tap('main.btnVipPet');
  await player.tap(`${PET}.feedView`);
  await player.waitForText('words', /喂食CD中~/);
  // The tap during the waiting time only shows the notice; the count stays at the one earlier
  // feeding.
  expect(timesSent(uid, 'flower_baby_interaction')).toBe(1);

  await player.tap('.btnShow');
  await player.waitForText('.privilegeView.txPrice', /^￥25$/);
  await player.tapTwice('.privilegeView.btnBuy');
  await player.takeReward();
  await player.waitForText('.txTime', /^30$/);
  await player.waitForText('.privilegeView.txTitle', /^闪亮Mossel特权$/);
  await player.tap('.btnBox');
  await player.takeReward();

  // The card has just shown 30 days, so this step brings it to its end. The remaining time must
  // vanish and the price return while the view stays open.
  await playground.control('clock', { advance: 30 * DAY });
  await player.waitUntilGone('.boxTime');
  await player.waitForText('.privilegeView.txPrice', /^￥25$/);

  // The player now owns the suit already, and holds a season card. The view must then promise 80
  // petals extra and hide the suit's box.
  world.runTransaction(() => {
    give(world, world.player(uid), [{ id: YEAR_SUIT, cnt: 1 }]);
    givePetCard(world, world.player(uid), PetCard.SEASON);
  });
  await player.waitForText('.privilegeView.txExtra', /^加赠心之花瓣×80$/);
  expect(await isShown(player, '.petView.boxSuit')).toBe(false);
});
