import * as alert from '#clientCore/alert/alert';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { MoneyManager } from '#clientCore/data/MoneyManager';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { isLeaving } from '#clientCore/frame/popup';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { leavesFor, type MissingGood } from '#rules/family';
import { ReplePanelUI } from '#ui/familyOrder/ReplePanelUI';
import { FamilySCommand } from '../FamilySCommand';

/** Completes an order with leaves in place of what is missing. */
export class ReplePanel extends viewOf(ReplePanelUI) {
  private readonly cost: number;
  private readonly goods = this.bindList(this.list, {
    render: (cell, { id, num }: MissingGood) => {
      cell.ico.skin = ItemsInfo.getItemIconUrl(id);
      cell.num.text = num;
      cell.txName.text = ItemsInfo.getItemName(id);
    },
  });

  constructor(
    private readonly gettime: number,
    missing: readonly MissingGood[],
  ) {
    super();
    this.cost = leavesFor(missing, (id) => xls.get('materialBag').get(id)!.buy);
    this.goods.array = missing;
    this.imgLeaf.skin = ItemsInfo.getItemIconUrl(MoneyManager.LEAF_MONEY_ID);
    this.txCost.text = `x${this.cost}`;
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, () => DialogMgr.ins.close(this));
    this.onDeliberateClick(this.btnCom, () => alert.useLeaf(this.cost, () => this.goComplete()));
  }

  private goComplete(): void {
    if (isLeaving(this)) return;
    void FamilySCommand.ins.leafOrder(this.gettime);
    DialogMgr.ins.close(this);
  }
}
