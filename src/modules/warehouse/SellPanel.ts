/*
 * Shows how many of a material are held and what they are worth, then sells them on confirmation.
 * The count is fixed in the constructor, so the sale asks for the same number that the player saw.
 */
import { showItem } from '#clientCore/alert/itemViews';
import { sellItem } from '#clientCore/alert/sellItem';
import { MaterialBagManager } from '#clientCore/data/MaterialBagManager';
import { MoneyManager } from '#clientCore/data/MoneyManager';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { sellPanelUI } from '#ui/warehouse/sellPanelUI';

/** Asks before a whole stack is sold. */
export class SellPanel extends viewOf(sellPanelUI) {
  private readonly count: number;

  constructor(private readonly id: number) {
    super();
    this.count = MaterialBagManager.getItemNum(id);
    // 20 pieces at a price of 3 show 60, and a material without a row shows 0.
    const worth = this.count * (xls.get('materialBag').get(id)?.sell ?? 0);
    showItem(this.material, id, this.count, { showName: true });
    showItem(this.beans, MoneyManager.FAIRY_BEAN_MONEY_ID, worth, { showName: true });
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, this.hide);
    this.onClick(this.cancel, this.hide);
    // `finally` closes the panel after a failed sale too.
    this.onDeliberateClick(this.ok, () => sellItem(this.id, this.count).finally(() => this.hide()));
  }

  private hide(): void {
    DialogMgr.ins.close(this);
  }
}
