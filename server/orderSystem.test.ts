/*
 * Tests the order board through its handlers, with a new player who has 1000 leaves and a filled
 * board. Orders are drawn at random, so the tests overwrite the goods, order id or waiting time of
 * the first slot where they need exact numbers. Prices are measured as the change in the player's
 * leaves.
 */
import { expect, test } from 'vitest';
import { pb } from '#pb';
import { update } from '#proto/fields';
import { LEAVES } from '#rules/item';
import { ORDER_DELIVERABLE } from '#rules/orderSystem';
import { newcomer, refusal } from '../tests/inServer';
import { table } from './core/tables';
import { guide } from './guide/pupil';
import { count, give, take } from './item';
import order, { orderBoard } from './orderSystem';
import { favourLevel, roleOf } from './role';

const handlers = order.handlers!;
const PETAL = 1300001;
const FRIEND = 1410001;

function atBoard() {
  const { world, player } = newcomer();
  give(world, player, [{ id: LEAVES, cnt: 1000 }]);
  handlers.get_user_order_info!(world, player, new pb.cs_get_user_order_info());
  // A function, since a delivery or refresh puts another object into the slot and a stored order
  // would be out of date.
  const first = () => orderBoard(player).orders[0];
  // The default is read at each call, so deliver without arguments means the order that is in the
  // first slot now.
  const deliver = (getTime = first().getTime) =>
    handlers.god_leaves_submit_order!(world, player, new pb.cs_god_leaves_submit_order({ getTime }));
  const priceOf = (act: () => unknown) => {
    const before = count(player, LEAVES);
    act();
    return before - count(player, LEAVES);
  };
  return { world, player, first, deliver, priceOf };
}

test('orders for a new player ask only for petals, and leaves can replace missing ones', () => {
  const { world, player, first, deliver, priceOf } = atBoard();
  expect(new Set(orderBoard(player).orders.flatMap(({ goods }) => goods.map(({ id }) => id)))).toEqual(
    new Set([PETAL]),
  );
  give(world, player, [{ id: PETAL, cnt: 1 }]);
  // Asks for 3 petals more than the player has. Each missing one costs a leaf, so the price is 3
  // and no petal is left.
  first().goods = [{ id: PETAL, cnt: count(player, PETAL) + 3 }];
  const { getTime } = first();
  expect([priceOf(deliver), count(player, PETAL)]).toEqual([3, 0]);
  // The delivery has replaced the order, so its old getTime is no longer on the board.
  expect(refusal(() => deliver(getTime))).toMatch('不在');
});

test("favour beyond the limit of the role's level is lost, and the reply counts only the rest", () => {
  const { player, first, deliver } = atBoard();
  const { orderId } = [...table('orderBase').values()].find(({ publishNPC }) => publishNPC === FRIEND)!;
  const friend = roleOf(player, FRIEND);
  // One point below the limit: the first delivery can add 1 and the second nothing.
  friend.favor = favourLevel(friend)!.v1 - 1;
  const told = [1, 2].map(() => {
    // Repeated for each delivery, because the slot holds a newly drawn order after the first one.
    update(first(), { orderId, goods: [{ id: PETAL, cnt: 1 }] });
    return deliver()!.rewardFriendLiness;
  });
  expect(told).toEqual([1, 0]);
});

test('during the guide, the first order asks for one item that the player has, until it is delivered', () => {
  const { world, player, deliver } = atBoard();
  guide(player).main = 1;
  /** Largest amount that each slot asked for in 20 refreshes. */
  const mostAsked = () => {
    const most = orderBoard(player).orders.map(() => 0);
    for (let deal = 0; deal < 20; deal++) {
      handlers.refresh_user_all_order!(world, player, new pb.cs_refresh_user_all_order());
      for (const [slot, { goods }] of orderBoard(player).orders.entries())
        most[slot] = Math.max(most[slot], goods[0].cnt);
    }
    return most;
  };
  // One petal gives the practice order something to ask for. The leaves pay for 40 refreshes,
  // whose price keeps rising.
  give(world, player, [
    { id: PETAL, cnt: 1 },
    { id: LEAVES, cnt: 1e6 },
  ]);
  const [first, ...others] = mostAsked();
  expect(first).toBe(1);
  expect(Math.min(...others)).toBeGreaterThan(1);
  deliver();
  expect(mostAsked()[0]).toBeGreaterThan(1);
});

test('the red point is lit while an order can be delivered, also when that order arrives later', () => {
  const points: pb.sc_system_red_point_notify[] = [];
  const { world, player, first } = atBoard();
  // Registers the listener for gained and spent items, without which the two changes below would
  // send nothing.
  order.start!(world);
  world.sendMessage = (_uid, message) =>
    message instanceof pb.sc_system_red_point_notify && points.push(message);
  // With a single order on the board, no other order can light the point.
  orderBoard(player).orders.length = 1;
  first().goods = [{ id: PETAL, cnt: count(player, PETAL) + 1 }];
  give(world, player, [{ id: PETAL, cnt: 1 }]);
  take(world, player, [{ id: PETAL, cnt: 1 }]);
  expect(points.splice(0)).toMatchObject([{ point: ORDER_DELIVERABLE }, { remove: ORDER_DELIVERABLE }]);
  handlers.refresh_user_order!(world, player, new pb.cs_refresh_user_order({ getTime: first().getTime }));
  // Zero petals are always at hand, so only the waiting time keeps the point dark until the timer
  // fires.
  first().goods = [{ id: PETAL, cnt: 0 }];
  world.clock.advance(600);
  expect(points).toMatchObject([{ point: ORDER_DELIVERABLE }]);
});

test('a dropped order is replaced after a while, or at once for leaves', () => {
  const { world, player, first, deliver, priceOf } = atBoard();
  handlers.refresh_user_order!(world, player, new pb.cs_refresh_user_order({ getTime: first().getTime }));
  expect(refusal(deliver)).toMatch('路上');
  first().readyAt = world.clock.now + 150;
  const hurry = () =>
    handlers.god_leaves_speed_up_refresh_time!(
      world,
      player,
      new pb.cs_god_leaves_speed_up_refresh_time({ getTime: first().getTime }),
    );
  // The first call pays 3 leaves for 150 seconds and ends the wait, so the second is free and the
  // delivery succeeds.
  expect([priceOf(hurry), priceOf(hurry), refusal(deliver)]).toEqual([3, 0, 0]);
});

test('refreshes after the free ones cost more each time, and leaves raise the daily limit of deliveries', () => {
  const { world, player, deliver, priceOf } = atBoard();
  const refresh = () => handlers.refresh_user_all_order!(world, player, new pb.cs_refresh_user_all_order());
  // Two refreshes a day are free; the third costs 25 leaves and the fourth 30.
  expect([1, 2, 3, 4].map(() => priceOf(refresh))).toEqual([0, 0, 25, 30]);
  for (let i = 0; i < 20; i++) deliver();
  expect(refusal(deliver)).toMatch('用完');
  const buy = (addSubmitLimitNum: number) => () =>
    handlers.add_order_submit_limit_num!(
      world,
      player,
      new pb.cs_add_order_submit_limit_num({ addSubmitLimitNum }),
    );
  // Both purchases add 3 deliveries, but the second costs more because 3 were already bought.
  // After these 6, another 5 are more than the day allows.
  expect([priceOf(buy(3)), priceOf(buy(3)), refusal(deliver)]).toEqual([45, 85, 0]);
  expect(refusal(buy(5))).toMatch('不能');
});
