import { Events } from '#engine/Events';
import { List } from '#engine/List';
import type { SpriteEvent } from '#engine/PointerInput';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';
import { timer } from '#engine/timer';
import { PendingReqItem } from '../net/PendingReqItem';

/** Pixels by which the gap above the first item grows with each move of the finger. */
const STEP = 5;

/** A list that requests new items when the player pulls it down at its top. Not in use yet. */
export class VelaList2<Cell extends Sprite = Sprite> extends List<Cell> {
  /**
   * Called after a pull, which opens a gap above the first item. It should request new items. When they are set, the gap
   * closes.
   */
  dropHanlder?: () => void;
  private finger?: number;
  private startY = 0;

  constructor(x: number, y: number, width: number, height: number) {
    super();
    this.pos(x, y);
    this.size(width, height);
  }

  override get array(): any[] {
    return super.array;
  }
  override set array(items: any[] | null | undefined) {
    timer.clear(this, this.closeGap);
    this.closeGap();
    super.array = items;
  }

  /** Adds the scroll bar, and turns on the pull gesture. */
  setScrollBarSkin(skin = ''): void {
    this.vScrollBarSkin = skin;
    this.on(Events.MOUSE_DOWN, this, this.onPress);
  }

  override dispose(): void {
    stage.offAllCaller(this);
    super.dispose();
  }

  private onPress(event: SpriteEvent): void {
    if (this.vScrollBar!.value > 0 || this.finger !== undefined) return;
    this.finger = event.touchId;
    this.startY = event.stageY;
    stage.on(Events.MOUSE_MOVE, this, this.onPull);
    stage.on(Events.MOUSE_UP, this, this.onDrop);
  }

  private onPull(event: SpriteEvent): void {
    const bar = this.vScrollBar!;
    if (event.touchId === this.finger && event.stageY > this.startY)
      bar.min = Math.max(bar.min - STEP, -this.height / 6);
  }

  private onDrop(event: SpriteEvent): void {
    if (event.touchId !== this.finger) return;
    this.finger = undefined;
    stage.offAllCaller(this);
    if (!this.dropHanlder) {
      this.off(Events.MOUSE_DOWN, this, this.onPress);
      this.closeGap();
    } else if (event.stageY > this.startY) {
      timer.once(PendingReqItem.defaultTimeOut, this, this.closeGap);
      this.dropHanlder();
    }
  }

  private closeGap(): void {
    if (this.vScrollBar) this.vScrollBar.min = 0;
  }
}
