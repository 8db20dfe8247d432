/*
 * Takes both kinds of orders through their difficult cases: late replies, repeated taps, goods
 * that run out and notices from the server. Each test plays as one player and changes that
 * player's record on the server while the page is open, to bring about states that are hard to
 * reach by tapping. The results are compared with the same live record. Steps build on each other,
 * so the counts on the board include earlier deliveries.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { FAIRY_BEANS, LEAVES } from '#rules/item';
import { row } from '#server/core/tables';
import { post } from '#server/delivery';
import { allMaterials, count, type Item, take } from '#server/item';
import { orderBoard } from '#server/orderSystem';
import { dragMapTo } from './dragMapTo';
import type { Player } from './Player';
import { Playground } from './Playground';

const BOARD = 'orderSystem.OrderSystemModule.board';
/**
 * An expression for the page, which closeBoxesUntil checks to know when to stop.
 */
const NO_DIALOG = "!game.where('dialog')";

let playground: Playground;
beforeAll(async () => {
  playground = await Playground.open();
});
afterAll(() => playground.close());

test('an order is delivered once, with goods or leaves; leaves also shorten the wait after a dropped order', async () => {
  const uid = 1010;
  const player = await playground.enterAdvanced(uid);
  const { world } = playground.server;
  const record = world.player(uid);
  // Looks the order up each time, since the slot gets a new one after a delivery or a refresh.
  const first = () => orderBoard(record).orders[0];
  const accept = `${BOARD}.taskPanel.accept`;
  await player.tap('main.btnOrder');
  await player.waitForText(`${BOARD}.countText`, /^0\/20$/);
  // Simulates a lost reply: the page shows an order that no longer exists. The refusal then updates the board.
  first().getTime--;
  const { getTime } = first();
  const goods = orderBoard(record)
    .orders.slice(0, 2)
    .flatMap((order) => order.goods);
  // Both orders may ask for the same item, so the amounts are added up. If one needs 2 and the
  // other 3, each of the two entries expects the stock to fall by 5.
  const needed = (id: number) => goods.reduce((sum, each) => sum + (each.id === id ? each.cnt : 0), 0);
  const left = goods.map(({ id }) => count(record, id) - needed(id));
  await player.tap(accept);
  await player.waitForText('words.txt', /不在/);
  // The board must have the current orders before the next taps, or they would be refused as well.
  await player.catchUp();
  // While the first answer is late, the next order can be delivered.
  await playground.beforeReply(uid, 'submit_order', async () => {
    // The second tap must not deliver again. The other order is chosen and accepted while the
    // first reply is still held, so the count rises to exactly 2.
    await player.tapTwice(accept);
    for (const path of [`${BOARD}.boxTasks.slot1`, accept]) await player.tap(path);
  });
  await player.waitForText(`${BOARD}.countText`, /^2\/20$/);
  expect(goods.map(({ id }) => count(record, id))).toEqual(left);
  expect(first().getTime).not.toBe(getTime);
  await player.closeBoxesUntil(NO_DIALOG);

  let leaves = count(record, LEAVES);
  await player.tap(`${BOARD}.taskPanel.refresh`);
  await player.tap('dialog.btnSure');
  await player.waitForText(`${BOARD}.waitPanel.cost.txtNum`, /^10$/);
  // Time passes between the display of the price and the payment. The amount paid must still be
  // the 10 that was shown.
  world.clock.advance(2);
  await player.tap(`${BOARD}.waitPanel.btnSpeedUp`);
  await player.waitFor(accept);
  expect(leaves - count(record, LEAVES)).toBe(10);

  const tick = `${BOARD}.boxTasks.slot1.imgOk`;
  await player.waitFor(tick);
  const asked = orderBoard(record).orders[1].goods;
  const spend = (goods: Item[]) => world.runTransaction(() => take(world, record, goods));
  // Takes the whole stock of one item, so the order can no longer be filled with goods and its
  // tick must go.
  spend([{ id: asked[0].id, cnt: count(record, asked[0].id) }]);
  await player.waitUntilGone(tick);
  leaves = count(record, LEAVES);
  await player.tap(accept);
  await player.waitForText('dialog.cost.txtNum', /^x\d+$/);
  // Removes the goods, as a late reply to another delivery would. The dialog must show the price that is really paid.
  spend(allMaterials(record));
  // Each item costs its table price times the amount asked. For example, 2 at a price of 3 and 1
  // at a price of 5 make x11.
  const price = `x${asked.reduce((sum, { id, cnt }) => sum + cnt * row('materialBag', id)!.buy, 0)}`;
  await player.waitForText('dialog.cost.txtNum', new RegExp(`^${price}$`));
  // A second tap must not pay again: the leaves may fall by the price only once.
  await player.tapTwice('dialog.btnOk');
  await player.waitForText(`${BOARD}.countText`, /^3\/20$/);
  expect(`x${leaves - count(record, LEAVES)}`).toBe(price);
  await player.closeBoxesUntil(NO_DIALOG);

  for (const path of [`${BOARD}.addCount`, 'dialog.btnAdd', 'dialog.btnSure']) await player.tap(path);
  await player.waitForText(`${BOARD}.countText`, /^3\/22$/);
  const dealt = first().getTime;
  for (const path of [`${BOARD}.refreshAll`, 'dialog.btnSure']) await player.tap(path);
  // Polls, because no text on the board tells when the refresh is done.
  await expect.poll(() => first().getTime).not.toBe(dealt);

  await player.tap('.btnClose');
  await player.waitForModules();
  // Gives the first slot a short wait while the board is closed. Once opened, the board must offer
  // the order by itself when the 4 seconds are over.
  first().readyAt = world.clock.now + 4;
  await player.tap('main.btnOrder');
  await player.waitFor(accept);
});

/** Presses the middle of a node, moves the mouse to the right by each of these distances from there, and releases it. */
async function pressAndMove(player: Player, path: string, ...distances: number[]): Promise<void> {
  await player.press(path);
  const { x, y, width, height } = (await player.page.evaluate((name) => window.game.where(name), path))!;
  // Distances count from the middle, not from the last position: 80 and then 3 ends 3 to the right
  // of where the press began.
  for (const distance of distances) await player.page.mouse.move(x + width / 2 + distance, y + height / 2);
  await player.page.mouse.up();
}

test('a senior order is filled with goods and leaves, called back early and rewarded', async () => {
  const uid = 1011;
  const pot = 'delivery.DeliveryModule.order_1';
  const player = await playground.enterAdvanced(uid);
  const { world } = playground.server;
  const record = world.player(uid);
  const order = () => post(record).pots[0];
  const [{ itemId, need }] = order().itemInfo;
  // Leaves one item less than the order needs, so the rest must be paid with leaves. With 10 in
  // stock and 4 needed, 7 are taken and 3 remain.
  world.runTransaction(() => take(world, record, [{ id: itemId, cnt: count(record, itemId) - need + 1 }]));
  await dragMapTo(player, 'mapObject.2');
  // A drag of the map opens nothing, even if it comes back. A click may move a little.
  await pressAndMove(player, 'mapObject.2', 80, 3);
  await player.settle();
  await player.waitForModules();
  await pressAndMove(player, 'mapObject.2', 3);

  // A notice closes the panel only if its order was replaced.
  const notify = (orderId: number) =>
    playground.control('push', {
      uid,
      name: 'senior_order_notify',
      fields: { seniorOrderLists: [{ ...order(), orderId }] },
    });
  await player.tap(`${pot}.imgDetail`);
  await player.waitFor('dialog.btnDetail');
  // Sends the current order with another id, which the page takes for a replacement.
  await notify(0);
  await player.waitUntilGone('dialog');
  await notify(order().orderId);
  await player.waitFor(`${pot}.txtPacked`);
  await player.tap(`${pot}.imgDetail`);
  // Sent while the dialog is open. It must stay, since the next step taps a button in it.
  await notify(order().orderId);

  // The dialog stays until the reply. Otherwise the goods could be paid again.
  await player.tap('dialog.list[0].btn');
  await playground.beforeReply(uid, 'leaves_submit_senior_order_item', async () => {
    await player.tap('dialog.btnOk');
    await player.settle();
    await player.waitFor('dialog.btnOk');
  });
  // The first item is already in, so the loop starts at 1. Waiting for the packed count before
  // each tap keeps the deliveries in order. The space in the pattern stops 1/ from matching the
  // end of 11/.
  for (let index = 1; index < order().itemInfo.length; index++) {
    await player.waitForText(`${pot}.txtPacked`, new RegExp(` ${index}/`));
    await player.closeBoxesUntil(`game.where('dialog.list[${index}].btn')`);
    await player.tap(`dialog.list[${index}].btn`);
  }
  await player.waitForText(`${pot}.txtTime`, /^0[12]:/);
  // The items that were left went into the order, and leaves covered only the one that was short.
  expect(count(record, itemId)).toBe(0);
  await player.closeBoxesUntil(NO_DIALOG);
  await player.tap(`${pot}.btnReturn`);
  await player.tap('dialog.btnSure');
  const beans = count(record, FAIRY_BEANS);
  await player.tap(`${pot}.btnReward`);
  // The count is back at 0, so the pot can be filled again.
  await player.waitForText(`${pot}.txtPacked`, / 0\//);
  expect(count(record, FAIRY_BEANS)).toBeGreaterThan(beans);
});
