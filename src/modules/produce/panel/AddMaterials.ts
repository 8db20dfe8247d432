/*
 * Lets the player choose how many products to make in one batch, shows what that number costs, and
 * sends the request. The buttons, the input field and changes of materials all lead to `setCount`,
 * which clamps the number, stores it and redraws what depends on it. The amounts of material and
 * the price in leaves are derived from the stored number on each read. Pressing the production
 * button goes straight to `startProduce` if nothing is missing, and otherwise asks first.
 */
import * as alert from '#clientCore/alert/alert';
import { showItem, showItems } from '#clientCore/alert/itemViews';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import type { MapItemInfo } from '#clientCore/map/MapItemInfo';
import { busy } from '#core/component/busy';
import { BC } from '#core/event/BC';
import { globalEvent } from '#core/event/globalEvent';
import * as guide from '#core/guide/guide';
import { pendingSettled } from '#core/net/pendingWork';
import { StringUtils } from '#core/util/StringUtils';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { Events } from '#engine/Events';
import { leavesForMissing } from '#rules/production';
import { AddMaterialUI } from '#ui/produce/panel/AddMaterialUI';
import { startBatch } from '../requests';
import { currentLevel, type Level, timeAtLevel } from '../workshops';

/** Starts a batch at an idle workshop. It proposes as many products as the materials allow. */
export class AddMaterials extends viewOf(AddMaterialUI) {
  private readonly level: Level;
  private count = 1;

  constructor(private readonly workshop: MapItemInfo) {
    super();
    this.level = currentLevel(workshop.id);
    this.txName.text = workshop.name;
    this.txtLv.text = workshop.level;
    this.txLimit.text = this.level.stackLimit;
    // Works out how many products each material covers; the scarcest one decides. With 7 held at 2
    // each and 9 held at 4 each, the results are 3 and 2, so the panel proposes 2. A material that
    // is lacking gives 0, which `setCount` raises to 1. An empty list gives Infinity, which it
    // lowers to the stack limit.
    const covered = workshop.produceNeedItemArr.map(({ v1: id, v2 }) =>
      Math.floor(ItemsInfo.getItemNum(id) / v2),
    );
    this.setCount(Math.min(...covered));
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, this.hide);
    this.onClick(this.btnMinus, () => this.setCount(this.count - 1));
    this.onClick(this.btnAdd, () => this.setCount(this.count + 1));
    this.onClick(this.btnMax, () => this.setCount(this.level.stackLimit));
    this.onDeliberateClick(this.btnPro, this.onProduce);
    BC.addEvent(this, this.txtNum, Events.INPUT, this, this.onInputChange);
    this.onEvent(globalEvent.MATERIAL_CHANGE, this.countMaterials);
    guide.provideTargets(this, 'produceMetialPanel');
  }

  override popupOver(): void {
    guide.reportState('waitProduceMetialPanelOpen');
  }

  private hide(): void {
    DialogMgr.ins.close(this);
  }

  /**
   * Updates the materials. Waits for pending requests first, so that the materials of a batch that has just started do
   * not look missing.
   */
  private async countMaterials(): Promise<void> {
    await this.wait(pendingSettled());
    // The number stays the same, but setting it again redraws the amounts held and the price in
    // leaves.
    this.setCount(this.count);
  }

  private get materials(): { id: number; cnt: number }[] {
    return this.workshop.produceNeedItemArr.map(({ v1: id, v2 }) => ({ id, cnt: v2 * this.count }));
  }

  private get leaves(): number {
    const needs = this.materials.map(({ id, cnt }) => ({
      needed: cnt,
      held: ItemsInfo.getItemNum(id),
      price: xls.get('materialBag').get(id)!.buy,
    }));
    return leavesForMissing(needs);
  }

  private onInputChange(): void {
    // Text without a leading number, and 0, become 1. A negative number passes through here and is
    // raised to 1 by `setCount`, which also writes the result back into the field.
    this.setCount(Number.parseInt(this.txtNum.text, 10) || 1);
  }

  private setCount(wanted: number): void {
    const { id, produceOutPutItemID: product } = this.workshop;
    const { stackLimit } = this.level;
    const count = Math.max(1, Math.min(wanted, stackLimit));
    // Store the number before drawing: `materials` and `leaves` below read it from the field, and
    // would otherwise describe the previous number.
    this.count = count;
    this.txtNum.text = count;
    this.btnMinus.disabled = count <= 1;
    this.btnAdd.disabled = this.btnMax.disabled = count >= stackLimit;
    showItems(this.list, this.materials, { needed: true, showName: true });
    showItem(this.mcItemOut, product, count, { showName: true });
    this.mcItemOut.txtName.text = `库存：${ItemsInfo.getItemNum(product)}`;
    this.txtNeedTime.text = `需要时间: ${StringUtils.getDateStr(count * timeAtLevel(id, this.level))}`;
    this.txCostNum.text = `x${this.leaves}`;
    this.boxLeafInfo.visible = this.leaves > 0;
  }

  private onProduce(): void {
    guide.reportAction('clickProduceModuleBcIcon');
    // Read the price once, so that the request carries the same number of leaves as the question,
    // even if the materials change while the player decides.
    const { leaves } = this;
    const start = () => busy(this.btnPro, () => this.startProduce(leaves));
    if (leaves === 0) void start();
    else {
      const options = { clickMaskClose: false, callBack: { funArr: [start] } };
      alert.showSmall(`材料不足，是否消耗 ${leaves} 神叶立即开始生产？`, options);
    }
  }

  private async startProduce(leaves: number): Promise<void> {
    // The request goes out before the guide hears of the press. If it fails, the `await` below
    // throws, so the panel stays open and the guide is not told that production is under way.
    const started = startBatch(this.workshop, this.count, leaves);
    guide.reportAction('clickAlertShowSmallSureBtn');
    await started;
    this.hide();
    guide.reportState('waitProduceComplete');
  }
}
