/*
 * Runs a player's order board: it draws orders, takes the goods or leaves for them, pays the
 * rewards and limits deliveries and refreshes by day. The board is filled when it is first opened,
 * and from then on each slot gets a new order as soon as its old one is delivered or dropped.
 * Requests name an order by its getTime, which changes with each replacement. A red point tells
 * the player when something can be delivered; it is checked again when relevant goods change and
 * when a waiting order arrives.
 */
import { pb } from '#pb';
import { EXPERIENCE, LEAVES } from '#rules/item';
import {
  extraDeliveriesPrice,
  ORDER_DELIVERABLE,
  ORDER_SLOTS,
  type OrderRow,
  orderReward,
  refreshAllPrice,
  speedUpPrice,
} from '#rules/orderSystem';
import { between, drawByWeight } from '#rules/random';
import { levelOf } from './account';
import { feature } from './core/feature';
import { GameError, REFUSED } from './core/GameError';
import { row, table } from './core/tables';
import { dailyData, type Player, playerData, type World } from './core/World';
import { home } from './gardens/homeData';
import { isGuided } from './guide/pupil';
import { costWithLeaves, count, give, type Item, take, toItems } from './item';
import { pushRedPoint, redPoint } from './redPoint';
import { addFavour, findRole, hasRoomForFavour } from './role';
import { scienceEffect } from './scienceTree/levels';

/** The level of the easiest orders. */
const FIRST_LEVEL = 6;

interface Order {
  orderId: number;
  /**
   * Slot on the board, counted from 1; the order is stored at index orderPos - 1.
   */
  orderPos: number;
  /**
   * Key by which requests find the order. It is unique on the board and can run ahead of the
   * clock, so use readyAt for anything about time.
   */
  getTime: number;
  /** Time in seconds from which the order can be delivered. */
  readyAt: number;
  goods: Item[];
}

export const orderBoard = playerData('orders', () => ({
  orders: [] as Order[],
  lastKey: 0,
  hasDelivered: false,
}));
/**
 * Deliveries count against the daily limit, bought ones raise it, and refreshes decide when
 * refreshing starts to cost leaves.
 */
const today = dailyData('orderCounts', () => ({ delivered: 0, bought: 0, refreshes: 0 }));

const limits = () => row('global', 1)!;

/**
 * Ids of the goods that the player can produce: unlocked flowers, and products that the player's workshops make from
 * them.
 */
export function makeableGoods(player: Player): number[] {
  const flowers = [...table('flowerPlant').values()];
  const level = levelOf(player);
  const goods = new Set(flowers.filter(({ unlock }) => unlock <= level).map(({ outputItem }) => outputItem));
  // Only the first formula of each workshop counts, and buildings without one drop out through the
  // empty list.
  const formulas = home(player)
    .items.filter(({ workshop }) => workshop)
    .flatMap(
      ({ buildId }) => row('manageBuildingFormula', row('manageBuildingId', buildId)!.unlock1Formula) ?? [],
    );
  // Repeat until nothing is added, since a product can be the material of another one.
  for (let known = 0; known < goods.size; ) {
    known = goods.size;
    // A product is added once all its materials are known. If B is made from A but its formula
    // comes first in the list, the first pass adds A and the second adds B.
    for (const { outputItem, material } of formulas)
      if (material.every(({ v1 }) => goods.has(v1))) goods.add(outputItem);
  }
  return [...goods];
}

/**
 * Draws the goods that an order asks for. The practice order of the new-player guide asks for one item that the
 * player already has.
 */
function drawGoods(player: Player, { kindNumLimit, itemVolume }: OrderRow, isLesson: boolean): Item[] {
  const choice = makeableGoods(player);
  // Without any suitable item in the bag, even the practice order falls through to the random
  // draw.
  const atHand = isLesson && choice.find((id) => count(player, id) > 0);
  if (atHand) return [{ id: atHand, cnt: 1 }];
  // Each drawn id is removed from the choice, so an order does not ask for the same item twice.
  // The minimum keeps the draw from running out: with 2 makeable goods and a limit of 3, the order
  // has 2 entries.
  return Array.from({ length: Math.min(kindNumLimit, choice.length) }, () => ({
    id: choice.splice(between(0, choice.length - 1), 1)[0],
    cnt: between(itemVolume.v1, itemVolume.v2),
  }));
}

/** Puts a new order into a slot. */
function newOrder(world: World, player: Player, orderPos: number, wait = 0): Order {
  const board = orderBoard(player);
  // Players below level 6 draw from the orders up to level 6, so that there is something to choose
  // from.
  const level = Math.max(FIRST_LEVEL, levelOf(player));
  const rows = [...table('orderBase').values()].filter(({ orderLevel }) => orderLevel <= level);
  const drawn = drawByWeight(rows, ({ orderWeight }) => orderWeight)!;
  const isLesson = orderPos === 1 && isGuided(player) && !board.hasDelivered;
  const { now } = world.clock;
  // Several orders can be made in the same second, so each key is at least one more than the last.
  // Filling a new board at time 1000 gives 1000, 1001, 1002 and so on.
  board.lastKey = Math.max(now, board.lastKey + 1);
  const order = {
    orderId: drawn.orderId,
    orderPos,
    getTime: board.lastKey,
    readyAt: now + wait,
    goods: drawGoods(player, drawn, isLesson),
  };
  board.orders[orderPos - 1] = order;
  return order;
}

const newOrders = (world: World, player: Player) =>
  Array.from({ length: ORDER_SLOTS }, (_, slot) => newOrder(world, player, slot + 1));

const waitOf = (world: World, { readyAt }: Order) =>
  world.clock.secondsLeft(readyAt, limits().singleOrderRefresh);

/** Sets a timer that updates the red point when the order can be delivered. */
function scheduleRedPoint(world: World, player: Player, order: Order): void {
  const wait = waitOf(world, order);
  // The timer does not check its own order but the condition for the whole board, so it does no
  // harm if the order has been replaced by then.
  const tell = () => pushRedPoint(world, player, ORDER_DELIVERABLE);
  if (wait > 0) world.clock.after(wait, tell, `order ${order.orderPos} of ${player.uid}`);
}

function toMessage(world: World, order: Order): pb.Order {
  const { orderId, orderPos, getTime, goods } = order;
  const orderItemInfo = goods.map(
    ({ id, cnt }) => new pb.OrderItemInfo({ needCollectItemId: id, needItemTotalCnt: cnt }),
  );
  return new pb.Order({ orderId, orderPos, getTime, refreshInterval: waitOf(world, order), orderItemInfo });
}

/**
 * Fails for a key that has been replaced, so a repeated request cannot deliver the same order
 * twice.
 */
function orderOf(player: Player, getTime: number): Order {
  const order = orderBoard(player).orders.find((each) => each.getTime === getTime);
  if (!order) throw new GameError(REFUSED.AS_TOLD, '这个订单已经不在啦~');
  return order;
}

/**
 * Each bought delivery raises today's maximum by one and lowers the number that can still be
 * bought by one.
 */
function allowance(world: World, player: Player) {
  const { bought } = today(world, player);
  return { OrderMaxCnt: limits().orderNumLimit + bought, residueNum: limits().orderBuyNumLimit - bought };
}

const mayDeliver = (world: World, player: Player) =>
  today(world, player).delivered < allowance(world, player).OrderMaxCnt;

/**
 * At most one of the two counts is above zero. With 2 free refreshes, 1 used gives 1 free and 0
 * paid, and 3 used give 0 free and 1 paid.
 */
function refreshCounts(world: World, player: Player) {
  const beyondFree = today(world, player).refreshes - limits().freeRefreshOrderNum;
  return { refreshNum: Math.max(0, beyondFree), freeRefreshCnt: Math.max(0, -beyondFree) };
}

/**
 * The checks come before anything is taken or given, so an order that is gone, still on its way or
 * over the daily limit changes nothing. costOf decides what the player pays for the goods.
 */
function deliver(world: World, player: Player, getTime: number, costOf: (goods: Item[]) => Item[]) {
  const order = orderOf(player, getTime);
  if (waitOf(world, order) > 0) throw new GameError(REFUSED.AS_TOLD, '这个订单还在路上哦~');
  if (!mayDeliver(world, player)) throw new GameError(REFUSED.AS_TOLD, '今天的交付次数用完啦~');
  const { itemReward, foundationReward, FriendLiness, publishNPC } = row('orderBase', order.orderId)!;
  const raised = ({ id, cnt }: Item) => ({
    id,
    cnt: orderReward(id, cnt, (effect) => scienceEffect(player, effect)),
  });
  const item = toItems(itemReward).map(raised);
  const experience = raised({ id: EXPERIENCE, cnt: foundationReward });
  take(world, player, costOf(order.goods));
  give(world, player, [...item, experience]);
  const role = findRole(player, publishNPC);
  // Stays 0 if the role is not found or its favour is at the limit; the delivery itself still
  // counts.
  const favour = role && hasRoomForFavour(role) ? addFavour(world, player, role, FriendLiness) : 0;
  today(world, player).delivered++;
  // Must be set before newOrder below, which would otherwise put another practice order into the
  // first slot during the guide.
  orderBoard(player).hasDelivered = true;
  world.emitAction(player, 'finish order');
  const next = toMessage(world, newOrder(world, player, order.orderPos));
  return { item, rewardExp: experience.cnt, rewardFriendLiness: favour, oldGetTime: getTime, order: [next] };
}

// Looks only at goods in the bag: an order that would need leaves for missing goods does not light
// the point.
redPoint(
  ORDER_DELIVERABLE,
  (world, player) =>
    orderBoard(player).orders.some(
      (order) => waitOf(world, order) === 0 && order.goods.every(({ id, cnt }) => count(player, id) >= cnt),
    ) && mayDeliver(world, player),
);

/** The order board, where fairies ask for goods and pay for them. */
export default feature({
  handlers: {
    get_user_order_info(world, player) {
      if (orderBoard(player).orders.length === 0) newOrders(world, player);
      return {
        ...allowance(world, player),
        finishOrderCnt: today(world, player).delivered,
        canBuySubmitCnt: limits().orderBuyNumLimit,
        order: orderBoard(player).orders.map((order) => toMessage(world, order)),
      };
    },
    get_refresh_num: refreshCounts,
    refresh_user_order(world, player, { getTime }) {
      const { orderPos } = orderOf(player, getTime);
      const order = newOrder(world, player, orderPos, limits().singleOrderRefresh);
      // The end of the wait is no gain or spend, so without a timer nothing would light the point
      // then.
      scheduleRedPoint(world, player, order);
      return { order: toMessage(world, order) };
    },
    refresh_user_all_order(world, player) {
      // Read before the counter goes up, so the price depends on the paid refreshes made earlier
      // today; the first paid one is charged with refreshNum 0.
      const { refreshNum, freeRefreshCnt } = refreshCounts(world, player);
      if (freeRefreshCnt === 0)
        take(world, player, [{ id: LEAVES, cnt: refreshAllPrice(limits().allOrderRefreshCost, refreshNum) }]);
      today(world, player).refreshes++;
      return { order: newOrders(world, player).map((order) => toMessage(world, order)) };
    },
    god_leaves_speed_up_refresh_time(world, player, { getTime }) {
      const order = orderOf(player, getTime);
      const wait = waitOf(world, order);
      // An order that has already arrived costs nothing, so repeating the request is free.
      if (wait > 0) take(world, player, [{ id: LEAVES, cnt: speedUpPrice(wait) }]);
      order.readyAt = world.clock.now;
      return { order: toMessage(world, order) };
    },
    submit_order: (world, player, { getTime }) => deliver(world, player, getTime, (goods) => goods),
    god_leaves_submit_order: (world, player, { getTime, leaves }) =>
      deliver(world, player, getTime, (goods) => costWithLeaves(player, goods, leaves)),
    add_order_submit_limit_num(world, player, { addSubmitLimitNum: wanted }) {
      // Numbers below 1 must be refused too, since a negative one would lower the bought count.
      if (wanted < 1 || wanted > allowance(world, player).residueNum)
        throw new GameError(REFUSED.AS_TOLD, '今天不能再购买这么多次数啦~');
      take(world, player, [
        {
          id: LEAVES,
          cnt: extraDeliveriesPrice(row('global', 1)!, today(world, player).bought, wanted),
        },
      ]);
      // Raised only after the payment, because the price depends on how many were bought before.
      today(world, player).bought += wanted;
      return allowance(world, player);
    },
  },
  start(world) {
    // Orders that are still waiting when the world starts get their timers here; those that have
    // arrived need none.
    for (const player of world.players.values())
      for (const order of orderBoard(player).orders) scheduleRedPoint(world, player, order);
    world.onPlayerAction(({ player, kind, target }) => {
      if ((kind !== 'gain' && kind !== 'spend') || !row('materialBag', target)) return;
      // Changes to items that no order asks for cannot alter the red point and are skipped.
      if (orderBoard(player).orders.some(({ goods }) => goods.some(({ id }) => id === target)))
        pushRedPoint(world, player, ORDER_DELIVERABLE);
    });
  },
});
