import { ChannelControl } from '#clientCore/channel/ChannelControl';
import { setAge } from '#clientCore/channel/channelReports';
import { ServerManager } from '#clientCore/channel/ServerManager';
import { GlobalConfig } from '#clientCore/config/GlobalConfig';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import * as net from '#core/net/net';
import { pb } from '#pb';
import { GROWN_UP } from '#rules/realName';

/** Signs in as any player, without a password and as an adult. Only test servers allow this. */
export async function signInAs(uid: number): Promise<void> {
  const session = await fetch('/control/session', { method: 'POST', body: JSON.stringify({ uid }) });
  const { token } = await session.json();
  Object.assign(GlobalConfig, { uid, token });
  LocalInfo.uid = uid;
  setAge(GROWN_UP);
  await ServerManager.connect(await ChannelControl.ins.pickGetway(), uid);
  const { onlines } = await net.sendAndWait(new pb.cs_gateway_get_online_list());
  GlobalConfig.onlineId = onlines[0].id;
  GlobalConfig.serverShowName = onlines[0].name;
  const entry = new pb.cs_gateway_enter_server({ token, onlineId: GlobalConfig.onlineId });
  ServerManager.curServerTime = (await net.sendAndWait(entry)).curTimestamp;
}
