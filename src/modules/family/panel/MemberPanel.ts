/*
 * Lists the family's members, offers actions on the selected one, and lets the player edit the
 * declaration. Rows come from PagedRows and reach the table through showRows, which sorts them,
 * restores the selection and announces MEMBERS_RENEWED for an open AppointPanel. The buttons
 * depend on the player's own post, so updateBtn and select must run again when posts change.
 * Family data comes from FamilyMgr, and textBeforeEdit keeps its refreshes from replacing text
 * that is being written.
 */
import * as alert from '#clientCore/alert/alert';
import { saveChanges } from '#clientCore/alert/saveChanges';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { FamilyMgr } from '#clientCore/family/FamilyMgr';
import { PagedRows } from '#clientCore/family/PagedRows';
import { Portrait } from '#clientCore/family/Portrait';
import { showBadge } from '#clientCore/family/showBadge';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { canScroll, followScroll } from '#core/component/followScroll';
import { EventManager } from '#core/event/EventManager';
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
/**
 * Until the family data is there, the player counts as a plain member.
 */
const ownPost = () => FamilyMgr.ins.svrMsg?.post ?? FamlyPost.MEMBER;
const may = (right: Authority) => FamilyMgr.ins.checkLimit(ownPost(), right);
/** Sort key: members who are online come first, ordered by post. */
const rankOf = ({ status, post }: pb.memberInfo) => (status === 0 ? post : FamlyPost.MEMBER + 1);

/** The list of members, the actions for the selected one, and the family's own details. */
export class MemberPanel extends viewOf(MemberPanelUI) {
  private readonly members = new PagedRows(
    (page, silent) => command.getMembers(page, silent),
    ({ userid }) => userid,
  );
  /**
   * The selection is kept as an id because sorting and reloading move the rows. 0 means that
   * nobody is selected.
   */
  private selectedUid = 0;
  /** The declaration before the player began to edit it. */
  private textBeforeEdit?: string;
  private readonly portrait = new Portrait(this, this.detail.sp);
  private readonly table = this.bindList(this.list, {
    render: this.showRow,
    keyOf: ({ userid }) => userid,
    onTap: ({ userid }) => this.select(userid),
  });

  constructor() {
    super();
    followScroll(this.list, this.boxBar, this.imgBar);
    PagedRows.onScrollPastEnd(this.list, () => this.showMore());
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
    this.onEvent('reconnected', () => this.reload());
    this.onEvent(FamilyConstant.MEMBERS_CHANGED, () => this.reload());
    this.onEvent('family_renewed', this.showFamily);
    // Both parts are refreshed, since the rows and the family's own details come from separate
    // requests.
    this.everyMinute(() => Promise.all([this.reload(true), FamilyMgr.ins.refreshInfo()]));
    this.onEvent(globalEvent.SYN_POST_CHANAGE, () => this.updatePost(LocalInfo.uid, ownPost()));
  }

  override initOver(): void {
    // What is already known is shown first; the two requests below then bring it up to date. This
    // needs FamilyMgr to hold the family data already.
    this.showFamily();
    this.updateBtn();
    this.showRows();
    void this.reload();
    void FamilyMgr.ins.refreshInfo();
  }

  // ---- the table

  private async reload(silent?: boolean): Promise<void> {
    if (await this.wait(this.members.reload(silent))) this.showRows();
  }

  private async showMore(): Promise<void> {
    if (await this.wait(this.members.loadMore())) this.showRows();
  }

  private showRows(): void {
    // Sorts a copy, so the order inside PagedRows stays as loaded. Equal ranks keep that order
    // too, and members who are offline share one rank after the others.
    this.table.array = this.members.rows.toSorted((a, b) => rankOf(a) - rankOf(b));
    this.boxBar.visible = canScroll(this.list);
    // The selection stays if its member still exists. Otherwise the first row is selected, or 0 if
    // there are no rows.
    this.select((this.selected ?? this.table.array[0])?.userid ?? 0);
    EventManager.event(FamilyConstant.MEMBERS_RENEWED);
  }

  private showRow(cell: ViewOf<typeof MemberItemUI>, member: pb.memberInfo): void {
    const { userid, nick, post, ctrbTotal, exp, status } = member;
    cell.txName.text = nick;
    cell.txLv.text = LocalInfo.parseLvInfoByExp(exp).lv;
    cell.txPost.text = FamilyConstant.POST[post];
    cell.txDonate.text = ctrbTotal;
    // A status other than 0 is the time since which the member has been offline. The lower bound
    // keeps a status slightly ahead of the server clock from giving a negative duration.
    cell.txLine.text = status === 0 ? '在线' : TimeUtil.getOfflineTime(Math.max(0, serverTime() - status));
    cell.txLine.color = status === 0 ? ONLINE : OFFLINE;
    cell.imgSel.visible = userid === this.selectedUid;
  }

  private get selected(): pb.memberInfo | undefined {
    return this.members.find(this.selectedUid);
  }

  private select(uid: number): void {
    // showRows comes here after every reload, so the portrait is loaded only when the member has
    // really changed.
    if (uid !== 0 && uid !== this.selectedUid) void this.portrait.show(uid);
    // Must be set before the refresh and before reading selected, as both showRow and that getter
    // go by this id.
    this.selectedUid = uid;
    this.list.refresh();
    const { detail, selected } = this;
    // A lower number is a higher post. With own post 2, a member with post 3 can be acted on, but
    // one with post 2 cannot.
    const isBelow = selected !== undefined && uid !== LocalInfo.uid && ownPost() < selected.post;
    detail.btnExpel.visible = isBelow && may(FamilyAuthority.DISMISS);
    detail.btnAppoint.visible = isBelow && may(FamilyAuthority.NOMINATE);
    // The family can be dissolved only by a chief who is its last listed member.
    detail.btnDissolve.visible = this.list.length === 1 && selected?.post === FamlyPost.SHAIKH;
    detail.txMemberName.text = selected ? `${FamilyConstant.POST[selected.post]}: ${selected.nick}` : '';
  }

  // ---- posts

  private updateBtn(): void {
    this.btnList.disabled = this.btnCon.disabled = !may(FamilyAuthority.APPROVE);
    this.btnLeave.disabled = !may(FamilyAuthority.LEAVE);
    this.detail.btnChange.visible = may(FamilyAuthority.CHANGESTATEMENT);
    this.endEditing();
  }

  private openAppoint(): void {
    const { selected, members } = this;
    if (selected) DialogMgr.ins.openOver(this, new AppointPanel(selected, members));
  }

  /** A new chief makes the old one a plain member. */
  private updatePost(uid: number, post: number): void {
    for (const member of this.members.rows) {
      if (member.userid === uid) member.post = post;
      else if (post === FamlyPost.SHAIKH && member.post === post) member.post = FamlyPost.MEMBER;
    }
    // A new chief can also mean that the player has just lost that post, so the player's rights
    // are checked again even if uid is someone else.
    const isOwn = uid === LocalInfo.uid || post === FamlyPost.SHAIKH;
    if (isOwn) this.updateBtn();
    this.showRows();
  }

  private onExpel(): void {
    if (!this.selected) return;
    // Copied before the question is asked, so that the answer applies to the member it names even
    // if the selection changes meanwhile.
    const { userid, nick } = this.selected;
    const expel = async () => {
      await this.wait(command.acceptionOpt(MemberOpt.EXPEL, { memberId: userid }));
      // Runs only after the request has succeeded. The expelled member was selected, so showRows
      // moves the selection to the first row.
      this.members.remove(userid);
      this.showRows();
    };
    alert.showSmall(`是否确定将${nick}从本家族中开除？`, { callBack: { funArr: [expel] } });
  }

  // ---- the family itself

  private showFamily(): void {
    const { detail } = this;
    const family = FamilyMgr.ins.svrMsg!;
    detail.txFamilyName.text = family.fmlName;
    showBadge(detail.imgBoard, detail.imgBadge, family);
    this.showDeclaration(family.declaration);
  }

  /** Does not overwrite text that the player has typed but not saved. */
  private showDeclaration(declaration: string): void {
    const { inputMini } = this.detail;
    // Undefined means that no editing is going on, and an equal text means that nothing has been
    // typed yet. Only a differing text is protected.
    const isWritten = this.textBeforeEdit !== undefined && this.textBeforeEdit !== inputMini.text;
    // Setting the same text again would interrupt an input method in the middle of a word.
    if (isWritten || declaration === inputMini.text) return;
    inputMini.text = declaration;
    // Moves the starting point along with the text. If editing began at A and B arrives before any
    // typing, B becomes the start; otherwise B itself would look like typed text.
    if (this.textBeforeEdit !== undefined) this.textBeforeEdit = declaration;
  }

  private setEditing(isEditing: boolean): void {
    const { inputMini, btnChange } = this.detail;
    inputMini.editable = isEditing;
    inputMini.focus = isEditing;
    btnChange.getChildByName<Label>('caption')!.text = isEditing ? '完成' : '编辑';
  }

  private endEditing(): void {
    this.setEditing(false);
    // Must be cleared before showFamily, or showDeclaration would take the typed text for unsaved
    // work and leave it there.
    this.textBeforeEdit = undefined;
    this.showFamily();
  }

  private async onChangeMinif(): Promise<void> {
    const { inputMini } = this.detail;
    const { textBeforeEdit } = this;
    // The same button begins and finishes editing. The first click notes the starting text before
    // it asks for fresh data, so that the reply is handled as a change during editing.
    if (textBeforeEdit === undefined) {
      this.textBeforeEdit = inputMini.text;
      this.setEditing(true);
      void FamilyMgr.ins.refreshInfo();
      return;
    }
    this.setEditing(false);
    // Blank text is not sent. After this, as after a failed save, endEditing puts the family's
    // present declaration back.
    if (inputMini.text.trim() === '') alert.showFWords('家族宣言不能为空^_^');
    else await this.wait(this.saveDeclaration(textBeforeEdit, inputMini.text).catch(() => {}));
    this.endEditing();
  }

  private async saveDeclaration(begun: string, written: string): Promise<void> {
    const present = () => ({ declaration: FamilyMgr.ins.svrMsg!.declaration });
    await saveChanges({
      shown: { declaration: begun },
      wanted: { declaration: written },
      // The declaration is read only after the refresh has finished, so the comparison uses what
      // is stored now and not what was there when editing began.
      loadCurrent: () => FamilyMgr.ins.refreshInfo().then(present),
      save: ({ declaration }, stored) => command.changeContext(declaration, stored.declaration),
      question: ({ declaration }) => `家族宣言刚刚被改成了「${declaration}」，要换成你写的吗？`,
    });
  }

  private onDissolve(): void {
    const callBack = { funArr: [() => command.dissolve()] };
    alert.showSmall('解散后将离开家族并清除当前家族的所有数据，是否确认解散？', { callBack });
  }
}
