/*
 * Shows the family's orders as cards and lets the player deliver or delete them. The orders live
 * in `FamilyMgr`, and this view redraws from there. Requests go through `FamilySCommand`, which
 * replaces the finished order and fires UPDATE_ORDER, and that event brings the new cards in.
 * Deliveries and payments in leaves share one queue, whereas deletions are sent after a
 * confirmation without joining it.
 */
import * as alert from '#clientCore/alert/alert';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { FamilyMgr } from '#clientCore/family/FamilyMgr';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { globalEvent } from '#core/event/globalEvent';
import * as res from '#core/res/res';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { List } from '#engine/List';
import { Ease, Tween } from '#engine/Tween';
import type { pb } from '#pb';
import { missingGoods } from '#rules/family';
import { FamilyOrderUI } from '#ui/familyOrder/FamilyOrderUI';
import { FamilyConstant } from '../FamilyConstant';
import { FamilySCommand } from '../FamilySCommand';
import { OrderItem } from './OrderItem';
import { ReplePanel } from './ReplePanel';

const POP_IN_MS = 400;

/** The open orders of the week. */
export class FamilyOrder extends viewOf(FamilyOrderUI) {
  /** The orders whose cards have already appeared. */
  private readonly seen = new Set<number>();
  /**
   * The tail of the queue. It starts out resolved, so the first delivery need not wait for
   * another.
   */
  private lastDelivery: Promise<unknown> = Promise.resolve();
  private readonly list = this.bindList(this.makeList(), {
    render: this.showCard,
    // `gettime` identifies an order here, in `seen` and in the requests to the server.
    keyOf: ({ gettime }) => gettime,
    taps: {
      btnDelivery: (order) => this.runInOrder(() => this.onDelivery(order)),
      btnDelete: ({ gettime }) => this.onDelete(gettime),
    },
    isDeliberate: true,
  });

  constructor() {
    super();
    this.addPreLoad(res.load('atlas/familyOrder.atlas'));
    this.addPreLoad(xls.load('familyOrder'));
    // Orders that are already in `FamilyMgr` are shown without asking the server again.
    if (!FamilyMgr.ins.orderMap) this.addPreLoad(FamilySCommand.ins.getOrders());
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, () => DialogMgr.ins.close(this));
    this.onEvent(FamilyConstant.UPDATE_ORDER, this.updateView);
    this.onEvent(globalEvent.SYN_FAMILY_ORDER, this.refresh);
    // Orders may have changed while the connection was down, so they are fetched before the
    // redraw.
    this.onEvent('reconnected', () =>
      this.wait(FamilySCommand.ins.getOrders()).then(() => this.updateView()),
    );
  }

  override initOver(): void {
    this.updateView();
  }

  private makeList(): List<OrderItem> {
    const layout = { repeatX: 3, repeatY: 1, spaceX: 16, itemRender: OrderItem };
    return this.boxCards.addChild(Object.assign(new List<OrderItem>(), layout));
  }

  private refresh(): void {
    alert.showFWords('订单刷新^_^');
    this.updateView();
  }

  private updateView(): void {
    const { finishCut, orderMap } = FamilyMgr.ins;
    // Clamped so that the count of remaining orders does not drop below zero.
    this.txCount.text = Math.max(xls.get('family').get(1)!.orderNum - finishCut, 0);
    this.list.array = orderMap?.getValues();
    this.txFinish.visible = this.list.length === 0;
  }

  private showCard(card: OrderItem, order: pb.fmlOrder): void {
    card.setInfo(order);
    // A card can be drawn again during its pop-in, or for another order. A tween still running
    // would go on changing the scale set below.
    Tween.clearAll(card);
    const isNew = !this.seen.has(order.gettime);
    this.seen.add(order.gettime);
    // A new order grows from 0, while one seen before stays at full size, so a redraw does not
    // replay the effect.
    card.scale(isNew ? 0 : 1);
    if (isNew) Tween.to(card, { scaleX: 1, scaleY: 1 }, POP_IN_MS, Ease.backInOut);
  }

  /** Sends one delivery after the other: until a reply comes, the goods of that delivery still count as owned. */
  private runInOrder(deliver: () => Promise<void>): Promise<void> {
    const work = this.lastDelivery.then(deliver);
    // The tail swallows the failure, or one failed delivery would keep all later ones from
    // starting. The caller still gets the rejection through `work`.
    this.lastDelivery = work.catch(() => null);
    return work;
  }

  private async onDelivery({ gettime, orderItemInfo }: pb.fmlOrder): Promise<void> {
    // The delivery before this one may have been of the same order.
    if (!FamilyMgr.ins.orderMap?.has(gettime)) return;
    // A function rather than a fixed list, so the goods can be counted again after the panel has
    // opened.
    const missing = () => missingGoods(orderItemInfo, (id) => ItemsInfo.getItemNum(id));
    // A payment queues behind the current run of `onDelivery`. That run therefore must not wait
    // for the panel's payment, or both would wait forever.
    const pay = (leaves: number) => this.runInOrder(() => FamilySCommand.ins.leafOrder(gettime, leaves));
    // Counted after the previous delivery has settled. With 5 goods owned and two orders of 3
    // tapped quickly, the second finds 1 missing once the first has used up its share.
    if (missing().length === 0) await FamilySCommand.ins.deliveryOrder(gettime);
    else if (!this.closed) DialogMgr.ins.openOver(this, new ReplePanel(missing, pay));
  }

  private onDelete(gettime: number): void {
    alert.showSmall('是否删除订单？', {
      callBack: { funArr: [() => FamilySCommand.ins.deleteOrder(gettime)] },
    });
  }
}
