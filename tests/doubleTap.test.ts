/*
 * Clicks the same point twice in a real page and checks that the second click does no harm. The
 * first part runs a table of cases, in which an expression has to hold after the first click and
 * still hold after the second. The second part compares rectangles instead: a button that spends
 * something must not appear where a harmless button has just been tapped. Both parts use the same
 * player, whose server state is prepared in transactions before the taps that depend on it.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { pb } from '#pb';
import { post } from '#server/delivery';
import friend from '#server/friends';
import { allMaterials, give, take } from '#server/item';
import orderSystem, { orderBoard } from '#server/orderSystem';
import type { Player } from './Player';
import { Playground } from './Playground';
import exploration from './scenes/adventureMission';

const OFFERS = [0, 1, 2].map((index) => `.clothPanel.listCloth[${index}]`);
/**
 * The panel's own button comes last because it opens the cart, which should by then hold all three
 * offers.
 */
const CART = [...OFFERS.map((offer) => `${offer}.btnCart`), '.clothPanel.btnCart'];
const BUYING = "game.modules().at(-1) === 'BuyTimePanel'";

interface Case {
  name: string;
  open: [module: string, datum?: unknown];
  taps?: string[];
  twice: string;
  /** An expression that is true in the page once the first tap has an effect, and still after the second. */
  done: string;
}

const CASES: Case[] = [
  { name: 'chronicles', open: ['adventure.AdventureModule', 2], twice: '.mainMwl.btnAdd', done: BUYING },
  { name: 'trials', open: ['adventureAct.AdventureActModule', 301], twice: 'dialog.btnAdd', done: BUYING },
  { name: 'vault', open: ['adventureAct.AdventureActModule', 501], twice: 'dialog.btnAdd', done: BUYING },
  {
    name: 'the cart',
    open: ['sellStore.SellStoreModule'],
    taps: CART,
    twice: '.cartPanel.btnClose',
    done: `!game.where('.cartPanel') && !${JSON.stringify(OFFERS)}.some((offer) => game.where(offer + '.imgSelect'))`,
  },
  {
    name: 'requests of friends',
    open: ['friends.FriendMainModule'],
    taps: ['.tab3'],
    twice: '.list[0].boxApply.btnAgree',
    done: "game.where('.list[0]') && !game.where('.list[1]')",
  },
];

let playground: Playground;
beforeAll(async () => {
  playground = await Playground.open();
});
afterAll(() => playground.close());

/**
 * The centre is measured once and used for both clicks, so the second click hits whatever has
 * taken the control's place. The node has to exist, or reading its rectangle throws in the page.
 */
function middleOf(player: Player, path: string): Promise<[x: number, y: number]> {
  return player.page.evaluate((name) => {
    const { x, y, width, height } = window.game.where(name)!;
    return [x + width / 2, y + height / 2];
  }, path);
}

/** Gives the second of the next two taps a time 200 ms after the first, however slow the machine is. */
function hurry(): void {
  // An event's timeStamp is read-only, so an own property has to hide it. At a speed of 4 the
  // second tap is stamped 50 ms after the first is released.
  const comeAfter = ({ timeStamp }: Event) =>
    window.addEventListener(
      'pointerdown',
      (second) => Object.defineProperty(second, 'timeStamp', { value: timeStamp + 200 / window.pace!.speed }),
      { capture: true, once: true },
    );
  // Waiting for the release keeps the inner listener from catching the press of the first tap
  // itself.
  window.addEventListener('pointerup', comeAfter, { once: true });
}

async function reach(player: Player, [module, datum]: Case['open'], taps: string[] = []): Promise<void> {
  await player.page.evaluate(() => window.game.closeAll());
  await player.open(module, datum);
  for (const path of taps) await player.tap(path);
  await player.settle();
}

test('a quick second tap changes nothing, and cannot confirm a purchase that the first tap has offered', async () => {
  const uid = 1171;
  const player = await playground.enterAdvanced(uid);
  const { world } = playground.server;
  // Two others apply to the player, so accepting one request must leave exactly one in the list. A
  // second tap that counted would accept that one too.
  const request = new pb.cs_apply_add_friend({ friendUid: [uid] });
  world.runTransaction(() => {
    for (const other of [1172, 1173])
      friend.handlers!.apply_add_friend!(world, world.playerOrNew(other), request);
  });
  for (const { name, open, taps, twice, done } of CASES) {
    await reach(player, open, taps);
    const place = await middleOf(player, twice);
    await player.page.evaluate(hurry);
    await player.page.mouse.click(...place);
    // Without this wait both clicks could land on the old control, and the case would prove
    // nothing.
    await player.page.waitForFunction(done);
    await player.page.mouse.click(...place);
    await player.settle();
    expect([name, await player.page.evaluate(done)]).toEqual([name, true]);
  }

  // Rectangles that only touch do not overlap: one from 0 to 50 and another from 50 to 100 fail
  // the second comparison.
  const overlaps = (one: DOMRect, other: DOMRect) =>
    one.x < other.x + other.width &&
    other.x < one.x + one.width &&
    one.y < other.y + other.height &&
    other.y < one.y + one.height;
  const saved = world.player(uid);
  world.runTransaction(() => {
    post(saved);
    exploration.away.given!(world, saved);
    // The first order can be delivered, and no other.
    orderSystem.handlers!.get_user_order_info!(world, saved, new pb.cs_get_user_order_info());
    take(world, saved, allMaterials(saved));
    give(world, saved, orderBoard(saved).orders[0].goods);
  });
  const accept = '.board.taskPanel.accept';
  const reward = 'dialog.btnSure';
  // Each row holds a module, the taps that lead to the harmless button, that button, the taps that
  // follow it, and the spending button.
  for (const [module, taps, harmless, next, spender] of [
    ['sellStore.SellStoreModule', [], '.clothPanel.btnCart', [], '.cartPanel.btnClear'],
    ['orderSystem.OrderSystemModule', [accept], reward, [accept], 'dialog.btnOk'],
    [
      'orderSystem.OrderSystemModule',
      ['.board.taskPanel.refresh', 'dialog.btnSure'],
      '.board.waitPanel.btnSpeedUp',
      [],
      accept,
    ],
    ['delivery.DeliveryModule', [], '.order_1.imgDetail', [], 'dialog.list[0].btn'],
    ['mail.MailModule', ['.mailList[0]'], 'dialog.btnGet', [reward], '.btnTotalDelete'],
    [
      'adventureMission.AdventureMissionModule',
      [],
      '.searchingPanel.btnGetReward',
      [reward, '.listTeam[1]'],
      '.searchingPanel.btnCompleteNow',
    ],
    [
      'shop.ShopModule',
      ['.tab_1', '.housePanel.list[0].btnBuy'],
      'dialog.btnBack',
      [],
      '.housePanel.list[1].btnBuy',
    ],
  ] as const) {
    await reach(player, [module], [...taps]);
    await player.waitFor(harmless);
    const area = (path: string) => player.page.evaluate((name) => window.game.where(name) as DOMRect, path);
    // The rectangle is read before the tap, which may remove the button.
    const tapped = await area(harmless);
    for (const path of [harmless, ...next]) await (path === reward ? player.takeReward() : player.tap(path));
    await player.waitFor(spender);
    await player.settle();
    expect([spender, overlaps(tapped, await area(spender))]).toEqual([spender, false]);
  }
});
