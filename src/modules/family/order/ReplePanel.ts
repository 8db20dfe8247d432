import * as alert from '#clientCore/alert/alert';
import { followShortage } from '#clientCore/alert/followShortage';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { MoneyManager } from '#clientCore/data/MoneyManager';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { isLeaving } from '#clientCore/frame/popup';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { leavesFor, type MissingGood } from '#rules/family';
import { ReplePanelUI } from '#ui/familyOrder/ReplePanelUI';

/** Completes an order with leaves in place of what is missing. */
export class ReplePanel extends viewOf(ReplePanelUI) {
  private cost = 0;
  private readonly goods = this.bindList(this.list, {
    render: (cell, { id, num }: MissingGood) => {
      cell.ico.skin = ItemsInfo.getItemIconUrl(id);
      cell.num.text = num;
      cell.txName.text = ItemsInfo.getItemName(id);
    },
  });

  constructor(
    private readonly missing: () => readonly MissingGood[],
    private readonly pay: (leaves: number) => unknown,
  ) {
    super();
    this.imgLeaf.skin = ItemsInfo.getItemIconUrl(MoneyManager.LEAF_MONEY_ID);
    followShortage(this, this.btnCom, () => this.show());
  }

  private show(): number {
    this.goods.array = this.missing();
    this.cost = leavesFor(this.goods.array, (id) => xls.get('materialBag').get(id)!.buy);
    this.txCost.text = `x${this.cost}`;
    return this.cost;
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, () => DialogMgr.ins.close(this));
    this.onDeliberateClick(this.btnCom, () => alert.useLeaf(this.cost, () => this.goComplete()));
  }

  private goComplete(): void {
    if (isLeaving(this)) return;
    DialogMgr.ins.close(this);
    this.pay(this.cost);
  }
}
