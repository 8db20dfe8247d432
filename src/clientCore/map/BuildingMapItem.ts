/*
 * Shows a workshop's production on the map and lets a tap on its bubble collect the products or,
 * in a friend's home, give help. The state lives in `mapItemInfo`: methods change it first and
 * then call `showCompleteReward`, which brings the bubble and the smoke in line with it. A
 * collection is also announced with a global event, to which the warehouse icon reacts.
 */
import type { Bone } from '#clientCore/bone/Bone';
import { BoneMgr } from '#clientCore/bone/BoneMgr';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { busy } from '#core/component/busy';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as pathConfig from '#core/res/pathConfig';
import { SoundManager } from '#core/sound/SoundManager';
import type { SpriteEvent } from '#engine/PointerInput';
import type { pb } from '#pb';
import { ITEM_OPT } from '#rules/map';
import { FriendHelp } from './FriendHelp';
import { MapInfo } from './MapInfo';
import { MapItemBase } from './MapItemBase';
import type { MapItemInfo } from './MapItemInfo';
import type { BubbleContent } from './MapRewardItem';
import { collectOrTend } from './refreshIfFailed';

/**
 * Merges the event's arguments into the list that `EventManager` is typed with, so that senders
 * and listeners agree on them.
 */
declare module '#core/event/EventManager' {
  interface GlobalEvents {
    /** Fired when the player has collected products. Only flowers can have `rareItems`. */
    [globalEvent.PRODUCE_GET_PRODUCTION_SUCC]: [
      producer: MapItemInfo,
      items: pb.Item[],
      rareItems?: pb.Item[],
    ];
  }
}

const SMOKE = 'res/animate/product/smoke.sk';
/** Position of the smoke in the workshop's picture. */
const CHIMNEY = { x: 187, y: 58 };

/** A workshop on the map. Smoke rises from it while it produces. */
export class BuildingMapItem extends MapItemBase {
  private readonly friendHelp: FriendHelp;
  private smoke?: Bone;

  constructor(info: MapItemInfo) {
    super(info);
    // Has to be assigned before the bubble is first drawn, because `bubbleContent` reads it.
    this.friendHelp = new FriendHelp(info);
    this.initProduceReward();
  }

  override getImgPath(): string {
    return pathConfig.getBuildingPath(this.mapItemInfo.id, this.mapItemInfo.level);
  }

  protected override bubbleContent(): BubbleContent | undefined {
    if (MapInfo.isOthersHome) return this.friendHelp.bubbleContent;
    const { produceOutPutItemID, produceCompleteNum, produceTotalNum, hasProducts } = this.mapItemInfo;
    if (!MapInfo.isSelfHome || !hasProducts) return undefined;
    // With 3 of 5 products finished, `count` is 3 and `isComplete` is false; at 5 of 5, it becomes
    // true.
    return {
      picture: ItemsInfo.getItemIconUrl(produceOutPutItemID),
      count: produceCompleteNum,
      isComplete: produceCompleteNum === produceTotalNum,
    };
  }

  override showCompleteReward(): void {
    super.showCompleteReward();
    if (this.mapItemInfo.isBusy) this.startSmoke();
    else this.stopSmoke();
  }

  override refreshRestTime(): void {
    // An idle workshop has no progress to update, so its bubble stays as it is.
    if (this.mapItemInfo.isBusy) this.getOrProduceOneProduct();
  }

  override getOrProduceOneProduct(): void {
    this.mapItemInfo.updateProduceInfo();
    this.showCompleteReward();
  }

  override checkCanGet(): boolean {
    return this.mapItemInfo.hasProducts;
  }

  override onRewardClick(event: SpriteEvent): void {
    super.onRewardClick(event);
    // In the home of a player who is not a friend, neither branch runs.
    if (MapInfo.isSelfHome) void this.getReward();
    else if (MapInfo.isOthersHome && FriendHelp.isAllowed) void this.help();
  }

  override async getReward(): Promise<void> {
    await busy(this.mcReward!, async () => {
      const { mapItemInfo } = this;
      try {
        const { items, builds } = await collectOrTend(mapItemInfo, ITEM_OPT.HARVEST);
        SoundManager.instance.playBtnSound('bubble');
        EventManager.event(globalEvent.PRODUCE_GET_PRODUCTION_SUCC, [mapItemInfo, items]);
        mapItemInfo.refreshItemInfo(builds[0]);
      } finally {
        // Also runs when the request fails, so that the bubble matches whatever state the item has
        // by then. The error still reaches the caller.
        this.showCompleteReward();
      }
    });
  }

  override destroy(): void {
    this.stopSmoke();
    super.destroy();
  }

  private async help(): Promise<void> {
    try {
      await busy(this.mcReward!, () => this.friendHelp.help());
    } finally {
      // Helping changes what the visitor may still do today, and a refusal can change it too, so
      // the bubble is redrawn in either case.
      this.showCompleteReward();
    }
  }

  private startSmoke(): void {
    // Redraws call this again and again while the workshop is busy, but only one smoke may play. A
    // reply can also arrive after the item was destroyed, when nothing would stop a new smoke.
    if (this.smoke || this.container.destroyed) return;
    this.smoke = BoneMgr.ins.play(SMOKE, 0, true, this);
    this.smoke.pos(CHIMNEY.x, CHIMNEY.y);
  }

  private stopSmoke(): void {
    this.smoke?.dispose();
    // Clearing the field lets `startSmoke` play the smoke again for the next production.
    this.smoke = undefined;
  }
}
