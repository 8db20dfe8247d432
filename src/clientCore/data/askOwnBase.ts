import * as net from '#core/net/net';
import { pb } from '#pb';
import { LocalInfo } from './LocalInfo';

/** What the server tells everybody of this player, as it is now. */
export async function askOwnBase(): Promise<pb.UserBase> {
  const { userInfos } = await net.sendAndWait(new pb.cs_get_user_base_info({ uids: [LocalInfo.uid] }));
  return userInfos[0];
}
