import { Events } from './Events';
import type { SpriteEvent } from './PointerInput';
import { DRAWN_LONG_AGO, isTooRecent, nextDrawTime } from './reactionTime';
import { ScrollThumb } from './ScrollThumb';
import { Sprite } from './Sprite';
import { stage } from './stage';
import { Tween } from './Tween';
import { timer } from './timer';

const NO_TOUCH = -1;
/** Pixels that a pointer has to move before its press becomes a drag. */
const DRAG_START = 10;
/** Speed in pixels per frame below which a glide ends. A glide is the movement that goes on after a release. */
const RESTING_SPEED = 0.5;
/** Speed in pixels per frame above which the player cannot aim at what scrolls past. */
const RUNNING_SPEED = 3;
const FRAME = 1000 / 60;
/** Length of the last part of a drag, in milliseconds. The speed after the release is computed from this part. */
const SPEED_TIME = 100;

/** The bar that each finger drags. If one scrolling area contains another, only one of them moves. */
const dragging = new Map<number, ScrollBar>();

/**
 * Scrolls by changing a value between two limits. The player changes the value by dragging the `target` or turning the
 * mouse wheel over it. After a release, the value glides on and slows down. Sends START when a drag begins, CHANGE for
 * every new value, and END when a drag and its glide are over. With any `skin`, there is also a visible bar that can be
 * dragged.
 */
export class ScrollBar extends Sprite {
  /** The share of its speed that a glide keeps after each sixtieth of a second. */
  rollRatio = 0.95;
  /** Number of pixels that a drag can go beyond the limits. */
  elasticDistance = 0;
  /** Milliseconds in which the value returns to the limit after a drag beyond it. */
  elasticBackTime = 200;
  touchScrollEnable = true;
  mouseWheelEnable = true;
  /** Pixels for one step of the mouse wheel. */
  scrollSize = 60;

  private lowest = 0;
  private highest = 0;
  private current = 0;
  /** The value at the end of the last tween. */
  private tweenTarget = 0;
  private area: Sprite | null = null;
  private thumb?: ScrollThumb;
  private skinPath = '';

  private touchId = NO_TOUCH;
  private dragging = false;
  private gliding = false;
  private speed = 0;
  /** The value when the drag began. */
  private start = 0;
  /**
   * When the last fast movement without a finger was drawn. Such a movement may end suddenly, so taps are ignored for a
   * moment after it.
   */
  private lastFastMove = DRAWN_LONG_AGO;
  private last = { x: 0, y: 0 };
  /**
   * Recent positions of the finger, to compute its speed. They come from the browser's events, because the positions in
   * the engine's events are not exact at the start of a drag.
   */
  private recentPositions: { time: number; at: number }[] = [];
  /**
   * Children of the target whose `mouseEnabled` is off during a drag or a fast glide, with the value that it had
   * before.
   */
  private disabledChildren: { child: Sprite; mouseEnabled?: boolean }[] = [];

  constructor(readonly isVertical = true) {
    super();
  }

  get min(): number {
    return this.lowest;
  }
  set min(value: number) {
    this.setScroll(value, this.highest, this.current);
  }
  get max(): number {
    return this.highest;
  }
  set max(value: number) {
    this.setScroll(this.lowest, value, this.current);
  }
  get value(): number {
    return this.current;
  }
  /** Sets the value. Ends the glide after a drag, if there is one. */
  set value(value: number) {
    const next = this.limit(value);
    if (next === this.current) return;
    if (this.gliding) this.stopScroll();
    this.move(next);
  }

  /**
   * The value at the end of the running tween, or the current value if there is none. Buttons that scroll by steps add
   * to this value, so that quick taps all count.
   */
  get goal(): number {
    return Tween.isMoving(this) ? this.tweenTarget : this.current;
  }

  /** Sets limits and value together, so that the old limits do not restrict the new value. */
  setScroll(min: number, max: number, value: number): void {
    this.lowest = min;
    this.highest = Math.max(min, max);
    if (value !== this.current || !this.scrolling) this.value = value;
    this.showThumb();
  }

  /** Whether a drag or the glide after it is running. */
  get scrolling(): boolean {
    return this.dragging || this.gliding;
  }

  /** Whether the content scrolls so fast that a press only stops it, without a click. */
  get isRunning(): boolean {
    return this.disabledChildren.length > 0;
  }

  /** Stops a drag, glide or tween at the current value, without an END event. */
  stopScroll(): void {
    this.endDrag();
    this.stopMoving();
    this.endGlide();
  }

  /**
   * Changes the value within `duration` milliseconds. `complete` runs at the end, unless the tween is stopped before.
   */
  tweenTo(value: number, duration = 200, complete?: () => void): void {
    this.stopScroll();
    this.tweenTarget = this.limit(value);
    Tween.to<ScrollBar>(this, { value: this.tweenTarget }, duration, undefined, complete);
  }

  /** The node on which dragging and the mouse wheel change the value. */
  get target(): Sprite | null {
    return this.area;
  }
  set target(target: Sprite | null) {
    this.area?.off(Events.MOUSE_DOWN, this, this.onPress);
    this.area?.off(Events.MOUSE_WHEEL, this, this.onWheel);
    this.area?.off(Events.UNDISPLAY, this, this.stopScroll);
    this.area = target;
    target?.on(Events.MOUSE_DOWN, this, this.onPress);
    target?.on(Events.MOUSE_WHEEL, this, this.onWheel);
    target?.on(Events.UNDISPLAY, this, this.stopScroll);
  }

  get skin(): string {
    return this.skinPath;
  }
  set skin(skin: string) {
    this.skinPath = skin;
    if (skin) this.thumb ??= this.addChild(new ScrollThumb(this));
    if (this.thumb) this.thumb.visible = !!skin;
    this.showThumb();
  }

  /** Visible length of the scrolled content. It determines the length of the thumb. */
  set pageLength(length: number) {
    if (this.thumb) this.thumb.pageLength = length;
  }

  override dispose(): void {
    this.stopScroll();
    this.target = null;
    super.dispose();
  }

  protected override resized(): void {
    super.resized();
    this.showThumb();
  }

  private limit(value: number): number {
    return Math.min(Math.max(value, this.lowest), this.highest);
  }

  private move(value: number): void {
    if (this.current === value) return;
    this.current = value;
    this.showThumb();
    this.event(Events.CHANGE);
  }

  private showThumb(): void {
    this.thumb?.follow();
  }

  private run(value: number): void {
    this.noteSpeed(value - this.current);
    this.move(value);
  }

  private noteSpeed(speed: number): void {
    if (Math.abs(speed) > RUNNING_SPEED) this.lastFastMove = nextDrawTime();
  }

  private stopMoving(): void {
    Tween.clearAll(this);
    timer.clear(this, this.glide);
    timer.clear(this, this.springBack);
  }

  /** Follows the last finger that was put down, unless another one is already dragging. */
  private onPress(event: SpriteEvent): void {
    if (!this.touchScrollEnable || this.dragging) return;
    if (this.highest === this.lowest && this.elasticDistance === 0) return;
    this.stopMoving();
    const touch = stage.touches.get(event.touchId);
    if (touch && this.isRunning) touch.sendsNoClick = true;
    this.touchId = event.touchId;
    this.last = this.area!.globalToLocal(event.stageX, event.stageY);
    this.recentPositions = [this.fingerOf(event)];
    stage.on(Events.MOUSE_MOVE, this, this.onMove);
    stage.on(Events.MOUSE_UP, this, this.onRelease);
  }

  private onMove(event: SpriteEvent): void {
    if (event.touchId !== this.touchId) return;
    const point = this.area!.globalToLocal(event.stageX, event.stageY);
    const moved = { x: this.last.x - point.x, y: this.last.y - point.y };
    const [along, across] = this.isVertical ? [moved.y, moved.x] : [moved.x, moved.y];
    if (!this.dragging) {
      if (dragging.has(this.touchId)) this.onRelease(event);
      else if (Math.abs(along) >= DRAG_START && Math.abs(along) >= Math.abs(across)) this.startDrag();
      if (!this.dragging) return;
    }
    this.last = point;
    this.move(this.limitMove(along));
    this.recentPositions.push(this.fingerOf(event));
  }

  private onRelease(event: SpriteEvent): void {
    if (event.touchId !== this.touchId) return;
    const dragged = this.dragging;
    this.endDrag();
    if (!dragged && !this.gliding) return;
    this.speed = dragged ? this.speedAt(event.native.timeStamp) : 0;
    // A flick counts as fast scrolling even if the value has reached its limit, because the player expects the content
    // to go on scrolling.
    this.noteSpeed(this.speed);
    this.gliding = true;
    timer.frameLoop(1, this, this.glide);
  }

  /** Turns the press into a drag. The children of the target receive no click from it. */
  private startDrag(): void {
    this.dragging = true;
    this.start = this.current;
    dragging.set(this.touchId, this);
    if (this.disabledChildren.length === 0)
      this.disabledChildren = this.area!.children.map((child) => ({
        child,
        mouseEnabled: child.mouseEnabled,
      }));
    for (const { child } of this.disabledChildren) child.mouseEnabled = false;
    this.event(Events.START);
  }

  private endDrag(): void {
    if (this.dragging) dragging.delete(this.touchId);
    this.touchId = NO_TOUCH;
    this.dragging = false;
    stage.off(Events.MOUSE_MOVE, this, this.onMove);
    stage.off(Events.MOUSE_UP, this, this.onRelease);
  }

  private endGlide(): void {
    // Ignores taps for a moment, because the player may only have wanted to stop the glide.
    if (this.gliding && this.wasJustFast) this.area!.markChanged(this.lastFastMove);
    this.gliding = false;
    this.enableChildren();
  }

  private enableChildren(): void {
    for (const { child, mouseEnabled } of this.disabledChildren) child.mouseEnabled = mouseEnabled;
    this.disabledChildren = [];
  }

  /** Returns the value after a move. The further the value is beyond a limit, the less it moves. */
  private limitMove(by: number): number {
    const from = this.current;
    const to = from + by;
    const inside = this.limit(to);
    if (to === inside || this.elasticDistance === 0) return inside;
    if (Math.sign(by) !== Math.sign(to - inside)) return to;
    const beyond = Math.abs(from - this.limit(from)) / this.elasticDistance;
    return from + by * Math.max(0, 1 - beyond);
  }

  private fingerOf({ native }: SpriteEvent): { time: number; at: number } {
    const place = stage.fromPage(native.clientX, native.clientY);
    const { x, y } = this.area!.globalToLocal(place.x, place.y);
    return { time: native.timeStamp, at: this.isVertical ? y : x };
  }

  /**
   * Returns the speed of the glide after a release, in pixels per frame. It is 0 beyond the limits, because the value
   * then only returns to them.
   */
  private speedAt(time: number): number {
    const recent = this.recentPositions.filter((point) => time - point.time < SPEED_TIME);
    const hasMoved = this.current !== this.start;
    if (recent.length === 0 || !hasMoved || this.current !== this.limit(this.current)) return 0;
    return ((recent[0].at - recent.at(-1)!.at) / Math.max(time - recent[0].time, FRAME)) * FRAME;
  }

  private get wasJustFast(): boolean {
    return isTooRecent(this.lastFastMove, performance.now());
  }

  private glide(): void {
    this.speed *= this.rollRatio;
    const before = this.current;
    this.run(this.limitMove(this.speed));
    const stuck = this.current === before || this.current !== this.limit(this.current);
    if (stuck || Math.abs(this.speed) < RESTING_SPEED) {
      timer.clear(this, this.glide);
      timer.frameLoop(1, this, this.springBack);
    } else if (!this.wasJustFast) {
      // The glide is slow now, so the player can aim again.
      this.enableChildren();
    }
  }

  private springBack(): void {
    const inside = this.limit(this.current);
    const beyond = this.current - inside;
    // After `elasticBackTime`, a hundredth of the distance is left.
    const left = Math.abs(beyond) < 1 ? 0 : beyond * 0.01 ** (FRAME / this.elasticBackTime);
    this.run(inside + left);
    if (left !== 0) return;
    timer.clear(this, this.springBack);
    this.endGlide();
    this.event(Events.END);
  }

  private onWheel(event: SpriteEvent): void {
    if (!this.mouseWheelEnable || this.highest === this.lowest) return;
    event.stopPropagation();
    this.stopScroll();
    const { deltaX, deltaY, deltaMode } = event.native as WheelEvent;
    const notches = (deltaY || deltaX) / (deltaMode === WheelEvent.DOM_DELTA_PIXEL ? 100 : 3);
    this.run(this.limit(this.current + notches * this.scrollSize));
    // Ignores clicks for a moment, because the player could not yet aim at the content that the wheel has moved there.
    if (this.wasJustFast) this.area!.markChanged(this.lastFastMove);
  }
}
