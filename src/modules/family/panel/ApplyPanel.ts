/*
 * Lets the player accept or refuse applicants, singly or in bulk. PagedRows fetches and holds the
 * applicants page by page, and updateView hands its rows to the table and shows either the bulk
 * buttons or imgNone. A single answer removes its row locally, while a bulk answer reloads the
 * rows. Code that changes applys has to call updateView afterwards.
 */
import * as alert from '#clientCore/alert/alert';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { PagedRows } from '#clientCore/family/PagedRows';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { viewOf } from '#core/view/viewOf';
import type { pb } from '#pb';
import { MemberOpt } from '#rules/family';
import { FEMALE, MALE } from '#rules/sex';
import { ApplyPanelUI } from '#ui/family/panel/ApplyPanelUI';
import { FamilySCommand } from '../FamilySCommand';

const JOINED_ANOTHER = 1;

const command = FamilySCommand.ins;

/** The list of players who want to join. */
export class ApplyPanel extends viewOf(ApplyPanelUI) {
  private readonly applys = new PagedRows(
    (page, silent) => command.getApplys(page, silent),
    ({ userid }) => userid,
  );
  private readonly table = this.bindList(this.list, {
    render: (cell, { nick, sex, exp, vipExp }: pb.applyInfo) => {
      cell.imgMan.visible = sex === MALE;
      cell.imgWoman.visible = sex === FEMALE;
      cell.txName.text = nick;
      cell.txLv.text = `Lv:${LocalInfo.parseLvInfoByExp(exp).lv}`;
      cell.txVip.text = LocalInfo.parseVipInfoByExp(vipExp).lv;
    },
    keyOf: ({ userid }) => userid,
    taps: {
      agree: (row) => this.answer(MemberOpt.ACCEPT, row),
      deny: (row) => this.answer(MemberOpt.REFUSE, row),
    },
  });

  constructor() {
    super();
    PagedRows.onScrollPastEnd(this.list, () => this.showMore());
    this.addPreLoad(this.applys.reload());
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, () => DialogMgr.ins.close(this));
    this.onDeliberateClick(this.btnAgree, () => this.oneKey(MemberOpt.ACCEPT_ALL));
    this.onDeliberateClick(this.btnDeny, () => this.oneKey(MemberOpt.REFUSE_ALL));
    this.onEvent('reconnected', () => this.reload());
    this.everyMinute(() => this.reload(true));
  }

  override initOver(): void {
    this.updateView();
  }

  private updateView(): void {
    this.table.array = this.applys.rows;
    this.imgNone.visible = this.list.length === 0;
    this.btnAgree.visible = this.btnDeny.visible = this.list.length > 0;
  }

  private async showMore(): Promise<void> {
    if (await this.wait(this.applys.loadMore())) this.updateView();
  }

  private async answer(opt: number, { userid, nick }: pb.applyInfo): Promise<void> {
    const reply = await this.wait(command.acceptionOpt(opt, { memberId: userid }).catch(() => undefined));
    // A failed request was turned into undefined above. The row may then be out of date, so the
    // list is loaded again instead of removing the row.
    if (!reply) return this.reload();
    if (opt === MemberOpt.ACCEPT && reply.flag === JOINED_ANOTHER)
      alert.showFWords(`很遗憾,${nick}已加入其它家族啦~`);
    // The row goes after a reply of JOINED_ANOTHER too, because that applicant can no longer be
    // accepted.
    this.applys.remove(userid);
    this.updateView();
    // Answering the last loaded row can leave further pages unseen, and an empty list cannot be
    // scrolled to fetch them.
    if (this.list.length === 0) await this.showMore();
  }

  /** Answers all applicants, then reloads: new ones may have come, and for some there may have been no room. */
  private async oneKey(opt: number): Promise<void> {
    const { isComplete, rows } = this.applys;
    // The ids are sent only if applys is complete. With two loaded rows, 7 and 9, shown is [7, 9]
    // when complete and [] otherwise.
    const shown = isComplete ? rows.map(({ userid }) => userid) : [];
    await this.wait(command.acceptionOpt(opt, { shown }));
    await this.reload();
  }

  private async reload(silent?: boolean): Promise<void> {
    if (await this.wait(this.applys.reload(silent))) this.updateView();
  }
}
