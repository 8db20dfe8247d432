/*
 * Buys pieces and suits through the store's handlers and compares the beans and the wardrobe
 * before and after. `refusal` turns a request into its error code, or 0 on success. Further tests
 * check the store's table against the prayer forms, and the rules for prices and sale windows
 * without a player.
 */
import { beforeEach, expect, test } from 'vitest';
import { pb } from '#pb';
import { finalPrice, isOnSale, sidesOf } from '#rules/clothStore';
import { refusal, worldOf } from '../tests/inServer';
import account, { profile } from './account';
import clothes, { hasPiece, piecesOfSuit } from './clothes';
import clothStore from './clothStore';
import { row, table } from './core/tables';
import type { Player, World } from './core/World';
import { count, give, take, toItems } from './item';
import role, { leadOf } from './role';

const SPIRIT_BEANS = 9900003;
const FORM = 1400005;
const SUIT = 2100105;
const [HAIR, TOP, MENS_HAIR] = [110504, 110508, 110534];
const [LOCKED_SUIT, LOCKED_HAIR] = [2100106, 110604];

let world: World;
let player: Player;
beforeEach(() => {
  world = worldOf([{ start: account.start }, clothes, role]);
  player = world.playerOrNew(1, { profile: { sex: 1 } });
  // Offers of the prayer type are locked until the main role has the form with that suit. This
  // form opens `SUIT` and its pieces, while `LOCKED_SUIT` stays closed.
  leadOf(player).allPray.push(FORM);
  give(world, player, [{ id: SPIRIT_BEANS, cnt: 1000 }]);
});

const offer = (id: number) => row('clothStore', id)!;
const priceOf = (id: number) => offer(id).cost[0].v2;
const beans = () => count(player, SPIRIT_BEANS);
const buy = (...clothesid: number[]) =>
  refusal(() => clothStore.handlers!.buy_clothes!(world, player, new pb.cs_buy_clothes({ clothesid })));
const buySuit = (suitId: number) =>
  refusal(() => clothStore.handlers!.buy_suit!(world, player, new pb.cs_buy_suit({ suitId })));

test('single pieces and then the whole suit are each paid for once', () => {
  const before = beans();
  buy(HAIR, TOP);
  expect(buy(HAIR)).toBe(1200025);
  buySuit(SUIT);
  expect(buySuit(SUIT)).toBe(1200029);
  expect(before - beans()).toBe(priceOf(HAIR) + priceOf(TOP) + priceOf(SUIT));
  expect(piecesOfSuit(SUIT, profile(player).sex).filter((id) => !hasPiece(player, id))).toEqual([]);
});

// Several orders put the valid `HAIR` first, so a store that sold piece by piece would be caught
// by the bean count or the wardrobe.
test.each([
  ['nothing', () => buy(), 1200014],
  ['a piece twice', () => buy(HAIR, HAIR), 1200014],
  ['a piece for the other sex', () => buy(HAIR, MENS_HAIR), 1200023],
  ['a suit as a piece', () => buy(SUIT), 1200023],
  ['a piece as a suit', () => buySuit(HAIR), 1200028],
  ['a piece of a locked form', () => buy(HAIR, LOCKED_HAIR), 1200027],
  ['the suit of a locked form', () => buySuit(LOCKED_SUIT), 1200031],
])('an order with %s is refused as a whole', (_, order, error) => {
  const before = beans();
  expect(order()).toBe(error);
  expect([beans(), hasPiece(player, HAIR)]).toEqual([before, false]);
});

test('two pieces cannot be bought with the beans for one', () => {
  // Leaves exactly the price of `HAIR`. The store takes the sum of both prices at once, before it
  // gives anything, so not even the first piece is sold.
  take(world, player, [{ id: SPIRIT_BEANS, cnt: beans() - priceOf(HAIR) }]);
  expect(buy(HAIR, TOP)).toBeTruthy();
  expect([beans(), hasPiece(player, HAIR)]).toEqual([priceOf(HAIR), false]);
});

test('the store sells every suit of a prayer form, and each of its pieces', () => {
  const suits = [...table('godprayBase').values()].map(({ suitId }) => suitId).filter(Boolean);
  const goods = suits.flatMap((id) => [id, ...piecesOfSuit(id, 1), ...piecesOfSuit(id, 2)]);
  // `offer` returns undefined for a missing row despite its `!`, and that is what the filter looks
  // for.
  expect(goods.filter((id) => !offer(id))).toEqual([]);
});

test('a limited piece is still sold years after the dates in its table', () => {
  const limited = [...table('clothStore').values()].find(({ timeLimit }) => timeLimit !== '0')!;
  give(world, player, toItems(limited.cost));
  // Moves the clock to one second after the end given in the table. The order still succeeds
  // because `offerOf` replaces the window with the current fortnight.
  world.clock.advance(sidesOf(limited.timeLimit)[1] + 1 - world.clock.now);
  expect(buy(limited.clothId)).toBe(0);
});

test('the price is rounded down after each discount, and a sale ends with its time window', () => {
  const timeLimit = '2030-01-01 10:00:00;2030/1/2 10:00:00';
  const sale = { ...offer(HAIR), cost: [{ v1: 1, v2: 99 }], dicount: 0.5, vipDicount: 0.9, timeLimit };
  // 99 × 0.5 = 49.5 becomes 49; for a VIP, 49 × 0.9 = 44.1 then becomes 44.
  expect([false, true].map((isVip) => finalPrice(sale, isVip)[0].v2)).toEqual([49, 44]);
  const end = new Date(2030, 0, 2, 10).getTime() / 1000;
  // The tested times are one second before the start, the end itself, which still counts, and one
  // second after it.
  expect([end - 86401, end, end + 1].map((time) => isOnSale(sale, time))).toEqual([false, true, false]);
});
