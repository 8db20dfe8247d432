/*
 * Buys packs and claims rewards through the interface, and checks the requests sent as well as the
 * items received. Many steps tap twice or act while a reply is held back, to show that nothing is
 * paid or claimed twice. Purchases that only prepare a test are delivered directly on the server,
 * inside a transaction. The clock is shared and only moves forward, so tests that depend on dates
 * work from its current time.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { pb } from '#pb';
import { DAY } from '#rules/day';
import { LEAVES } from '#rules/item';
import { fortnightOf } from '#server/eventWindow';
import { count, take } from '#server/item';
import { deliver } from '#server/recharge';
import smallOffer from '#server/smallOffer';
import { Playground } from './Playground';

const GIFT = 'firstRechargeGift.FirstRechargeGift';
const SHOP = 'moneyShop.MoneyShopModule';
const ACTIVITIES = 'rechargeActivity.RechargeActivityModule';

let playground: Playground;
beforeAll(async () => {
  playground = await Playground.open();
});
afterAll(() => playground.close());

test('a top-up also gives the first-recharge gift, once, and its button disappears', async () => {
  const [uid, SUIT] = [2401, 2100071];
  const player = await playground.enterAdvanced(uid);
  await player.tap('main.btnFirstRecharge');
  await player.tap(`${GIFT}.btnRecharge`);
  await player.waitForModules(SHOP);
  await player.tap('.list[0]');
  await player.takeReward();
  await player.tap('.btnClose');

  await player.tap('main.btnFirstRecharge');
  // The first claim is refused. The window must stay usable, since the next tap claims from it
  // again.
  await playground.control('fail', { uid, name: 'get_first_recharge_gift', id: 0, desc: '请稍后再试' });
  await player.tap(`${GIFT}.btnRecharge`);
  await player.waitForText('words.txt', /请稍后再试/);
  // Both taps happen before the reply, when the window does not yet know that the gift was given.
  await playground.beforeReply(uid, 'get_first_recharge_gift', () => player.tapTwice('.btnRecharge'));
  await player.takeReward();
  await player.tap('.btnClose');
  await player.waitForModules();
  await player.waitUntilGone('main.btnFirstRecharge');
  // One refused request and one that succeeded. The second of the two quick taps sent nothing.
  expect(playground.sent(uid, 'get_first_recharge_gift')).toHaveLength(2);
  expect(count(playground.server.world.player(uid), SUIT)).toBe(1);
});

test('a card that is delivered while the connection is lost is shown, worn and counted after the reconnect', async () => {
  const [uid, MONTH_CARD] = [2405, 26];
  const { server } = playground;
  const player = await playground.enterAdvanced(uid);
  // The connection goes first, so the delivery cannot be announced when it happens. The page has
  // to learn of it after it reconnects.
  server.drop(uid);
  server.world.runTransaction(() => deliver(server.world, server.world.player(uid), MONTH_CARD));
  await player.waitForText('dialog.txtTitle', /恭喜获得/);
  await player.takeReward();
  await player.waitFor('main.btnFirstRecharge._redImg');
  await player.tap('main.btnVipPet');
  await player.waitForText('flowerPet.FlowerPetModule.txTime', /^30$/);
  await player.tap('.btnBack');
  await player.waitForModules();
  await player.open(SHOP);
  await player.waitForText('.txtProgress', /^15\/20$/);
});

test('packs are paid for once each, and looking at their contents costs nothing', async () => {
  const uid = 2402;
  const { world } = playground.server;
  await playground.control('player', { uid, advanced: true });
  // Everything is set up before the player enters, so the first screen already has the offers. The
  // handler is called directly, in place of a request from the page.
  world.runTransaction(() => {
    for (const pack of [16, 18, 19, 20]) deliver(world, world.player(uid), pack);
    const request = new pb.cs_happen_little_pay_limit({ limitID: 2 });
    smallOffer.handlers!.happen_little_pay_limit!(world, world.player(uid), request);
  });
  const player = await playground.enter(uid);
  // Takes the first field of each payment request, so the list shows what was paid for and in
  // which order.
  const paid = () => playground.sent(uid, 'online_test_pay').map((fields) => Object.values(fields)[0]);

  await player.tap('main.btnLimit');
  await player.waitForText('.txtPrice', /^￥30$/);
  await player.tap('.btnBuy');
  await player.takeReward();
  await player.waitForModules();
  await player.waitUntilGone('main.btnLimit');

  await player.tap('main.btnNewbie');
  await player.tap('.list[1].imgPrice');
  await player.tap('.list[0].list[0]');
  // A tap beside the window closes the tip.
  await player.tapPlace(5, 5);
  await player.settle();
  // Still only the purchase from the limited offer. Neither the tap on the price in the second row
  // nor the look at an item of the first pack sent a payment.
  expect(paid()).toEqual([2]);
  // Two quick taps must lead to one payment, the 17 in the final list.
  await player.tapTwice('.list[0].imgPrice');
  await player.takeReward();
  await player.waitForModules();
  await player.waitUntilGone('main.btnNewbie');

  await player.page.evaluate(() => window.game.bindDebugKeys());
  await player.page.keyboard.press('Shift+C');
  await player.tap('rebate.RebateModule.btnBuy');
  await player.takeReward();
  await player.tap('.btnGetRwd');
  await player.waitForModules();
  // Moves to the next day, when the second reward can be claimed. The third row then says that it
  // can be claimed tomorrow.
  await playground.control('clock', { advance: DAY });
  await player.open('rebate.RebateModule');
  await player.tap('.btnGetRwd');
  await player.takeReward();
  await player.waitFor('.list[1].imgGet');
  await player.waitForText('.list[2].imgTitle', /明日可领/);
  expect(paid()).toEqual([2, 17, 23]);
});

test('rewards of a recharge activity are shown even if the window has closed, and start again each fortnight', async () => {
  const uid = 2403;
  const FIRST_ROW = '.panel.view.rewardList[0]';
  const { world } = playground.server;
  const player = await playground.enterAdvanced(uid);
  // The lookup gives null while the dot is not shown.
  const isLit = () => player.page.evaluate("game.where('main.btnCharge._redImg') !== null");
  // Spending leaves is what this activity counts: 1000 spent shows as 1000/500 in the first row.
  world.runTransaction(() => take(world, world.player(uid), [{ id: LEAVES, cnt: 1000 }]));
  await expect.poll(isLit).toBe(true);

  await player.tap('main.btnCharge');
  await player.waitForText(`${FIRST_ROW}.txtCumulativeRechargeNum`, /^1000\/500$/);
  // Taps twice while the reply is held. The list of requests at the end has giftId 1 only once.
  await playground.beforeReply(uid, 'get_activity_gift_pay_reward', () =>
    player.tapTwice(`${FIRST_ROW}.btnCumulativeGetReward`),
  );
  await player.takeReward();
  // The claimed step has left the first row, and the next one, which needs 1000, has taken its
  // place.
  await player.waitForText(`${FIRST_ROW}.txtCumulativeRechargeNum`, /^1000\/1000$/);

  // Closes the window between the request and its reply. The reward must still be shown.
  await playground.beforeReply(uid, 'get_activity_gift_pay_reward', async () => {
    await player.tap(`${FIRST_ROW}.btnCumulativeGetReward`);
    await player.page.evaluate('game.closeAll()');
  });
  await player.takeReward();
  await expect.poll(isLit).toBe(false);
  // The arrays must have the same length, so this also proves that no further request was sent.
  expect(playground.sent(uid, 'get_activity_gift_pay_reward')).toMatchObject([
    { type: 3, giftId: 1 },
    { type: 3, giftId: 2 },
  ]);

  // Fourteen days lead into the next fortnight, where the count starts again from 0.
  await playground.control('clock', { advance: 14 * DAY });
  await player.tap('main.btnCharge');
  await player.waitForText(`${FIRST_ROW}.txtCumulativeRechargeNum`, /^0\/500$/);
  await player.tap('.btnTabHide_5');
  await player.tap(`${ACTIVITIES}.panel.view.btnGo`);
  await player.waitForModules('flowerPet.FlowerPetModule');
});

test('a day of the sequence is claimed, and the next one leads to the money shop', async () => {
  const [uid, FOR_30_YUAN] = [2404, 5];
  const { world } = playground.server;
  // The first day of a fortnight, so that the second belongs to it too.
  await playground.control('clock', { advance: fortnightOf(world).end + 1 - world.clock.now });
  await playground.control('player', { uid, advanced: true });
  world.runTransaction(() => deliver(world, world.player(uid), FOR_30_YUAN));
  // 36 hours after the first second of the fortnight is the middle of its second day. The purchase
  // was made on the first day, so only that day can be claimed.
  await playground.control('clock', { advance: 1.5 * DAY });
  const player = await playground.enter(uid);
  await player.tap('main.btnCharge');
  await player.tap('.panel.view.btnDay_1');
  await player.tap('.panel.view.btnGetReward');
  await player.takeReward();
  await player.waitFor('.panel.view.mcRewardGetState');
  // Leaves the tab and comes back, so the second day is chosen in a panel that was shown anew.
  await player.tap('.btnTabHide_3');
  await player.tap('.btnTabHide_2');
  await player.tap('.panel.view.btnDay_2');
  await player.tap('.panel.view.btnGetReward');
  await player.waitForModules(SHOP);
  // The button of the second day opened the shop and sent no claim.
  expect(playground.sent(uid, 'get_activity_gift_pay_reward')).toMatchObject([{ type: 2, giftId: 1 }]);
});
