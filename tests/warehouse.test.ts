/*
 * Checks the warehouse, the profile with its bag, settings and name, the choice of heads and
 * frames, and the previews of rewards. Each test enters with its own uid, acts on the screens, and
 * compares the server's record with amounts read beforehand. Paths that begin with a dot leave out
 * the name of the open screen, so they depend on which screen is open at that moment. Taps made
 * before a held reply check that impatience neither repeats a request nor closes a dialog too
 * soon.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { FAIRY_BEANS, LEAVES } from '#rules/item';
import { EXPANSION_TICKET } from '#rules/warehouse';
import { profile } from '#server/account';
import { count, give } from '#server/item';
import { textOf } from './inGames';
import { Playground } from './Playground';

const PROFILE = 'selfInfo.SelfInfoModule';
const CHOOSER = 'chooseHead.ChooseHeadModule';
const REVEAL = 'drawReward.DrawRewardModule';
const PREVIEW = 'rewardDetail.PreviewModule';
const POOL = 'rewardDetail.RewardDetailModule';
const HONEY = 700002;
const GIFT_BOX = 1900001;
const POTION = 1500001;
const REFUSAL = { id: 1201010, desc: '' };

let playground: Playground;
beforeAll(async () => {
  playground = await Playground.open();
});
afterAll(() => playground.close());

/**
 * Looks the record up at each call, so later reads see the current state.
 */
const recordOf = (uid: number) => playground.server.world.player(uid);
/**
 * Returns the requests themselves, so that tests can check their contents as well as their number.
 */
const sent = (uid: number, name: string) => playground.sent(uid, name);

test('a player sells from the warehouse and enlarges it', async () => {
  const uid = 221;
  const player = await playground.enterAdvanced(uid);
  const held = (id: number) => count(recordOf(uid), id);
  // Read before any sale, since the expected amounts below are relative to these.
  const [honey, beans] = [held(HONEY), held(FAIRY_BEANS)];
  // Only the right end of the icon is on the screen.
  const icon = (await player.page.evaluate(() => window.game.where('main.boxWareIcon')))!;
  // Aims at nine tenths of the width. An icon at x -80 with a width of 100 has its middle at -30,
  // off the screen, but this point lies at 10.
  await player.tapPlace(icon.x + icon.width * 0.9, icon.y + icon.height / 2);
  await player.tap('.list[1]');
  // The panel proposes half of the stack, rounded up: for 7 pieces it shows x4.
  await player.waitForText('.sellPanel.txNum', new RegExp(`^x${Math.ceil(honey / 2)}$`));
  await playground.control('fail', { uid, name: 'user_sell_item', ...REFUSAL });
  await player.tap('.sellPanel.btnSell');
  // A refusal closes the panel too, so the item has to be chosen again for the second attempt.
  await player.waitUntilGone('.sellPanel');

  await player.tap('.list[1]');
  // Holds the button down until the amount has climbed to the whole stack. The mouse is released
  // only after that, so the amount must also stop at the limit by itself.
  await player.press('.sellPanel.btnAdd');
  await player.waitForText('.sellPanel.txNum', new RegExp(`^x${honey}$`));
  await player.page.mouse.up();
  // The text must be a plain number, because any other character would turn the price into NaN.
  const price = Number(await player.waitForText('.sellPanel.txPrice', /\d/));
  await playground.beforeReply(uid, 'user_sell_item', () => player.tapTwice('.sellPanel.btnSell'));
  await player.takeReward();
  // The refused sale and one from the double tap.
  expect(sent(uid, 'user_sell_item')).toHaveLength(2);
  expect([held(HONEY), held(FAIRY_BEANS)]).toEqual([0, beans + price]);
  await player.waitUntilGone('.sellPanel');
  // The honey is sold out, so the next item has moved into its place in the list.
  await player.waitForText('.list[1].imgIcon', /700003/);

  // Each ticket adds 5 to a capacity of 8000, so 4 tickets give 8020. The tickets must be counted
  // before the upgrade, which uses them.
  const size = 8000 + 5 * held(EXPANSION_TICKET);
  await player.tap('.btnUpgrade');
  await player.waitForText('dialog.txtTo', new RegExp(`^${size}$`));
  await player.tapTwice('dialog.btnUpgrade');
  await player.waitForModules('backpack.BackpackModule');
  await player.waitForText('.txNum', new RegExp(`^容量\\d+/${size}$`));
  expect(sent(uid, 'mts_warehouse_capacity')).toHaveLength(1);
  await player.tap('.btnUpgrade');
  await player.waitFor('dialog.btnAdv');
});

test('a player changes the head, and buys a frame for it', async () => {
  const uid = 222;
  // The head 3100005 is already owned, so it can be saved without a purchase.
  const player = await playground.enterAdvanced(uid, { heads: { bought: [3100005] } });
  const leaves = count(recordOf(uid), LEAVES);
  await player.tap('main.btnInfo');
  await player.tap('.personTab.imgHead');
  await player.waitForModules(CHOOSER);
  await player.tap('.clip_frame');
  // Only looks at this frame. Saving the head afterwards must not send it, which the headFrameId
  // of 0 below proves.
  await player.tap('.list[5]');
  await player.waitForText('.txtName', /^星河织边$/);
  await player.tap('.clip_head');
  await player.tap('.list[1]');
  await player.tap('.btnSave');
  await player.waitForText('main.btnInfo', /3100005/);
  expect(sent(uid, 'set_head_image_or_frame')).toMatchObject([{ headImageId: 3100005, headFrameId: 0 }]);

  await player.tap('.clip_frame');
  await player.tap('.list[3]');
  await player.tap('.btnBuy');
  await player.waitForText('dialog.txt', /^确定花费588个神叶购买该头像框吗？$/);
  await player.tap('dialog.btnSure');
  // The purchase alone does not put the frame on. The test waits until the buy button is gone and
  // then saves.
  await player.waitUntilGone('.btnBuy');
  await player.tap('.btnSave');
  await player.waitForText('main.imgFrame', /2500002/);
  expect(count(recordOf(uid), LEAVES)).toBe(leaves - 588);
});

test('a player opens a gift box, redeems a code, bars strangers and takes a new name', async () => {
  const uid = 223;
  const player = await playground.enter(uid);
  // Opens another player's profile first, so that the player's own profile must then show its own
  // data and red point.
  await player.open(PROFILE, 990003);
  await player.tap('.btnClose');
  await player.tap('main.btnInfo');
  await player.waitFor('.imgRed');
  await player.tap('.tab_2');
  await player.waitUntilGone('.imgRed');
  await playground.beforeReply(uid, 'use_gift_bag_item', () => player.tapTwice('.bagTab.btnUse'));
  await player.takeReward();
  expect(sent(uid, 'use_gift_bag_item')).toMatchObject([{ itemId: GIFT_BOX, num: 1 }]);

  // New items select the first one. A tap that was meant for another item must not sell it.
  await player.tap('.bagTab.listItem[1]');
  // The name and the button's place are read next, so the selection has to be finished first.
  await player.settle();
  // Watches from inside the page, frame by frame, because a question sent from the test would
  // arrive after the moment had passed. It remembers the shown name and the place of the sell
  // button, and in the first frame with another name it asks whether that place takes a tap.
  const news = await player.page.evaluateHandle(() => {
    const shown = window.game.text('.bagTab.txtName');
    const { x, y, width, height } = window.game.where('.bagTab.btnSell')!;
    const look = (tell: (takesTap: boolean) => void) => {
      if (window.game.text('.bagTab.txtName') === shown) requestAnimationFrame(() => look(tell));
      else tell(window.game.takesTap({ x: x + width / 2, y: y + height / 2 }));
    };
    // The promise is wrapped in an object because evaluateHandle would otherwise wait for it. The
    // gift that changes the name is given only after this call returns, so the test would hang.
    return { takeTap: new Promise<boolean>(look) };
  });
  const { world } = playground.server;
  world.runTransaction(() => give(world, recordOf(uid), [{ id: POTION, cnt: 1 }]));
  expect(await news.evaluate(({ takeTap }) => takeTap)).toBe(false);

  // The dialog stays until the reply. Otherwise more of the stack could be sold by mistake.
  await player.tap('.bagTab.btnSell');
  await playground.beforeReply(uid, 'user_sell_item', async () => {
    await player.tap('dialog.btnSure');
    // Gives the dialog time to close wrongly before its button is looked for.
    await player.settle();
    await player.waitFor('dialog.btnSure');
  });
  await player.takeReward();

  await player.tap('.btnCode');
  await player.write('dialog.txtCode', 'cang-ku');
  await player.tap('dialog.btnGet');
  await player.takeReward();
  expect(count(recordOf(uid), EXPANSION_TICKET)).toBeGreaterThanOrEqual(4);
  await player.tap('dialog.btnClose');

  await player.tap('.btnSet');
  await player.tap('dialog.slideMusic');
  await player.tap('dialog.clipLimitChat');
  await expect.poll(() => sent(uid, 'receive_private_chat_info')).toMatchObject([{ flag: 0 }]);
  // A tap on the slider sets about half the volume. With one digit of precision, the value may
  // differ from 0.5 by less than 0.05.
  expect(await player.page.evaluate(() => Number(localStorage.getItem('musicVol')))).toBeCloseTo(0.5, 1);
  await player.tapPlace(5, 200);

  await player.tap('.tab_0');
  // On a phone, a mouse press follows each touch. It must not take the focus from the text field.
  const pencil = await player.page.waitForFunction(() => window.game.reachStill('.personTab.imgChangeNick'));
  // Sends touches through the browser's debugging protocol, so that the browser itself produces
  // the mouse events that follow a touch. This works only in Chromium.
  const session = await player.page.context().newCDPSession(player.page);
  const touch = (type: 'touchStart' | 'touchEnd', ...touchPoints: { x: number; y: number }[]) =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints });
  await touch('touchStart', (await pencil.jsonValue())!);
  // The end of a touch has an empty list of points, since no finger is left on the screen.
  await touch('touchEnd');
  await player.page.waitForFunction(() => document.activeElement instanceof HTMLInputElement);
  // The name is still the same, so no message reports a change.
  await player.waitUntilGone('words');
  // The first touch on the pencil began the editing, and this tap ends it. The request is sent
  // even for the unchanged name.
  await player.tap('.personTab.imgChangeNick');
  await expect.poll(() => sent(uid, 'set_user_name')).toHaveLength(1);
  // Waits so that a message about success would have appeared by now.
  await player.settle();
  expect(await textOf(player, 'words.txt')).not.toBe('改名成功！');

  // Pairs of the typed name and the name shown afterwards. The first is refused, so the old name
  // 园丁223 must return; the second is accepted and stays.
  for (const [nick, shown] of [
    ['云朵糖糖', `园丁${uid}`],
    ['七个字的新名字', '七个字的新名字'],
  ]) {
    await player.tap('.personTab.imgChangeNick');
    // Selects the old text, so that typing replaces it instead of adding to it.
    await player.page.keyboard.press('Control+A');
    await player.page.keyboard.type(nick);
    await player.tap('.personTab.imgChangeNick');
    await player.waitForText('main.txtNick', new RegExp(`^${shown}$`));
    await player.waitForText('.personTab.txtNick', new RegExp(`^${shown}$`));
    expect(profile(recordOf(uid)).nick).toBe(shown);
  }
});

test('previews and the reveal of clothes close by a tap, and leave nothing behind', async () => {
  const player = await playground.enter(224);
  for (const id of [2100147, 2300017]) {
    await player.open(PREVIEW, id);
    await player.settle();
    // A place near the left edge, beside the preview's content, must close it too.
    await player.tapPlace(5, 200);
    await player.waitForModules();
  }

  // Only the third group has an item. Groups count from zero, so its button is on page2.
  await player.open(POOL, { rewardArr: [[], [], [2300001], [], [], []] });
  await player.tap('.mcPanelCon.page2.listFairy[0].btnTryCloth');
  await player.waitFor('.clothDetail');
  // The clothes detail lies over the pool, and closing everything must remove both.
  await player.page.evaluate(() => window.game.closeAll());
  await player.waitForModules();

  await player.open(REVEAL, 115008);
  await player.waitFor('.boxMain');
  await player.waitUntilGone('.boxAni');
  // The first tap leads on to the suit, and the second one closes the screen. Each waits for its
  // stage, so that no tap falls into the animation.
  await player.tap(REVEAL);
  await player.waitForText('.txtSuit1', /^晨露园丁套装$/);
  await player.waitFor('.boxSuit');
  await player.tap(REVEAL);
  await player.waitForModules();
  // Opening the profile proves that no invisible remainder of the reveal still covers the main
  // screen.
  await player.tap('main.btnInfo');
  await player.waitForModules(PROFILE);
});
