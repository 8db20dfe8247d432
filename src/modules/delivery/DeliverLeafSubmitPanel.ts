/*
 * Works out how many of the goods the player still lacks and what they cost in leaves.
 * `sellShortage` is given `show`, which draws the shortage and returns its price, and `pay`, which
 * passes a price on to `buy`.
 */
import { showItem } from '#clientCore/alert/itemViews';
import { sellShortage } from '#clientCore/alert/sellShortage';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import type { pb } from '#pb';
import { DeliverLeafSubitPanelUI } from '#ui/delivery/panel/DeliverLeafSubitPanelUI';
import { hasLeaves } from './hasLeaves';

/** Offers to pay leaves for the missing goods of one kind. */
export class DeliverLeafSubmitPanel extends viewOf(DeliverLeafSubitPanelUI) {
  constructor(
    private readonly goods: Pick<pb.SeniorOrderItem, 'itemId' | 'need'>,
    buy: (leaves: number) => Promise<unknown>,
  ) {
    super();
    // Without enough leaves, `buy` is not called.
    const pay = (price: number) => (hasLeaves(price) ? buy(price) : undefined);
    sellShortage(this, this.cost, this.btnOk, () => this.show(), pay);
  }

  private show(): number {
    const { itemId, need } = this.goods;
    // Needing 10 and holding 7 leaves 3 missing; at 5 leaves each, `show` returns 15.
    const missing = Math.max(0, need - ItemsInfo.getItemNum(itemId));
    showItem(this.item, itemId, missing);
    return missing * (xls.get('materialBag').get(itemId)?.buy ?? 0);
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, () => DialogMgr.ins.close(this));
  }
}
