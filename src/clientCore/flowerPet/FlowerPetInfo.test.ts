/*
 * Runs `FlowerPetInfo` against a server that answers real requests: levels and rewards, feeding
 * and the chest, and bought cards. Before each test, a new user enters, the tables load, and
 * `initInfo` and `getBuyStatus` fill the static state that the class shares between tests.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as net from '#core/net/net';
import * as xls from '#core/xls/xls';
import { pb } from '#pb';
import { enterAs } from '../../../tests/inPage';
import { FlowerPetInfo } from './FlowerPetInfo';

const EXPERIENCE = 9900016;
const COOKIE = 1560001;
const FEED = 1;
const GIVE_COOKIE = 3;

/**
 * Raised before each test, so that no feeding pause, opened chest or card carries over.
 */
let uid = 7200;
const interact = (type: number) => net.sendAndWait(new pb.cs_flower_baby_interaction({ type }));
const openChest = () => net.sendAndWait(new pb.cs_get_flower_baby_reward());

beforeEach(async () => {
  // 685 is 15 short of the 700 at which level 2 begins.
  await enterAs(++uid, { bags: { items: { [EXPERIENCE]: 685, [COOKIE]: 1 } } });
  await Promise.all([xls.load('babyFree'), xls.load('babyPay'), xls.load('babyReward')]);
  const { baseInfo } = await net.sendAndWait(new pb.cs_get_user_info());
  FlowerPetInfo.initInfo(baseInfo!);
  await FlowerPetInfo.getBuyStatus();
});

test('the free pet grows through its forms', () => {
  // The values sit on the boundaries: 699 is still level 1, and 700 is level 2.
  expect([-1, 0, 699, 700, 4500, 100000].map(FlowerPetInfo.getLv)).toEqual([0, 1, 1, 2, 3, 3]);
  expect([FlowerPetInfo.getCd(0, 2), FlowerPetInfo.getRewards(0, 2), FlowerPetInfo.getRewards(0, 0)]).toEqual(
    [240, [{ v1: 9900001, v2: 2000, v3: 100 }], undefined],
  );
});

test('the pet can be fed again after a pause, or at once when a cookie has brought its next form', async () => {
  expect((await interact(FEED)).itemInfo[0]).toMatchObject({ id: 9900001 });
  await expect(interact(FEED)).rejects.toMatchObject({ desc: '喂食CD中~' });
  await openChest();
  await expect(openChest()).rejects.toMatchObject({ desc: '奖励已领取了哦~' });
  await interact(GIVE_COOKIE);
  // These 2000 are the chest of level 2, so the new form has made the chest available again on the
  // same day.
  expect((await openChest()).rewardInfo).toMatchObject([{ id: 9900001, cnt: 2000 }]);
  await interact(FEED);
});

test('a bought card fires an event, brings its privileges, and is remembered as bought', async () => {
  const onCardChange = vi.fn();
  EventManager.on(globalEvent.FLOWER_PET_VIP_CHANGE_NOTICE, onCardChange, onCardChange);
  expect([1, 2, 3].map(FlowerPetInfo.checkBuyHistory)).toEqual([false, false, false]);
  // The refused purchase must leave no trace: no event below, and card 3 stays unbought.
  await expect(net.sendAndWait(new pb.cs_online_test_pay({ productID: 28 }))).rejects.toMatchObject({
    id: 1201006,
  });
  await net.sendAndWait(new pb.cs_online_test_pay({ productID: 26 }));
  await net.sendAndWait(new pb.cs_online_test_pay({ productID: 27 }));
  // One event per purchase, although `initInfo` has run before each test. The later card replaces
  // the earlier one.
  expect([onCardChange.mock.calls.length, FlowerPetInfo.petType]).toEqual([2, 2]);
  expect([3, 4, 9].map(FlowerPetInfo.getPrivilegeByType)).toEqual([30, 10, 0]);
  // Clears the local set and refills it from the server's bits, so the next check does not rest on
  // what `onCard` added.
  await FlowerPetInfo.getBuyStatus();
  expect([1, 2, 3].map(FlowerPetInfo.checkBuyHistory)).toEqual([true, true, false]);
});
