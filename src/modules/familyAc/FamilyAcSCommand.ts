/*
 * Turns each request into a promise, so that a caller can await the reply instead of listening for
 * a message. Listing and searching only return the server's rows. Answering an invitation and
 * creating a family also ask for a red point to be refreshed, and creation first stores the new
 * family in the shared `FamilyMgr`.
 */
import { FamilyMgr } from '#clientCore/family/FamilyMgr';
import * as net from '#core/net/net';
import { RedPoint } from '#core/util/RedPoint';
import { pb } from '#pb';
import { APPLY, CAN_DONATE, INVITED, MemberOpt } from '#rules/family';

/** The requests of a player without a family. */
export class FamilyAcSCommand {
  static readonly ins = new FamilyAcSCommand();

  async getFamilyList(type: number, page: number): Promise<pb.fmlBaseInfo[]> {
    return (await net.sendAndWait(new pb.cs_get_family_lists({ type, page }))).familyLists;
  }

  async searchFamily(familyName: string, silent?: boolean): Promise<pb.fmlBaseInfo[]> {
    return (await net.sendAndWait(new pb.cs_search_family_info({ familyName }), silent)).familyInfo;
  }

  async applyOperation(fmlId: string): Promise<void> {
    await net.sendAndWait(new pb.cs_family_apply_operation({ fmlId, opt: APPLY }));
  }

  async handleInvite(fmlId: string, accepts: boolean): Promise<void> {
    await net.sendAndWait(
      new pb.cs_handle_family_invitation({ fmlId, flag: accepts ? MemberOpt.ACCEPT : MemberOpt.REFUSE }),
    );
    // Not awaited, so the caller goes on without waiting for the refresh.
    void RedPoint.reqRedPointRefresh(INVITED);
  }

  async createFamily(request: pb.cs_create_family): Promise<void> {
    const { fmlInfo } = await net.sendAndWait(request);
    // Reached only after the reply, so a rejected request leaves `FamilyMgr` as it was.
    FamilyMgr.ins.svrMsg = fmlInfo!;
    FamilyMgr.ins.setFamily(fmlInfo!.fmlId, fmlInfo!.fmlName);
    void RedPoint.reqRedPointRefresh(CAN_DONATE);
  }
}
