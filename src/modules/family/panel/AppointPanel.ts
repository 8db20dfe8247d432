import * as alert from '#clientCore/alert/alert';
import { FamilyMgr } from '#clientCore/family/FamilyMgr';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { viewOf } from '#core/view/viewOf';
import type { pb } from '#pb';
import { FamlyPost } from '#rules/family';
import { AppointPanelUI } from '#ui/family/panel/AppointPanelUI';
import { FamilyConstant } from '../FamilyConstant';
import { FamilySCommand } from '../FamilySCommand';

/** Gives one member another post. */
export class AppointPanel extends viewOf(AppointPanelUI) {
  private readonly posts = this.bindList(this.list, {
    render: (cell, post: number) => {
      cell.post.text = FamilyConstant.POST[post];
      cell.board.skin = post === this.present ? 'family/apdi1.png' : 'family/apdi2.png';
    },
    onTap: (post) => this.choose(post),
  });

  /** The member's post. */
  private present: number;

  constructor(private readonly member: pb.memberInfo) {
    super();
    this.present = member.post;
    this.posts.array = Object.values(FamlyPost);
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, () => DialogMgr.ins.close(this));
  }

  private choose(post: number): void {
    const { userid, nick } = this.member;
    const own = FamilyMgr.ins.svrMsg?.post ?? FamlyPost.MEMBER;
    if (post === this.present) return;
    if (own !== FamlyPost.SHAIKH && own >= post) {
      alert.showFWords('暂无权限任命该职位');
      return;
    }
    const appoint = async () => {
      await this.wait(FamilySCommand.ins.appointMember(userid, post));
      this.present = post;
      this.list.refresh();
    };
    alert.showSmall(`是否确认将${nick}任命为${FamilyConstant.POST[post]}`, {
      callBack: { funArr: [appoint] },
    });
  }
}
