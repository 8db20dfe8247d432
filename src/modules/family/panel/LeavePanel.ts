/*
 * Asks whether the player really wants to leave the family, which the question names. The close
 * and cancel buttons just close the panel; only a deliberate click on btnLeave sends the request.
 */
import { FamilyMgr } from '#clientCore/family/FamilyMgr';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { viewOf } from '#core/view/viewOf';
import { LeavePanelUI } from '#ui/family/panel/LeavePanelUI';
import { FamilySCommand } from '../FamilySCommand';

export class LeavePanel extends viewOf(LeavePanelUI) {
  override addEventListeners(): void {
    for (const button of [this.btnClose, this.btnCanel])
      this.onClick(button, () => DialogMgr.ins.close(this));
    this.onDeliberateClick(this.btnLeave, () => FamilySCommand.ins.leaveFamily());
  }

  override initOver(): void {
    this.txDesc.text = `是否离开【${FamilyMgr.ins.svrMsg?.fmlName}】家族？`;
  }
}
