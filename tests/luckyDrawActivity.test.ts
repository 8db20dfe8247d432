/*
 * Plays the lucky draw with prizes fixed in advance and compares three things: what the windows
 * show, how many requests were sent, and how many tickets the server's record holds.
 * `arrangePrizes` has to run before the tap that draws. `beforeReply` runs taps while an answer is
 * still outstanding, which is how double taps and early closing are tested. Each test has its own
 * player, since both tests share one server.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { DRAW_EVENT, DRAW_TICKET } from '#rules/luckyDrawActivity';
import { count, take } from '#server/item';
import { arrangePrizes } from './inDraws';
import type { Player } from './Player';
import { Playground } from './Playground';

const DRAW = 'luckyDrawActivity.LuckyDrawActivityModule';
const REVEAL = 'drawReward.DrawRewardModule';
const [GRID, CARD] = ['TenRewardPanel', 'OneRewardPanel'];
/** Rows of the table godTree. An advanced player owns the kings already. */
const [CROWN, KING, OTHER_KING, BEANS] = [105, 133, 134, 139];

let playground: Playground;
beforeAll(async () => {
  playground = await Playground.open();
});
afterAll(() => playground.close());

/**
 * Counts requests that were sent, whether they succeeded or were refused.
 */
const sent = (uid: number, name: string) => playground.sent(uid, name).length;

/**
 * A place near the page's corner, used to close the window with the ten prizes by tapping outside
 * it.
 */
const tapBeside = (player: Player) => player.tapPlace(5, 5);

test('ten draws are paid for once and all shown, and the animation ends when the window closes', async () => {
  const uid = 2507;
  const { world } = playground.server;
  const player = await playground.enterAdvanced(uid);
  const saved = world.player(uid);
  await player.tap('main.btnLuckyDraw');
  await playground.control('fail', { uid, name: 'activity_draw', id: 0, desc: '星星睡着了' });
  await player.tap(`${DRAW}.btnCallTen`);
  await player.waitForText('words.txt', /星星睡着了/);

  // The order matters, since the cells are checked by index below: the crown is at 1, the king at
  // 4, beans at 9. The advanced player has this king already, so he is turned into fragments.
  arrangePrizes(world, saved, [BEANS, CROWN, BEANS, BEANS, KING, ...Array(5).fill(BEANS)]);
  await playground.beforeReply(uid, 'activity_draw', () => player.tapTwice('.btnCallTen'));
  await player.waitForText(`${REVEAL}.txtName`, /朝阳凤冠/);
  // Waits for the screen first. Its intro also counts as gone before it has started, and a tap would only skip it.
  await player.waitFor(`${REVEAL}.boxMain`);
  await player.waitUntilGone(`${REVEAL}.boxAni`);
  await player.tap(REVEAL);
  await player.waitForModules(DRAW, GRID, CARD);
  await player.waitUntilGone('dialog.boxKing');
  await player.waitForText('dialog.txtDecomp', /^重复获得分解为水之碎片 x20$/);
  await player.tap('dialog.boxMain');
  await player.waitFor('dialog.imgClose');
  // Cell 10 doesn't exist, as ten prizes fill cells 0 to 9, so its text is null.
  const names = await player.page.evaluate(() =>
    [1, 4, 9, 10].map((index) => window.game.text(`dialog.boxCon.cell${index}.mcReward.txtName`)),
  );
  expect(names).toEqual(['朝阳凤冠', '分解:水之碎片', '仙豆', null]);
  // Two requests are the refused one and a single one for the double tap. The 40 tickets left show
  // that the refusal cost nothing.
  expect([sent(uid, 'activity_draw'), count(saved, DRAW_TICKET), count(saved, 103362)]).toEqual([2, 40, 1]);
  await tapBeside(player);
  await player.waitForModules(DRAW);

  arrangePrizes(world, saved, [KING, OTHER_KING]);
  await player.tap('.btnCallTen');
  await player.waitForModules(DRAW, GRID, CARD);
  await player.page.evaluate(() => window.game.closeAll());
  // Gives a running animation time to open something after the windows have closed. Checking at
  // once could miss it.
  await player.settle(20);
  await player.waitForModules();
});

test('a player without enough tickets is offered the missing ones and two packs, and sees every prize', async () => {
  const uid = 2510;
  const { world } = playground.server;
  const player = await playground.enterAdvanced(uid);
  const saved = world.player(uid);
  // In the test above 40 tickets were left after ten draws. Taking 47 from the same starting
  // amount leaves the player 7 short, the number offered below.
  world.runTransaction(() => take(world, saved, [{ id: DRAW_TICKET, cnt: 47 }]));
  await player.tap('main.btnLuckyDraw');
  await player.tap(`${DRAW}.btnCallTen`);
  await player.waitForText('dialog.txtNum', /^7$/);
  await player.tap('dialog.btnClose');
  expect(sent(uid, 'activity_draw')).toBe(0);

  // The same box offers the second pack once the first is bought, so the order of the prices
  // matters. Each purchase is tapped twice, yet only two payments may be sent in all.
  for (const price of [/^￥6$/, /^￥68$/]) {
    await player.tap('.imgRewardBox');
    await player.waitForText('dialog.txtNeedNum', price);
    await playground.beforeReply(uid, 'online_test_pay', () => player.tapTwice('dialog.btnBuy'));
    await player.takeReward();
  }
  await player.waitUntilGone('.boxDailyInfo');
  expect([sent(uid, 'online_test_pay'), count(saved, DRAW_TICKET)]).toEqual([2, 16]);

  // A prize is shown even if the reply comes after the window has closed.
  arrangePrizes(world, saved, [BEANS]);
  await playground.beforeReply(uid, 'activity_draw', async () => {
    await player.tap('.btnCallOne');
    await player.tap('.btnClose');
  });
  await player.takeReward();
  await player.waitForModules();

  await player.tap('main.btnLuckyDraw');
  await player.waitFor('.btnCallTen');
  const eventTime = '2020-3-9 8:00:00_2020-04-01 00:00:00';
  const fields = { eventInfo: [{ id: DRAW_EVENT, eventTime, off: 1 }] };
  // Ends the event while its window is open, so the next draw has to be refused although the
  // button is still there.
  await playground.control('push', { uid, name: 'event_control_info_notify', fields });
  await player.catchUp();
  await player.tap('.btnCallTen');
  await player.waitForText('words.txt', /活动已经结束了/);
  await player.waitForModules(DRAW);
});
