import { GuideMainManager } from '#clientCore/guide/GuideMainManager';
import type { MapItemInfo } from '#clientCore/map/MapItemInfo';
import { setActionKey } from '#core/component/busy';
import * as guide from '#core/guide/guide';
import { viewOf } from '#core/view/viewOf';
import { restOfProduct } from '#rules/production';
import { ProducePanelUI } from '#ui/produce/panel/ProducePanelUI';
import { collectProduct } from '../requests';
import { askToSpeedUp } from '../speedUp';
import { ownWorkshop } from '../workshops';
import { type SlotState, showSlot } from './showSlot';

const GUIDED_PRESS = 'clickProduceSpeedUpBtn';
/** The number of the guide's steps for a speed-up: the press of the button, and the confirmation. */
const GUIDED_STEPS = 2;

/** The queue of a workshop that is working, or has products to collect. */
export class ProducePanel extends viewOf(ProducePanelUI) {
  private workshopId = 0;

  private readonly slots = this.bindList(this.list, {
    render: (slot, place: number) => showSlot(slot, this.workshop.produceOutPutItemID, this.stateOf(place)),
    keyOf: (place) => `${this.workshopId} ${place}`,
    onTap: (place) => this.stateOf(place) === 'ready' && void this.collect(this.workshop),
  });
  /** The number of products being collected, by workshop. */
  private readonly collecting = new Map<MapItemInfo, number>();

  override init(workshopId: number): void {
    const isAnother = workshopId !== this.workshopId;
    this.workshopId = workshopId;
    setActionKey(this.btnSheepUp, workshopId);
    this.showQueue();
    if (isAnother) this.slots.scrollTo(0);
  }

  override addEventListeners(): void {
    this.onClick(this.btnSheepUp, this.onSpeedUp);
  }

  updateFrame(): void {
    const wasBusy = this.btnSheepUp.visible;
    this.showQueue();
    // If the guide waits for a press of the button, skip that step: the button is gone.
    if (wasBusy && !this.btnSheepUp.visible) GuideMainManager.instance.skipAction(GUIDED_PRESS, GUIDED_STEPS);
  }

  private get workshop(): MapItemInfo {
    return ownWorkshop(this.workshopId)!;
  }

  private showQueue(): void {
    // Update the workshop first: the map does that only for workshops that stand on it.
    this.workshop.updateProduceInfo();
    const { produceTotalNum: length, isBusy } = this.workshop;
    this.slots.array = Array.from({ length }, (_, place) => place);
    this.btnSheepUp.visible = isBusy;
  }

  private stateOf(place: number): SlotState {
    const { produceCompleteNum, produceRestTime, produceOneNeedTime: totalTime } = this.workshop;
    if (place !== produceCompleteNum) return place < produceCompleteNum ? 'ready' : 'waiting';
    return { restTime: restOfProduct(produceRestTime, totalTime), totalTime };
  }

  /**
   * Collects one product for each tap, even if several taps hit the same slot. Does nothing if earlier taps have
   * already requested all finished products.
   */
  private async collect(workshop: MapItemInfo): Promise<void> {
    const underWay = this.collecting.get(workshop) ?? 0;
    if (underWay >= workshop.produceCompleteNum) return;
    this.collecting.set(workshop, underWay + 1);
    await collectProduct(workshop).finally(() =>
      this.collecting.set(workshop, this.collecting.get(workshop)! - 1),
    );
  }

  private onSpeedUp(): void {
    guide.reportAction(GUIDED_PRESS);
    askToSpeedUp(this.workshop, this.btnSheepUp);
  }
}
