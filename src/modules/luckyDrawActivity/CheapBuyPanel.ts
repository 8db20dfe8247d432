import { showItems } from '#clientCore/alert/itemViews';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { RechargeManager } from '#clientCore/recharge/RechargeManager';
import { viewOf } from '#core/view/viewOf';
import { CheapBuyPanelUI } from '#ui/luckyDrawActivity/panel/CheapBuyPanelUI';

/** Fired when the pack has been delivered, even if the panel has closed by then. */
export const CHEAP_PACKAGE_BUY_SUCC = 'CHEAP_PACKAGE_BUY_SUCC';

/** Sells a pack that contains tickets, for money. */
export class CheapBuyPanel extends viewOf(CheapBuyPanelUI) {
  override sideClose = true;
  private productId = 0;

  override addEventListeners(): void {
    this.onClick(this.btnClose, () => DialogMgr.ins.close(this));
    this.onDeliberateClick(this.btnBuy, this.onBuyClick);
  }

  showInfo(productId: number): void {
    const product = RechargeManager.getShopInfo(productId)!;
    this.productId = productId;
    showItems(this.list, RechargeManager.rewardsOf(productId), { showName: true });
    this.txtNeedNum.text = `￥${product.cost}`;
  }

  private async onBuyClick(): Promise<void> {
    await RechargeManager.buy(this.productId);
    this.event(CHEAP_PACKAGE_BUY_SUCC);
    if (!this.closed) DialogMgr.ins.close(this);
  }
}
