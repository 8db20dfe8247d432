import * as alert from '#clientCore/alert/alert';
import { followShortage } from '#clientCore/alert/followShortage';
import { showItems } from '#clientCore/alert/itemViews';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { isClosing } from '#clientCore/frame/popup';
import { viewOf } from '#core/view/viewOf';
import { leavesForMissing } from '#rules/production';
import { notEnoughPanelUI } from '#ui/orderSystem/panel/notEnoughPanelUI';
import type { OrderData } from './OrderData';

/** Offers to pay leaves for the goods that an order lacks. */
export class OrderNotEnoughPanel extends viewOf(notEnoughPanelUI) {
  private price = 0;

  constructor(
    private readonly order: OrderData,
    private readonly okHandler: (leaves: number) => unknown,
  ) {
    super();
    followShortage(this, this.cost, this.btnOk, () => this.show());
  }

  private show(): number {
    const lacking = this.order.needs.filter(({ needed, held }) => needed > held);
    this.price = leavesForMissing(lacking);
    showItems(
      this.itemList,
      lacking.map(({ id, needed, held }) => ({ id, cnt: needed - held })),
    );
    return this.price;
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, () => DialogMgr.ins.close(this));
    this.onDeliberateClick(this.btnOk, this.onOk);
  }

  private onOk(): void {
    if (isClosing(this)) return;
    DialogMgr.ins.close(this);
    const { price } = this;
    alert.useLeaf(price, () => this.okHandler(price));
  }
}
