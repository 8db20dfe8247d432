import * as net from '#core/net/net';
import { pb } from '#pb';

/** The home that the player visits. */
export class FriendHomeInfoMgr {
  static readonly ins = new FriendHomeInfoMgr();
  friendBaseInfo?: pb.UserBase;

  async checkFriendInfo(uid: number): Promise<void> {
    const { userInfos } = await net.sendAndWait(new pb.cs_get_user_base_info({ uids: [uid] }));
    this.friendBaseInfo = userInfos[0];
  }

  async getFriendRankInfo(): Promise<void> {}
}
