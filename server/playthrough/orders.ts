import type { pb } from '#pb';
import { isBack } from '#rules/delivery';
import type { Pair } from '../core/tables';
import { FEATURE, type ScriptedPlayer } from './ScriptedPlayer';

const goodsOf = ({ orderItemInfo }: pb.Order): Pair[] =>
  orderItemInfo.map((goods) => ({ v1: goods.needCollectItemId, v2: goods.needItemTotalCnt }));

/** Delivers all orders whose goods are in the bag. Returns the goods that the other orders ask for. */
export async function deliverOrders(me: ScriptedPlayer): Promise<Pair[]> {
  if (!me.mayUse(FEATURE.ORDERS)) return [];
  for (;;) {
    const { order, finishOrderCnt, OrderMaxCnt } = await me.ask('get_user_order_info');
    const ready = finishOrderCnt < OrderMaxCnt && order.find((each) => me.has(goodsOf(each)));
    if (!ready)
      return order
        .map(goodsOf)
        .sort((a, b) => a.length - b.length)
        .flat();
    await me.ask('submit_order', { getTime: ready.getTime });
  }
}

/**
 * Delivers goods to the fairy post, where each pot asks for several items. Returns the goods that are still missing.
 */
export async function fillPots(me: ScriptedPlayer): Promise<Pair[]> {
  const lacking: Pair[] = [];
  for (const found of (await me.ask('get_all_senior_order')).seniorOrderLists) {
    const { orderPos } = found;
    const pot = isBack(found, me.now)
      ? (await me.ask('get_senior_order_reward', { orderPos })).seniorOrder!
      : found;
    for (const [index, { itemId, need, deliver }] of pot.itemInfo.entries()) {
      if (deliver) continue;
      if (me.count(itemId) < need) lacking.push({ v1: itemId, v2: need });
      else await me.ask('submit_senior_order_item', { orderPos, itemPos: index + 1 });
    }
  }
  return lacking;
}
