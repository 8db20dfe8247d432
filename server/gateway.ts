import { pb } from '#pb';
import { untilMidnight } from '#rules/day';
import { LOGIN_EXPIRED } from '#rules/refusals';
import { ENTRANCES, ServerStatus } from '#rules/serverStatus';
import type { Requester } from './core/Connection';
import { feature } from './core/feature';
import { GameError, REFUSED } from './core/GameError';
import { settings } from './core/settings';
import { type Player, type World, worldData } from './core/World';
import { continuePlaying, paidThisMonth, playedToday, startPlaying } from './playTime';

const RECOMMENDED = 3;
const ROOM = 50;
const IS_ELSEWHERE = '你的账号在另一处登录了';

const entrances = worldData('entrances', () => ({
  /** The entrance (an entry in the server list) that each online player has chosen, by player id. */
  taken: {} as Record<number, number>,
}));

function statusOf(world: World, entrance: number): number {
  const people = Object.values(entrances(world).taken).filter((each) => each === entrance).length;
  if (people >= ROOM) return ServerStatus.FULL;
  if (people >= ROOM / 2) return ServerStatus.HOT;
  return ENTRANCES.indexOf(entrance) < RECOMMENDED ? ServerStatus.RECOMMENDED : ServerStatus.IDLE;
}

function checkEntrance(entrance: number): void {
  if (!ENTRANCES.includes(entrance)) throw new GameError(REFUSED.UNKNOWN, 'unknown entrance');
}

function uidOf(world: World, token: string, why: string, account = ''): number {
  const isDeveloper = world.isInternal && token === settings.developerToken;
  const uid = isDeveloper ? Number(account) : world.sessions.uidOf(token);
  if (!uid) throw new GameError(LOGIN_EXPIRED, why);
  return uid;
}

/**
 * Makes the requesting connection the account's only one. Returns the player, or undefined if the account has no role
 * yet.
 */
function enter(
  world: World,
  { connection, uid: before }: Requester,
  uid: number,
  entrance: number,
): Player | undefined {
  // Refuse to change a connection to another player, because the first player would stay online for ever.
  if (connection.uid && connection.uid !== uid)
    throw new GameError(REFUSED.UNKNOWN, 'this connection belongs to another player');
  // Refuse a request that was still waiting when the player entered on another connection.
  if (before && !connection.uid)
    throw new GameError(REFUSED.UNKNOWN, 'the player has entered on another connection');
  if (!connection.uid) world.kick(uid, new pb.sc_kick_off_user({ desc: IS_ELSEWHERE }));
  connection.enter(uid);
  const player = world.players.get(uid);
  if (!player) return undefined;
  entrances(world).taken[uid] = entrance;
  startPlaying(world, player);
  return player;
}

/** Requests to enter the game, to reconnect, and to show that the client is still there. */
export default feature({
  entry: {
    gateway_get_online_list: (world) => ({
      onlines: ENTRANCES.map((id) => {
        const status = statusOf(world, id);
        return new pb.onlineInfo({ id, name: `花园${id}`, host: `garden${id}`, status });
      }),
    }),
    gateway_enter_server(world, asker, { token, account, onlineId }) {
      const uid = uidOf(world, token, '登录已失效，请重新登录', account);
      checkEntrance(onlineId);
      if (statusOf(world, onlineId) === ServerStatus.FULL)
        throw new GameError(REFUSED.AS_TOLD, '服务器已经爆满啦QaQ');
      const player = enter(world, asker, uid, onlineId);
      if (player) world.playerArrived(player);
      return {
        isCreate: player ? 1 : 0,
        todayOnline: player && playedToday(world, player),
        payCount: player && paidThisMonth(world, player),
        curTimestamp: world.clock.now,
      };
    },
    gateway_player_reconnect(world, asker, { token, onlineId }) {
      const uid = uidOf(world, token, IS_ELSEWHERE);
      // A client that reconnects need not name an entrance (its choice in the server list).
      if (onlineId) checkEntrance(onlineId);
      enter(world, asker, uid, onlineId);
      return {};
    },
    sync_user_online(world, { connection }) {
      const { absence } = connection.heartbeat;
      connection.heartbeat.beat();
      const player = world.players.get(connection.uid);
      if (player) continuePlaying(world, player, absence);
      return { SvrNowTime: world.clock.nowMs };
    },
  },
  start(world) {
    entrances(world).taken = {};
    world.onLeft(({ uid }) => delete entrances(world).taken[uid]);
    // Sends the time at midnight. Clients then see that a new day has begun, and request all daily data again.
    world.clock.every(
      () => untilMidnight(world.clock.now),
      () => world.pushAll(new pb.sc_sync_user_online({ SvrNowTime: world.clock.nowMs })),
    );
  },
});
