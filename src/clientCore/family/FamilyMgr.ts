import * as alert from '#clientCore/alert/alert';
import { askOwnBase } from '#clientCore/data/askOwnBase';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { GlobalConfig } from '#clientCore/frame/GlobalConfig';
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

/** The player's family: who it is, what it has built, and its orders. */
export class FamilyMgr {
  static readonly ins = new FamilyMgr();
  /** What the server last told of the family. All screens share it. */
  svrMsg?: pb.familyInfo;
  baseBuilds: pb.Build[] = [];
  /** No building has a higher level. */
  treeLv = 0;
  /** By their `gettime`; none before they are first needed. */
  orderMap?: HashMap<pb.fmlOrder>;
  /** How many orders of the period are done with. */
  finishCut = 0;
  private leaveAlert?: LeaveAlert;

  setup(familyId: string): void {
    this.familyId = familyId;
    net.listen(pb.sc_notify_family_build_change, this, this.onBuildNotify);
    net.listen(pb.sc_family_order_notify, this, this.onSynOrder);
    EventManager.on('news_missed', this, this.catchUp);
    EventManager.on('day_began', this, this.startDay);
    EventManager.on(globalEvent.ITEM_BAG_CHANGE, this, this.countVipDonations);
  }

  /** Empty without a family. */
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

  /** Leads to the family's map, or, without a family, to where one is found. */
  async openFamily(): Promise<void> {
    if (this.checkInFamily()) await MapManager.setOut(this.loadInfo());
    if (this.checkInFamily()) await this.enterFamily();
    else await ModuleManager.open('familyAc.FamilyAcModule');
  }

  async loadInfo(): Promise<void> {
    const { fmlInfo } = await net.sendAndWait(new pb.cs_get_family_base_info({ fmlId: this.familyId }));
    this.svrMsg = fmlInfo ?? undefined;
    this.familyId = fmlInfo?.fmlId ?? '';
  }

  /** Asks how the family is doing, its declaration included; nobody tells of that. Who shows it hears `family_renewed`. */
  async refreshInfo(): Promise<void> {
    const request = new pb.cs_get_family_base_info({ fmlId: this.familyId });
    const { fmlInfo } = await net.sendAndWait(request, true, undefined, () => true);
    // Whoever was expelled stays until the notice is read.
    if (!fmlInfo || !this.svrMsg) return;
    const { post } = this.svrMsg;
    this.svrMsg = fmlInfo;
    if (fmlInfo.post !== post) EventManager.event(globalEvent.SYN_POST_CHANAGE);
    EventManager.event('family_renewed');
  }

  enterFamily(): Promise<void> {
    return MapManager.enterFamily(this.familyId, FAMILY_MAP);
  }

  /** Clears up once the player is no longer in the family. */
  leaveFamily(): void {
    void RedPoint.reqRedPointRefresh(CAN_DONATE);
    if (MapInfo.isSelfFamily) {
      DialogMgr.ins.closeAllDialog();
      ModuleManager.closeModuleByName('family');
      void MapManager.enterHome(LocalInfo.uid);
    }
    this.belongTo('', '');
    this.svrMsg = undefined;
    this.cleanOrders();
  }

  // ---- membership

  /** To no family without an id. */
  belongTo(familyId: string, familyName: string): void {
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

  /** The player may have come into a family or out of it unseen, and the family may have moved on. */
  private async catchUp(): Promise<void> {
    this.cleanOrders();
    const { familyId: fmlId, familyName: fmlName } = await askOwnBase();
    if (!fmlId && this.checkInFamily()) {
      this.leaveFamily();
      net.send(new pb.cs_get_remove_family_popout());
    } else if (fmlId && !this.checkInFamily()) this.onJoined({ fmlId, fmlName });
    else if (this.svrMsg) await this.refreshInfo();
  }

  private onJoined({ fmlId, fmlName }: Pick<pb.sc_family_member_notify, 'fmlId' | 'fmlName'>): void {
    if (this.checkInFamily()) return;
    this.belongTo(fmlId, fmlName);
    if (!ModuleManager.checkModuleOpen('familyAc')) return;
    const enter = () => {
      ModuleManager.closeAllOpenModule();
      return this.openFamily();
    };
    const funArr = [enter, () => ModuleManager.closeAllOpenModule()];
    alert.showSmall('成功加入家族，是否进入？', { callBack: { caller: this, funArr } });
  }

  private onExpelled({ optPost, optNick }: pb.sc_family_member_notify): void {
    if (GlobalConfig.battleCopy) this.leaveFamily();
    // A new connection tells it once more while the notice stands.
    else if (this.leaveAlert?.closed !== false) {
      this.leaveAlert = new LeaveAlert(optPost, optNick);
      this.leaveAlert.open();
    }
  }

  /** Each day has donations of its own, also for a player who stays on the family's map. */
  private startDay(): void {
    if (this.svrMsg) this.svrMsg.donatedCnt = 0;
  }

  /** A new VIP level, too, may be reached on the family's map. */
  private countVipDonations(): void {
    if (this.svrMsg) this.svrMsg.donateVipCnt = vipDonations(LocalInfo.vipLv);
  }

  /** Whether a post may do that. */
  checkLimit(post: number, authority: Authority): boolean {
    return xls.get('familyPosition').get(post)?.[authority] === 1;
  }

  checkDonate(): boolean {
    const { donateBaseCnt = 0, donateVipCnt = 0, donatedCnt = 0 } = this.svrMsg ?? {};
    return donateBaseCnt + donateVipCnt > donatedCnt;
  }

  // ---- buildings

  /** Activities come with the garden's first level. The player may not have been on the family's map yet. */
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

  /** The level to which so many donations have raised a building. */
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

  /** Keeps what a reply tells of a building. */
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

  /** An order that is delivered, paid or dropped is done with. */
  deleteOrder(gettime: number): void {
    // A push just before the reply has counted it already.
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
