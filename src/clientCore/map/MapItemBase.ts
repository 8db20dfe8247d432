import { Events } from '#engine/Events';
import { Image } from '#engine/Image';
import { isFilled } from '#engine/isFilled';
import type { SpriteEvent } from '#engine/PointerInput';
import type { Sprite } from '#engine/Sprite';
import { Ease, Tween } from '#engine/Tween';
import { cellCentre } from '#rules/hexGrid';
import { current } from './current';
import type { MapItemInfo } from './MapItemInfo';
import { type BubbleContent, MapRewardItem } from './MapRewardItem';

/** Overlap in pixels between the item's picture and the bubble above it. */
const BUBBLE_OVERLAP = 18;
const GROWING = { from: 0.8, duration: 350 };
const FADING = { to: 0.6, duration: 250 };

/** An item on a home or family map. Its position is the middle of its first grid cell. */
export class MapItemBase extends Image {
  /**
   * The bubble above the item. Its icon shows products to collect or an action that the item needs. The bubble is a
   * child of the map's items layer, so that no other item covers it.
   */
  mcReward?: MapRewardItem;
  private wasShown = false;

  constructor(readonly mapItemInfo: MapItemInfo) {
    super();
    this.mouseEnabled = true;
    this.on(Events.LOADED, this, this.animateNewPicture);
    this.showMapItems();
  }

  getImgPath(): string {
    return '';
  }

  get row(): number {
    return this.mapItemInfo.mapPosRow;
  }
  get col(): number {
    return this.mapItemInfo.mapPosCol;
  }
  get getTime(): number {
    return this.mapItemInfo.getTime;
  }
  /** Another name for `mcReward`, used in the paths of browser tests. */
  get bubble(): MapRewardItem | undefined {
    return this.mcReward;
  }

  /** Updates picture, position and direction from the item's record. */
  showMapItems(): void {
    const { isReverse, offsetPos } = this.mapItemInfo;
    const { x, y } = cellCentre(this.row, this.col);
    this.skin = this.getImgPath();
    this.scaleX = isReverse ? -1 : 1;
    this.pivotX = -offsetPos.x * this.scaleX;
    this.pivotY = -offsetPos.y;
    this.pos(x, y);
  }

  /** Updates the item and its bubble after its record has changed. */
  setPos(): void {
    this.showMapItems();
    this.setProduceRewardPos();
    this.showCompleteReward();
  }

  /**
   * Animates a change of the picture, for example at a new growth stage. The first picture appears without animation.
   */
  private animateNewPicture(): void {
    if (this.wasShown) {
      Tween.clearAll(this);
      this.scaleY = GROWING.from;
      Tween.to<Sprite>(this, { scaleY: 1 }, GROWING.duration, Ease.backOut);
    }
    this.wasShown = true;
  }

  hideMapItem(): void {
    this.visible = false;
    if (this.mcReward) this.mcReward.visible = false;
  }

  /** Taps on transparent parts of the picture do not count. */
  override hitsSelf(x: number, y: number): boolean {
    return super.hitsSelf(x, y) && isFilled(this.loaded, x, y);
  }

  // ---- the bubble above the item

  initProduceReward(): void {
    this.mcReward = current.map!.mapItemsLayer.addChild(new MapRewardItem());
    this.mcReward.on(Events.MOUSE_DOWN, this, this.onRewardClick);
    this.on(Events.LOADED, this, this.setProduceRewardPos);
    this.setProduceRewardPos();
    this.showCompleteReward();
  }

  /** Returns the content of the bubble, or `undefined` to hide the bubble. */
  protected bubbleContent(): BubbleContent | undefined {
    return undefined;
  }

  showCompleteReward(): void {
    if (!this.mcReward || this.container.destroyed) return;
    // Hide the bubble while the item has unsaved changes in the editor. Otherwise the player could harvest a flower
    // that the editor still has to save.
    const sign = this.mapItemInfo.isUnsaved ? undefined : this.bubbleContent();
    this.mcReward.visible = this.visible && sign !== undefined;
    if (sign) this.mcReward.show(sign);
  }

  /** Places the bubble above the middle of the item's picture. */
  setProduceRewardPos(): void {
    if (!this.mcReward || !this.hasPicture) return;
    const { width, height } = this.mcReward;
    this.mcReward.pos(
      this.x - this.pivotX + Math.floor((this.width - width) / 2),
      this.y - this.pivotY - height + BUBBLE_OVERLAP,
    );
  }

  /** Handles a press on the bubble, and a tap on the item if `checkCanGet` returns true. */
  onRewardClick(event: SpriteEvent): void {
    event.stopPropagation();
  }

  /** Whether a tap on the item has the same effect as a press on its bubble. */
  checkCanGet(): boolean {
    return false;
  }

  // ---- overridden by workshops and flowers

  /** Called every second to update the remaining time. */
  refreshRestTime(): void {}

  /** Updates the progress. Called after another screen has sped up the item or collected its products. */
  getOrProduceOneProduct(): void {}

  /** Collects the finished products. Rejects if the server refuses. */
  async getReward(): Promise<void> {}

  /** Removes the item at once. A copy of its picture fades out in its place. */
  removeWithFade(): void {
    if (this.visible && this.parent) {
      const { skin, x, y, scaleX, pivotX, pivotY } = this;
      const trace = Object.assign(new Image(skin), { x, y, scaleX, pivotX, pivotY });
      this.parent.addChild(trace);
      const { to: scaleY, duration } = FADING;
      Tween.to(trace, { alpha: 0, scaleY }, duration, Ease.quadIn, () => trace.dispose());
    }
    this.destroy();
  }

  destroy(): void {
    this.mcReward?.dispose();
    this.dispose();
  }
}
