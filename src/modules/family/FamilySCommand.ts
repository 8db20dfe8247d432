import * as alert from '#clientCore/alert/alert';
import { GoodsInfo } from '#clientCore/data/GoodsInfo';
import { FamilyMgr } from '#clientCore/family/FamilyMgr';
import { EventManager } from '#core/event/EventManager';
import { askWithRetry, replyOrChange } from '#core/net/lostReply';
import * as net from '#core/net/net';
import { RedPoint } from '#core/util/RedPoint';
import { pb } from '#pb';
import { CAN_DONATE, FamlyPost, LEAVE, MemberOpt } from '#rules/family';
import { FamilyConstant } from './FamilyConstant';

const DECLARATION = 0;

export interface ApplyConditions {
  /** The lowest level at which a player may apply. */
  minLvl: number;
  /** 1 if applicants join without approval. */
  accept: number;
}

const family = FamilyMgr.ins;
const own = () => ({ fmlId: family.familyId });

/** If the server refuses, the lists may be out of date: members have joined or left, or another leader was faster. */
function reloadListsOnFailure<Reply>(reply: Promise<Reply>): Promise<Reply> {
  return reply.catch((failure) => {
    EventManager.event(FamilyConstant.MEMBERS_CHANGED);
    throw failure;
  });
}

/**
 * The requests about the player's own family. `FamilyMgr` is updated before the caller or any listener learns of a
 * reply.
 */
export class FamilySCommand {
  static readonly ins = new FamilySCommand();

  async getMembers(page: number, silent?: boolean): Promise<pb.memberInfo[]> {
    const request = new pb.cs_family_joined_member_info({ ...own(), page });
    return (await net.sendAndWait(request, silent)).memberList;
  }

  async getApplys(page: number, silent?: boolean): Promise<pb.applyInfo[]> {
    const request = new pb.cs_family_applied_member_info({ ...own(), page });
    return (await net.sendAndWait(request, silent)).applyList;
  }

  /**
   * Answers one applicant or all of them, or expels a member. An answer to all counts only for the applicants in
   * `shown`, which the player saw. If `shown` is empty, it counts for every applicant.
   */
  async acceptionOpt(
    opt: number,
    whom: { memberId?: number; shown?: number[] },
  ): Promise<pb.sc_member_acception_opt> {
    const request = new pb.cs_member_acception_opt({ ...own(), opt, ...whom });
    const reply = await reloadListsOnFailure(net.sendAndWait(request));
    if (opt === MemberOpt.ACCEPT || opt === MemberOpt.ACCEPT_ALL)
      EventManager.event(FamilyConstant.MEMBERS_CHANGED);
    return reply;
  }

  async getApplySet(silent?: boolean): Promise<ApplyConditions> {
    const request = new pb.cs_get_family_apply_condition(own());
    const { minLvl, accept } = await net.sendAndWait(request, silent, undefined, () => true);
    return { minLvl, accept };
  }

  /** Returns false if others have changed the conditions since the player saw them. */
  async setApplyCondition({ minLvl, accept }: ApplyConditions, shown: ApplyConditions): Promise<boolean> {
    const known = { shownLvl: shown.minLvl, shownAccept: shown.accept };
    const request = new pb.cs_set_family_apply_condition({ ...own(), minLvl, accept, ...known });
    const { outdated } = await askWithRetry(request);
    if (outdated === 0) alert.showFWords('申请条件设置成功');
    // Players who have already applied join at once when no approval is needed any more.
    if (accept === 1) EventManager.event(FamilyConstant.MEMBERS_CHANGED);
    return outdated === 0;
  }

  /** The server refuses if the member's post has changed since the player saw it. */
  async appointMember({ userid: memberId, post: shown }: pb.memberInfo, position: number): Promise<void> {
    const request = new pb.cs_member_position_change({ ...own(), memberId, position, shown });
    await reloadListsOnFailure(net.sendAndWait(request));
    if (position === FamlyPost.SHAIKH && family.svrMsg) family.svrMsg.post = FamlyPost.MEMBER;
    EventManager.event(FamilyConstant.UPDATE_POST, [memberId, position]);
  }

  /** Returns false if others have changed the text since the player saw it. */
  async changeContext(content: string, shown: string): Promise<boolean> {
    const { outdated } = await askWithRetry(
      new pb.cs_change_family_info({ type: DECLARATION, content, shown }),
    );
    if (outdated === 0 && family.svrMsg) family.svrMsg.declaration = content;
    return outdated === 0;
  }

  async leaveFamily(): Promise<void> {
    await net.sendAndWait(new pb.cs_family_apply_operation({ ...own(), opt: LEAVE }));
    family.leaveFamily();
  }

  async dissolve(): Promise<void> {
    await reloadListsOnFailure(net.sendAndWait(new pb.cs_delete_family_info(own())));
    family.leaveFamily();
  }

  // ---- buildings

  async unlockBuild(buildId: number): Promise<void> {
    await net.sendAndWait(new pb.cs_unlock_family_build({ ...own(), buildId }));
    family.changeBuild(buildId, { locked: 1 });
  }

  async donateBuild(buildId: number, level: number): Promise<void> {
    const request = new pb.cs_family_donate({ ...own(), buildId, level });
    const donations = () => family.svrMsg?.donatedCnt;
    const reply = await replyOrChange(net.sendAndWait(request), donations, () => family.refreshInfo());
    if (reply) {
      const { donate, locked, flag } = reply;
      family.changeBuild(buildId, { donate, locked });
      if (flag === 0) alert.showFWords('捐献无效~');
      else if (family.svrMsg) family.svrMsg.donatedCnt++;
    }
    EventManager.event(FamilyConstant.DONATE_COMPLETE);
    void RedPoint.reqRedPointRefresh(CAN_DONATE);
  }

  // ---- orders

  async getOrders(): Promise<void> {
    family.initOrders(await net.sendAndWait(new pb.cs_get_family_order_info()));
  }

  async deliveryOrder(gettime: number): Promise<void> {
    const { order, rewardInfo } = await net.sendAndWait(new pb.cs_submit_family_order({ gettime }));
    this.replaceOrder(gettime, order, rewardInfo);
  }

  async leafOrder(gettime: number, leaves: number): Promise<void> {
    const request = new pb.cs_submit_family_order_leaves({ gettime, leaves });
    const { order, rewardInfo } = await net.sendAndWait(request);
    this.replaceOrder(gettime, order, rewardInfo);
  }

  async deleteOrder(gettime: number): Promise<void> {
    const { order } = await net.sendAndWait(new pb.cs_del_family_order({ gettime }));
    this.replaceOrder(gettime, order, []);
  }

  private replaceOrder(gettime: number, dealt: pb.fmlOrder[], rewards: pb.Item[]): void {
    family.deleteOrder(gettime);
    for (const order of dealt) family.orderMap?.add(order.gettime, order);
    if (rewards.length > 0) alert.showReward(GoodsInfo.createArray(rewards));
    EventManager.event(FamilyConstant.UPDATE_ORDER);
  }
}
