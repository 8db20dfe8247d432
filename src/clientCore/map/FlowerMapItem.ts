/*
 * Shows a flower on the map with a bubble for what it needs next, and does just that when the
 * player taps the bubble at home. `need` derives the action from `mapItemInfo`, and both the
 * bubble and `tend` follow it, so that picture and action agree. Tending sends a request and takes
 * over the building from the reply; a harvest also announces its products with a global event. In
 * another player's home, `FriendHelp` decides about the bubble and the tap instead.
 */
import * as alert from '#clientCore/alert/alert';
import { BoneMgr } from '#clientCore/bone/BoneMgr';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { FlowerGrowConf } from '#clientCore/produce/FlowerGrowConf';
import { busy } from '#core/component/busy';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as guide from '#core/guide/guide';
import * as pathConfig from '#core/res/pathConfig';
import { SoundManager } from '#core/sound/SoundManager';
import * as xls from '#core/xls/xls';
import type { SpriteEvent } from '#engine/PointerInput';
import { harvestCount } from '#rules/growth';
import { IN_PACKAGE, ITEM_OPT } from '#rules/map';
import { current } from './current';
import { FriendHelp } from './FriendHelp';
import { MapInfo } from './MapInfo';
import { MapItemBase } from './MapItemBase';
import type { MapItemInfo } from './MapItemInfo';
import { MapItemsInfoManager } from './MapItemsInfoManager';
import type { BubbleContent } from './MapRewardItem';
import { collectOrTend } from './refreshIfFailed';

/**
 * Harvesting has no entry, because its bubble shows the icon of the product.
 */
const NEED_PICTURES: Record<number, string> = {
  [ITEM_OPT.WATER]: 'commonUI/water.png',
  [ITEM_OPT.FERTILISE]: 'commonUI/fertilizer.png',
  [ITEM_OPT.WEED]: 'commonUI/grass.png',
};
/**
 * Distance in pixels by which the bubble (the icon above the flower) is lower for a seedling, because a seedling is
 * small.
 */
const SEEDLING_DROP = 90;

export class FlowerMapItem extends MapItemBase {
  private readonly friendHelp: FriendHelp;

  constructor(info: MapItemInfo) {
    super(info);
    this.friendHelp = new FriendHelp(info);
    this.initProduceReward();
  }

  override getImgPath(): string {
    return pathConfig.getSeedPath(this.mapItemInfo.id, this.mapItemInfo.flowerCurStage);
  }

  /** The action that the flower needs next, one of `ITEM_OPT`, or `undefined` if it needs none. */
  private get need(): number | undefined {
    const { flowerNeedWater, flowerNeedFertilizer, flowerWeedAppearStage, flowerCurStage, hasProducts } =
      this.mapItemInfo;
    // The order of the checks is the priority: water, fertiliser, harvest, and weeds only when
    // nothing else is due.
    if (flowerNeedWater > 0) return ITEM_OPT.WATER;
    if (flowerNeedFertilizer > 0) return ITEM_OPT.FERTILISE;
    if (hasProducts) return ITEM_OPT.HARVEST;
    // A `flowerWeedAppearStage` of 0 means no weeds. With 2, a flower at stage 1 has none yet,
    // while at stage 2 or later it has to be weeded.
    const hasWeeds = flowerWeedAppearStage > 0 && flowerCurStage >= flowerWeedAppearStage;
    return hasWeeds ? ITEM_OPT.WEED : undefined;
  }

  protected override bubbleContent(): BubbleContent | undefined {
    if (MapInfo.isOthersHome) return this.friendHelp.bubbleContent;
    const { need } = this;
    if (!MapInfo.isSelfHome || need === undefined) return undefined;
    if (need !== ITEM_OPT.HARVEST) return { picture: NEED_PICTURES[need] };
    const { id, flowerGrowNum, flowerWeedAppearStage } = this.mapItemInfo;
    // This count is calculated on the client for display. The products that are announced after a
    // harvest come from the server's reply.
    return {
      picture: ItemsInfo.getItemIconUrl(xls.get('flowerPlant').get(id)!.outputItem),
      count: harvestCount(FlowerGrowConf.getFlowerMax(id, flowerGrowNum), flowerWeedAppearStage > 0),
    };
  }

  override setProduceRewardPos(): void {
    super.setProduceRewardPos();
    // Moves the bubble down from the position that the base class has given it, so this has to
    // follow the `super` call.
    if (this.mcReward && this.mapItemInfo.flowerCurStage === 1) this.mcReward.y += SEEDLING_DROP;
  }

  /**
   * Redraws a growing flower when it reaches a new stage. For a ripe flower, only updates the bubble with the number of
   * products, because research in the science tree can raise the harvest.
   */
  override refreshRestTime(): void {
    const { mapItemInfo } = this;
    if (mapItemInfo.hasProducts) this.showCompleteReward();
    if (!mapItemInfo.isBusy) return;
    // Keeps the stage from before the update. Without this copy, the comparison below could not
    // tell that a new stage has been reached.
    const { flowerCurStage } = mapItemInfo;
    mapItemInfo.updateProduceInfo();
    if (mapItemInfo.flowerCurStage !== flowerCurStage) this.setPos();
  }

  override getOrProduceOneProduct(): void {
    this.mapItemInfo.updateProduceInfo();
    // Redraws without comparing stages, unlike `refreshRestTime`.
    this.setPos();
  }

  override checkCanGet(): boolean {
    return this.need !== undefined;
  }

  override onRewardClick(event: SpriteEvent): void {
    super.onRewardClick(event);
    if (MapInfo.isSelfHome) void busy(this.mcReward!, () => this.tend());
    else if (MapInfo.isOthersHome) void this.help();
  }

  private async tend(): Promise<void> {
    // Reads the need at the moment of the tap, as it may have changed since the bubble was drawn.
    // If nothing is needed any more, no request is sent.
    const { need } = this;
    if (need === undefined) return;
    if (need === ITEM_OPT.HARVEST) {
      await this.harvest();
      return;
    }
    // The request is only started here and awaited at the end, so that the sound and the animation
    // play at once instead of after the reply. Weeding has neither.
    const reply = this.flowerOptByType(need);
    if (need === ITEM_OPT.WATER) {
      this.play('water', 'watering');
      guide.reportAction('clickWatering');
    } else if (need === ITEM_OPT.FERTILISE) {
      this.play('fertilizer', 'Apply fertilizer');
    }
    await reply;
  }

  private play(sound: string, animation: string): void {
    SoundManager.instance.playBtnSound(sound);
    const { mapItemsLayer } = current.map!;
    // The animation is given the layer of map items instead of the flower, so it has to be moved
    // to the flower's position.
    BoneMgr.ins.play(`res/animate/product/${animation}.sk`, 0, false, mapItemsLayer).pos(this.x, this.y);
  }

  private async flowerOptByType(opt: number): Promise<void> {
    const { mapItemInfo } = this;
    try {
      const { builds } = await collectOrTend(mapItemInfo, opt);
      mapItemInfo.refreshItemInfo(builds[0]);
    } finally {
      // Redraws after a failure too, so that the bubble shows what the flower needs now.
      this.showCompleteReward();
    }
    // Reached only if the request succeeded, because an error leaves the method after `finally`.
    // Fertilising and weeding report this state as well.
    guide.reportState('waitWateringSucc');
  }

  private async harvest(): Promise<void> {
    const { mapItemInfo } = this;
    try {
      const { items, rareItems, builds } = await collectOrTend(mapItemInfo, ITEM_OPT.HARVEST);
      SoundManager.instance.playBtnSound('getProduct');
      EventManager.event(globalEvent.PRODUCE_GET_PRODUCTION_SUCC, [mapItemInfo, items, rareItems]);
      mapItemInfo.refreshItemInfo(builds[0]);
    } finally {
      // A flower whose state has become `IN_PACKAGE` no longer stands on the map, so it is handed
      // over for removal. One that is still planted stays. The check also runs after a failed
      // request.
      if (mapItemInfo.putState === IN_PACKAGE) MapItemsInfoManager.instance.removeHarvested(mapItemInfo);
    }
  }

  private async help(): Promise<void> {
    // A workshop ignores such a tap, but a flower tells the visitor that only friends can help.
    if (!FriendHelp.isAllowed) {
      alert.showFWords('非好友家园不能加速跟收获！');
      return;
    }
    try {
      await busy(this.mcReward!, () => this.friendHelp.help());
    } finally {
      // Once the help is marked as done for today, this redraw takes its offer out of the bubble.
      this.showCompleteReward();
    }
  }
}
