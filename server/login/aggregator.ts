import { randomUUID } from 'node:crypto';
import type { Reply } from '#proto/services';
import type { Routes } from '../core/routes';
import { Sessions } from '../core/Sessions';
import { worldData } from '../core/World';
import { newNumber } from './accounts';
import { cashDesk } from './cashDesk';
import { deliveryRoutes } from './deliveries';
import { isSigned, signed } from './signature';

const aggregator = worldData('aggregator', () => ({
  /** The game's players by their channel and their name there. */
  users: {} as Record<string, number>,
  /** What is ordered and not paid yet. */
  orders: {} as Record<string, { userID: string; productID: string; amount: string }>,
}));
/** Who has logged in through a channel. */
export const channelUsers = new Sessions();

const UNSIGNED = { result: 1, err_desc: '签名错误' };
const NO_SUCH_ORDER = { result: 1, err_desc: '没有这个订单' };

/** Stands in for the service that joins the channels of many shops. It takes no money. */
export const aggregatorRoutes = {
  '/user/getToken'(world, fields) {
    if (!isSigned(fields)) return UNSIGNED;
    const { users } = aggregator(world);
    const name = `${fields.channelID}:${fields.sdkUserID}`;
    users[name] ??= newNumber(world);
    return { result: 0, data: { userID: users[name], token: channelUsers.open(users[name]) } };
  },

  /** Who orders the same again before paying gets the same order, so that it can't be paid twice. */
  '/pay/getH5OrderID'(world, fields): Reply<{ orderID: string }> {
    const { userID = '', productID = '', amount = '' } = fields;
    if (!isSigned(fields)) return UNSIGNED;
    const { orders } = aggregator(world);
    const isSame = (id: string) => orders[id].userID === userID && orders[id].productID === productID;
    const orderID = Object.keys(orders).find(isSame) ?? randomUUID();
    orders[orderID] = { userID, productID, amount };
    return { result: 0, data: { orderID } };
  },

  '/pay/h5'(world, { orderID = '' }) {
    const { orders } = aggregator(world);
    return Object.hasOwn(orders, orderID) ? cashDesk(orderID, orders[orderID]) : NO_SUCH_ORDER.err_desc;
  },

  /** The game hears of the payment before the player does. */
  async '/pay/h5/settle'(world, { orderID = '' }, visit) {
    const { orders } = aggregator(world);
    if (!Object.hasOwn(orders, orderID)) return NO_SUCH_ORDER;
    const answer = await deliveryRoutes['/order/paid']!(
      world,
      signed({ orderID, ...orders[orderID] }),
      visit,
    );
    if (answer.result === 0) delete orders[orderID];
    return answer;
  },

  /** A receipt of this world is the signature under its product and transaction. */
  '/pay/ios/validate'(_world, fields) {
    if (!isSigned(fields)) return UNSIGNED;
    const { productID, transactionID, receipt } = fields;
    return isSigned({ productID, transactionID, sign: receipt })
      ? { result: 0 }
      : { result: 1, err_desc: '收据无效' };
  },
} satisfies Routes;
