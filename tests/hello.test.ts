/*
 * Taps one button in the running game and checks both ends of the exchange: the time on the page
 * and the request at the server.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { Playground } from './play';

let playground: Playground;
beforeAll(async () => {
  playground = await Playground.open();
});
afterAll(() => playground.close());

test('a press asks the server, whose answer shows', async () => {
  const player = await playground.enter(7);
  await player.tap('hello.btnTime');
  await player.waitForText('hello.txtTime', /\d+:\d+/);
  expect(playground.server.rig?.received.map((each) => each.name)).toContain('sync_user_online');
});
