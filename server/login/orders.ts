import type { Reply } from '#proto/services';
import { LOGIN_EXPIRED } from '#rules/refusals';
import { GameError } from '../core/GameError';
import type { Routes } from '../core/routes';
import { row } from '../core/tables';
import type { World } from '../core/World';
import { checkOffer } from '../recharge';
import { aggregatorRoutes } from './aggregator';
import { deliverOrder } from './deliveries';
import { signed } from './signature';

/** Runs `order` for the player whom the token belongs to. Errors become replies. */
function forPlayer<Data>(world: World, token: string, order: (uid: number) => Reply<Data>): Reply<Data> {
  const uid = world.sessions.uidOf(token);
  if (!world.players.has(uid)) return { result: LOGIN_EXPIRED, err_desc: '登录已失效，请重新登录' };
  try {
    return order(uid);
  } catch (error) {
    if (!(error instanceof GameError)) throw error;
    return { result: 1, err_desc: row('ServerErrorConf', error.id)?.Msg ?? error.desc };
  }
}

/** Sends players' orders to the aggregator. The requests are signed with a secret key, so clients cannot send them. */
export const orderRoutes: Routes = {
  '/order/web': (world, { token = '', productID = '' }) =>
    forPlayer(world, token, (uid) => {
      // Use the id from the table. The player's text can spell the same id in two ways, such as "4" and " 4", which
      // would create two orders.
      const { id, cost } = checkOffer(world, world.player(uid), Number(productID));
      const order = signed({ userID: String(uid), productID: String(id), amount: String(cost) });
      return aggregatorRoutes['/pay/getH5OrderID'](world, order);
    }),

  '/order/ios': (world, { token = '', productID = '', transactionID = '', receipt = '' }) =>
    forPlayer(world, token, (uid) => {
      const order = signed({ productID, transactionID, receipt });
      const answer = aggregatorRoutes['/pay/ios/validate'](world, order);
      return answer.result === 0
        ? deliverOrder(world, `ios ${transactionID}`, uid, Number(productID))
        : answer;
    }),
};
