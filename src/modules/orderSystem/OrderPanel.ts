/*
 * Runs the order board: it draws the slots, keeps one selected and shows the details or the
 * waiting time of that order beside them. `preLoadOrderData` must finish before `start`, which
 * draws the loaded orders and connects the buttons, events and timer. Player actions that alter
 * the board go through `change`, which queues the request, lets the model apply the reply and then
 * updates the cells that differ. The timer handles waiting orders without asking the server.
 */
import * as alert from '#clientCore/alert/alert';
import { GlobalConfig } from '#clientCore/config/GlobalConfig';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { setActionKey } from '#core/component/busy';
import { globalEvent } from '#core/event/globalEvent';
import * as guide from '#core/guide/guide';
import * as net from '#core/net/net';
import * as pathConfig from '#core/res/pathConfig';
import { SoundManager } from '#core/sound/SoundManager';
import { RedPoint } from '#core/util/RedPoint';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import type { Sprite } from '#engine/Sprite';
import { Ease, Tween } from '#engine/Tween';
import { timer } from '#engine/timer';
import { pb } from '#pb';
import { ORDER_DELIVERABLE, ORDER_SLOTS, refreshAllPrice } from '#rules/orderSystem';
import { OrderModuleUI } from '#ui/orderSystem/OrderModuleUI';
import { OrderBuyTimePanel } from './OrderBuyTimePanel';
import type { OrderData } from './OrderData';
import { OrderDetailPanel } from './OrderDetailPanel';
import { OrderModel } from './OrderModel';
import { OrderNotEnoughPanel } from './OrderNotEnoughPanel';
import { OrderTaskRender } from './OrderTaskRender';
import { OrderWaitPanel } from './OrderWaitPanel';

const COLUMNS = 4;
/**
 * `scatter` shifts alternate rows and columns, so that the cells do not form a strict grid.
 */
const GRID = { x: 92, y: 94, stepX: 172, stepY: 158, scatter: 7 };
const TICK_MS = 250;
const BEST_QUALITY = 3;
const CUE = { from: 260, to: 190, riseMs: 625, fadeMs: 500 };

/** The twelve slots of the board, with the details of the selected one beside them. */
export class OrderPanel extends viewOf(OrderModuleUI) {
  readonly tasks = Array.from({ length: ORDER_SLOTS }, (_, slot) => this.addCell(slot));
  readonly taskPanel = this.boxSide.addChild(new OrderDetailPanel());
  readonly waitPanel = this.boxSide.addChild(new OrderWaitPanel());
  private readonly model = new OrderModel();
  /**
   * With -1 nothing is selected, and `selected` is undefined.
   */
  private selectIndex = -1;
  /** Settles when the last request has its reply. */
  private lastChange: Promise<unknown> = Promise.resolve();
  /**
   * Kept after the dialog closes, so check `displayed` before using it.
   */
  private sale?: OrderBuyTimePanel;

  private get selected(): OrderData | undefined {
    return this.model.slots[this.selectIndex];
  }

  preLoadOrderData(): Promise<void> {
    return this.model.load();
  }

  start(): void {
    // The first drawing is not animated. Later changes reach the cells through `setOrderUI` as
    // well.
    for (const [slot, cell] of this.tasks.entries()) {
      this.onClick(cell, () => this.onTaskClick(slot));
      cell.setOrderUI(this.model.slots[slot], false);
    }
    this.onClick(this.refreshAll, this.onRefreshAll);
    this.onClick(this.addCount, this.onAddCount);
    this.onDeliberateClick(this.taskPanel.accept, this.onComplete);
    this.onClick(this.taskPanel.refresh, this.onRefreshOneClick);
    this.onDeliberateClick(this.waitPanel.btnSpeedUp, this.onSpeedUp);
    this.onStale(() => this.change(() => this.model.load()));
    this.onEvent(globalEvent.MATERIAL_CHANGE, this.countGoods);
    timer.loop(TICK_MS, this, this.tick);
    this.setSelectAndRightPanel();
  }

  getOneOrder(): Sprite | null {
    // A cell is visible only while its slot has an order.
    const cell = this.tasks.find(({ visible }) => visible);
    if (cell) return GlobalConfig.guideAutoPlay ? cell : cell.imgBg;
    alert.showSmall('新手引导阶段没有刷出订单！');
    return null;
  }

  private addCell(slot: number): OrderTaskRender {
    const cell = this.boxTasks.addChild(new OrderTaskRender());
    cell.name = `slot${slot}`;
    // Slot 5 is in column 1 of row 1: x is 92 + 172 + 14 = 278, and y is 94 + 158 + 7 = 259.
    const [column, row] = [slot % COLUMNS, Math.floor(slot / COLUMNS)];
    cell.x = GRID.x + column * GRID.stepX + (row % 2) * 2 * GRID.scatter;
    cell.y = GRID.y + row * GRID.stepY + (column % 2) * GRID.scatter;
    return cell;
  }

  private setSelectAndRightPanel(): void {
    const { slots, delivered, cap, purchasesLeft, isLoaded } = this.model;
    this.refreshAll.disabled = this.addCount.disabled = !isLoaded;
    // If the selected slot has become empty, the first filled one takes over. `findIndex` gives -1
    // on an empty board.
    if (!this.selected) this.selectIndex = slots.findIndex(Boolean);
    const order = this.selected;
    // Once the deliveries of the day are used up, neither side panel is shown, even for an order
    // that is waiting.
    const isOpen = !!order && delivered < cap;
    this.countText.text = `${delivered}/${cap}`;
    for (const [slot, cell] of this.tasks.entries()) cell.imgSelect.visible = slot === this.selectIndex;
    this.havenot.visible = !order;
    this.enough.visible = !!order && !isOpen;
    this.txtEnough.text = `今天的交付次数用完啦\n明天再来${purchasesLeft > 0 ? '，或点“＋”购买次数' : '吧'}`;
    this.waitPanel.visible = isOpen && order.isWaiting;
    this.taskPanel.visible = isOpen && !order.isWaiting;
    for (const button of [this.taskPanel.accept, this.waitPanel.btnSpeedUp])
      setActionKey(button, order?.getTime);
    if (isOpen) (order.isWaiting ? this.waitPanel : this.taskPanel).show(order);
    // An open purchase dialog must follow new limits, for example after a reload on a new day.
    if (this.sale?.displayed) this.sale.show();
  }

  /**
   * Sends a request, but only after the reply to the one before. Until that reply, the goods that the earlier request
   * costs still count as owned.
   */
  private change(request: () => Promise<void>): Promise<void> {
    const work = this.lastChange.then(() => this.perform(request));
    // The queue continues from a promise that cannot reject, so one failed request does not block
    // the next. The caller gets `work` and still sees the failure.
    this.lastChange = work.catch(() => null);
    return work;
  }

  /** Sends a request, and shows what it has changed. */
  private async perform(request: () => Promise<void>): Promise<void> {
    // The slots before the request, to find out afterwards which cells have changed.
    const before = [...this.model.slots];
    const work = request().catch(async (reason) => {
      // The server may have carried out the request, and only the reply was lost.
      await this.model.load();
      throw reason;
    });
    // The failure is swallowed only for this wait, so that `showChanges` also runs after a failed
    // request and its reload. Awaiting `work` below then throws it to the caller.
    await this.wait(work.catch(() => null));
    this.showChanges(before);
    await work;
  }

  private showChanges(before: readonly (OrderData | undefined)[]): void {
    for (const [slot, cell] of this.tasks.entries()) {
      const order = this.model.slots[slot];
      // A reload creates new objects for the same orders, so they are compared by value. An order
      // whose waiting has ended counts as new although its `getTime` may be the same.
      const isNew = order?.getTime !== before[slot]?.getTime || order?.isWaiting !== before[slot]?.isWaiting;
      // No animation while a guide runs: its highlight needs cells that do not move.
      cell.setOrderUI(order, isNew && !guide.isRunning());
      if (isNew && order?.config.orderQuality === BEST_QUALITY && !order.isWaiting) this.playThreeStarCue();
    }
    this.setSelectAndRightPanel();
  }

  /**
   * Updates the number of goods, as a harvest may arrive late. Waits for the last request first, so that the goods it
   * takes do not look missing.
   */
  private async countGoods(): Promise<void> {
    await this.wait(this.lastChange);
    // Cells are redrawn because their mark for a complete order depends on the goods owned.
    for (const [slot, cell] of this.tasks.entries()) cell.setOrderUI(this.model.slots[slot], false);
    if (this.selected) this.taskPanel.showNeeds(this.selected);
  }

  private playThreeStarCue(): void {
    const cue = this.refreshThreeStar;
    // One refresh can bring several orders of the best quality, but the cue plays once at a time.
    if (cue.visible) return;
    cue.visible = true;
    cue.y = CUE.from;
    const hide = () => {
      cue.visible = false;
    };
    // The cue rises from 260 to 190 in 625 ms, and then fades out in 500 ms before it is hidden.
    Tween.to(cue, { y: CUE.to, alpha: 1 }, CUE.riseMs, Ease.backOut, () =>
      Tween.to(cue, { alpha: 0 }, CUE.fadeMs, Ease.backIn, hide),
    );
  }

  private tick(): void {
    for (const [slot, order] of this.model.slots.entries()) {
      if (!order?.isWaiting) continue;
      // `checkTime` ends the waiting state itself, so the next tick skips this slot and `onTimeUp`
      // runs once for each order.
      if (order.checkTime()) this.onTimeUp(slot);
      else this.tasks[slot].showTime();
    }
    // Read after the loop, since the selected order may just have become ready and then needs the
    // other panel.
    if (this.selected?.isWaiting) this.waitPanel.show(this.selected);
  }

  private onTimeUp(slot: number): void {
    this.tasks[slot].setOrderUI(this.model.slots[slot], true);
    this.setSelectAndRightPanel();
    void RedPoint.reqRedPointRefresh(ORDER_DELIVERABLE);
  }

  private onTaskClick(slot: number): void {
    // A tap on the selected slot changes nothing, but is still reported to the guide.
    if (slot !== this.selectIndex) {
      SoundManager.instance.playSound(pathConfig.getSoundUrl('bubble'));
      this.selectIndex = slot;
      this.setSelectAndRightPanel();
    }
    guide.reportAction('selectOrderSystemTask');
  }

  private onRefreshOneClick(): void {
    // Fixed before the question is asked, so the answer applies to this order even if the
    // selection changes meanwhile.
    const order = this.selected!;
    alert.showSmall('是否刷新此订单？', {
      callBack: { funArr: [() => this.change(() => this.model.refreshOne(order))] },
    });
  }

  private async onRefreshAll(): Promise<void> {
    // Ask for the price each time, so that the player pays the price that is shown.
    const { refreshNum, freeRefreshCnt } = await this.wait(net.sendAndWait(new pb.cs_get_refresh_num()));
    guide.reportAction('clickOrderSystemRefreshAllBtn');
    // The second report is sent only if the refresh succeeds, because a failed `change` throws
    // first.
    const refresh = async () => {
      await this.change(() => this.model.refreshAll());
      guide.reportAction('clickAlertShowSmallSureBtn');
    };
    if (freeRefreshCnt > 0) {
      alert.showSmall(`本次刷新免费，剩余免费${freeRefreshCnt}次`, {
        btnType: alert.Btn_Type.ONLY_SURE,
        callBack: { funArr: [refresh] },
      });
      return;
    }
    // `refreshNum` comes from the reply above and selects the price from the configured costs.
    const price = refreshAllPrice(xls.get('global').get(1)!.allOrderRefreshCost, refreshNum);
    alert.showSmall(`是否消耗${price}神叶刷新全部订单？`, {
      callBack: { funArr: [() => alert.useLeaf(price, refresh)] },
    });
  }

  private onSpeedUp(): Promise<void> {
    // The request may wait in the queue, so the order is taken now and not when its turn comes.
    const order = this.selected!;
    return this.change(() => this.model.speedUp(order));
  }

  private async onComplete(): Promise<void> {
    // Remembers the order by `getTime`, because a request that is still running may replace its
    // object or change the selection.
    const { getTime } = this.selected!;
    await this.lastChange;
    const order = this.model.slots.find((each) => each?.getTime === getTime);
    // The last change may have delivered this order.
    if (!order) return;
    const deliver = (leaves?: number) => this.change(() => this.model.deliver(order, leaves));
    // The goods are counted after the wait, when the last request has taken its share. The panel
    // may have been closed by then, and in that case no dialog opens.
    if (order.checkItem()) await deliver();
    else if (this.displayed) DialogMgr.ins.openOver(this, new OrderNotEnoughPanel(order, deliver));
  }

  private async onAddCount(): Promise<void> {
    // The limits must include the last purchase before the dialog shows them.
    await this.wait(this.lastChange);
    this.sale = new OrderBuyTimePanel(this.model, (count) =>
      this.change(() => this.model.buyDeliveries(count)),
    );
    DialogMgr.ins.openOver(this, this.sale);
  }
}
