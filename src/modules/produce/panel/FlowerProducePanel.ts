/*
 * Lists the planted flowers of one kind, and lets the player harvest those with products or speed
 * up one that is growing. `init` fetches and sorts the flowers and decides which parts show, while
 * `updateFrame` only redraws the slots of that list. Between two calls of `init` the order and the
 * button can therefore lag behind, so taps and speed-ups check the flower's state again.
 */
import * as alert from '#clientCore/alert/alert';
import { showItem } from '#clientCore/alert/itemViews';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import type { MapItemInfo } from '#clientCore/map/MapItemInfo';
import { MapItemsInfoManager } from '#clientCore/map/MapItemsInfoManager';
import { FlowerGrowConf } from '#clientCore/produce/FlowerGrowConf';
import { plantingCap } from '#clientCore/produce/plantingCap';
import { setActionKey } from '#core/component/busy';
import * as guide from '#core/guide/guide';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import type { pb } from '#pb';
import { harvestCount } from '#rules/growth';
import { FlowerProducePanelUI } from '#ui/produce/panel/FlowerProducePanelUI';
import { harvestFlower } from '../requests';
import { askToSpeedUp } from '../speedUp';
import { type SlotState, showSlot } from './showSlot';

/**
 * The flowers of one kind in the home, the ripest first. If there are none, shows the harvest that a flower of this
 * kind brings.
 */
export class FlowerProducePanel extends viewOf(FlowerProducePanelUI) {
  private flowerId = 0;

  private readonly slots = this.bindList(this.list, {
    render: (slot, flower: MapItemInfo) => showSlot(slot, flower.produceOutPutItemID, stateOf(flower)),
    // Flowers of one kind share their id, so the key is `getTime`, which identifies the single
    // plant.
    keyOf: ({ getTime }) => getTime,
    onTap: (flower) => flower.hasProducts && harvestFlower(flower),
  });

  override init({ flowerId, exp }: pb.FlowerInfo): void {
    const home = MapItemsInfoManager.instance;
    const { outputItem } = xls.get('flowerPlant').get(flowerId)!;
    const planted = home.getFlowerInMapByID(flowerId).sort((a, b) => restOf(a) - restOf(b));
    this.slots.array = planted;
    // Another kind starts at the top, while a refresh of the same kind keeps the scroll position.
    // Compare before the next line stores the new id, or the two would always be equal.
    if (flowerId !== this.flowerId) this.slots.scrollTo(0);
    this.flowerId = flowerId;
    setActionKey(this.btnSheepUp, flowerId);
    this.txtFloweer.text = `${home.getAllFlowerInMap().length}/${plantingCap()}`;
    this.txtHas.text = ItemsInfo.getItemNum(outputItem);
    this.btnSheepUp.visible = planted.some(({ isBusy }) => isBusy);
    this.boxPlantInfo.visible = planted.length === 0;

    const most = FlowerGrowConf.getFlowerMax(flowerId, exp);
    showItem(this.mcSeed, flowerId, 1, { showName: true, tip: false });
    showItem(this.mcFlower, outputItem, most, { showName: true });
    this.mcFlower.num.value = `${harvestCount(most, true)}~${most}`;
  }

  override addEventListeners(): void {
    this.onClick(this.btnSheepUp, this.onSpeedUp);
  }

  updateFrame(): void {
    this.slots.refresh();
  }

  private onSpeedUp(): void {
    guide.reportAction('clickProduceSpeedUpBtn');
    // The list is sorted by remaining time, so the first busy flower is the one closest to ripe.
    const growing = this.slots.array.find(({ isBusy }) => isBusy);
    if (growing) askToSpeedUp(growing, this.btnSheepUp);
    else {
      // The button's visibility dates from the last `init`, and the flowers may have ripened since
      // then.
      alert.showFWords('当前没有可加速的花朵！');
      this.btnSheepUp.visible = false;
    }
  }
}

const restOf = (flower: MapItemInfo) => flower.getFlowerGrowTimeInfo().restTime;

function stateOf(flower: MapItemInfo): SlotState {
  // Products take precedence over growth. A growing flower returns its times, from which
  // `showSlot` draws the shade: with 30 of 120 seconds left, the shade's start has moved 270
  // degrees.
  if (flower.hasProducts) return 'ready';
  return flower.isBusy ? flower.getFlowerGrowTimeInfo() : 'waiting';
}
