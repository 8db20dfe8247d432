import { afterAll, beforeAll, expect, test } from 'vitest';
import { count, FAIRY_BEANS } from '#server/item';
import { homeKey, mapOf } from '#server/map';
import { Playground } from './Playground';

const BOARD = 'orderSystem.OrderSystemModule.board';
const FRIEND = 990001;

let playground: Playground;
beforeAll(async () => {
  playground = await Playground.open();
});
afterAll(() => playground.close());

test('what was done as the line broke is told at home, and a visit that it cut short is given up', async () => {
  const uid = 5601;
  const player = await playground.enterAdvanced(uid);
  const { world } = playground.server;
  const record = world.player(uid);
  const cutLine = (name: string) => playground.control('cut', { uid, name });
  const expectTold = async (beans: number) => {
    const told = await player.waitForText('dialog.list[0].num', /^\d+$/);
    expect(count(record, FAIRY_BEANS) - beans).toBe(Number(told));
    await player.takeReward();
    await player.waitForModules();
  };

  let beans = count(record, FAIRY_BEANS);
  await player.tap('main.btnOrder');
  await cutLine('submit_order');
  await player.tap(`${BOARD}.taskPanel.accept`);
  await expectTold(beans);

  beans = count(record, FAIRY_BEANS);
  await player.tap('main.btnAct');
  await cutLine('user_sign_in');
  await player.tap('activity.ActivityModule.panel.btnSign');
  await expectTold(beans);

  await player.open('workShop.WorkShopModule');
  await cutLine('cast_product_build');
  await player.tap('.btnRight');
  await player.waitForText('dialog.list[0].txtName', /./);
  await player.takeReward();

  // A screen that waits for a lost reply keeps no other from opening.
  await cutLine('get_user_order_info');
  await player.tap('main.btnOrder');
  await player.waitForText('words.txt', /^请求超时！$/);
  await player.tap('main.btnAct');
  await player.waitForModules('activity.ActivityModule');
  await player.tap('.btnClose');

  await cutLine('enter_map');
  await player.page.evaluate((friend) => void window.game.visit(friend).catch(() => {}), FRIEND);
  await player.waitForText('words.txt', /^请求超时！$/);
  await player.waitFor('main.btnProduce');
  expect(playground.sent(uid, 'enter_map').at(-1)!.mapData).toBe(String(uid));
  expect(mapOf(world, record)).toBe(homeKey(record));
});
