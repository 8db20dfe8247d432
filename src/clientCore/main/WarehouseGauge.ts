import { flyItem, WAREHOUSE_ICON } from '#clientCore/alert/flyProduct';
import { EFFECT } from '#clientCore/alert/SpecialItem';
import { showRareItems } from '#clientCore/alert/showRareItems';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { MaterialBagManager } from '#clientCore/data/MaterialBagManager';
import { LayerManager } from '#clientCore/frame/LayerManager';
import { MapInfo } from '#clientCore/map/MapInfo';
import type { MapItemInfo } from '#clientCore/map/MapItemInfo';
import { MapManager } from '#clientCore/map/MapManager';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import type { ViewOf } from '#core/view/viewOf';
import type { Sprite } from '#engine/Sprite';
import { Ease, Tween } from '#engine/Tween';
import type { pb } from '#pb';
import type { HomeMainUIUI } from '#ui/main/HomeMainUIUI';

type Parts = Pick<
  ViewOf<typeof HomeMainUIUI>,
  'mcLeftView' | 'boxWareIcon' | 'imgPro' | 'imgProgressMask' | 'txtMaterialNum'
>;

const WARE_SHOW_X = 20;
const WARE_HIDE_X = -100;
/** Time in milliseconds in which the icon slides in or out. */
const SLIDE_TIME = 300;
/** Height above the ground, in pixels, from which collected products fly to the icon. */
const PRODUCT_HEIGHT = 110;
const STAY = 2000;
/** Fill levels at which the icon changes its colour. */
const BANDS = [0.3, 0.75, 0.95];
/** Distance in pixels that the mask moves between an empty and a full warehouse. */
const MASK_TRAVEL = 57;

/** An icon that shows how full the warehouse is. It slides in from the edge of the stage when products fly into it. */
export class WarehouseGauge {
  private slidingIn?: Promise<void>;

  constructor(private readonly parts: Parts) {
    EventManager.on(globalEvent.PRODUCE_GET_PRODUCTION_SUCC, this, this.onGetProducts);
    EventManager.on(globalEvent.BACKPACK_UPGRADE, this, this.updateWareNum);
    EventManager.on(globalEvent.MATERIAL_CHANGE, this, this.updateWareNum);
    this.updateWareNum();
  }

  /**
   * Moves the icon back to the home's controls, so that it is hidden with them. While products arrive, it is on the
   * alert layer.
   */
  onInterfaceClosed(): void {
    this.parts.mcLeftView.addChild(this.parts.boxWareIcon);
  }

  onInterfaceOpened(): void {
    if (this.parts.boxWareIcon.x > 0) LayerManager.alertLayer.addChild(this.parts.boxWareIcon);
  }

  hideWareIconAni(): void {
    const { boxWareIcon, mcLeftView } = this.parts;
    const time = (SLIDE_TIME * (boxWareIcon.x - WARE_HIDE_X)) / (WARE_SHOW_X - WARE_HIDE_X);
    const tuckIn = () => mcLeftView.addChild(boxWareIcon);
    Tween.to<Sprite>(boxWareIcon, { x: WARE_HIDE_X }, time, Ease.cubicOut, tuckIn, STAY);
  }

  private updateWareNum(): void {
    const { imgPro, imgProgressMask, txtMaterialNum } = this.parts;
    const { stored } = MaterialBagManager;
    const { pkgSize } = LocalInfo;
    const fill = Math.min(stored / pkgSize, 1);
    const band = BANDS.findIndex((share) => fill < share);
    txtMaterialNum.text = `${stored}/${pkgSize}`;
    imgProgressMask.y = MASK_TRAVEL * (1 - fill);
    imgPro.skin = `main/proUp${band < 0 ? BANDS.length : band}.png`;
  }

  private async onGetProducts(
    { mapPosRow, mapPosCol }: MapItemInfo,
    [first]: readonly pb.Item[],
    rareItems: readonly pb.Item[] = [],
  ): Promise<void> {
    const { x, y } = MapInfo.calPositionByRowAndCol(mapPosRow, mapPosCol);
    const from = MapManager.mapItemsLayer?.localToGlobal(x, y - PRODUCT_HEIGHT);
    // If the player has left home meanwhile, only update the number, without an animation.
    if (!from || !MapInfo.isSelfHome) {
      this.updateWareNum();
      return;
    }
    LayerManager.alertLayer.addChild(this.parts.boxWareIcon);
    await this.showWareIconAni();
    if (first) flyItem(first.id, first.cnt, from, WAREHOUSE_ICON);
    this.updateWareNum();
    showRareItems(rareItems, EFFECT.STAMP, from);
    if (!MaterialBagManager.isWareHouseFull) this.hideWareIconAni();
  }

  /** Slides the icon in. If it is already sliding in, returns the same promise. */
  private showWareIconAni(): Promise<void> {
    this.slidingIn ??= this.slideIn().then(() => {
      this.slidingIn = undefined;
    });
    return this.slidingIn;
  }

  private slideIn(): Promise<void> {
    const { boxWareIcon } = this.parts;
    Tween.clearAll(boxWareIcon);
    const time = (SLIDE_TIME * (WARE_SHOW_X - boxWareIcon.x)) / (WARE_SHOW_X - WARE_HIDE_X);
    return Tween.run<Sprite>(boxWareIcon, { x: WARE_SHOW_X }, time, Ease.cubicIn);
  }
}
