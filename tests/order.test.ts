import { afterAll, beforeAll, expect, test } from 'vitest';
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
  const { goods, getTime } = orderBoard(record).orders[0];
  const left = goods.map(({ id, cnt }) => count(record, id) - cnt);
  await player.tap(`${BOARD}.taskPanel.accept`);
  await player.waitForText(`${BOARD}.countText`, /^1\/20$/);
  expect(goods.map(({ id }) => count(record, id))).toEqual(left);
  expect(orderBoard(record).orders[0].getTime).not.toBe(getTime);
});
