import { pb } from '#pb';
import { update } from '#proto/fields';
import { weekOf } from '#rules/day';
import { BaseBuild, CONTRIBUTION } from '#rules/family';
import { between, drawByWeight } from '#rules/random';
import { levelOf } from './account';
import { feature } from './core/feature';
import { GameError, REFUSED } from './core/GameError';
import { row, tableRows } from './core/tables';
import { dailyData, type Player, playerData, type World } from './core/World';
import {
  type Family,
  familyOf,
  familyRecords,
  levelOfBuilding,
  membersOf,
  requireFamily,
} from './family/register';
import { goodsLevel } from './gardens/goodsLevel';
import { costWithLeaves, give, type Item, take, toItems } from './item';

const OPEN_ORDERS = 3;
const DAYS_A_WEEK = 7;
/** Level at which players can join a family. */
const LEAST_LEVEL = row('systemTable', 17)!.unlockRequire.v2;

interface Order {
  gettime: number;
  orderId: number;
  dialogue: number;
  goods: { itemId: number; need: number }[];
}

/** The orders of a week, which all members of a family share. */
interface Book {
  week: number;
  finishCnt: number;
  orders: Order[];
  lastKey: number;
}

const books = familyRecords<Book>('familyOrders');
/** Number of orders that a player delivered in `week`, in all families together. */
const deliveries = playerData('familyDeliveries', () => ({ week: 0, count: 0 }));
const deletions = dailyData('familyDeletions', () => ({ count: 0 }));

const highestLevel = (world: World, family: Family) =>
  world.readOnly(() => Math.max(LEAST_LEVEL, ...membersOf(world, family).map(levelOf)));

/**
 * Adds orders until enough are open, or the limit for the week is reached. Chooses only orders whose goods at least one
 * member can produce.
 */
function addOrders(world: World, family: Family, book: Book): Order[] {
  const level = levelOfBuilding(family, BaseBuild.TREE);
  const ability = highestLevel(world, family);
  const offered = tableRows('familyOrder').filter(
    ({ needBuildingLevel, foundationContent }) =>
      needBuildingLevel <= level && foundationContent.every((id) => goodsLevel(id) <= ability),
  );
  const wanted = Math.min(OPEN_ORDERS, row('family', 1)!.orderNum - book.finishCnt);
  const before = book.orders.length;
  while (book.orders.length < wanted) {
    const rows = offered.filter(({ orderId }) => !book.orders.some((open) => open.orderId === orderId));
    const { orderId, npcDialogue, foundationContent, itemVolume } = drawByWeight(
      rows,
      (each) => each.orderWeight,
    )!;
    book.lastKey = Math.max(world.clock.now, book.lastKey + 1);
    book.orders.push({
      gettime: book.lastKey,
      orderId,
      dialogue: between(0, npcDialogue.length - 1),
      goods: foundationContent.map((itemId) => ({ itemId, need: between(itemVolume.v1, itemVolume.v2) })),
    });
  }
  return book.orders.slice(before);
}

function bookOf(world: World, family: Family): Book {
  const week = weekOf(world.clock.now);
  const known = books(world).get(family.id);
  if (known?.week === week) return known;
  const book = { week, finishCnt: 0, orders: [], lastKey: known?.lastKey ?? 0 };
  addOrders(world, family, book);
  books(world).set(family.id, book);
  return books(world).get(family.id)!;
}

const toMessage = ({ goods, ...order }: Order) =>
  new pb.fmlOrder({ ...order, orderItemInfo: goods.map((each) => new pb.fmlOrderItem(each)) });
const stateOf = ({ finishCnt, orders }: Book) => ({ finishCnt, order: orders.map(toMessage) });

/**
 * Ends an order. `settle` takes the goods and gives the rewards. Returns the new orders, and also sends them to the
 * other members.
 */
function finish(world: World, player: Player, gettime: number, settle: (order: Order) => Item[]) {
  const family = requireFamily(world, player);
  const book = bookOf(world, family);
  const order = book.orders.find((each) => each.gettime === gettime);
  if (!order) throw new GameError(REFUSED.AS_TOLD, '这个订单已经不在啦~');
  const rewards = settle(order);
  book.orders = book.orders.filter((each) => each !== order);
  book.finishCnt++;
  const dealt = addOrders(world, family, book);
  const news = new pb.sc_family_order_notify(stateOf(book));
  world.pushTo(membersOf(world, family), news, player);
  return { order: dealt.map(toMessage), rewardInfo: rewards.map((item) => new pb.Item(item)) };
}

const goodsOf = ({ goods }: Order): Item[] => goods.map(({ itemId, need }) => ({ id: itemId, cnt: need }));

function countDelivery(world: World, player: Player): void {
  const own = deliveries(player);
  const week = weekOf(world.clock.now);
  if (own.week !== week) update(own, { week, count: 0 });
  if (own.count >= row('family', 1)!.orderNum)
    throw new GameError(REFUSED.AS_TOLD, '这周你已经交付了很多家族订单啦，下周再来吧~');
  own.count++;
}

/**
 * Counts a deleted order. A player can delete a seventh of a week's orders each day, so that no new member can delete
 * them all.
 */
function countDeletion(world: World, player: Player): void {
  if (deletions(world, player).count >= row('family', 1)!.orderNum / DAYS_A_WEEK)
    throw new GameError(REFUSED.AS_TOLD, '今天你已经删除了很多家族订单啦，明天再来吧~');
  deletions(world, player).count++;
}

function deliver(world: World, player: Player, { orderId }: Order, cost: Item[]): Item[] {
  countDelivery(world, player);
  take(world, player, cost);
  const rewards = give(world, player, toItems(row('familyOrder', orderId)!.itemReward));
  const member = requireFamily(world, player).members[player.uid];
  member.ctrbTotal += rewards.find(({ id }) => id === CONTRIBUTION)?.cnt ?? 0;
  world.emitAction(player, 'finish family order');
  return rewards;
}

function untilMonday({ clock }: World): number {
  const monday = new Date(clock.nowMs);
  monday.setHours(24 * (8 - (monday.getDay() || 7)), 0, 0, 0);
  return Math.ceil((monday.getTime() - clock.nowMs) / 1000);
}

/** Sends the orders of a new week to the players online. */
function tellOfNewWeek(world: World): void {
  world.forEachOnline('new week', (player) => {
    const family = familyOf(world, player);
    if (family) world.push(player, new pb.sc_family_order_notify(stateOf(bookOf(world, family))));
  });
}

/** Weekly orders of a family. Its members deliver the goods together. */
export default feature({
  handlers: {
    get_family_order_info: (world, player) => stateOf(bookOf(world, requireFamily(world, player))),
    submit_family_order: (world, player, { gettime }) =>
      finish(world, player, gettime, (order) => deliver(world, player, order, goodsOf(order))),
    submit_family_order_leaves: (world, player, { gettime, leaves }) =>
      finish(world, player, gettime, (order) =>
        deliver(world, player, order, costWithLeaves(player, goodsOf(order), leaves)),
      ),
    del_family_order(world, player, { gettime }) {
      const { order } = finish(world, player, gettime, () => {
        countDeletion(world, player);
        return [];
      });
      return { order };
    },
  },
  start: (world) =>
    world.clock.every(
      () => untilMonday(world),
      () => tellOfNewWeek(world),
    ),
});
