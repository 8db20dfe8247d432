import { MoneyManager } from '#clientCore/data/MoneyManager';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { viewOf } from '#core/view/viewOf';
import { AlertLeafEnoughUI } from '#ui/alert/AlertLeafEnoughUI';
import * as alert from './alert';
import { ToolTip } from './ToolTip';

/** Id of the task screen in the table `moduleOpen`. Tasks give players the currency leaves. */
const TASKS = 25;
/** Id of the flower pet screen in the table `moduleOpen`. The pet gives players leaves too. */
const FLOWER_PET = 52;

/** Dialog for a player who has too little of the currency leaves. Offers three ways to get more. */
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
    this.onClick(this.btnClose, this.close);
    this.onClick(this.btnTask, () => this.go(TASKS));
    this.onClick(this.btnPet, () => this.go(FLOWER_PET));
    this.onDeliberateClick(this.btnBuy, this.buy);
  }

  private close(): void {
    DialogMgr.ins.close(this);
  }

  private go(moduleId: number): void {
    this.close();
    void ToolTip.gotoMod(moduleId);
  }

  private buy(): Promise<void> {
    this.close();
    return alert.alertQuickBuy(MoneyManager.LEAF_MONEY_ID, this.missing);
  }
}
