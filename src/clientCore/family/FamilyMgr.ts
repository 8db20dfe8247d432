import * as alert from '#clientCore/alert/alert';
import { GlobalConfig } from '#clientCore/config/GlobalConfig';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { requestOwnBaseInfo } from '#clientCore/data/requestOwnBaseInfo';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { MapInfo } from '#clientCore/map/MapInfo';
import { MapManager } from '#clientCore/map/MapManager';
import { BuildingUpgradeConf } from '#clientCore/produce/BuildingUpgradeConf';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as net from '#core/net/net';
import { HashMap } from '#core/util/HashMap';
import { RedPoint } from '#core/util/RedPoint';
import * as xls from '#core/xls/xls';
import { pb } from '#pb';
import {
  type Authority,
  BaseBuild,
  CAN_DONATE,
  familyBuildingLevel,
  MEMBER_NEWS,
  vipDonations,
} from '#rules/family';
import { FAMILY_MAP } from '#rules/map';
import { LeaveAlert } from './LeaveAlert';

declare module '#core/event/EventManager' {
  interface GlobalEvents {
    [globalEvent.UPDATE_FAMILY_BUILD]: [notice: pb.sc_notify_family_build_change];
    family_changed: [];
    family_renewed: [];
  }
}

const BASE_BUILDING = 5;

/** The player's family: membership, buildings and orders. */
export class FamilyMgr {
  static readonly ins = new FamilyMgr();
  /** Latest data of the family from the server. */
  svrMsg?: pb.familyInfo;
  baseBuilds: pb.Build[] = [];
  /** Level of the family tree. No other building can have a higher level. */
  treeLv = 0;
  /** Orders by their `gettime`. Undefined until they are first needed. */
  orderMap?: HashMap<pb.fmlOrder>;
  /** Number of this week's orders that members have completed or deleted. */
  finishCut = 0;
  private leaveAlert?: LeaveAlert;

  setup(familyId: string): void {
    this.familyId = familyId;
    net.listen(pb.sc_notify_family_build_change, this, this.onBuildNotify);
    net.listen(pb.sc_family_order_notify, this, this.onSynOrder);
    EventManager.on('reconnected', this, this.catchUp);
    EventManager.on('day_began', this, this.startDay);
    EventManager.on(globalEvent.ITEM_BAG_CHANGE, this, this.countVipDonations);
  }

  /** Id of the player's family. Empty if the player has no family. */
  get familyId(): string {
    return LocalInfo.srvUserInfo?.familyId ?? '';
  }
  set familyId(id: string) {
    const hasChanged = id !== this.familyId;
    LocalInfo.srvUserInfo!.familyId = id;
    if (hasChanged) EventManager.event('family_changed');
  }

  checkInFamily(): boolean {
    return this.familyId !== '';
  }

  /** Opens the family's map. Without a family, opens the screen to find one. */
  async openFamily(): Promise<void> {
    if (this.checkInFamily()) await MapManager.prepareMapChange(this.loadInfo());
    if (this.checkInFamily()) await this.enterFamily();
    else await ModuleManager.open('familyAc.FamilyAcModule');
  }

  async loadInfo(): Promise<void> {
    const { fmlInfo } = await net.sendAndWait(new pb.cs_get_family_base_info({ fmlId: this.familyId }));
    this.svrMsg = fmlInfo ?? undefined;
    this.familyId = fmlInfo?.fmlId ?? '';
  }

  /**
   * Reloads the family's data, because the server does not push all changes, such as a new declaration. Screens that
   * show the data listen for `family_renewed`.
   */
  async refreshInfo(): Promise<void> {
    const request = new pb.cs_get_family_base_info({ fmlId: this.familyId });
    const { fmlInfo } = await net.sendAndWait(request, true, undefined, () => true);
    // After an expulsion, the old data stays until the player has closed the notice.
    if (!fmlInfo || !this.svrMsg) return;
    const { post } = this.svrMsg;
    this.svrMsg = fmlInfo;
    if (fmlInfo.post !== post) EventManager.event(globalEvent.SYN_POST_CHANAGE);
    EventManager.event('family_renewed');
  }

  enterFamily(): Promise<void> {
    return MapManager.enterFamily(this.familyId, FAMILY_MAP);
  }

  /** Deletes the family's data when the player is no longer a member, and leaves the family's map. */
  leaveFamily(): void {
    void RedPoint.reqRedPointRefresh(CAN_DONATE);
    if (MapInfo.isSelfFamily) {
      DialogMgr.ins.closeAllDialog();
      ModuleManager.closeModuleByName('family');
      void MapManager.enterHome(LocalInfo.uid);
    }
    this.setFamily('', '');
    this.svrMsg = undefined;
    this.cleanOrders();
  }

  // ---- membership

  /** Sets the player's family. An empty id means no family. */
  setFamily(familyId: string, familyName: string): void {
    LocalInfo.srvUserInfo!.familyName = familyName;
    this.familyId = familyId;
  }

  onMemberNotify(notice: pb.sc_family_member_notify): void {
    if (notice.type === MEMBER_NEWS.JOINED) this.onJoined(notice);
    else if (notice.type === MEMBER_NEWS.EXPELLED) this.onExpelled(notice);
    else if (notice.type === MEMBER_NEWS.NEW_POST) {
      if (this.svrMsg) this.svrMsg.post = notice.post;
      EventManager.event(globalEvent.SYN_POST_CHANAGE);
    }
    void RedPoint.reqRedPointRefresh(CAN_DONATE);
  }

  /** Reloads the family's data after a lost connection. The player may have joined or left a family in the meantime. */
  private async catchUp(): Promise<void> {
    this.cleanOrders();
    const { familyId: fmlId, familyName: fmlName } = await requestOwnBaseInfo();
    if (!fmlId && this.checkInFamily()) {
      this.leaveFamily();
      net.send(new pb.cs_get_remove_family_popout());
    } else if (fmlId && !this.checkInFamily()) this.onJoined({ fmlId, fmlName });
    else if (this.svrMsg) await this.refreshInfo();
  }

  private onJoined({ fmlId, fmlName }: Pick<pb.sc_family_member_notify, 'fmlId' | 'fmlName'>): void {
    if (this.checkInFamily()) return;
    this.setFamily(fmlId, fmlName);
    if (!ModuleManager.checkModuleOpen('familyAc')) return;
    const enter = () => {
      ModuleManager.closeAllOpenModule();
      // Do not return the promise: the question would cover the screen until the family's map is open.
      void this.openFamily();
    };
    const funArr = [enter, () => ModuleManager.closeAllOpenModule()];
    alert.showSmall('成功加入家族，是否进入？', { callBack: { caller: this, funArr } });
  }

  private onExpelled({ optPost, optNick }: pb.sc_family_member_notify): void {
    if (GlobalConfig.battleCopy) this.leaveFamily();
    // The server repeats this message after each reconnect, so do not open a second notice.
    else if (this.leaveAlert?.closed !== false) {
      this.leaveAlert = new LeaveAlert(optPost, optNick, () => this.leaveFamily());
      this.leaveAlert.open();
    }
  }

  /** Resets the number of today's donations at midnight, because a player may stay on the family's map. */
  private startDay(): void {
    if (this.svrMsg) this.svrMsg.donatedCnt = 0;
  }

  /**
   * Updates the number of extra donations that the player's VIP level allows. The level may rise while the player is on
   * the family's map.
   */
  private countVipDonations(): void {
    if (this.svrMsg) this.svrMsg.donateVipCnt = vipDonations(LocalInfo.vipLv);
  }

  /** Returns whether a member with this post has a certain right. */
  checkLimit(post: number, authority: Authority): boolean {
    return xls.get('familyPosition').get(post)?.[authority] === 1;
  }

  checkDonate(): boolean {
    const { donateBaseCnt = 0, donateVipCnt = 0, donatedCnt = 0 } = this.svrMsg ?? {};
    return donateBaseCnt + donateVipCnt > donatedCnt;
  }

  // ---- buildings

  /**
   * Returns whether the family has activities. They are unlocked with level 1 of its garden. Asks the server, because
   * the buildings are unknown until the player visits the family's map.
   */
  async hasActivities(): Promise<boolean> {
    const { builds } = await net.sendAndWait(new pb.cs_get_family_build_list({ fmlId: this.familyId }), true);
    const garden = builds.find(({ buildId }) => buildId === BaseBuild.GARDEN);
    const { buildingType } = xls.get('manageBuildingId').get(BaseBuild.GARDEN)!;
    const rows = BuildingUpgradeConf.getUpgradeInfos(buildingType) ?? [];
    return familyBuildingLevel(rows, garden?.attrs?.fAttrs?.donate ?? 0) > 0;
  }

  initBuilds(builds: readonly pb.Build[]): void {
    const ids = xls.get('manageBuildingId');
    this.baseBuilds = builds.filter(({ buildId }) => ids.get(buildId)?.type === BASE_BUILDING);
    for (const build of this.baseBuilds) this.calcuTreeLv(build);
  }

  calcuTreeLv({ buildId, attrs }: pb.Build): void {
    if (buildId === BaseBuild.TREE) this.treeLv = this.calculateBuildLv(buildId, attrs?.fAttrs?.donate ?? 0);
  }

  /** Returns the level of a building that has received this much experience from donations. */
  calculateBuildLv(id: number, experience: number): number {
    const { buildingType } = xls.get('manageBuildingId').get(id)!;
    const level = familyBuildingLevel(BuildingUpgradeConf.getUpgradeInfos(buildingType) ?? [], experience);
    return id === BaseBuild.TREE ? level : Math.min(level, this.treeLv);
  }

  getBuildLevel(id: number): number {
    const build = this.baseBuilds.find(({ buildId }) => buildId === id);
    if (!build) return id === BaseBuild.TREE ? 1 : 0;
    return this.calculateBuildLv(id, build.attrs?.fAttrs?.donate ?? 0);
  }

  getFamilyLevel(): number {
    return this.getBuildLevel(BaseBuild.TREE);
  }

  /** Stores the new state of a building after a reply. */
  changeBuild(id: number, state: Partial<pb.FamilyBuildAttrs>): void {
    const build = this.baseBuilds.find(({ buildId }) => buildId === id);
    if (!build?.attrs?.fAttrs) return;
    Object.assign(build.attrs.fAttrs, state);
    this.calcuTreeLv(build);
  }

  private onBuildNotify(notice: pb.sc_notify_family_build_change): void {
    for (const build of notice.builds) this.calcuTreeLv(build);
    const changed = new Map(notice.builds.map((build) => [build.buildId, build]));
    this.baseBuilds = this.baseBuilds.map((build) => changed.get(build.buildId) ?? build);
    EventManager.event(globalEvent.UPDATE_FAMILY_BUILD, notice);
  }

  // ---- orders

  initOrders({ finishCnt, order }: pb.sc_get_family_order_info | pb.sc_family_order_notify): void {
    this.orderMap = new HashMap();
    this.finishCut = finishCnt;
    for (const each of order) this.orderMap.add(each.gettime, each);
  }

  /** Removes an order that was completed or deleted. */
  deleteOrder(gettime: number): void {
    // If a push message came before the reply, the order is already removed and counted.
    if (this.orderMap?.remove(gettime)) this.finishCut++;
  }

  cleanOrders(): void {
    this.orderMap = undefined;
  }

  private onSynOrder(notice: pb.sc_family_order_notify): void {
    this.initOrders(notice);
    EventManager.event(globalEvent.SYN_FAMILY_ORDER);
  }
}
