/*
 * Runs the developer tools of the client by keyboard shortcuts and checks what they change on the
 * screen and on the server. Each test enters with its own uid and binds the debug keys before the
 * first shortcut. The first test stays in one dialog for mail, prayer and person; the second opens
 * the test window several times, because the window closes when it leads to another screen.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { levelOf } from '#server/account';
import type { Player } from './Player';
import { Playground } from './Playground';

const WINDOW = 'test.TestModule';
const PRAYER = '1620010';

let playground: Playground;
beforeAll(async () => {
  playground = await Playground.open();
});
afterAll(() => playground.close());

async function enterAsDeveloper(uid: number): Promise<Player> {
  const player = await playground.enterAdvanced(uid);
  // The shortcuts work only after this call, which has to run inside the page once the game is
  // there.
  await player.page.evaluate(() => window.game.bindDebugKeys());
  return player;
}

test('a developer lowers the level, mails a reward, plays a prayer and adds a person', async () => {
  const uid = 4211;
  const player = await enterAsDeveloper(uid);
  const { keyboard } = player.page;
  await keyboard.press('Shift+G');
  // The request travels in the background, so the level is polled instead of read once.
  await expect.poll(() => levelOf(playground.server.world.player(uid))).toBe(59);

  await keyboard.press('Shift+B');
  const letter = { txtUid: `${uid}`, txtType: '1', txtTitle: 'Gift', txtValue: 'For you' };
  for (const [name, text] of Object.entries(letter)) await player.write(`dialog.${name}`, text);
  // The second item has no count. Sending this must only show a message, and the single send_mail
  // expected later proves that no request went out.
  await player.write('dialog.txtReward', '9900001/2;1534001');
  // With the focus in a text field, the shortcut must type a letter instead of lowering the level
  // again. Backspace removes that letter, and the single adjust_user_level below confirms it.
  await keyboard.press('Shift+G');
  await keyboard.press('Backspace');
  await player.tap('dialog.btnSend');
  await player.waitForText('words', /./);
  await player.tap('dialog.txtReward');
  await keyboard.press('End');
  // Completes the text to 9900001/2;1534001/3, which becomes two items with the counts 2 and 3 in
  // rewardInfo.
  await keyboard.type('/3');
  await player.tap('dialog.btnSend');
  const rewardInfo = '{"items":[{"itemId":9900001,"itemCnt":2},{"itemId":1534001,"itemCnt":3}]}';
  // Comparing with an array of one element also fixes the number of requests at one.
  await expect.poll(() => playground.sent(uid, 'send_mail')).toMatchObject([{ recvid: uid, rewardInfo }]);
  expect(playground.sent(uid, 'adjust_user_level')).toHaveLength(1);

  await player.write('dialog.txtSkill', PRAYER);
  await player.tap('dialog.btnSkill');
  await player.waitForText('words', /^hit$/);
  await player.tap('dialog.btnPerson');
  await player.tap('dialog.btnClose');
  await player.waitFor('people.0');
  await player.tap('main.btnMail');
  // The letter was addressed to the sender's own uid, so it arrives in this mailbox.
  await player.waitForText('mail.MailModule.mailList[0].txTitle', /^Gift$/);
});

test('the test window flips an unlock, dresses an avatar, and opens a screen that has no entrance', async () => {
  const player = await enterAsDeveloper(4212);
  const { keyboard } = player.page;
  await keyboard.press('Shift+Backspace');
  await player.write(`${WINDOW}.txtOpen`, '17');
  await player.tap(`${WINDOW}.btnOpenState`);
  await player.waitForText(`${WINDOW}.btnOpenState`, /r_no/);
  await player.write(`${WINDOW}.txtRed`, '6301');
  await player.tap(`${WINDOW}.btnRedState`);
  await player.waitForText(`${WINDOW}.btnRedState`, /r_no/);
  // The flip of the red point does not outlast a refresh: the button returns from r_no to g_yes.
  await player.tap(`${WINDOW}.btnRefresh`);
  await player.waitForText(`${WINDOW}.btnRedState`, /g_yes/);

  await player.tap(`${WINDOW}.btnCloth`);
  await player.write('dialog.txtSuit', '2100011');
  await player.tap('dialog.btnSuit');
  await player.waitFor('dialog.list[2]');
  await keyboard.press('Escape');
  await player.tap('dialog.btnClose');
  await player.waitForModules();

  await keyboard.press('Shift+Backspace');
  await player.write(`${WINDOW}.txtMod`, 'warehouse.WarehouseModule');
  await player.tap(`${WINDOW}.btnOpenMod`);
  await player.waitForModules('warehouse.WarehouseModule');
  // The window was gone when the warehouse became the only open screen, so the shortcut opens it
  // anew, and its field must hold the name of that screen.
  await keyboard.press('Shift+Backspace');
  await player.waitForText(`${WINDOW}.txtMod`, /^warehouse\.WarehouseModule$/);
});
