import * as alert from '#clientCore/alert/alert';
import { showItem, showItems } from '#clientCore/alert/itemViews';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { setActionKey } from '#core/component/busy';
import { globalEvent } from '#core/event/globalEvent';
import * as guide from '#core/guide/guide';
import { pendingSettled } from '#core/net/pendingWork';
import { StringUtils } from '#core/util/StringUtils';
import { viewOf } from '#core/view/viewOf';
import { ON_MAP } from '#rules/map';
import { LeisurePanelUI } from '#ui/produce/panel/LeisurePanelUI';
import { ownWorkshop, recipeOf, timeOfProduct } from '../workshops';
import { AddMaterials } from './AddMaterials';

/** The recipe of an idle workshop. If the workshop stands on the map, the player can start a batch. */
export class LeisurePanel extends viewOf(LeisurePanelUI) {
  private workshopId = 0;

  override init(workshopId: number): void {
    this.workshopId = workshopId;
    setActionKey(this.btnPro, workshopId);
    const { material, outputItem } = recipeOf(workshopId);
    const materials = material.map(({ v1: id, v2: cnt }) => ({ id, cnt }));
    showItems(this.list, materials, { needed: true, showName: true });
    showItem(this.mcOutGood, outputItem, 1, { showName: true });
    const arrows = [this.mcArrow_0, this.mcArrow_1, this.mcArrow_2];
    for (const [index, arrow] of arrows.entries()) arrow.visible = index <= arrows.length - material.length;
    this.boxProduce.visible = ownWorkshop(workshopId)?.putState === ON_MAP;
    this.txTime.text = `用时: ${StringUtils.getDateStr(timeOfProduct(workshopId))}`;
  }

  override addEventListeners(): void {
    this.onClick(this.btnPro, this.produce);
    this.onEvent(globalEvent.MATERIAL_CHANGE, () => this.list.refresh());
  }

  /** Does nothing, as nothing in this panel changes with time. */
  updateFrame(): void {}

  private async produce(): Promise<void> {
    const { workshopId } = this;
    // Until the reply to the last batch, the workshop looks idle. `wait` would cancel this tap, because the screen shows
    // the panel again after a harvest or an upgrade.
    await pendingSettled();
    if (this.closed || this.workshopId !== workshopId) return;
    const workshop = ownWorkshop(workshopId)!;
    if (workshop.isBusy) alert.showFWords('生产中，不能再生产了！');
    else if (workshop.hasProducts) alert.showFWords('领取完产品了才能继续生产！');
    else {
      void DialogMgr.ins.open(new AddMaterials(workshop));
      guide.reportAction('clickProduceModuleStartProduce');
    }
  }
}
