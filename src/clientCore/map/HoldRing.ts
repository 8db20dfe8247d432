import { viewOf } from '#core/view/viewOf';
import type { Sprite } from '#engine/Sprite';
import { timer } from '#engine/timer';
import { OpeningViewUI } from '#ui/mapEditor/OpeningViewUI';

/** Time in milliseconds until the ring is full. */
const HOLD_TRIGGER_TIME = 1000;
const TOP = -90;

/** Ring that fills while the player holds a finger on an item. Calls `whenFull` when the ring is full. */
export class HoldRing extends viewOf(OpeningViewUI) {
  private startedAt = 0;
  private whenFull = () => {};

  start(layer: Sprite, x: number, y: number, whenFull: () => void): void {
    this.startedAt = Date.now();
    this.whenFull = whenFull;
    layer.addChild(this.pos(x, y));
    timer.frameLoop(1, this, this.fill);
  }

  stop(): void {
    timer.clear(this, this.fill);
    this.removeSelf();
  }

  private fill(): void {
    const share = Math.min(1, (Date.now() - this.startedAt) / HOLD_TRIGGER_TIME);
    this.spMask.endAngle = TOP + 360 * share;
    if (share < 1) return;
    timer.clear(this, this.fill);
    this.whenFull();
  }
}
