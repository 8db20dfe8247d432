import * as alert from '#clientCore/alert/alert';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { FamilyMgr } from '#clientCore/family/FamilyMgr';
import { PagedRows } from '#clientCore/family/PagedRows';
import { Portrait } from '#clientCore/family/Portrait';
import { showBadge } from '#clientCore/family/showBadge';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { setActionKey } from '#core/component/busy';
import * as net from '#core/net/net';
import * as res from '#core/res/res';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import type { Label } from '#engine/Label';
import { pb } from '#pb';
import { update } from '#proto/fields';
import { BaseBuild, MEMBER_NEWS } from '#rules/family';
import { FamilyAcModuleUI } from '#ui/familyAc/FamilyAcModuleUI';
import type { FamilyItemUI } from '#ui/familyAc/item/FamilyItemUI';
import { FamilyAcSCommand } from './FamilyAcSCommand';
import { CreateFamilyPanel } from './panel/CreateFamilyPanel';
import { ProtocolPanel } from './panel/ProtocolPanel';

/** The tabs. The server uses the same numbers for its lists. SEARCH means that no tab is selected. */
const ListType = { SEARCH: -1, RECOMMAND: 0, ALL: 1, INVITE: 2 } as const;
const FINE = '#4d3118';
const BARRED = '#fd3540';

const command = FamilyAcSCommand.ins;
const levelOf = ({ donate }: pb.fmlBaseInfo) => FamilyMgr.ins.calculateBuildLv(BaseBuild.TREE, donate);
const capOf = (family: pb.fmlBaseInfo) => xls.get('familyLimit').get(levelOf(family))!.totalLimit;
const isFull = (family: pb.fmlBaseInfo) => family.member >= capOf(family);
const isTooHigh = ({ lvlLimit }: pb.fmlBaseInfo) => LocalInfo.userLv < lvlLimit;

/** The screen where a player without a family searches for one, answers invitations, or founds one. */
export class FamilyAcModule extends viewOf(FamilyAcModuleUI) {
  private readonly families = new PagedRows(
    (page) => command.getFamilyList(ListType.ALL, page),
    ({ fmlId }) => fmlId,
  );
  /** The last list that was requested. Replies to earlier requests are ignored. */
  private lastRequest?: Promise<pb.fmlBaseInfo[]>;
  /** The name that the player searched for; empty while the list of a tab is shown. */
  private searched = '';
  private createPanel?: CreateFamilyPanel;
  private readonly portrait = new Portrait(this, this.sp);
  private readonly tabs = this.bindTabs([this.tab1, this.tab2, this.tab3], this.onTab);
  private readonly table = this.bindList(this.list, { render: this.showRow, keyOf: ({ fmlId }) => fmlId });

  override init(): void {
    this.addPreLoad(xls.load('family'));
    this.addPreLoad(xls.load('familyLimit'));
    this.addPreLoad(res.load('atlas/family.atlas'));
    this.list.selectHandler = () => this.updateView();
    PagedRows.onScrollPastEnd(this.list, () => this.showMore());
  }

  override initOver(): void {
    this.tabs.select(ListType.RECOMMAND);
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, this.destroy);
    this.onClickOrEnter(this.btnSearch, this.inputName, this.onSearch);
    this.onClick(this.btnJoin, this.onJoin);
    this.onStale(() => this.reloadList());
    this.everyMinute(this.followSelected);
    net.listen(pb.sc_family_member_notify, this, this.onAnswer);
    this.onClick(this.btnCreate, () => (this.showsInvitations ? this.refuse() : this.openProtoPanel()));
  }

  // ---- the lists

  private get showsInvitations(): boolean {
    return this.tabs.index === ListType.INVITE;
  }

  /** Clears the rows of the last tab at once, or the buttons of the new tab would act on them. */
  private async onTab(type: number, chosen?: string): Promise<void> {
    if (type === ListType.SEARCH) return;
    this.searched = '';
    this.showList([]);
    this.txNone.visible = false;
    const request = command.getFamilyList(type, 1);
    const rows = await this.latest(request);
    if (rows) this.showList(rows, chosen);
    else if (this.lastRequest === request) this.chooseNoTab();
  }

  private async onSearch(): Promise<void> {
    const name = this.inputName.text.trim();
    if (name === '') {
      alert.showFWords('请输入家族名称^_^');
      return;
    }
    await this.search(name);
  }

  private async search(name: string, chosen?: string): Promise<void> {
    const rows = await this.latest(command.searchFamily(name));
    if (!rows) return;
    this.searched = name;
    this.chooseNoTab();
    this.showList(rows, chosen);
  }

  /**
   * Reloads the list. The selected family stays selected. If that family is gone, no family is selected, so that the
   * next tap does not act on another one.
   */
  private reloadList(): Promise<void> {
    const chosen = this.table.selectedItem?.fmlId;
    return this.searched ? this.search(this.searched, chosen) : this.onTab(this.tabs.index, chosen);
  }

  /** Selects no tab. So a tap on any tab loads its list, even if that list has just failed to load. */
  private chooseNoTab(): void {
    this.tabs.select(ListType.SEARCH);
  }

  /** Returns undefined if the request failed or another list has been requested since. */
  private async latest(request: Promise<pb.fmlBaseInfo[]>): Promise<pb.fmlBaseInfo[] | undefined> {
    this.lastRequest = request;
    const rows = await this.wait(request.catch(() => undefined));
    return this.lastRequest === request ? rows : undefined;
  }

  private showList(rows: pb.fmlBaseInfo[], chosen?: string): void {
    this.families.reset(rows);
    this.updateArr(chosen);
  }

  private async showMore(): Promise<void> {
    if (this.tabs.index === ListType.ALL && (await this.wait(this.families.loadMore())))
      this.table.array = this.families.rows;
  }

  private updateArr(chosen?: string): void {
    this.list.selectedIndex = -1;
    this.table.array = this.families.rows;
    const hasRows = this.list.length > 0;
    const selected = this.families.rows.findIndex(({ fmlId }) => !chosen || fmlId === chosen);
    this.boxInfo.visible = selected >= 0;
    this.txNone.visible = !hasRows;
    this.btnJoin.visible = this.btnCreate.visible = hasRows || !this.showsInvitations;
    this.btnCreate.getChildByName<Label>('caption')!.text = this.showsInvitations ? '删除邀请' : '创建家族';
    if (selected >= 0) this.list.selectedIndex = selected;
    else this.updateJoin();
  }

  private showRow(cell: ViewOf<typeof FamilyItemUI>, family: pb.fmlBaseInfo, index: number): void {
    cell.txName.text = family.fmlName;
    cell.txLv.text = levelOf(family);
    cell.txLiveness.text = family.liveness;
    cell.txLvLimit.text = family.lvlLimit;
    cell.txLvLimit.color = isTooHigh(family) ? BARRED : FINE;
    cell.txCount.text = `${family.member}/${capOf(family)}`;
    cell.txCount.color = isFull(family) ? BARRED : FINE;
    cell.imgSel.visible = index === this.list.selectedIndex;
  }

  // ---- the selected family

  private updateView(): void {
    const family = this.table.selectedItem!;
    this.showFamily(family);
    void this.portrait.show(family.chiefId);
  }

  /** After a refusal the player may apply again. */
  private onAnswer({ type, fmlId }: pb.sc_family_member_notify): void {
    const family = this.families.find(fmlId);
    if (type !== MEMBER_NEWS.REFUSED || !family) return;
    family.hasReq = 0;
    this.updateJoin();
  }

  /**
   * Updates the selected family: its members, its conditions and the state of the player's application may have
   * changed.
   */
  private async followSelected(): Promise<void> {
    const family = this.table.selectedItem;
    if (!family) return;
    const found = await this.wait(command.searchFamily(family.fmlName, true));
    const news = found.find(({ fmlId }) => fmlId === family.fmlId);
    if (!news) return;
    const { hasReq, member, lvlLimit, liveness, donate, declaration } = news;
    update(family, { hasReq, member, lvlLimit, liveness, donate, declaration });
    this.list.refresh();
    if (family === this.table.selectedItem) this.showFamily(family);
  }

  private showFamily(family: pb.fmlBaseInfo): void {
    this.txFamilyName.text = family.fmlName;
    this.txLeaderName.text = family.chiefNick;
    this.txManifesto.text = family.declaration;
    showBadge(this.imgBoard, this.imgBadge, family);
    this.updateJoin();
  }

  private updateJoin(): void {
    const family = this.table.selectedItem;
    const hasApplied = family?.hasReq === 1;
    const caption = hasApplied ? '申请中' : '加入家族';
    for (const button of [this.btnJoin, this.btnCreate]) setActionKey(button, family?.fmlId);
    this.btnJoin.getChildByName<Label>('caption')!.text = this.showsInvitations ? '同意邀请' : caption;
    this.btnJoin.disabled =
      !family || (!this.showsInvitations && (hasApplied || isFull(family) || isTooHigh(family)));
  }

  private async onJoin(): Promise<void> {
    const family = this.table.selectedItem;
    if (!family) return;
    if (this.showsInvitations) return this.reloadOnFailure(command.handleInvite(family.fmlId, true));
    await this.reloadOnFailure(command.applyOperation(family.fmlId));
    (this.families.find(family.fmlId) ?? family).hasReq = 1;
    this.updateJoin();
  }

  /** If the request fails, reloads the list: the family may have ended or filled up since. */
  private async reloadOnFailure(request: Promise<void>): Promise<void> {
    try {
      await this.wait(request);
    } catch (failure) {
      if (!this.closed) void this.reloadList();
      throw failure;
    }
  }

  private async refuse(): Promise<void> {
    const family = this.table.selectedItem;
    if (!family) return;
    await this.wait(command.handleInvite(family.fmlId, false));
    if (!this.showsInvitations) return;
    this.families.remove(family.fmlId);
    this.updateArr();
  }

  private openProtoPanel(): void {
    const openCreatePanel = () => {
      this.createPanel ??= new CreateFamilyPanel();
      DialogMgr.ins.openOver(this, this.createPanel);
    };
    DialogMgr.ins.openOver(this, new ProtocolPanel(openCreatePanel));
  }
}
