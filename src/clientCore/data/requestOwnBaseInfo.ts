import * as net from '#core/net/net';
import { pb } from '#pb';
import { LocalInfo } from './LocalInfo';

/** Loads the data of this player that other players can see, too. */
export async function requestOwnBaseInfo(): Promise<pb.UserBase> {
  const { userInfos } = await net.sendAndWait(new pb.cs_get_user_base_info({ uids: [LocalInfo.uid] }));
  return userInfos[0];
}
