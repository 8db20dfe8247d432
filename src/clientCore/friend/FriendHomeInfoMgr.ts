import { LocalInfo } from '#clientCore/data/LocalInfo';
import { MapInfo } from '#clientCore/map/MapInfo';
import * as net from '#core/net/net';
import { StringUtils } from '#core/util/StringUtils';
import * as xls from '#core/xls/xls';
import { pb } from '#pb';

const [SPED_UP, LIKED] = [1, 2];
const [NAME, TEXT, TIME, HEART] = ['#2a7f9e', '#6b4432', '#44802c', '#d94b4b'];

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

  /** What a visitor did for a home, as rich text. */
  createVisitMsg(visit: pb.VistorEventLogInfo, ownerId: number, ownerNick: string): string {
    const { nick, eventType, buildId, reduceTime } = visit;
    const owner = ownerId === LocalInfo.uid ? '你' : `${ownerNick}玩家`;
    const parts = [nick, NAME];
    if (eventType === LIKED) parts.push(`给${owner}的家园`, TEXT, '点赞', HEART, '啦！', TEXT);
    if (eventType === SPED_UP) {
      const building = xls.get('manageBuildingId').get(buildId)!.name;
      const time = StringUtils.getTimeStr2(reduceTime);
      parts.push(`给${owner}的${building}`, TEXT, `加速${time}`, TIME, '！', TEXT);
    }
    return StringUtils.getColorText2(parts);
  }
}
