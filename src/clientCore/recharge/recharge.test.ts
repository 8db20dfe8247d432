/*
 * Runs purchases and small offers through their real managers, with only the alerts and the
 * loading indicator replaced by mocks. Each test enters as a new player and sets up both managers
 * again, so it starts from that player's own counts and offers. Payments then end in one of two
 * ways: through the default `takeMoney`, or through a replaced one, where the test itself fires
 * the events and pushes the deliveries. The two managers meet in `product_delivered`, which ends
 * the offer of a bought product.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as guide from '#core/guide/guide';
import * as xls from '#core/xls/xls';
import { control, enterAs } from '../../../tests/inPage';
import { LittleRechargManager } from './LittleRechargManager';
import { RechargeManager } from './RechargeManager';

/**
 * Vitest moves `vi.mock` calls above the imports, so the object that the factory returns must be
 * hoisted too, or it would not exist yet.
 */
const alert = vi.hoisted(() => ({ showFWords: vi.fn(), showReward: vi.fn() }));
vi.mock('#clientCore/alert/alert', () => alert);
vi.mock('#clientCore/frame/LoadingManager', () => ({
  LoadingManager: { showSmall: vi.fn(), hideSmall: vi.fn() },
}));

const LEAVES = 9900002;
const BUILDERS_PACK = 17;

let uid = 6900;
const { takeMoney } = RechargeManager;
const offers = LittleRechargManager.instacne;
const deliveries = (id: number) => RechargeManager.checkBuyLimitInfo(id).payFinTimes;

// The tables come first, because `offers.setup` looks up each offer in `rechargeLimit` while it
// loads.
beforeEach(async () => {
  vi.clearAllMocks();
  await enterAs(++uid);
  const tables = ['rechargeShopOffical', 'rechargeShopChannel', 'rechargeLimit', 'channelInfo'] as const;
  await Promise.all(tables.map((table) => xls.load(table)));
  await RechargeManager.setup();
  await offers.setup();
});
afterEach(() => {
  RechargeManager.takeMoney = takeMoney;
  LocalInfo.age = 0;
});

test('a pack that can be bought once is delivered once, and still counts as bought after a new login', async () => {
  const { items, extItms } = await RechargeManager.pay(BUILDERS_PACK);
  expect([items[0], extItms]).toMatchObject([{ id: LEAVES, cnt: 600 }, []]);
  // This attempt passes the checks in `pay` and fails in `takeMoney`, so `onPaid` does not run and
  // `payOkTimes` stays 1.
  await expect(RechargeManager.pay(BUILDERS_PACK)).rejects.toMatchObject({ desc: globalEvent.PAY_FAIL });
  expect(RechargeManager.checkBuyLimitInfo(BUILDERS_PACK)).toMatchObject({ payOkTimes: 1, payFinTimes: 1 });
  // `setup` clears the local counts and loads them again, so the next check covers what the server
  // has stored.
  await RechargeManager.setup();
  expect(RechargeManager.checkBuyLimitInfo(BUILDERS_PACK)).toMatchObject({ payOkTimes: 1, payFinTimes: 1 });
});

test('only the first purchase brings a bonus', async () => {
  // The second `pay` starts only after the first is delivered. Started together, the second would
  // be refused.
  const bonuses = [await RechargeManager.pay(4), await RechargeManager.pay(4)].map(({ extItms }) => extItms);
  expect(bonuses).toMatchObject([[{ id: LEAVES, cnt: 60 }], []]);
});

test('a delivery resolves the payment of its product, and a cancelled payment does not affect others', async () => {
  RechargeManager.takeMoney = () => {};
  const [beans, card, pack] = [5, 26, 4].map((id) => RechargeManager.pay(id));
  // Payments wait in the order 5, 26, 4, and a cancellation rejects the newest, which is 4.
  EventManager.event(globalEvent.PAY_CANCLE);
  await expect(pack).rejects.toMatchObject({ desc: globalEvent.PAY_CANCLE });
  // Product 26 is delivered before the older 5, which shows that deliveries are matched by product
  // and not by order.
  await control('push', { uid, name: 'pay_finish_notify', fields: { productID: 26 } });
  expect(await card).toMatchObject({ productID: 26 });
  expect([deliveries(26), deliveries(5)]).toEqual([1, 0]);
  await control('push', { uid, name: 'pay_finish_notify', fields: { productID: 5 } });
  expect(await beans).toMatchObject({ productID: 5 });
  expect(alert.showReward).not.toHaveBeenCalled();

  // This delivery belongs to a payment from before the page was reloaded, so no `pay` call waits for it.
  const items = [{ id: LEAVES, cnt: 60 }];
  await control('push', { uid, name: 'pay_finish_notify', fields: { productID: 4, items } });
  await vi.waitFor(() =>
    expect(alert.showReward).toHaveBeenCalledWith([{ itemID: LEAVES, itemNum: 60 }], '购买成功'),
  );
});

test.each([
  { age: 7, id: 4, words: '未满8周岁不可以付费哦^_^' },
  { age: 15, id: 6, words: '未满16周岁单次付费不能超过50元哦^_^' },
  { age: 17, id: 7, words: '未满18周岁单次付费不能超过100元哦^_^' },
])('at the age of $age product $id is refused at once', async ({ age, id, words }) => {
  LocalInfo.age = age;
  await expect(RechargeManager.pay(id)).rejects.toMatchObject({ desc: globalEvent.PAY_CANCLE });
  expect(alert.showFWords).toHaveBeenCalledWith(words);
  // `pay` looks up the product before it checks the age, so a product without a row gives
  // `PAY_FAIL` instead of `PAY_CANCLE`.
  await expect(RechargeManager.pay(999)).rejects.toMatchObject({ desc: globalEvent.PAY_FAIL });
});

test('an offer opens once, counts down, and ends when it is bought', async () => {
  const open = vi.spyOn(ModuleManager, 'open').mockResolvedValue(null!);
  expect([offers.checkCanShow(1), offers.checkCanShow(99), offers.getRecentArr()]).toEqual([true, false, []]);
  // The first call sets `timeStamp` before it waits for the window, so the second already finds
  // the offer counting and returns.
  await Promise.all([offers.activeWindowById(1), offers.activeWindowById(1)]);
  expect(open.mock.calls).toEqual([['littleCharge.LittleChargeModule', 1]]);

  const running = vi.fn(() => true);
  guide.setSource(() => ({}), running);
  await offers.activeWindowById(2);
  running.mockReturnValue(false);
  expect(open).toHaveBeenCalledOnce();
  // A start 60 seconds earlier lowers `leftTime` by 60, so offer 2 now ends before offer 1 and is
  // sorted first.
  offers.getInfoById(2)!.srvInfo.timeStamp -= 60;
  expect(offers.getRecentArr().map(({ xlsInfo }) => xlsInfo.id)).toEqual([2, 1]);

  await offers.payByiId(1);
  expect(alert.showReward).toHaveBeenCalledWith([{ itemID: 1550001, itemNum: 50 }], '购买成功');
  // The delivery has set `timeStamp` to 0, so offer 1 is refused here only because its one opening
  // has used up `ejectLimit.v2`.
  expect([offers.checkCanShow(1), offers.getRecentArr()]).toMatchObject([false, [{ xlsInfo: { id: 2 } }]]);
  await offers.setup();
  expect([offers.checkCanShow(1), offers.getInfoById(1)!.leftTime]).toEqual([false, 0]);
});

test('an offer also ends if its pack is delivered after the payment was cancelled', async () => {
  vi.spyOn(ModuleManager, 'open').mockResolvedValue(null!);
  await offers.activeWindowById(1);
  // The cancellation fires inside `pay` itself. It finds the payment because `pay` adds it to the
  // list before calling `takeMoney`.
  RechargeManager.takeMoney = () => EventManager.event(globalEvent.PAY_CANCLE);
  await expect(offers.payByiId(1)).rejects.toMatchObject({ desc: globalEvent.PAY_CANCLE });
  expect(offers.getRecentArr()).toHaveLength(1);
  // No payment waits for this delivery any more, but `product_delivered` still fires and resets
  // the countdown.
  await control('push', { uid, name: 'pay_finish_notify', fields: { productID: 1 } });
  await vi.waitFor(() => expect(offers.getRecentArr()).toEqual([]));
});

test('an offer whose window cannot open still starts its countdown', async () => {
  vi.spyOn(ModuleManager, 'open').mockRejectedValue(null);
  const onCountdown = vi.fn();
  EventManager.once(globalEvent.ACTIVE_UI_TIMER, offers, onCountdown);
  await offers.activeWindowById(1);
  expect(onCountdown).toHaveBeenCalledOnce();
  // `happenTimes` grows only after the window has opened, so a failed opening does not use up the
  // offer.
  expect(offers.getRecentArr()).toMatchObject([{ srvInfo: { limitID: 1, happenTimes: 0 } }]);
});

test('a product cannot be paid for again while its payment is running', async () => {
  const [first, second] = [RechargeManager.pay(4), RechargeManager.pay(4)];
  await expect(second).rejects.toMatchObject({ desc: globalEvent.PAY_CANCLE });
  await first;
  await RechargeManager.pay(4);
  expect(RechargeManager.checkBuyLimitInfo(4).payFinTimes).toBe(2);
});
