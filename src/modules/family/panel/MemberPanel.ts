import * as alert from '#clientCore/alert/alert';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { FamilyMgr } from '#clientCore/family/FamilyMgr';
import { PagedRows } from '#clientCore/family/PagedRows';
import { Portrait } from '#clientCore/family/Portrait';
import { showBadge } from '#clientCore/family/showBadge';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { canScroll, followScroll } from '#core/component/followScroll';
import { globalEvent } from '#core/event/globalEvent';
import { serverTime } from '#core/net/serverClock';
import { TimeUtil } from '#core/util/TimeUtil';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import type { Label } from '#engine/Label';
import type { pb } from '#pb';
import { type Authority, FamilyAuthority, FamlyPost, MemberOpt } from '#rules/family';
import type { MemberItemUI } from '#ui/family/item/MemberItemUI';
import { MemberPanelUI } from '#ui/family/panel/MemberPanelUI';
import { FamilyConstant } from '../FamilyConstant';
import { FamilySCommand } from '../FamilySCommand';
import { ApplyPanel } from './ApplyPanel';
import { ApplySetPanel } from './ApplySetPanel';
import { AppointPanel } from './AppointPanel';
import { LeavePanel } from './LeavePanel';

const ONLINE = '#13bd17';
const OFFLINE = '#fd3540';

const command = FamilySCommand.ins;
const ownPost = () => FamilyMgr.ins.svrMsg?.post ?? FamlyPost.MEMBER;
const may = (right: Authority) => FamilyMgr.ins.checkLimit(ownPost(), right);
/** Those who are online come first, by their posts. */
const rankOf = ({ status, post }: pb.memberInfo) => (status === 0 ? post : FamlyPost.MEMBER + 1);

/** The members, what may be done with the selected one, and the family's own details. */
export class MemberPanel extends viewOf(MemberPanelUI) {
  private readonly members = new PagedRows(
    (page, silent) => command.getMembers(page, silent),
    ({ userid }) => userid,
  );
  private selectedUid = 0;
  private readonly portrait = new Portrait(this, this.detail.sp);
  private readonly table = this.bindList(this.list, {
    render: this.showRow,
    onTap: ({ userid }) => this.select(userid),
  });

  constructor() {
    super();
    followScroll(this.list, this.boxBar, this.imgBar);
    PagedRows.atEndOf(this.list, () => this.showMore());
  }

  override addEventListeners(): void {
    const { detail } = this;
    this.onClick(this.btnList, () => DialogMgr.ins.openOver(this, new ApplyPanel()));
    this.onClick(this.btnCon, () => DialogMgr.ins.openOver(this, new ApplySetPanel()));
    this.onClick(this.btnLeave, () => DialogMgr.ins.openOver(this, new LeavePanel()));
    this.onClick(detail.btnAppoint, this.openAppoint);
    this.onClick(detail.btnExpel, this.onExpel);
    this.onClick(detail.btnChange, this.onChangeMinif);
    this.onClick(detail.btnDissolve, this.onDissolve);
    this.onEvent(FamilyConstant.UPDATE_POST, this.updatePost);
    this.onEvent('news_missed', () => this.reload());
    this.onEvent(FamilyConstant.MEMBERS_CHANGED, () => this.reload());
    this.everyMinute(() => this.reload(true));
    this.onEvent(globalEvent.SYN_POST_CHANAGE, () => this.updatePost(LocalInfo.uid, ownPost()));
  }

  override initOver(): void {
    const { detail } = this;
    const family = FamilyMgr.ins.svrMsg!;
    detail.txFamilyName.text = family.fmlName;
    showBadge(detail.imgBoard, detail.imgBadge, family);
    this.updateBtn();
    this.showRows();
    void this.reload();
    void this.refreshDeclaration();
  }

  // ---- the table

  private async reload(silent?: boolean): Promise<void> {
    if (await this.wait(this.members.renew(silent))) this.showRows();
  }

  private async showMore(): Promise<void> {
    if (await this.wait(this.members.more())) this.showRows();
  }

  private showRows(): void {
    this.table.array = this.members.rows.toSorted((a, b) => rankOf(a) - rankOf(b));
    this.boxBar.visible = canScroll(this.list);
    this.select((this.selected ?? this.table.array[0])?.userid ?? 0);
  }

  private showRow(cell: ViewOf<typeof MemberItemUI>, member: pb.memberInfo): void {
    const { userid, nick, post, ctrbTotal, exp, status } = member;
    cell.txName.text = nick;
    cell.txLv.text = LocalInfo.parseLvInfoByExp(exp).lv;
    cell.txPost.text = FamilyConstant.POST[post];
    cell.txDonate.text = ctrbTotal;
    cell.txLine.text = status === 0 ? '在线' : TimeUtil.getOfflineTime(Math.max(0, serverTime() - status));
    cell.txLine.color = status === 0 ? ONLINE : OFFLINE;
    cell.imgSel.visible = userid === this.selectedUid;
  }

  private get selected(): pb.memberInfo | undefined {
    return this.members.find(this.selectedUid);
  }

  private select(uid: number): void {
    if (uid !== 0 && uid !== this.selectedUid) void this.portrait.show(uid);
    this.selectedUid = uid;
    this.list.refresh();
    const { detail, selected } = this;
    const isBelow = selected !== undefined && uid !== LocalInfo.uid && ownPost() < selected.post;
    detail.btnExpel.visible = isBelow && may(FamilyAuthority.DISMISS);
    detail.btnAppoint.visible = isBelow && may(FamilyAuthority.NOMINATE);
    detail.btnDissolve.visible = this.list.length === 1 && selected?.post === FamlyPost.SHAIKH;
    detail.txMemberName.text = selected ? `${FamilyConstant.POST[selected.post]}: ${selected.nick}` : '';
  }

  // ---- posts

  private updateBtn(): void {
    this.btnList.disabled = this.btnCon.disabled = !may(FamilyAuthority.APPROVE);
    this.btnLeave.disabled = !may(FamilyAuthority.LEAVE);
    this.detail.btnChange.visible = may(FamilyAuthority.CHANGESTATEMENT);
    this.setEditing(false);
    this.showDeclaration();
  }

  private openAppoint(): void {
    if (this.selected) DialogMgr.ins.openOver(this, new AppointPanel(this.selected));
  }

  /** A new chief makes the old one a plain member. */
  private updatePost(uid: number, post: number): void {
    for (const member of this.members.rows) {
      if (member.userid === uid) member.post = post;
      else if (post === FamlyPost.SHAIKH && member.post === post) member.post = FamlyPost.MEMBER;
    }
    this.updateBtn();
    this.showRows();
  }

  private onExpel(): void {
    if (!this.selected) return;
    const { userid, nick } = this.selected;
    const expel = async () => {
      await this.wait(command.acceptionOpt(MemberOpt.EXPEL, userid));
      this.members.remove(userid);
      this.showRows();
    };
    alert.showSmall(`是否确定将${nick}从本家族中开除？`, { callBack: { funArr: [expel] } });
  }

  // ---- the family itself

  private setEditing(isEditing: boolean): void {
    const { inputMini, btnChange } = this.detail;
    inputMini.editable = isEditing;
    inputMini.focus = isEditing;
    btnChange.getChildByName<Label>('caption')!.text = isEditing ? '完成' : '编辑';
  }

  /** Another member may have changed it. */
  private async refreshDeclaration(): Promise<void> {
    await this.wait(FamilyMgr.ins.refreshInfo());
    if (!this.detail.inputMini.editable) this.showDeclaration();
  }

  private showDeclaration(): void {
    this.detail.inputMini.text = FamilyMgr.ins.svrMsg?.declaration ?? '';
  }

  private async onChangeMinif(): Promise<void> {
    const { inputMini } = this.detail;
    this.setEditing(!inputMini.editable);
    if (inputMini.editable || inputMini.text === FamilyMgr.ins.svrMsg?.declaration) return;
    if (inputMini.text.trim() === '') alert.showFWords('家族宣言不能为空^_^');
    else await this.wait(command.changeContext(inputMini.text).catch(() => null));
    this.showDeclaration();
  }

  private onDissolve(): void {
    const callBack = { funArr: [() => command.dissolve()] };
    alert.showSmall('解散后将离开家族并清除当前家族的所有数据，是否确认解散？', { callBack });
  }
}
