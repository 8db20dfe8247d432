import { followShortage } from '#clientCore/alert/followShortage';
import { showItem } from '#clientCore/alert/itemViews';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { isClosing } from '#clientCore/frame/popup';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import type { pb } from '#pb';
import { DeliverLeafSubitPanelUI } from '#ui/delivery/panel/DeliverLeafSubitPanelUI';
import { hasLeaves } from './hasLeaves';

/** Offers to pay leaves for the missing goods of one kind. */
export class DeliverLeafSubmitPanel extends viewOf(DeliverLeafSubitPanelUI) {
  private price = 0;

  constructor(
    private readonly goods: Pick<pb.SeniorOrderItem, 'itemId' | 'need'>,
    private readonly buy: (leaves: number) => unknown,
  ) {
    super();
    followShortage(this, this.cost, this.btnOk, () => this.show());
  }

  private show(): number {
    const { itemId, need } = this.goods;
    const missing = Math.max(0, need - ItemsInfo.getItemNum(itemId));
    this.price = missing * (xls.get('materialBag').get(itemId)?.buy ?? 0);
    showItem(this.item, itemId, missing);
    return this.price;
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, () => DialogMgr.ins.close(this));
    this.onDeliberateClick(this.btnOk, this.onBuy);
  }

  private onBuy(): void {
    if (isClosing(this) || !hasLeaves(this.price)) return;
    DialogMgr.ins.close(this);
    this.buy(this.price);
  }
}
