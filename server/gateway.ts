import { feature } from './core/feature';
import { GameError, REFUSED } from './core/GameError';

/** Entering the game and staying in it. */
export default feature({
  entry: {
    gateway_enter_server(world, connection, request) {
      const uid = world.sessions.uidOf(request.token);
      if (!uid) throw new GameError(REFUSED.UNKNOWN, '登录已失效，请重新登录');
      world.playerOrNew(uid);
      connection.uid = uid;
      return { isCreate: 1 };
    },
  },
  handlers: {
    sync_user_online: (world) => ({ SvrNowTime: world.clock.nowMs }),
  },
});
