import { GlobalConfig } from '#clientCore/config/GlobalConfig';
import type { RequestError } from '#core/net/ErrorCode';
import * as net from '#core/net/net';
import { pb } from '#pb';
import { LOGIN_EXPIRED } from '#rules/refusals';
import { Milestone } from './Channel';
import { ChannelConfig } from './ChannelConfig';
import { ChannelControl } from './ChannelControl';
import { NativeMgr } from './NativeMgr';
import { RealManager } from './RealManager';
import { ServerManager } from './ServerManager';

/**
 * Enters a server. Returns null for minors who may not play now and for players who must log in again. In both cases, a
 * box shows the reason.
 */
export async function enterServer(
  { id, name }: pb.onlineInfo,
  account: string,
  shownName: string,
): Promise<pb.sc_gateway_enter_server | null> {
  const request = new pb.cs_gateway_enter_server({
    onlineId: id,
    account,
    channel: ChannelConfig.channelId,
    subChannel: ChannelConfig.subChannelId,
    token: GlobalConfig.token,
    phoneOS: NativeMgr.instance.phoneOS,
    macAddress: NativeMgr.instance.getIMEI(),
  });
  const reply = await net.sendAndWait(request).catch((failure: RequestError) => {
    if (failure.id !== LOGIN_EXPIRED) throw failure;
    ChannelControl.ins.offerLogin(failure.desc);
  });
  if (!reply) return null;
  Object.assign(GlobalConfig, { onlineId: id, serverId: id, serverName: name, serverShowName: shownName });
  ServerManager.curServerTime = reply.curTimestamp;
  RealManager.ins.setInfo(reply);
  ChannelControl.ins.reportRoleData(Milestone.SERVER);
  return RealManager.ins.checkPlayGame() ? reply : null;
}
