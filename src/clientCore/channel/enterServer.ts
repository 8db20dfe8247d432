import { GlobalConfig } from '#clientCore/frame/GlobalConfig';
import * as net from '#core/net/net';
import { pb } from '#pb';
import { Reached } from './Channel';
import { ChannelConfig } from './ChannelConfig';
import { ChannelControl } from './ChannelControl';
import { NativeMgr } from './NativeMgr';
import { RealManager } from './RealManager';
import { ServerManager } from './ServerManager';

/** Asks a server to let the player in. Its answer is kept back from minors who may not play now: a box tells why. */
export async function enterServer(
  { id, name }: pb.onlineInfo,
  account: string,
  shownName: string,
): Promise<pb.sc_gateway_enter_server | null> {
  const reply = await net.sendAndWait(
    new pb.cs_gateway_enter_server({
      onlineId: id,
      account,
      channel: ChannelConfig.channelId,
      subChannel: ChannelConfig.subChannelId,
      token: GlobalConfig.token,
      phoneOS: NativeMgr.instance.phoneOS,
      macAddress: NativeMgr.instance.getIMEI(),
    }),
  );
  Object.assign(GlobalConfig, { onlineId: id, serverId: id, serverName: name, serverShowName: shownName });
  ServerManager.curServerTime = reply.curTimestamp;
  RealManager.ins.setInfo(reply);
  ChannelControl.ins.reportRoleData(Reached.SERVER);
  return RealManager.ins.checkPlayGame() ? reply : null;
}
