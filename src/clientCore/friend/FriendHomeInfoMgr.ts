import { MapInfo } from '#clientCore/map/MapInfo';
import * as net from '#core/net/net';
import { pb } from '#pb';

/** The home that the player visits. */
export class FriendHomeInfoMgr {
  static readonly ins = new FriendHomeInfoMgr();
  friendBaseInfo?: pb.UserBase;
  /** How the player stands to the home, and what visitors did for it. */
  friendHomeInfo?: pb.sc_get_home_friend_info;
  /** The players of its ranking, in the same order. */
  friendRankInfo: pb.UserBase[] = [];

  async checkFriendInfo(uid: number): Promise<void> {
    const { userInfos } = await net.sendAndWait(new pb.cs_get_user_base_info({ uids: [uid] }));
    this.friendBaseInfo = userInfos[0];
  }

  async getFriendRankInfo(): Promise<void> {
    const homeId = Number.parseInt(MapInfo.mapData, 10);
    this.friendHomeInfo = await net.sendAndWait(new pb.cs_get_home_friend_info({ homeId }));
    const uids = this.friendHomeInfo.ranks.map(({ userid }) => userid);
    if (uids.length === 0) return;
    const { userInfos } = await net.sendAndWait(new pb.cs_get_user_base_info({ uids }));
    this.friendRankInfo = userInfos;
  }
}
