import { LocalInfo } from '#clientCore/data/LocalInfo';
import * as net from '#core/net/net';
import { PendingReqItem } from '#core/net/PendingReqItem';
import { pb } from '#pb';
import { ENTRANCES } from '#rules/serverStatus';

/** Actions of the control API that affect one player. The clock is shared: all tests in pages use the same server. */
type PlayerAction = 'cut' | 'delay' | 'drop' | 'fail' | 'mute' | 'player' | 'push' | 'session';

/** Sends a request to the server's control API, from tests that run in a page. */
export async function control(action: PlayerAction, body: object): Promise<any> {
  const response = await fetch(`/control/${action}`, { method: 'POST', body: JSON.stringify(body) });
  return response.json();
}

/**
 * Enters the game server as a new adult player with these fields. All tests in pages share one server, so each file
 * needs its own uids.
 */
export async function enterAs(uid: number, fields: object = {}): Promise<void> {
  await control('player', { uid, ...fields });
  const { token } = await control('session', { uid });
  net.init();
  await net.connect(`${location.origin.replace('http', 'ws')}/game`, uid);
  await net.sendAndWait(new pb.cs_gateway_enter_server({ token, onlineId: ENTRANCES[0] }));
  LocalInfo.age = 18;
}

/** Runs `act`, whose first request gets no reply and times out soon. Later requests are answered. */
export async function withoutReply<Result>(
  uid: number,
  name: string,
  act: () => Result,
): Promise<Awaited<Result>> {
  const { defaultTimeOut } = PendingReqItem;
  await control('mute', { uid, name });
  PendingReqItem.defaultTimeOut = 200;
  const result = act();
  PendingReqItem.defaultTimeOut = defaultTimeOut;
  return await result;
}
