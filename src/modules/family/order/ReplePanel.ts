import * as alert from '#clientCore/alert/alert';
import { followShortage } from '#clientCore/alert/followShortage';
import { showItems } from '#clientCore/alert/itemViews';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { isClosing } from '#clientCore/frame/popup';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { leavesFor, type MissingGood } from '#rules/family';
import { ReplePanelUI } from '#ui/familyOrder/ReplePanelUI';

/** Completes an order by paying leaves for the missing goods. */
export class ReplePanel extends viewOf(ReplePanelUI) {
  private cost = 0;

  constructor(
    private readonly missing: () => readonly MissingGood[],
    private readonly pay: (leaves: number) => unknown,
  ) {
    super();
    followShortage(this, this.txCost, this.btnCom, () => this.show());
  }

  private show(): number {
    const missing = this.missing();
    this.cost = leavesFor(missing, (id) => xls.get('materialBag').get(id)!.buy);
    showItems(
      this.list,
      missing.map(({ id, num }) => ({ id, cnt: num })),
      { showName: true },
    );
    return this.cost;
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, () => DialogMgr.ins.close(this));
    this.onDeliberateClick(this.btnCom, () => alert.useLeaf(this.cost, () => this.goComplete()));
  }

  private goComplete(): void {
    if (isClosing(this)) return;
    DialogMgr.ins.close(this);
    this.pay(this.cost);
  }
}
