/*
 * Checks what payments and spending earn a player: the gift for the first recharge, the rebate
 * pack and the recharge activities. Each test gets a new world and player at a fixed date, pays
 * through deliver, moves the world's clock and then claims through the handlers. The claim helpers
 * turn a refusal into its error code and success into 0, so whole sequences of claims can be
 * compared as lists. Red points that light up on the way are collected in lit.
 */
import { afterEach, beforeEach, describe, expect, onTestFinished, test, vi } from 'vitest';
import { pb } from '#pb';
import { update } from '#proto/fields';
import { HEART_PETALS, LEAVES } from '#rules/item';
import { ACTIVITY, redPointOf } from '#rules/rechargeActivity';
import { refusal, worldOf } from '../tests/inServer';
import account, { profile } from './account';
import clothes from './clothes';
import { row, table } from './core/tables';
import type { Player, World } from './core/World';
import { newFamily, register } from './family/register';
import firstRecharge from './firstRechargeGift';
import { count, give, take, toItems } from './item';
import { NO_REWARD } from './offers/rewards';
import rebate from './rebate';
import { deliver } from './recharge';
import rechargeActivity from './rechargeActivity';
import { litPoints } from './redPoint';

const { SINGLE, SEQUENCE, SPEND, RECHARGE } = ACTIVITY;
const { CLAIMED, NOT_REACHED, CLOSED, UNKNOWN } = NO_REWARD;
const DAY = 86400;
/** Product ids by price in yuan. */
const PRODUCTS = { 6: 4, 30: 5, 68: 6, 128: 7, 648: 9 };

let world: World;
let player: Player;
let lit: number[];
beforeEach(() => {
  // Noon on the first day of a fortnight, when timed events start.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2031, 2, 3, 12) });
  lit = [];
  world = worldOf([account, clothes, firstRecharge, rebate, rechargeActivity], (_uid, notice) => {
    // Notices that only remove a red point carry no point and are left out, so lit lists the
    // points in the order in which they were switched on.
    if (notice instanceof pb.sc_system_red_point_notify && notice.point) lit.push(notice.point);
  });
  player = world.playerOrNew(1);
});
afterEach(() => void vi.useRealTimers());

/**
 * Takes the price and delivers the product that belongs to it; pay(6) delivers product 4.
 */
const pay = (yuan: keyof typeof PRODUCTS) => deliver(world, player, PRODUCTS[yuan]);
const growUp = () => account.advanced!(world, player);

describe('the gift for the first recharge', () => {
  const [SUIT, CONTRIBUTION, RED_POINT] = [2100071, 9900010, 5306];
  const request = new pb.cs_get_first_recharge_gift();
  const claim = () => refusal(() => firstRecharge.handlers!.get_first_recharge_gift!(world, player, request));

  test('comes once, after any payment', () => {
    expect(claim()).toBe(NOT_REACHED);
    pay(6);
    expect(lit).toEqual([RED_POINT]);
    // The player has no family yet, so the gift comes without the contribution.
    expect([claim(), count(player, SUIT), count(player, CONTRIBUTION)]).toEqual([0, 1, 0]);
    pay(6);
    expect([claim(), litPoints(world, player).includes(RED_POINT)]).toEqual([CLAIMED, false]);
  });

  test('is larger for a member of a family', () => {
    const family = newFamily('1', player.uid, { name: '蔷薇', declaration: '', badgeType: 1, badgeBase: 1 });
    register(world, family);
    pay(6);
    expect([claim(), count(player, CONTRIBUTION)]).toEqual([0, 200]);
  });
});

describe('the rebate pack', () => {
  const { get_pay_back_reward_status, get_pay_back_reward } = rebate.handlers!;
  const state = () => get_pay_back_reward_status!(world, player, new pb.cs_get_pay_back_reward_status());
  const claim = (day: number) =>
    refusal(() => get_pay_back_reward!(world, player, new pb.cs_get_pay_back_reward({ day })));

  test('pays for each of the two days after its purchase, also when claimed later', () => {
    world.clock.advance(DAY);
    expect([state(), claim(1)]).toEqual([{ status: 0, flag: 0 }, NOT_REACHED]);
    deliver(world, player, 23);
    expect(claim(1)).toBe(NOT_REACHED);
    // Half a day after noon is midnight. The first reward is open from then on although 24 hours
    // have not passed, so the pack counts calendar days.
    world.clock.advance(DAY / 2);
    expect([state(), claim(2)]).toEqual([{ status: 1, flag: 0 }, NOT_REACHED]);
    world.clock.advance(30 * DAY);
    expect([claim(2), state()]).toEqual([0, { status: 1, flag: 2 }]);
    // The reward of day 1 is still there after that of day 2 was claimed, but only once. Days 0
    // and 3 lie outside the two days of the pack.
    expect([1, 1, 0, 3].map(claim)).toEqual([0, CLAIMED, NOT_REACHED, NOT_REACHED]);
    expect([1511003, 2100149, 2100134, 2300012].map((id) => count(player, id))).toEqual([20, 1, 1, 1]);
  });

  test.each(['rechargeShopOffical', 'rechargeShopChannel'] as const)(
    'of %s contains the rewards that its window shows',
    (shop) => {
      const { rewardFamale, showpiece } = row('rechargeRebate', 1)!;
      // The comparison includes the order: the showpiece has to be the last entry of the shop's
      // list.
      expect(toItems(row(shop, 23)!.extra)).toEqual([...toItems(rewardFamale), { id: showpiece, cnt: 1 }]);
    },
  );
});

describe('the recharge activities', () => {
  const { get_activity_gift_bag_info, get_activity_gift_pay_reward } = rechargeActivity.handlers!;
  const totals = () => get_activity_gift_bag_info!(world, player, new pb.cs_get_activity_gift_bag_info())!;
  const claim = (type: number, giftId: number) => {
    const request = new pb.cs_get_activity_gift_pay_reward({ type, giftId });
    return refusal(() => get_activity_gift_pay_reward!(world, player, request));
  };
  // Gives the leaves first, so that taking them cannot fail for want of leaves and the balance is
  // the same afterwards.
  const spend = (cnt: number) => {
    give(world, player, [{ id: LEAVES, cnt }]);
    take(world, player, [{ id: LEAVES, cnt }]);
  };

  test('neither pay nor light a red point while they are hidden from the player', () => {
    pay(68);
    spend(500);
    // Type 0 belongs to no activity and is refused with the same code as a hidden one.
    expect([SINGLE, SEQUENCE, SPEND, RECHARGE, 0].map((type) => claim(type, 1))).toEqual(
      Array(5).fill(CLOSED),
    );
    lit = [];
    growUp();
    // The 68 yuan paid before growUp do not open the recharge activity. Its red point appears only
    // with the payment below.
    expect([lit, claim(RECHARGE, 1)]).toEqual([[SEQUENCE, SPEND].map(redPointOf), CLOSED]);
    pay(68);
    expect(lit.at(-1)).toBe(redPointOf(RECHARGE));
  });

  test('pay each step once, as soon as its amount is reached, and start again after a fortnight', () => {
    growUp();
    pay(128);
    // One leaf short of the first step, which the spend(1) below completes at 500.
    spend(499);
    expect([claim(SPEND, 1), claim(RECHARGE, 4), claim(RECHARGE, 9)]).toEqual([
      NOT_REACHED,
      NOT_REACHED,
      UNKNOWN,
    ]);
    spend(1);
    expect([claim(SPEND, 1), claim(SPEND, 1), claim(RECHARGE, 3), claim(RECHARGE, 1)]).toEqual([
      0,
      CLAIMED,
      0,
      0,
    ]);
    world.clock.advance(13 * DAY);
    // Still the same fortnight. The status holds one bit for each claimed gift: gift 1 sets 0b001
    // and gift 3 sets 0b100, which makes 5.
    expect(totals()).toMatchObject({
      accumulateCostStatus: 1,
      accumulatePayCnt: 128,
      accumulatePayStatus: 5,
    });
    world.clock.advance(DAY);
    // Number([]) is 0, so empty lists are filtered out like zeros. What remains is the sequence,
    // which stands at day 1 again.
    expect(Object.entries(totals()).filter(([, value]) => Number(value))).toEqual([['sequencePayCurDay', 1]]);
  });

  test('replace an item that the player owns in the same way as a draw does', () => {
    growUp();
    const receive = () => {
      pay(128);
      const request = new pb.cs_get_activity_gift_pay_reward({ type: RECHARGE, giftId: 2 });
      return get_activity_gift_pay_reward!(world, player, request)!.item!;
    };
    const [shoes, ...rest] = receive();
    expect(count(player, shoes.id)).toBe(1);
    world.clock.advance(14 * DAY);
    expect(totals().paidInPetals).toEqual([]);
    // In the second fortnight the player already owns the shoes. They are replaced by 10 petals,
    // and the replacement moves to the end of the list.
    expect(receive()).toEqual([...rest, { id: HEART_PETALS, cnt: 10, isExchanged: true }]);
    expect(totals().paidInPetals).toHaveLength(1);
    expect(count(player, HEART_PETALS)).toBe(10);

    for (const { item, repeatReward } of table('godTree').values()) {
      // Rows without a replacement have nothing to compare.
      if (repeatReward.v1 === 0) continue;
      give(world, player, toItems([item]));
      expect(give(world, player, toItems([item]))).toMatchObject(toItems([repeatReward]));
    }
  });

  test('go on to the next day of the sequence only after 30 yuan were paid on the day before', () => {
    const day = () => [totals().sequencePayCurDay, totals().dailySequencePayCnt];
    growUp();
    pay(30);
    expect([day(), claim(SEQUENCE, 2)]).toEqual([[1, 30], NOT_REACHED]);
    // Three days pass, but the sequence moves on by one day only. The 6 yuan paid on its second
    // day are below 30, so it is still at day 2 a day later, with the daily sum back at 0.
    world.clock.advance(3 * DAY);
    pay(6);
    expect([day(), claim(SEQUENCE, 1), claim(SEQUENCE, 2)]).toEqual([[2, 6], 0, NOT_REACHED]);
    world.clock.advance(DAY);
    expect(day()).toEqual([2, 0]);
    pay(30);
    expect([claim(SEQUENCE, 2), totals().sequencePayStatus]).toEqual([0, 3]);
  });

  test('mark a claimed single payment by its position in the table, not by its id', () => {
    const first = row('rechargeActivity', 1)!;
    const { closeDate } = first;
    // The row is shared by the tests in this file, so the old date must come back even when an
    // expectation fails.
    onTestFinished(() => void update(first, { closeDate }));
    first.closeDate = '2020-03-29 00:00:00';
    for (const yuan of [68, 68] as const) pay(yuan);
    // The two payments make 136 yuan together, but each is judged alone, and 68 is not enough for
    // gift 4.
    expect(claim(SINGLE, 4)).toBe(NOT_REACHED);
    pay(648);
    // There is no gift 5, which makes gift 6 the fifth in the table. Its claim therefore sets the
    // fifth bit, 0b10000, and not the sixth.
    expect([claim(SINGLE, 5), claim(SINGLE, 6), totals().singlePayStatus]).toEqual([UNKNOWN, 0, 0b10000]);
  });

  test.each([1, 2])('give all pieces of their three suits to a player of sex %i', (sex) => {
    // Rewards are chosen by sex at the time of the claim, so this has to be set before claiming.
    profile(player).sex = sex;
    growUp();
    spend(10000);
    for (let day = 1; day <= 5; day++) {
      pay(648);
      world.clock.advance(DAY);
    }
    // A refused claim returns its code instead of throwing, so the loop gets through the whole
    // table. Only the suits below matter.
    for (const { type, packageID } of table('rechargeActivity').values()) claim(type, packageID);
    expect([2100072, 2100073, 2100074].map((suit) => count(player, suit))).toEqual([1, 1, 1]);
  });
});
