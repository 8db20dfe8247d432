/*
 * Exercises delivery orders from the first order to the claimed reward, against a world built for
 * each test. `atPost` prepares a player and returns shortcuts that call the real request handlers,
 * so the tests see the same refusals as a client. Time passes through `world.clock.advance`, or a
 * test writes a pot's times directly when it needs an exact moment.
 */
import { expect, test } from 'vitest';
import { pb } from '#pb';
import { update } from '#proto/fields';
import { REWARD_WAITS } from '#rules/delivery';
import { EXPERIENCE, FAIRY_BEANS, LEAVES } from '#rules/item';
import { refusal, worldOf } from '../tests/inServer';
import account, { levelOf } from './account';
import clothes from './clothes';
import { row } from './core/tables';
import delivery, { post } from './delivery';
import { count, give, take } from './item';
import role from './role';

const handlers = delivery.handlers!;
const orderPos = 1;

function atPost() {
  const told: object[] = [];
  const world = worldOf([account, clothes, role, delivery], (_uid, message) => told.push(message));
  const player = world.playerOrNew(1);
  give(world, player, [{ id: LEAVES, cnt: 5000 }]);
  // Experience is added in steps of 100 until level 20. The first order arrives as a side effect,
  // through the listener for level changes.
  while (levelOf(player) < 20) give(world, player, [{ id: EXPERIENCE, cnt: 100 }]);
  const pot = () => post(player).pots[0];
  const submit = (itemPos: number) =>
    handlers.leaves_submit_senior_order_item!(
      world,
      player,
      new pb.cs_leaves_submit_senior_order_item({ orderPos, itemPos }),
    );
  // Submits each item of the order. Handlers count items from 1, so index 0 becomes `itemPos` 1.
  // The last item starts the journey.
  const sendOff = () => pot().itemInfo.map((_, index) => submit(index + 1));
  const claim = () =>
    handlers.get_senior_order_reward!(world, player, new pb.cs_get_senior_order_reward({ orderPos }));
  return { world, player, told, pot, submit, sendOff, claim };
}

test('a pot gets its order once, at the level that unlocks it', () => {
  const lists = atPost().told.filter((message) => message instanceof pb.sc_senior_order_notify);
  expect(lists.map(({ seniorOrderLists }) => seniorOrderLists.map(({ orderId }) => orderId > 0))).toEqual([
    [true, false, false],
  ]);
});

test('a pot that is back shows the red point, and only then its reward can be claimed, once', () => {
  const { world, player, told, pot, submit, sendOff, claim } = atPost();
  const isLit = () =>
    told.some(
      (message) => message instanceof pb.sc_system_red_point_notify && message.point === REWARD_WAITS,
    );
  sendOff();
  expect(refusal(() => submit(1))).toMatch('不用再交');
  // Stops 10 seconds before `endTime`. The next step of 12 ends 2 seconds after it, past the timer
  // that fires at `endTime + 1`.
  world.clock.advance(pot().endTime - world.clock.now - 10);
  expect([isLit(), refusal(claim)]).toEqual([false, '谢礼还没有送到哦~']);
  world.clock.advance(12);
  // Must be computed before the claim, which replaces the pot's `orderId`.
  const beans = count(player, FAIRY_BEANS) + row('delivery', pot().orderId)!.itemReward[0].v2;
  expect([isLit(), refusal(claim), refusal(claim)]).toEqual([true, 0, '谢礼还没有送到哦~']);
  expect(count(player, FAIRY_BEANS)).toBe(beans);
});

test('calling a pot back early costs leaves for the remaining time, once', () => {
  const { world, player, pot, sendOff, claim } = atPost();
  const callBack = () =>
    handlers.reduce_senior_order_cd_time!(world, player, new pb.cs_reduce_senior_order_cd_time({ orderPos }));
  expect(refusal(callBack)).toMatch('没有在送货');
  sendOff();
  const { now } = world.clock;
  // Sets a journey of 5420 + 1780 = 7200 seconds. The remaining 1780 seconds are just under 30
  // minutes, and the expected price is 30 leaves.
  update(pot(), { startTime: now - 5420, endTime: now + 1780 });
  const leaves = count(player, LEAVES);
  callBack();
  expect(refusal(callBack)).toMatch('没有在送货');
  expect([leaves - count(player, LEAVES), refusal(claim)]).toEqual([30, 0]);
});

test("a player who has lost levels still gets a pot's reward, but no new order", () => {
  const { world, player, pot, sendOff, claim } = atPost();
  sendOff();
  // Brings the pot back at once, without a timer or a payment.
  pot().endTime = pot().startTime;
  // Without experience the player is below the level that unlocks the pot, so the claim empties it
  // and it stays empty.
  take(world, player, [{ id: EXPERIENCE, cnt: count(player, EXPERIENCE) }]);
  expect([refusal(claim), pot().orderId]).toEqual([0, 0]);
});
