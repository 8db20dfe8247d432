import { pb } from '#pb';
import type { Connection } from './core/Connection';
import { feature } from './core/feature';
import { GameError, REFUSED } from './core/GameError';
import type { World } from './core/World';

/** Makes the connection the player's only one. */
function enter(world: World, connection: Connection, token: string): void {
  const uid = world.sessions.uidOf(token);
  if (!uid) throw new GameError(REFUSED.UNKNOWN, '登录已失效，请重新登录');
  world.playerOrNew(uid);
  if (connection.uid !== uid) world.push(uid, new pb.sc_kick_off_user({ desc: '你的帐号在另一处登录了' }));
  connection.uid = uid;
}

/** Entering the game and staying in it. */
export default feature({
  entry: {
    gateway_enter_server(world, connection, { token }) {
      enter(world, connection, token);
      return { isCreate: 1 };
    },
    gateway_player_reconnect(world, connection, { token }) {
      enter(world, connection, token);
      return {};
    },
  },
  handlers: {
    sync_user_online: (world) => ({ SvrNowTime: world.clock.nowMs }),
  },
});
