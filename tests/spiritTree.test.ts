/*
 * Checks through the page that the spirit tree can be upgraded, watered and picked, and compares
 * level and dew with the server's record.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { DEW } from '#rules/spiritTree';
import { count } from '#server/item';
import { treeLevelOf } from '#server/spiritTree';
import { Playground } from './Playground';

const TREE = 'spirittree.SpirittreeModule';

let playground: Playground;
beforeAll(async () => {
  playground = await Playground.open();
});
afterAll(() => playground.close());

test('the tree is upgraded, watered for free, and its crystal is picked', async () => {
  const uid = 2601;
  const player = await playground.enterAdvanced(uid);
  const record = playground.server.world.player(uid);
  // Noted before the watering, which must leave the amount unchanged because it is free.
  const dew = count(record, DEW);
  await player.tap('main.btnBless');
  await player.tap(`${TREE}.btnUpgrade`);
  await player.tap('dialog.btnUpgrade');
  await player.waitForText('dialog.txtLv', /21\/50/);
  expect(treeLevelOf(record)).toBe(21);
  await player.tap('dialog.btnClose');
  await player.waitForModules(TREE);

  await player.tap(`${TREE}.btnOne`);
  await player.waitUntilGone(`${TREE}.txtFree`);
  expect(count(record, DEW)).toBe(dew);
  await player.tap(`${TREE}.btnOnekey`);
  // Only the tree's module was open before, so a second one shows that the pick has brought up its
  // result.
  await player.page.waitForFunction('window.game.modules().length > 1');
});
