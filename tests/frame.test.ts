import { afterAll, beforeAll, expect, test } from 'vitest';
import type { Player } from './Player';
import { Playground } from './Playground';
import { REAL } from './pace';

let playground: Playground;
beforeAll(async () => {
  playground = await Playground.open();
});
afterAll(() => playground.close());

const MEADOW = 'gallery.MeadowModule';
const SEED = 'gallery.SeedModule';
/** A wide stage on few pixels: without a graphics card each of them is painted by the processor. */
const PHONE = { width: 812, height: 375 };
const REFUSED = ['get_flower_baby_buy_history', 'enter_map'];

// The one journey that is really painted, and at its own pace.
test('screens stack, ask the server, and close by their buttons and by taps beside them', async () => {
  const player = await playground.enter(7, PHONE, REAL);
  await player.open(MEADOW);
  await player.tap(`${MEADOW}.btnPopup`);
  await player.tap(`${SEED}.btnAsk`);
  await player.waitForText('dialog.txt', /\d+:\d+/);
  expect(playground.server.rig?.received.map((each) => each.name)).toContain('sync_user_online');
  await player.waitForModules(MEADOW, SEED, 'SeedDialog');

  await player.tap('dialog.btnSure');
  await player.waitForModules(MEADOW, SEED);
  await player.page.mouse.click(5, PHONE.height - 5);
  await player.waitForModules(MEADOW);

  await player.tap(`${MEADOW}.btnNext`);
  await player.waitForText(`${MEADOW}.txtHeading`, /2$/);
  await player.tap(`${MEADOW}.btnClose`);
  await player.waitForText(`${MEADOW}.txtHeading`, /1$/);
});

test('a start that is refused twice goes on where it failed, and listens for nothing twice', async () => {
  const listeners = (player: Player) => player.page.evaluate(() => window.game.held().listeners);
  const expected = await listeners(await playground.enter(9));
  await playground.control('player', { uid: 10 });
  for (const name of REFUSED) await playground.control('fail', { uid: 10, name, id: 1102001, desc: '' });
  const player = await playground.visit();
  const arrived = player.enter(player.page.url(), 10);
  for (const name of REFUSED) {
    await expect.poll(() => playground.sent(10, name)).toHaveLength(1);
    await player.waitForText('dialog.txt', /再试一次/);
    await player.tap('dialog.btnSure');
  }
  await arrived;
  expect(playground.sent(10, 'enter_map')).toHaveLength(2);
  expect(await listeners(player)).toBe(expected);
});

test('a window that is narrowed after the start still shows the whole stage, which takes taps', async () => {
  const player = await playground.enter(8, PHONE);
  const narrow = { width: 500, height: 500 };
  await player.page.setViewportSize(narrow);
  await player.page.waitForFunction((width) => {
    const place = window.game.where('main.btnProduce');
    return place && place.x < width && place.x > width / 2;
  }, narrow.width);
  expect(await player.page.evaluate(() => document.elementFromPoint(250, 20)?.tagName)).not.toBe('CANVAS');
  await player.tap('main.btnProduce');
  await player.waitForModules('produce.ProduceModule');
});
