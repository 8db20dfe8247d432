/*
 * Shows the goods that an order still lacks and sells them for leaves. The show method fills the
 * list and returns the price, and sellShortage gets it together with pay, which passes the price
 * to useLeaf and then to send.
 */
import * as alert from '#clientCore/alert/alert';
import { showItems } from '#clientCore/alert/itemViews';
import { sellShortage } from '#clientCore/alert/sellShortage';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { leavesFor, type MissingGood } from '#rules/family';
import { ReplePanelUI } from '#ui/familyOrder/ReplePanelUI';

/** Completes an order by paying leaves for the missing goods. */
export class ReplePanel extends viewOf(ReplePanelUI) {
  constructor(
    private readonly missing: () => readonly MissingGood[],
    send: (leaves: number) => Promise<void>,
  ) {
    super();
    const pay = (price: number) => alert.useLeaf(price, () => send(price));
    sellShortage(this, this.txCost, this.btnCom, () => this.show(), pay);
  }

  private show(): number {
    const missing = this.missing();
    showItems(
      this.list,
      missing.map(({ id, num }) => ({ id, cnt: num })),
      { showName: true },
    );
    // Each good is priced by the buy value of its materialBag row, so every missing id must have a
    // row there.
    return leavesFor(missing, (id) => xls.get('materialBag').get(id)!.buy);
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, () => DialogMgr.ins.close(this));
  }
}
