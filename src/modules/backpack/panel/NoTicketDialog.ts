/*
 * Offers two ways to get tickets: the adventure module and the player's family. Both ways first
 * call leave, which clears the screen, and then open their target. A player without a family gets
 * a notice instead, and the dialog stays open.
 */
import * as alert from '#clientCore/alert/alert';
import { showItem } from '#clientCore/alert/itemViews';
import { FamilyMgr } from '#clientCore/family/FamilyMgr';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { viewOf } from '#core/view/viewOf';
import { EXPANSION_TICKET } from '#rules/warehouse';
import { NoTicketPanelUI } from '#ui/backpack/panel/NoTicketPanelUI';

/** Shows where to get expansion tickets. */
export class NoTicketDialog extends viewOf(NoTicketPanelUI) {
  override initOver(): void {
    showItem(this.ticket, EXPANSION_TICKET, undefined, { tip: false });
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, () => DialogMgr.ins.close(this));
    this.onClick(this.btnAdv, this.onGoAdv);
    this.onClick(this.btnShop, this.onGoShop);
  }

  private onGoAdv(): void {
    // This must come before the opening, as closeAllOpenModule would otherwise close the new
    // module too.
    this.leave();
    void ModuleManager.open('adventure.AdventureModule');
  }

  private onGoShop(): void {
    if (FamilyMgr.ins.checkInFamily()) {
      this.leave();
      void FamilyMgr.ins.openFamily();
    } else {
      alert.showSmall('还没有家族', { btnType: alert.Btn_Type.ONLY_SURE });
    }
  }

  private leave(): void {
    // Destroyed and not just closed as by btnClose, because the module that would reuse the dialog
    // is closed as well.
    this.destroy();
    ModuleManager.closeAllOpenModule();
  }
}
