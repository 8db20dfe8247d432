import { LocalInfo } from '#clientCore/data/LocalInfo';
import { MapInfo } from '#clientCore/map/MapInfo';
import { EventManager } from '#core/event/EventManager';
import * as net from '#core/net/net';
import { StringUtils } from '#core/util/StringUtils';
import * as xls from '#core/xls/xls';
import { pb } from '#pb';
import { update } from '#proto/fields';
import { LIKED, SPED_UP } from '#rules/homeVisit';

declare module '#core/event/EventManager' {
  interface GlobalEvents {
    visits_changed: [];
  }
}

const [NAME, TEXT, TIME, LIKE] = ['#00ffff', '#000000', '#00ff00', '#ff3300'];

/** Loads the visitors' log of a home, its owner, and the visitors who helped most, in the order of the ranking. */
export async function loadVisits(homeId: number) {
  const home = await net.sendAndWait(new pb.cs_get_home_friend_info({ homeId }));
  const uids = [homeId, ...home.ranks.map(({ userid }) => userid)];
  const { userInfos } = await net.sendAndWait(new pb.cs_get_user_base_info({ uids }));
  const [owner, ...helpers] = userInfos;
  return { home, owner, helpers };
}

/** Data of the home that the player is visiting. It is cleared when the next home is requested. */
export class FriendHomeInfoMgr {
  static readonly ins = new FriendHomeInfoMgr();
  friendBaseInfo?: pb.UserBase;
  /** Visitors' log and ranking of the home, and whether the player is a friend of the owner and has liked the home. */
  friendHomeInfo?: pb.sc_get_home_friend_info;
  /** Players in the home's ranking, in the same order. */
  friendRankInfo: pb.UserBase[] = [];

  async checkFriendInfo(uid: number): Promise<void> {
    this.friendBaseInfo = undefined;
    this.friendHomeInfo = undefined;
    this.friendRankInfo = [];
    const { userInfos } = await net.sendAndWait(new pb.cs_get_user_base_info({ uids: [uid] }));
    this.friendBaseInfo = userInfos[0];
  }

  async getFriendRankInfo(): Promise<void> {
    const { home, helpers } = await loadVisits(Number.parseInt(MapInfo.mapData, 10));
    this.friendHomeInfo = home;
    this.friendRankInfo = helpers;
  }

  /** Reloads the data while the player is in the home, because visitors may have helped there meanwhile. */
  async refresh(): Promise<void> {
    const { friendHomeInfo: known } = this;
    if (!known || !MapInfo.isOthersHome) return;
    const { home, owner, helpers } = await loadVisits(Number.parseInt(MapInfo.mapData, 10));
    if (this.friendHomeInfo !== known) return;
    const { isFriend, isZan, ranks, logs } = home;
    update(known, { isFriend, isZan, ranks, logs });
    this.friendBaseInfo = owner;
    this.friendRankInfo = helpers;
    EventManager.event('visits_changed');
  }

  /** Stores the new owner data and visitors' log from a push message. */
  onHomeChange({ owner, visits }: pb.sc_notify_user_build_change): void {
    const { friendBaseInfo, friendHomeInfo } = this;
    if (!friendHomeInfo || !owner || owner.userid !== friendBaseInfo!.userid) return;
    this.friendBaseInfo = owner;
    friendHomeInfo.logs = visits;
    EventManager.event('visits_changed');
  }

  /** Describes in rich text what a visitor did for a home. */
  static createVisitMsg(visit: pb.VistorEventLogInfo, ownerId: number, ownerNick: string): string {
    const { nick, eventType, buildId, reduceTime } = visit;
    const owner = FriendHomeInfoMgr.getNameByFriendID(ownerId, ownerNick);
    const parts = [nick, NAME];
    if (eventType === LIKED) parts.push(`给${owner}的家园`, TEXT, '点赞', LIKE, '啦！', TEXT);
    if (eventType === SPED_UP) {
      const building = xls.get('manageBuildingId').get(buildId)?.name ?? '建筑';
      const time = StringUtils.getTimeStr2(reduceTime);
      parts.push(`给${owner}的${building}`, TEXT, `加速${time}`, TIME, '！', TEXT);
    }
    return StringUtils.getColorText2(parts);
  }

  static getNameByFriendID(uid: number, nick: string): string {
    return uid === LocalInfo.uid ? '你' : `${nick}玩家`;
  }
}
