/*
 * Takes each pot through a cycle: empty, holding an order, away, back, and empty again. The pots
 * in `post` hold all of this state and are changed in place; the phase follows from `orderId`,
 * `startTime` and `endTime` compared with the world's clock. Requests move a pot along by
 * submitting items, shortening the journey or claiming the reward, while level changes and claims
 * hand out new orders. Timers push the red point, and `start` sets them again for pots that are
 * away.
 */
import { pb } from '#pb';
import { update } from '#proto/fields';
import { isAway, isBack, REWARD_WAITS, returnPrice } from '#rules/delivery';
import { EXPERIENCE, LEAVES } from '#rules/item';
import { between, drawByWeight } from '#rules/random';
import { levelOf } from './account';
import { feature } from './core/feature';
import { GameError, REFUSED } from './core/GameError';
import { row, table } from './core/tables';
import { type Player, playerData, type World } from './core/World';
import { costWithLeaves, give, type Item, take, toItems } from './item';
import { makeableGoods } from './orderSystem';
import { pushRedPoint, redPoint } from './redPoint';

const emptyPot = (orderPos: number) => ({
  orderPos,
  orderId: 0,
  startTime: 0,
  endTime: 0,
  itemInfo: [] as { itemId: number; need: number; deliver: number }[],
});
type Pot = ReturnType<typeof emptyPot>;

/**
 * Positions run from 1 to 3, so the pot at position n has index n - 1.
 */
export const post = playerData('seniorOrders', () => ({ pots: [1, 2, 3].map(emptyPot) }));

/**
 * Needs a pot with an order. The handlers get theirs from `potOf`, which refuses an empty one.
 */
const rowOf = ({ orderId }: Pot) => row('delivery', orderId)!;
const toMessage = (pot: Pot) =>
  new pb.SeniorOrder({ ...pot, itemInfo: pot.itemInfo.map((each) => new pb.SeniorOrderItem(each)) });

/**
 * Draws an order among the rows whose level range, both ends included, contains the player's
 * level. Overwrites whatever the pot held, so callers pass empty pots.
 */
function giveOrder(player: Player, pot: Pot): void {
  const level = levelOf(player);
  const rows = [...table('delivery').values()].filter(
    ({ deliveryLevel: [from, to] }) => from <= level && level <= to,
  );
  const { deliveryId, foundationContent, itemVolume, kindNumLimit } = drawByWeight(
    rows,
    (each) => each.deliveryWeight,
  )!;
  // Keeps the goods of this order that the player can make. If there are fewer than the drawn
  // number of kinds, the order gets fewer kinds.
  const choice = makeableGoods(player).filter((id) => foundationContent.includes(id));
  const itemInfo = Array.from(
    { length: Math.min(choice.length, between(kindNumLimit.v1, kindNumLimit.v2)) },
    () => {
      // Removes the drawn item from `choice`, so that an order does not ask for the same item
      // twice.
      const [itemId] = choice.splice(between(0, choice.length - 1), 1);
      // `itemVolume` runs parallel to `foundationContent`, so the index must be looked up there
      // and not in the shortened `choice`.
      const { v1, v2 } = itemVolume[foundationContent.indexOf(itemId)];
      return { itemId, need: between(v1, v2), deliver: 0 };
    },
  );
  // Both times stay 0 until the last item is delivered.
  update(pot, { orderId: deliveryId, startTime: 0, endTime: 0, itemInfo });
}

/**
 * Gives a delivery order to each empty pot that the player's level has unlocked. Returns whether any pot got an order.
 */
function fillUnlocked(player: Player): boolean {
  const unlocked = post(player).pots.filter(
    ({ orderId, orderPos }) => !orderId && levelOf(player) >= row('deliveryOpen', orderPos)!.levelLimit,
  );
  for (const pot of unlocked) giveOrder(player, pot);
  return unlocked.length > 0;
}

const allPots = (player: Player) => ({ seniorOrderLists: post(player).pots.map(toMessage) });

/**
 * Sets a timer that lights the red point (a mark on a button) when a pot comes back from its delivery. That is one
 * second after its `endTime`.
 */
function scheduleReturn(world: World, player: Player, { orderPos, endTime }: Pot): void {
  const tell = () => pushRedPoint(world, player, REWARD_WAITS);
  world.clock.after(endTime + 1 - world.clock.now, tell, `pot ${orderPos} of ${player.uid}`);
}

/**
 * Finds a pot by its position, counted from 1. A position that does not exist and a pot without an
 * order get the same refusal.
 */
function potOf(player: Player, orderPos: number): Pot {
  const pot = post(player).pots[orderPos - 1];
  if (!pot?.orderId) throw new GameError(REFUSED.AS_TOLD, '这里还没有订单哦~');
  return pot;
}

/**
 * Delivers one item of an order in full and rewards it with experience. `costOf` turns the goods
 * into what is really taken, which lets the plain request and the one that pays with leaves share
 * this code.
 */
function submit(
  world: World,
  player: Player,
  { orderPos, itemPos }: { orderPos: number; itemPos: number },
  costOf: (goods: Item[]) => Item[],
) {
  const pot = potOf(player, orderPos);
  const goods = pot.itemInfo[itemPos - 1];
  if (!goods || goods.deliver) throw new GameError(REFUSED.AS_TOLD, '这份货物不用再交啦~');
  const { foundationContent, foundationReward, cdTime } = rowOf(pot);
  // `foundationReward` is also parallel to `foundationContent`: the item at index 2 there earns
  // the amount at index 2 here.
  const rewardInfo = [{ id: EXPERIENCE, cnt: foundationReward[foundationContent.indexOf(goods.itemId)] }];
  // Comes before the reward and the `deliver` mark. If it throws, the item still counts as missing
  // and nothing has been given.
  take(world, player, costOf([{ id: goods.itemId, cnt: goods.need }]));
  give(world, player, rewardInfo);
  goods.deliver = 1;
  // The last item sends the pot off. `cdTime` is a range in minutes: a draw of 120 sets `endTime`
  // to 7200 seconds after `startTime`.
  if (pot.itemInfo.every(({ deliver }) => deliver)) {
    pot.startTime = world.clock.now;
    pot.endTime = pot.startTime + between(...cdTime) * 60;
    scheduleReturn(world, player, pot);
  }
  return { rewardInfo, seniorOrder: toMessage(pot) };
}

// The red point depends on the pots' state alone, so it needs no stored flag that could disagree
// with them.
redPoint(REWARD_WAITS, (world, player) => post(player).pots.some((pot) => isBack(pot, world.clock.now)));

/** Delivery orders: the player fills up to three pots with goods and sends them off. They come back with a reward. */
export default feature({
  handlers: {
    get_all_senior_order(world, player) {
      // If a pot's start lies in the future, the machine's clock was wrong. The pot then counts as back.
      for (const pot of post(player).pots) if (pot.startTime > world.clock.now) pot.endTime = pot.startTime;
      fillUnlocked(player);
      return allPots(player);
    },
    submit_senior_order_item: (world, player, request) => submit(world, player, request, (goods) => goods),
    leaves_submit_senior_order_item: (world, player, request) =>
      submit(world, player, request, (goods) => costWithLeaves(player, goods, request.leaves)),
    reduce_senior_order_cd_time(world, player, { orderPos }) {
      const pot = potOf(player, orderPos);
      const { now } = world.clock;
      if (!isAway(pot, now)) throw new GameError(REFUSED.AS_TOLD, '现在没有在送货哦~');
      take(world, player, [{ id: LEAVES, cnt: returnPrice(pot, now, rowOf(pot).cdConsume) }]);
      // A journey of zero length counts as back. A second call is then refused by the check above
      // and costs nothing.
      pot.endTime = pot.startTime;
      return {};
    },
    get_senior_order_reward(world, player, { orderPos }) {
      const pot = potOf(player, orderPos);
      if (!isBack(pot, world.clock.now)) throw new GameError(REFUSED.AS_TOLD, '谢礼还没有送到哦~');
      // Reads the order's row before the pot is emptied, because `rowOf` needs the `orderId`.
      const rewardInfo = give(world, player, toItems(rowOf(pot).itemReward));
      update(pot, emptyPot(orderPos));
      // May fill this same pot again, in which case the reply already shows the next order. If the
      // player's level has dropped below the pot's limit, the reply shows an empty pot.
      fillUnlocked(player);
      return { rewardInfo, seniorOrder: toMessage(pot) };
    },
  },
  start(world) {
    for (const player of world.players.values())
      for (const pot of post(player).pots)
        if (isAway(pot, world.clock.now)) scheduleReturn(world, player, pot);
    // Pushes the pots if the new level filled at least one. Other level changes send nothing.
    world.onPlayerAction(({ player, kind }) => {
      if (kind === 'level' && fillUnlocked(player))
        world.push(player, new pb.sc_senior_order_notify(allPots(player)));
    });
  },
});
