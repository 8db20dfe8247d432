import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { MoneyManager } from '#clientCore/data/MoneyManager';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { setActionKey } from '#core/component/busy';
import { viewOf } from '#core/view/viewOf';
import { Events } from '#engine/Events';
import { BuyTimesPanelUI } from '#ui/adventure/panel/BuyTimesPanelUI';
import type { Allowance } from './CountPool';

/** Panel that sells one more challenge with each tap. Fires `CHANGE` after each purchase. */
export class BuyTimePanel extends viewOf(BuyTimesPanelUI) {
  override sideClose = true;

  constructor(private readonly allowance: Allowance) {
    super();
    this.imgLeaf.skin = ItemsInfo.getItemIconUrl(MoneyManager.LEAF_MONEY_ID);
    this.onDeliberateClick(this.btnSure, this.onSure);
    this.onClick(this.btnCancle, this.onCancle);
  }

  show(): void {
    const { buyPrice, buyTime, canBuyTime } = this.allowance.counts();
    this.txtCost.text = buyPrice;
    this.txtTimes.text = `${buyTime}/${canBuyTime}`;
    this.btnSure.disabled =
      ItemsInfo.getItemNum(MoneyManager.LEAF_MONEY_ID) < buyPrice || buyTime >= canBuyTime;
    // A quick second tap must not buy again before the new count shows.
    setActionKey(this.btnSure, buyTime);
  }

  /**
   * Buys a challenge. Fires `CHANGE` even if this panel has closed before the reply, because the screen behind the
   * panel must update its counts.
   */
  private async onSure(): Promise<void> {
    await this.allowance.buy();
    this.show();
    this.event(Events.CHANGE);
  }

  private onCancle(): void {
    DialogMgr.ins.close(this);
  }
}
