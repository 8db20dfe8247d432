import { MoneyManager } from '#clientCore/data/MoneyManager';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { BC } from '#core/event/BC';
import { viewOf } from '#core/view/viewOf';
import { Events } from '#engine/Events';
import { AlertLeafEnoughUI } from '#ui/alert/AlertLeafEnoughUI';
import * as alert from './alert';
import { ToolTip } from './ToolTip';

/** Module-open ids of the screens where leaves are earned. */
const TASKS = 25;
const FLOWER_PET = 52;

/** The player lacks leaves: three ways to get them. */
export class AlertLeafEnough extends viewOf(AlertLeafEnoughUI) {
  private static dialog?: AlertLeafEnough;
  private missing = 0;

  static showAlert(missing: number): void {
    AlertLeafEnough.dialog ??= new AlertLeafEnough();
    const { dialog } = AlertLeafEnough;
    if (dialog.displayed) DialogMgr.ins.close(dialog, false);
    dialog.missing = missing;
    dialog.txtNum.text = missing;
    void DialogMgr.ins.open(dialog);
  }

  override addEventListeners(): void {
    BC.addEvent(this, this.btnClose, Events.CLICK, this, this.close);
    BC.addEvent(this, this.btnTask, Events.CLICK, this, this.go, [() => ToolTip.gotoMod(TASKS)]);
    BC.addEvent(this, this.btnPet, Events.CLICK, this, this.go, [() => ToolTip.gotoMod(FLOWER_PET)]);
    BC.addEvent(this, this.btnBuy, Events.CLICK, this, this.go, [
      () => alert.alertQuickBuy(MoneyManager.LEAF_MONEY_ID, this.missing),
    ]);
  }

  private close(): void {
    DialogMgr.ins.close(this);
  }

  private go(way: () => unknown): void {
    this.close();
    way();
  }
}
