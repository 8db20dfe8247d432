import { showCost } from '#clientCore/alert/itemViews';
import { MoneyManager } from '#clientCore/data/MoneyManager';
import { viewOf } from '#core/view/viewOf';
import { speedUpPrice } from '#rules/orderSystem';
import { waitPanelUI } from '#ui/orderSystem/panel/waitPanelUI';
import type { OrderData } from './OrderData';

/** The remaining waiting time of a slot, and the price for ending it. */
export class OrderWaitPanel extends viewOf(waitPanelUI) {
  show(order: OrderData): void {
    const [, minutes, seconds] = order.getRemainTime();
    this.txtMinute.text = minutes;
    this.txtSeconds.text = seconds;
    showCost(this.cost, MoneyManager.LEAF_MONEY_ID, speedUpPrice(order.secondsLeft));
  }
}
