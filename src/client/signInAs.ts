import { ChannelControl } from '#clientCore/channel/ChannelControl';
import { setAge } from '#clientCore/channel/channelReports';
import { ServerManager } from '#clientCore/channel/ServerManager';
import { GlobalConfig } from '#clientCore/config/GlobalConfig';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import * as net from '#core/net/net';
import { pb } from '#pb';
import { GROWN_UP } from '#rules/realName';
import { ENTRANCES } from '#rules/serverStatus';
import type { BeanEntry } from './appBeans';
import { sendAhead } from './loadAhead';

interface Session {
  gateway: string;
  token: string;
}

/**
 * Returns the start-up step that signs in as any player, without a password and as an adult. Only test servers allow
 * this.
 */
export function signInAs(uid: number): BeanEntry {
  // Opens while the steps before this one run. If this step fails, its next attempt opens another session.
  let session: Promise<Session> | undefined = openSession(uid);
  session.catch(() => {});
  const bean = class {
    async start(): Promise<void> {
      const opened = session ?? openSession(uid);
      session = undefined;
      await enter(uid, await opened);
      sendAhead();
    }
  };
  return { bean, str: '登录。。。' };
}

/** Opens the connection and requests a session for a player. */
async function openSession(uid: number): Promise<Session> {
  const gateway = await ChannelControl.ins.pickGetway();
  ServerManager.connectEarly(gateway);
  const session = await fetch('/control/session', { method: 'POST', body: JSON.stringify({ uid }) });
  return { gateway, ...(await session.json()) };
}

async function enter(uid: number, { gateway, token }: Session): Promise<void> {
  Object.assign(GlobalConfig, { uid, token });
  LocalInfo.uid = uid;
  setAge(GROWN_UP);
  await ServerManager.connect(gateway, uid);
  const [onlineId] = ENTRANCES;
  const [{ onlines }, { curTimestamp }] = await Promise.all([
    net.sendAndWait(new pb.cs_gateway_get_online_list()),
    net.sendAndWait(new pb.cs_gateway_enter_server({ token, onlineId })),
  ]);
  Object.assign(GlobalConfig, { onlineId, serverShowName: onlines.find(({ id }) => id === onlineId)?.name });
  ServerManager.curServerTime = curTimestamp;
}
