import { LocalInfo } from '#clientCore/data/LocalInfo';
import * as net from '#core/net/net';
import { PendingReqItem } from '#core/net/PendingReqItem';
import { pb } from '#pb';
import { ENTRANCES } from '#rules/serverStatus';

/** The server's door for tests, for tests that run in a page. */
export async function control(action: string, body: object): Promise<any> {
  const response = await fetch(`/control/${action}`, { method: 'POST', body: JSON.stringify(body) });
  return response.json();
}

/**
 * Enters the game server as a new grown-up player, who has these things already.
 * All tests in pages share one server, so no two files may use the same uid.
 */
export async function enterAs(uid: number, fields: object = {}): Promise<void> {
  await control('player', { uid, ...fields });
  const { token } = await control('session', { uid });
  net.init();
  await net.connect(`${location.origin.replace('http', 'ws')}/game`, uid);
  await net.sendAndWait(new pb.cs_gateway_enter_server({ token, onlineId: ENTRANCES[0] }));
  LocalInfo.age = 18;
}

/** Does what asks the server at once for something whose reply gets lost. What it asks after that is answered. */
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
