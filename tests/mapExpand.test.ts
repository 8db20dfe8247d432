/*
 * Expands the map through the interface and checks the result in the server's own record. Both
 * tests share one playground, so each takes its own uid and prepares that record before the player
 * enters.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { openedAreas } from '#server/gardens/areas';
import { Playground } from './Playground';

const DIALOG = 'mapExpand.MapExpandModule';

let playground: Playground;
beforeAll(async () => {
  playground = await Playground.open();
});
afterAll(() => playground.close());

test('an area that was refused once is then opened by its flag', async () => {
  const uid = 1001;
  const done = { 5001: true, 5002: true, 5003: true, 5004: true };
  await playground.control('player', { uid, tasks: { done } });
  const player = await playground.enter(uid);
  // A function, since the record has to be read again after each attempt.
  const opened = () => openedAreas(playground.server.world.player(uid));

  // Used up by the first attempt: nothing clears it, yet the second tap on btnExpand succeeds.
  await playground.control('fail', { uid, name: 'map_open_area', id: 1208002, desc: '还不能扩建' });
  await player.open(DIALOG);
  await player.tap(`${DIALOG}.btnExpand`);
  // The empty list proves something only after the refusal has arrived, so this waits for the main
  // screen.
  await player.waitForText('main.btnFriend', /./);
  expect(opened()).toEqual([]);

  await player.tap('area.105.imgFlg');
  await player.tap('area.105.imgExpand');
  await player.waitForText(`${DIALOG}.list[0].txtReq`, /^2\/2$/);
  await player.tap(`${DIALOG}.btnExpand`);
  await player.waitForText('dialog.txt', /获得新装饰/);
  expect(opened()).toEqual([105]);
});

test('key D waives the tasks, and the box of an area gives its reward', async () => {
  const uid = 1002;
  await playground.control('player', { uid, areas: { opened: [105] } });
  const player = await playground.enter(uid);

  await player.page.evaluate(() => window.game.bindDebugKeys());
  await player.open(DIALOG);
  // The key must find the dialog with its unmet task already listed.
  await player.waitFor(`${DIALOG}.list[0].btnGo`);
  await player.page.keyboard.press('d');
  await player.tap(`${DIALOG}.btnExpand`);
  await player.waitForModules();
  // While the interface is hidden, the map ignores taps, although the dialog has closed.
  expect(await player.page.evaluate("!game.where('main.btnFriend') && game.reach('map')")).toBeFalsy();
  await player.waitFor('dialog.boxTitle');
  expect(openedAreas(playground.server.world.player(uid))).toEqual([105, 201]);
});
