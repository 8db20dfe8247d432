import * as alert from '#clientCore/alert/alert';
import { GoodsInfo } from '#clientCore/data/GoodsInfo';
import { RoleManager } from '#clientCore/data/RoleManager';
import { replyOrChange, replyOrDone } from '#core/net/lostReply';
import * as net from '#core/net/net';
import { HashMap } from '#core/util/HashMap';
import { RedPoint } from '#core/util/RedPoint';
import * as xls from '#core/xls/xls';
import { pb } from '#pb';
import {
  ALBUM_RED_POINT,
  BADGE_RED_POINTS,
  CO_TYPE,
  type CollectionKind,
  nextProgressRow,
  type ProgressRow,
} from '#rules/collection';
import { CoBadgeInfo } from './CoBadgeInfo';
import { CoBigEventInfo } from './CoBigEventInfo';
import { CoRoleInfo } from './CoRoleInfo';

export const ALL_BADGES = 0;
/** Ids of badges that no list shows. Their points still count. */
const HIDDEN_BADGES = [7, 8];
const SORT_GROUP = 1000;
const CLAIMED = '1';
const REWARD_TITLE = '获得奖励';

/** The player's album: collected things and claimed rewards. Each kind is loaded when a page first needs it. */
export class CollectManager {
  private static _instance?: CollectManager;

  static get instance(): CollectManager {
    CollectManager._instance ??= new CollectManager();
    return CollectManager._instance;
  }

  private readonly _infoHash = new HashMap<true>();
  private readonly _badgeHash = new HashMap<CoBadgeInfo>();
  /** Id of the last claimed progress reward, by kind. */
  private readonly _collectProgressHash = new HashMap<number>();
  private readonly _clothHaveGetReward = new HashMap<boolean>();
  private _role: CoRoleInfo[] = [];
  private _event: CoBigEventInfo[] = [];
  private _weekRecord: pb.ReportInfo[] = [];

  /**
   * Loads the data of one kind of collection, unless it is already loaded. Badges are loaded every time, because their
   * counts change while the player plays.
   */
  async reqInfo(kind: CollectionKind): Promise<void> {
    if (kind === CO_TYPE.BADGE) await this.loadBadges();
    else if (this._infoHash.has(kind)) return;
    else if (kind === CO_TYPE.CLOTH) await this.loadSuits();
    else if (kind === CO_TYPE.ROLE) await this.loadRoleSets();
    else if (kind === CO_TYPE.EVENT) await this.loadEvents();
    this._infoHash.add(kind, true);
  }

  // ---- badges

  private async loadBadges(): Promise<void> {
    await Promise.all([xls.load('collectAchievement'), xls.load('collectReward')]);
    const flag = this._infoHash.has(CO_TYPE.BADGE) ? 1 : 0;
    const { badgeList, rewardId } = await net.sendAndWait(new pb.cs_get_all_badge_collections_info({ flag }));
    for (const badge of badgeList) this.keepBadge(badge);
    this._collectProgressHash.add(CO_TYPE.BADGE, rewardId);
  }

  private keepBadge(badge: pb.badgeCollect): void {
    const row = xls.get('collectAchievement').get(badge.badgeId);
    if (row) this._badgeHash.add(badge.badgeId, new CoBadgeInfo(badge, row));
  }

  /** Badges of a type. Those with a reward to claim come first, complete ones last. */
  getBadgeListBytype(type: number): CoBadgeInfo[] {
    return this._badgeHash
      .getValues()
      .filter((badge) => (type === ALL_BADGES || badge.type === type) && !HIDDEN_BADGES.includes(badge.id))
      .sort((one, other) => this.sortLv(other) - this.sortLv(one));
  }

  sortLv({ id, nowHaveReward, isComplete }: CoBadgeInfo): number {
    if (nowHaveReward) return SORT_GROUP + id;
    return isComplete ? id - SORT_GROUP : id;
  }

  /**
   * Returns the player's badge points, and how many points the next progress reward needs. If all are claimed, returns
   * the points for the last reward.
   */
  getCollectProgress(kind: CollectionKind): { now: number; total: number; haveRwd: boolean } {
    if (kind !== CO_TYPE.BADGE || !this._collectProgressHash.has(kind))
      return { now: 0, total: 0, haveRwd: false };
    const next = this.nextProgress(kind);
    const total = (next ?? progressRows(kind).at(-1)!).rewardMax;
    const points = this._badgeHash.getValues().reduce((sum, badge) => sum + badge.totalGetPoint, 0);
    return { now: Math.min(points, total), total, haveRwd: next !== undefined && points >= total };
  }

  private nextProgress(kind: CollectionKind): ProgressRow | undefined {
    return nextProgressRow(progressRows(kind), this._collectProgressHash.get(kind)!);
  }

  async getBadgeReward(badgeId: number): Promise<void> {
    const request = new pb.cs_get_badge_collections_reward({ badgeId });
    const step = () => this._badgeHash.get(badgeId)!.srvData.rewardStep;
    const reply = await replyOrChange(net.sendAndWait(request), step, () => this.loadBadges());
    if (reply) {
      alert.showReward(GoodsInfo.createArray(reply.rewardInfo), REWARD_TITLE);
      this.keepBadge(reply.badgeInfo!);
    }
    void RedPoint.reqRedPointRefresh(BADGE_RED_POINTS[this._badgeHash.get(badgeId)!.type]);
  }

  async getCollectProgressReward(type: CollectionKind): Promise<void> {
    const request = new pb.cs_get_achievement_collections_reward({ type });
    const lastClaimed = () => this._collectProgressHash.get(type);
    const reply = await replyOrChange(net.sendAndWait(request), lastClaimed, () => this.loadBadges());
    if (reply) {
      alert.showReward(GoodsInfo.createArray(reply.rewardInfo), REWARD_TITLE);
      this._collectProgressHash.add(type, reply.rewardId);
    }
    void RedPoint.reqRedPointRefresh(ALBUM_RED_POINT.PROGRESS);
  }

  // ---- suits

  private async loadSuits(): Promise<void> {
    await xls.load('collectSuits');
    const { status } = await net.sendAndWait(new pb.cs_get_collect_suit_reward_status());
    for (const [index, { suitsId }] of xls.get('collectSuits').getValues().entries())
      this._clothHaveGetReward.add(suitsId, status[index] === CLAIMED);
  }

  getClothGetedReward(suitId: number): boolean {
    return this._clothHaveGetReward.get(suitId) === true;
  }

  async getClothReward(suitId: number): Promise<void> {
    const request = new pb.cs_get_collect_suit_reward({ suitId });
    const isClaimed = () => this.getClothGetedReward(suitId);
    const reply = await replyOrChange(net.sendAndWait(request), isClaimed, () => this.loadSuits());
    if (reply) alert.showReward(GoodsInfo.createArray(reply.itms));
    this._clothHaveGetReward.add(suitId, true);
    void RedPoint.reqRedPointRefresh(ALBUM_RED_POINT.SUIT);
  }

  // ---- sets of characters

  private async loadRoleSets(): Promise<void> {
    await xls.load('collectCharactercg');
    this.onCoRoleInfoBack(await net.sendAndWait(new pb.cs_get_role_filed_status()));
  }

  onCoRoleInfoBack({ status }: pb.sc_get_role_filed_status): void {
    const rows = xls.get('collectCharactercg').getValues();
    this._role = rows.map((row, index) => new CoRoleInfo(row, status[index] === CLAIMED));
  }

  getCoRoleInfos(): readonly CoRoleInfo[] {
    return this._role;
  }

  getCoRoleInfoById(id: number): CoRoleInfo {
    return this._role[id - 1];
  }

  /**
   * Claims the reward of a set of characters. Returns the attributes that all claimed sets add to the player's own
   * character.
   */
  async getCoRoleReward(filedId: number): Promise<pb.ExtAttr[]> {
    const roles = RoleManager.instance;
    const request = new pb.cs_get_role_filed_reward({ filedId });
    const reply = await replyOrDone(net.sendAndWait(request), async () => {
      const { status } = await net.sendAndWait(new pb.cs_get_role_filed_status());
      await roles.reload();
      return status[filedId - 1] === CLAIMED;
    });
    if (reply) roles.getSelfInfo().srvData.achvAttrs = reply.achvAttrs;
    this.getCoRoleInfoById(filedId).rewarded = true;
    void RedPoint.reqRedPointRefresh(ALBUM_RED_POINT.ROLE_SET);
    return roles.getSelfInfo().srvData.achvAttrs;
  }

  // ---- chronicle and weekly report

  private async loadEvents(): Promise<void> {
    await Promise.all([xls.load('collectChronicle'), xls.load('collectWeekly')]);
    const { chronicleInfo } = await net.sendAndWait(new pb.cs_get_chronicle_info());
    this._event = chronicleInfo.flatMap((entry) => {
      const row = xls.get('collectChronicle').get(entry.id);
      return row ? [new CoBigEventInfo(entry, row)] : [];
    });
    this._weekRecord = (await net.sendAndWait(new pb.cs_get_weekly_report())).weeklyReport;
  }

  getCoEventInfoByType(type: number): CoBigEventInfo[] {
    return this._event.filter(({ xlsInfo }) => xlsInfo.chronicleType === type);
  }

  getWeekRecord(): readonly pb.ReportInfo[] {
    return this._weekRecord;
  }
}

function progressRows(kind: CollectionKind): ProgressRow[] {
  return xls
    .get('collectReward')
    .getValues()
    .filter(({ rewardType }) => rewardType === kind);
}
