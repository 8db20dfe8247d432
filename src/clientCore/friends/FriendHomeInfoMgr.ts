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

/** What visitors did for a home, whose it is, and who helped most, in the order of the ranking. */
export async function askForVisits(homeId: number) {
  const home = await net.sendAndWait(new pb.cs_get_home_friend_info({ homeId }));
  const uids = [homeId, ...home.ranks.map(({ userid }) => userid)];
  const { userInfos } = await net.sendAndWait(new pb.cs_get_user_base_info({ uids }));
  const [owner, ...helpers] = userInfos;
  return { home, owner, helpers };
}

/** The home that the player visits. Nothing is left of the last one once the next has been asked for. */
export class FriendHomeInfoMgr {
  static readonly ins = new FriendHomeInfoMgr();
  friendBaseInfo?: pb.UserBase;
  /** How the player stands to the home, and what visitors did for it. */
  friendHomeInfo?: pb.sc_get_home_friend_info;
  /** The players of its ranking, in the same order. */
  friendRankInfo: pb.UserBase[] = [];

  async checkFriendInfo(uid: number): Promise<void> {
    this.friendBaseInfo = undefined;
    this.friendHomeInfo = undefined;
    this.friendRankInfo = [];
    const { userInfos } = await net.sendAndWait(new pb.cs_get_user_base_info({ uids: [uid] }));
    this.friendBaseInfo = userInfos[0];
  }

  async getFriendRankInfo(): Promise<void> {
    const { home, helpers } = await askForVisits(Number.parseInt(MapInfo.mapData, 10));
    this.friendHomeInfo = home;
    this.friendRankInfo = helpers;
  }

  /** The same while the player is there: they or others may have done something since. */
  async refresh(): Promise<void> {
    const { friendHomeInfo: known } = this;
    if (!known || !MapInfo.isOthersHome) return;
    const { home, owner, helpers } = await askForVisits(Number.parseInt(MapInfo.mapData, 10));
    if (this.friendHomeInfo !== known) return;
    const { isFriend, isZan, ranks, logs } = home;
    update(known, { isFriend, isZan, ranks, logs });
    this.friendBaseInfo = owner;
    this.friendRankInfo = helpers;
    EventManager.event('visits_changed');
  }

  /** Others have been there, or the owner is shown otherwise now. */
  hear({ owner, visits }: pb.sc_notify_user_build_change): void {
    const { friendBaseInfo, friendHomeInfo } = this;
    if (!friendHomeInfo || !owner || owner.userid !== friendBaseInfo!.userid) return;
    this.friendBaseInfo = owner;
    friendHomeInfo.logs = visits;
    EventManager.event('visits_changed');
  }

  /** What a visitor did for a home, as rich text. */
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
