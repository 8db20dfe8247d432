import { randomUUID } from 'node:crypto';
import type { Reply } from '#proto/services';
import type { Routes } from '../core/routes';
import { Sessions } from '../core/Sessions';
import { type World, worldRecords } from '../core/World';
import { newAccountNumber, refuse } from './accounts';
import { cashDesk, type Order } from './cashDesk';
import { forgetOrder, orderPaid } from './deliveries';
import { isSigned, signed } from './signature';

/** Player ids, by channel (a shop through which players get the game) and by user name in that channel. */
const users = worldRecords<number>('channelNumbers');
/** Unpaid orders, by order id. */
const orders = worldRecords<Order>('unpaidOrders');
/** Ids of the unpaid orders, by player and product. */
const orderIds = worldRecords<string>('unpaidOrderIds');
const playerAndProduct = ({ userID, productID }: Order) => `${userID} ${productID}`;
/** Sessions of players who have logged in through a shop (a channel). */
export const channelSessions = new Sessions();

const UNSIGNED = refuse('签名错误');
const NO_SUCH_ORDER = '没有这个订单';
const CLOSED = refuse('这个服务器没有开放充值');

const orderOf = (world: World, orderID: string) =>
  world.hasCashDesk ? orders(world).get(orderID) : undefined;

/**
 * Replaces the external service that connects the game with the accounts and payments of many shops. It takes no money.
 */
export const aggregatorRoutes = {
  '/user/getToken'(world, fields) {
    if (!isSigned(fields)) return UNSIGNED;
    const name = `${fields.channelID}:${fields.sdkUserID}`;
    const userID = users(world).get(name) ?? newAccountNumber(world);
    users(world).set(name, userID);
    return { result: 0, data: { userID, token: channelSessions.open(userID) } };
  },

  /**
   * Creates an order. If the player has an unpaid order for the same product, returns that order instead, so that the
   * player cannot pay twice.
   */
  '/pay/getH5OrderID'(world, fields): Reply<{ orderID: string }> {
    const { userID = '', productID = '', amount = '' } = fields;
    if (!isSigned(fields)) return UNSIGNED;
    if (!world.hasCashDesk) return CLOSED;
    const order = { userID, productID, amount };
    const orderID = orderIds(world).get(playerAndProduct(order)) ?? randomUUID();
    orderIds(world).set(playerAndProduct(order), orderID);
    orders(world).set(orderID, order);
    return { result: 0, data: { orderID } };
  },

  '/pay/h5'(world, { orderID = '' }) {
    const order = orderOf(world, orderID);
    return order ? cashDesk(orderID, order) : NO_SUCH_ORDER;
  },

  /** Pays an order. The game gives the player the product before this reply is sent. */
  '/pay/h5/settle'(world, { orderID = '' }) {
    const order = orderOf(world, orderID);
    if (!order) return refuse(NO_SUCH_ORDER);
    const answer = orderPaid(world, signed({ orderID, ...order }));
    if (answer.result === 0) {
      orders(world).delete(orderID);
      orderIds(world).delete(playerAndProduct(order));
      // Delete the record of the order. Orders cost nothing here, so players could fill the disk with records.
      forgetOrder(world, orderID);
    }
    return answer;
  },

  /** Checks a receipt of an app shop. Here, a receipt is the signature of the product and the transaction. */
  '/pay/ios/validate'(_world, fields) {
    if (!isSigned(fields)) return UNSIGNED;
    const { productID, transactionID, receipt } = fields;
    return isSigned({ productID, transactionID, sign: receipt }) ? { result: 0 } : refuse('收据无效');
  },
} satisfies Routes;
