import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { MoneyManager } from '#clientCore/data/MoneyManager';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { serve } from '#core/component/busy';
import { viewOf } from '#core/view/viewOf';
import { Events } from '#engine/Events';
import { BuyTimesPanelUI } from '#ui/adventure/panel/BuyTimesPanelUI';
import type { Allowance } from './CountPool';

/** Sells one more challenge at a time, and fires a change after each. */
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
    // The next one is bought by who has seen that this one was.
    serve(this.btnSure, buyTime);
  }

  /** The opener hears of the purchase even when the reply comes after this panel has closed. */
  private async onSure(): Promise<void> {
    await this.allowance.buy();
    this.show();
    this.event(Events.CHANGE);
  }

  private onCancle(): void {
    DialogMgr.ins.close(this);
  }
}
