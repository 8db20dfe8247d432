/*
 * Checks the bond screen of a role: gifts, awakening to another form, and choosing a form by
 * dragging its card. The tests act through the page and then compare the texts on screen with the
 * player's record on the server, which they read directly. Counts are taken before the first
 * action, so expectations are differences and do not depend on what an advanced player starts
 * with.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { count } from '#server/item';
import { roleOf } from '#server/role';
import { Playground } from './Playground';

const BOND = 'roleChain2.RoleChainModule';
const ROLE = 1410001;
const FORM = 1420001;
const SPRITE = 2300008;
const CAKE = 1510011;

let playground: Playground;
beforeAll(async () => {
  playground = await Playground.open();
});
afterAll(() => playground.close());

const recordOf = (uid: number) => playground.server.world.player(uid);

test('a gift raises the favour and opens a hobby', async () => {
  const uid = 3201;
  const player = await playground.enterAdvanced(uid);
  const gifts = count(recordOf(uid), CAKE);
  const hobby = `${BOND}.inteliPanel.listHobby[0].txt`;
  await player.tap('main.btnChange');
  await player.tap('main.btnRoleRelation');
  await player.tap(`${BOND}.imgTab_3`);
  // Proves that the hobby is still hidden before the gift. Without this, the later check for a
  // text without question marks would also pass for a hobby that was open from the start.
  await player.waitForText(hobby, /^\?\?\?$/);
  await player.tap(`${BOND}.btnGift`);
  await player.tapTwice(`${BOND}.giftPanel.list[0]`);
  // Two taps give two cakes: a player who started with 10 must read 拥有:8.
  await player.waitForText(`${BOND}.giftPanel.list[0].txtNum`, new RegExp(`^拥有:${gifts - 2}$`));
  await player.waitForText(hobby, /^[^?]+$/);
  await player.waitForText(
    `${BOND}.giftPanel.txtExp`,
    new RegExp(`^ ${roleOf(recordOf(uid), ROLE).favor}/100$`),
  );
});

test('a role awakens through its ceremony, and the form becomes the main one', async () => {
  const uid = 3202;
  const player = await playground.enterAdvanced(uid);
  const sprites = count(recordOf(uid), SPRITE);
  await player.open(BOND);
  await player.tap(`${BOND}.awakePanel.boxCardCon.card1.edge`);
  await player.tap(`${BOND}.awakePanel.btnAwake`);
  await player.tap('dialog.btnClose');
  await player.tap(`${BOND}.awakePanel.btnSetMain`);
  // The button goes once the form is the main one, so the record is read only after this wait.
  await player.waitUntilGone(`${BOND}.awakePanel.btnSetMain`);
  expect(roleOf(recordOf(uid), ROLE).curAwake).toBe(FORM);
  expect(count(recordOf(uid), SPRITE)).toBe(sprites - 1);
});

test('a drag of the cards selects a form, and a ceremony whose file is missing still leads to it', async () => {
  const player = await playground.enterAdvanced(3203);
  const card = `${BOND}.awakePanel.boxCardCon.card1`;
  // Must be in place before the ceremony asks for its files. The pattern covers any ending that
  // begins with "sk", and each such request is answered with 404.
  await player.page.route('**/animate/awake/skeleton.sk*', (route) => route.fulfill({ status: 404 }));
  await player.open(BOND);
  // Holds the mouse button down on card0. It is released only after the move below, which makes
  // the whole a drag.
  await player.press(`${BOND}.awakePanel.boxCardCon.card0`);
  const [from, to] = await player.page.evaluate(
    (paths) => paths.map((path) => window.game.where(path)!),
    [card, `${BOND}.awakePanel.boxCardCon.card0`],
  );
  // The distance between the centres of the two cards. With card0 centred at 300 and card1 at 500
  // it is 200, and the pointer goes from 300 to 300 - 180 = 120, so card1 is pulled nine tenths of
  // the way to the place of card0.
  const pitch = from.x + from.width / 2 - (to.x + to.width / 2);
  await player.page.mouse.move(to.x + to.width / 2 - pitch * 0.9, to.y + to.height / 2, { steps: 12 });
  await player.settle(12);
  await player.page.mouse.up();
  await player.waitForText(`${BOND}.imgRole`, new RegExp(String(FORM)));
  await player.waitFor(`${card}.boxFairy`);
  await player.tap(`${BOND}.awakePanel.btnAwake`);
  await player.tap('dialog.btnSee');
  await player.waitForModules('foster.FosterModule');
});
