import { Events } from '#engine/Events';
import { Image } from '#engine/Image';
import { isFilled } from '#engine/isFilled';
import type { SpriteEvent } from '#engine/PointerInput';
import type { Sprite } from '#engine/Sprite';
import { Ease, Tween } from '#engine/Tween';
import { cellCentre } from '#rules/hexGrid';
import { current } from './current';
import type { MapItemInfo } from './MapItemInfo';
import { MapRewardItem, type RewardSign } from './MapRewardItem';

/** How far a bubble reaches over the upper edge of the picture below it. */
const BUBBLE_OVERLAP = 18;
const GROWING = { from: 0.8, duration: 350 };
const FADING = { to: 0.6, duration: 250 };

/** Something that stands on a home or family map: its picture, whose place is the middle of its first cell. */
export class MapItemBase extends Image {
  /** It lies beside the items, so that no other item hides it. */
  mcReward?: MapRewardItem;
  private hasStood = false;

  constructor(readonly mapItemInfo: MapItemInfo) {
    super();
    this.mouseEnabled = true;
    this.on(Events.LOADED, this, this.grow);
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
  /** The name that tests know the bubble by. */
  get bubble(): MapRewardItem | undefined {
    return this.mcReward;
  }

  /** Shows the picture for the record's state where the record says. */
  showMapItems(): void {
    const { isReverse, offsetPos } = this.mapItemInfo;
    const { x, y } = cellCentre(this.row, this.col);
    this.skin = this.getImgPath();
    this.scaleX = isReverse ? -1 : 1;
    this.pivotX = -offsetPos.x * this.scaleX;
    this.pivotY = -offsetPos.y;
    this.pos(x, y);
  }

  /** Follows a change of the record. */
  setPos(): void {
    this.showMapItems();
    this.setProduceRewardPos();
    this.showCompleteReward();
  }

  /** The next picture grows out of the ground; the first just stands there. */
  private grow(): void {
    if (this.hasStood) {
      Tween.clearAll(this);
      this.scaleY = GROWING.from;
      Tween.to<Sprite>(this, { scaleY: 1 }, GROWING.duration, Ease.backOut);
    }
    this.hasStood = true;
  }

  hideMapItem(): void {
    this.visible = false;
    if (this.mcReward) this.mcReward.visible = false;
  }

  /** Only what the picture shows is touched. */
  override hitsSelf(x: number, y: number): boolean {
    return super.hitsSelf(x, y) && isFilled(this.loaded, x, y);
  }

  // ---- the bubble

  initProduceReward(): void {
    this.mcReward = current.map!.mapItemsLayer.addChild(new MapRewardItem());
    this.mcReward.on(Events.MOUSE_DOWN, this, this.onRewardClick);
    this.on(Events.LOADED, this, this.setProduceRewardPos);
    this.setProduceRewardPos();
    this.showCompleteReward();
  }

  /** What the bubble says now; nothing hides it. */
  protected sign(): RewardSign | undefined {
    return undefined;
  }

  showCompleteReward(): void {
    if (!this.mcReward || this.container.destroyed) return;
    // A harvest would take away what the editor is about to save.
    const sign = this.mapItemInfo.isUnsaved ? undefined : this.sign();
    this.mcReward.visible = this.visible && sign !== undefined;
    if (sign) this.mcReward.show(sign);
  }

  /** Over the middle of the picture that is shown. */
  setProduceRewardPos(): void {
    if (!this.mcReward || !this.hasPicture) return;
    const { width, height } = this.mcReward;
    this.mcReward.pos(
      this.x - this.pivotX + Math.floor((this.width - width) / 2),
      this.y - this.pivotY - height + BUBBLE_OVERLAP,
    );
  }

  /** The bubble was pressed, or the item was tapped while it had something to say. */
  onRewardClick(event: SpriteEvent): void {
    event.stopPropagation();
  }

  /** Whether a tap does what the bubble says. */
  checkCanGet(): boolean {
    return false;
  }

  // ---- what workshops and flowers do

  /** A second has passed. */
  refreshRestTime(): void {}

  /** The item was sped up or emptied by other means. */
  getOrProduceOneProduct(): void {}

  /** Collects what is finished; rejects when the server refuses. */
  async getReward(): Promise<void> {}

  /** Goes at once, and leaves a picture that sinks into the ground. */
  vanish(): void {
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
