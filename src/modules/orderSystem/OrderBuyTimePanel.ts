/*
 * Lets the player choose a number of extra deliveries and pay for them with leaves. The panel
 * reads the limits from the live model and leaves the request to the `buy` callback, so it changes
 * no counters itself. Each change of the number goes through `onNumChange`, which also updates the
 * buttons and the price.
 */
import * as alert from '#clientCore/alert/alert';
import { showCost } from '#clientCore/alert/itemViews';
import { MoneyManager } from '#clientCore/data/MoneyManager';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { StringUtils } from '#core/util/StringUtils';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { extraDeliveriesPrice } from '#rules/orderSystem';
import { BuyTimePanelUI } from '#ui/orderSystem/panel/BuyTimePanelUI';
import type { OrderModel } from './OrderModel';

const [BROWN, RED] = ['#805329', '#ff0000'];

/** Sells additional deliveries of orders for today. */
export class OrderBuyTimePanel extends viewOf(BuyTimePanelUI) {
  private count = 1;

  constructor(
    private readonly model: Readonly<Pick<OrderModel, 'purchasesAllowed' | 'purchasesLeft'>>,
    private readonly buy: (count: number) => Promise<void>,
  ) {
    // `show` needs `model` and `count`, which are set only once `super()` has returned.
    super();
    this.show();
  }

  /**
   * Shows the number of deliveries that are still for sale, and their price. Called again when a new day has changed
   * both.
   */
  show(): void {
    this.txtTime.innerHTML = StringUtils.getColorText2([
      '今日您还可以购买订单次数',
      BROWN,
      this.model.purchasesLeft,
      RED,
      '次',
      BROWN,
    ]);
    // A change of 0 keeps the number but fits it to the new limit, and updates the price.
    this.onNumChange(0);
  }

  private get price(): number {
    const { purchasesAllowed, purchasesLeft } = this.model;
    // The second argument is the number already bought: with 10 allowed and 7 left, it is 3.
    return extraDeliveriesPrice(xls.get('global').get(1)!, purchasesAllowed - purchasesLeft, this.count);
  }

  override addEventListeners(): void {
    this.onClick(this.btnAdd, () => this.onNumChange(1));
    this.onClick(this.btnSub, () => this.onNumChange(-1));
    for (const button of [this.btnClose, this.btnCancle])
      this.onClick(button, () => DialogMgr.ins.close(this));
    this.onDeliberateClick(this.btnSure, this.onSure);
  }

  private onNumChange(change: number): void {
    const { purchasesLeft } = this.model;
    // With 3 left and a count of 3, another tap on the plus button gives min(3, 4), so the count
    // stays 3.
    this.count = Math.max(1, Math.min(purchasesLeft, this.count + change));
    this.txtNum.text = this.count;
    this.btnAdd.disabled = this.count >= purchasesLeft;
    this.btnSub.disabled = this.count <= 1;
    showCost(this.cost, MoneyManager.LEAF_MONEY_ID, this.price);
  }

  private onSure(): Promise<void> | undefined {
    // The dialog closes after a failed purchase too, and `finally` still passes the failure on.
    return alert.useLeaf(this.price, () => this.buy(this.count).finally(() => DialogMgr.ins.close(this)));
  }
}
