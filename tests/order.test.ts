/*
 * Delivers a normal order and a senior order through the interface and compares the server's
 * record before and after. The record is read directly while the page is open, so each step first
 * waits for the page to show the result. Amounts to compare are noted just before the action that
 * changes them.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { post } from '#server/delivery';
import { count } from '#server/item';
import { orderBoard } from '#server/order';
import { Playground } from './Playground';

const BOARD = 'orderSystem.OrderSystemModule.board';

let playground: Playground;
beforeAll(async () => {
  playground = await Playground.open();
});
afterAll(() => playground.close());

test('an order is delivered from the home, and the next one takes its slot', async () => {
  const uid = 1010;
  const player = await playground.enterAdvanced(uid);
  const record = playground.server.world.player(uid);
  await player.tap('main.btnOrder');
  await player.waitForText(`${BOARD}.countText`, /^0\/20$/);
  // Noted before the delivery, because the slot holds another order afterwards. A new getTime is
  // the sign of that.
  const { goods, getTime } = orderBoard(record).orders[0];
  const left = goods.map(({ id, cnt }) => count(record, id) - cnt);
  await player.tap(`${BOARD}.taskPanel.accept`);
  await player.waitForText(`${BOARD}.countText`, /^1\/20$/);
  expect(goods.map(({ id }) => count(record, id))).toEqual(left);
  expect(orderBoard(record).orders[0].getTime).not.toBe(getTime);
});

test('a senior order is filled, called back early and rewarded', async () => {
  const uid = 1011;
  const pot = 'delivery.DeliveryModule.order_1';
  const FAIRY_BEANS = 9900001;
  const player = await playground.enterAdvanced(uid);
  const record = playground.server.world.player(uid);
  const open = async () => {
    // With void the call returns at once and does not wait for the module to open. The next line
    // does the waiting.
    await player.page.evaluate("void window.game.open('delivery.DeliveryModule')");
    await player.waitFor(`${pot}.imgDetail`);
  };
  await open();
  // With all other goods in, the first one sends the order off.
  for (const goods of post(record).pots[0].itemInfo.slice(1)) goods.deliver = 1;
  await player.tap(`${pot}.imgDetail`);
  await player.tap('dialog.list[0].btn');
  await player.waitForText(`${pot}.txtTime`, /^0[12]:/);
  await player.tap('dialog.btnSure');
  await player.tap(`${pot}.btnReturn`);
  await player.tap('dialog.btnSure');
  // Read just before the reward is taken, so that nothing earlier counts.
  const beans = count(record, FAIRY_BEANS);
  await player.tap(`${pot}.btnReward`);
  await player.waitUntilGone(`${pot}.btnReward`);
  expect(count(record, FAIRY_BEANS)).toBeGreaterThan(beans);
  // A start time of 0 means that the pot is no longer under way.
  expect(post(record).pots[0].startTime).toBe(0);
});
