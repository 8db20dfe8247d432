/*
 * Offers the posts as a list and gives the tapped one to a member after a confirmation. The member
 * is a snapshot that follow replaces whenever MEMBERS_RENEWED reports new rows, so the mark on the
 * present post stays right while the panel is open.
 */
import * as alert from '#clientCore/alert/alert';
import { FamilyMgr } from '#clientCore/family/FamilyMgr';
import type { PagedRows } from '#clientCore/family/PagedRows';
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
      cell.board.skin = post === this.member.post ? 'family/apdi1.png' : 'family/apdi2.png';
    },
    onTap: (post) => this.choose(post),
  });

  /** `members` provides the member's current post. */
  constructor(
    private member: pb.memberInfo,
    private readonly members: PagedRows<pb.memberInfo>,
  ) {
    super();
    this.posts.array = Object.values(FamlyPost);
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, () => DialogMgr.ins.close(this));
    this.onEvent(FamilyConstant.MEMBERS_RENEWED, this.follow);
  }

  private follow(): void {
    // If the member is no longer among the rows, the last known data stays, so that the panel
    // still has someone to show.
    this.member = this.members.find(this.member.userid) ?? this.member;
    this.list.refresh();
  }

  private choose(post: number): void {
    const { member } = this;
    const own = FamilyMgr.ins.svrMsg?.post ?? FamlyPost.MEMBER;
    if (post === member.post) return;
    // A lower number is a higher post. Anyone but the SHAIKH may only give posts below their own:
    // with own post 2, posts 1 and 2 are refused and 3 goes on to the question.
    if (own !== FamlyPost.SHAIKH && own >= post) {
      alert.showFWords('暂无权限任命该职位');
      return;
    }
    const appoint = () => FamilySCommand.ins.appointMember(member, post);
    alert.showSmall(`是否确认将${member.nick}任命为${FamilyConstant.POST[post]}`, {
      callBack: { funArr: [appoint] },
    });
  }
}
