import type { Reply } from '#proto/services';
import type { Routes } from '../core/routes';
import { row } from '../core/tables';
import { type World, worldRecords } from '../core/World';
import { deliver } from '../recharge';
import { isSigned } from './signature';

/** The product of each delivered order, by order id. */
const delivered = worldRecords<number>('deliveredOrders');

/** Gives the player the product of a paid order. If the payment is reported again, nothing more happens. */
export function deliverOrder(world: World, orderID: string, uid: number, productID: number): Reply<object> {
  const player = world.players.get(uid);
  if (!orderID || !player) return { result: 1, err_desc: '没有这个订单' };
  if (!delivered(world).has(orderID)) {
    deliver(world, player, productID);
    delivered(world).set(orderID, productID);
  }
  return { result: 0 };
}

/** Deletes the record of a delivered order. Call this only if its payment cannot be reported again. */
export const forgetOrder = (world: World, orderID: string) => delivered(world).delete(orderID);

/**
 * Handles a payment that the aggregator reports. The product id comes from the player's client, so the amount must
 * match the price.
 */
export function orderPaid(world: World, fields: Partial<Record<string, string>>): Reply<object> {
  if (!isSigned(fields)) return { result: 1, err_desc: '签名错误' };
  const product = row('rechargeShopOffical', fields.productID ?? '');
  if (!product || Number(fields.amount) !== product.cost) return { result: 1, err_desc: '付款金额不对' };
  return deliverOrder(world, fields.orderID ?? '', Number(fields.userID), Number(fields.productID));
}

export const deliveryRoutes: Routes = { '/order/paid': orderPaid };
