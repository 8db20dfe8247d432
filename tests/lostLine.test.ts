/*
 * Breaks the connection at chosen moments of play and checks that the player ends up with what the
 * server has recorded. A break is arranged for a named request and then caused by the tap that
 * sends it, or it is made at once with `drop`. After each break the test waits for a message, a
 * dialog or a screen before it goes on, since the next steps rely on the reconnect. The first test
 * runs through many screens with one player, so each part has to close its windows for the next.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { ChatType } from '#rules/chat';
import { FAIRY_BEANS } from '#rules/item';
import { count } from '#server/item';
import { homeKey, mapOf } from '#server/map';
import { enterBattle, FULL_LINEUP } from './inBattle';
import { Playground } from './Playground';

const BOARD = 'orderSystem.OrderSystemModule.board';
const FRIEND = 990001;

let playground: Playground;
beforeAll(async () => {
  playground = await Playground.open();
});
afterAll(() => playground.close());

test('after a reconnect the player is at home and sees the results of lost replies; a visit is cancelled', async () => {
  const uid = 5601;
  const player = await playground.enterAdvanced(uid, { lineup: FULL_LINEUP, battle: { seed: 7 } });
  const { world } = playground.server;
  const record = world.player(uid);
  // Only arranges the break, so it has to be called before the tap that sends the request.
  const cutLine = (name: string) => playground.control('cut', { uid, name });
  // Compares the dialog with the server's record. With 100 beans before and 130 now, one of the
  // first four places has to show "30". The place is left open because other rewards may stand
  // beside the beans.
  const expectTold = async (beans: number) => {
    await player.waitForText('dialog.list[0].num', /^\d+$/);
    const told = await player.page.evaluate(() =>
      [0, 1, 2, 3].map((place) => window.game.text(`dialog.list[${place}].num`)),
    );
    expect(told).toContain(String(count(record, FAIRY_BEANS) - beans));
    await player.takeReward();
    await player.waitForModules();
  };

  let beans = count(record, FAIRY_BEANS);
  await player.tap('main.btnOrder');
  await cutLine('submit_order');
  await player.tap(`${BOARD}.taskPanel.accept`);
  await expectTold(beans);

  // The order's reward has changed the balance, so the next comparison needs a new starting value.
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

  // A request that never reached the server can be sent again at once.
  const { server } = playground;
  const neverHear = () => {
    server.drop(uid);
    return new Promise<never>(() => {});
  };
  server.interceptor!.arrange(uid, 'get_mail_reward', { delay: neverHear });
  // Sends the request whose handling is held for good by a promise that doesn't settle. The same
  // three taps follow again below, and the second time the reward has to come.
  for (const path of ['main.btnMail', '.mailList[0]', 'dialog.btnGet']) await player.tap(path);
  await player.waitForText('words.txt', /^网络刚刚断过/);
  for (const path of ['main.btnMail', '.mailList[0]', 'dialog.btnGet']) await player.tap(path);
  await player.takeReward();
  await player.tap('.btnClose');

  // A reward dialog that the lost connection has closed is shown again.
  await player.open('workShop.WorkShopModule');
  await player.tap('.btnRight');
  await player.waitForModules('workShop.WorkShopModule', 'WorkCompletePanel');
  // Unlike the cuts above, this break comes when the reply has arrived and its dialog is already
  // open.
  await playground.control('drop', { uid });
  await player.waitForText('dialog.list[0].txtName', /./);
  await player.takeReward();

  // While a screen waits for a lost reply, others can be opened.
  await cutLine('get_user_order_info');
  await player.tap('main.btnOrder');
  await player.waitForText('words.txt', /^网络刚刚断过/);
  await player.tap('main.btnAct');
  await player.waitForModules('activity.ActivityModule');
  await player.tap('.btnClose');

  // This also applies to the lineup, which is loaded once for several screens.
  await player.tap('main.btnChange');
  await cutLine('get_lineup_panel');
  await player.tap('main.btnRoleTrain');
  await player.waitForText('words.txt', /^网络刚刚断过/);
  // The second tap has to ask again. If the failed load were kept for later screens, the formation
  // would not open.
  await player.tap('main.btnRoleTrain');
  await player.waitForModules('formation.FormationModule');
  await player.tap('.btnBack');
  await player.tap('main.btnChange');

  // A text that the player was writing is still there.
  await player.open('chat.ChatModule', { chatType: ChatType.FAMILY });
  await player.write('.inputChat', 'rose');
  await cutLine('enter_map');
  // The visit is expected to fail, so its error is swallowed. `void` keeps `evaluate` from waiting
  // for it, and the test can watch the messages meanwhile.
  await player.page.evaluate((friend) => void window.game.visit(friend).catch(() => {}), FRIEND);
  await player.waitForText('words.txt', /^网络刚刚断过/);
  await player.waitFor('main.btnProduce');
  // The last map asked for is the player's own and not the friend's. The next line checks that the
  // server agrees.
  expect(playground.sent(uid, 'enter_map').at(-1)!.mapData).toBe(String(uid));
  expect(mapOf(world, record)).toBe(homeKey(record));
  await player.open('chat.ChatModule', { chatType: ChatType.FAMILY });
  await player.waitForText('.inputChat', /^rose$/);
  await player.tap('.btnClose');

  // A battle continues after the connection breaks, and shows its own rewards.
  await player.page.evaluate('game.battle(1, 10103)');
  await player.waitForText('battle.htmlWave', /^2\/2波$/);
  // Arranged in the second of two waves, before the battle ends and its result is sent.
  await cutLine('battle_finish');
  await player.waitFor('dialog.btnRecord');
  // Compares the joined list of modules, so the adventure has to be the only one left open.
  await player.closeBoxesUntil("game.modules().join() === 'adventure.AdventureModule'");

  // A player who has signed in elsewhere is told so, although that message was lost with the connection.
  await playground.control('session', { uid });
  await playground.control('drop', { uid });
  await player.waitForText('dialog.txt', /^你的账号在另一处登录了$/);
});

test('after a reconnect to an upgraded server, a player finishes the battle and is then asked to enter again', async () => {
  const uid = 5602;
  const player = await playground.enterAdvanced(uid, { lineup: FULL_LINEUP, battle: { seed: 7 } });
  await enterBattle(player, 10103);
  // Stands for the upgrade: files under `assets` can't be loaded any more. It is set up after the
  // battle has begun, so entering the battle doesn't depend on it.
  await player.page.route('**/assets/*', (route) => route.fulfill({ status: 404 }));
  await playground.control('drop', { uid });
  await player.waitFor('dialog.btnRecord');
  // `text` can give null, for example between two dialogs, and then the pattern gets an empty
  // string.
  await player.closeBoxesUntil("/^花园更新啦/.test(game.text('dialog.txt') ?? '')");
});
