/*
 * Lists the missing goods of an order and sells them for leaves as part of its delivery. `show`
 * draws the list and returns the price, and `sellShortage` receives it together with the payment
 * step.
 */
import * as alert from '#clientCore/alert/alert';
import { showItems } from '#clientCore/alert/itemViews';
import { sellShortage } from '#clientCore/alert/sellShortage';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { viewOf } from '#core/view/viewOf';
import { leavesForMissing } from '#rules/production';
import { notEnoughPanelUI } from '#ui/orderSystem/panel/notEnoughPanelUI';
import type { OrderData } from './OrderData';

/** Offers to pay leaves for the goods that an order lacks. */
export class OrderNotEnoughPanel extends viewOf(notEnoughPanelUI) {
  constructor(
    private readonly order: OrderData,
    deliver: (leaves: number) => Promise<void>,
  ) {
    super();
    // The price that the player agrees to is also the limit sent with the delivery.
    const pay = (price: number) => alert.useLeaf(price, () => deliver(price));
    sellShortage(this, this.cost, this.btnOk, () => this.show(), pay);
  }

  private show(): number {
    // With 5 needed and 2 held, the list shows 3. Goods that suffice are left out.
    const lacking = this.order.needs.filter(({ needed, held }) => needed > held);
    showItems(
      this.itemList,
      lacking.map(({ id, needed, held }) => ({ id, cnt: needed - held })),
    );
    return leavesForMissing(lacking);
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, () => DialogMgr.ins.close(this));
  }
}
