import { Events } from './Events';
import type { SpriteEvent } from './PointerInput';
import { ScrollThumb } from './ScrollThumb';
import { Sprite } from './Sprite';
import { cameTooLate, nextSight, SEEN_BEFORE } from './sight';
import { stage } from './stage';
import { Tween } from './Tween';
import { timer } from './timer';

const NO_TOUCH = -1;
/** How far a pointer moves before its press becomes a drag. */
const DRAG_START = 10;
/** Below this many pixels a frame a glide has come to rest. */
const RESTING_SPEED = 0.5;
/** Above it, nobody aims at what passes. */
const RUNNING_SPEED = 3;
const FRAME = 1000 / 60;
/** The time before a release that tells how fast the pointer went. */
const SPEED_TIME = 100;

/** The bar that each finger drags, so that of scrolling areas inside each other only one moves. */
const dragging = new Map<number, ScrollBar>();

/**
 * A value between two limits, moved by dragging or wheeling over a target and gliding on after the release.
 * START tells that a drag has begun, CHANGE every change of the value, and END that a drag and its glide are
 * over. With a skin, whichever it is, there is also a bar to be seen and dragged itself.
 */
export class ScrollBar extends Sprite {
  /** What is left of the speed of a glide after each sixtieth of a second. */
  rollRatio = 0.95;
  /** How far a drag may go beyond the limits, and in how many milliseconds the value comes back. */
  elasticDistance = 0;
  elasticBackTime = 200;
  touchScrollEnable = true;
  mouseWheelEnable = true;
  /** Pixels for a notch of the wheel. */
  scrollSize = 60;

  private lowest = 0;
  private highest = 0;
  private current = 0;
  /** Where the last tween leads, or led. */
  private aim = 0;
  private area: Sprite | null = null;
  private thumb?: ScrollThumb;
  private look = '';

  private touchId = NO_TOUCH;
  private dragging = false;
  private gliding = false;
  private speed = 0;
  /** The value when the drag began. */
  private start = 0;
  /** When the value last ran by itself, which may end all at once. */
  private ran = SEEN_BEFORE;
  private last = { x: 0, y: 0 };
  /** Where the finger truly was: what it drags catches up with it, which is no speed. */
  private trail: { time: number; at: number }[] = [];
  /** What in the target took the pointer before the drag. It does so again once the glide has slowed down. */
  private stilled: { child: Sprite; mouseEnabled?: boolean }[] = [];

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
  /** A value set from outside ends a glide. */
  set value(value: number) {
    const next = this.limit(value);
    if (next === this.current) return;
    if (this.gliding) this.stopScroll();
    this.move(next);
  }

  /** Where the value comes to rest once a tween has ended: steps are counted from there, however quickly they follow. */
  get goal(): number {
    return Tween.isMoving(this) ? this.aim : this.current;
  }

  /** Sets range and value together, so that neither is held back by the other's old limits. */
  setScroll(min: number, max: number, value: number): void {
    this.lowest = min;
    this.highest = Math.max(min, max);
    if (value !== this.current || !this.scrolling) this.value = value;
    this.showThumb();
  }

  /** Whether a drag or its glide is under way. */
  get scrolling(): boolean {
    return this.dragging || this.gliding;
  }

  /** Whether it goes so fast that a press only stops it. */
  get isRunning(): boolean {
    return this.stilled.length > 0;
  }

  /** Stops drag, glide and animation where they are, without an END. */
  stopScroll(): void {
    this.endDrag();
    this.stopMoving();
    this.rest();
  }

  /** Moves the value in the given time; `complete` runs at the end, unless something stops it before. */
  tweenTo(value: number, duration = 200, complete?: () => void): void {
    this.stopScroll();
    this.aim = this.limit(value);
    Tween.to<ScrollBar>(this, { value: this.aim }, duration, undefined, complete);
  }

  /** Where dragging and wheeling move the value. */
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
    return this.look;
  }
  set skin(skin: string) {
    this.look = skin;
    if (skin) this.thumb ??= this.addChild(new ScrollThumb(this));
    if (this.thumb) this.thumb.visible = !!skin;
    this.showThumb();
  }

  /** Length of the view over what scrolls, which the thumb shows by its own. */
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
    if (Math.abs(speed) > RUNNING_SPEED) this.ran = nextSight();
  }

  private stopMoving(): void {
    Tween.clearAll(this);
    timer.clear(this, this.glide);
    timer.clear(this, this.springBack);
  }

  /** A thumb that rests on the target leaves the drag to the next finger. */
  private onPress(event: SpriteEvent): void {
    if (!this.touchScrollEnable || this.dragging) return;
    if (this.highest === this.lowest && this.elasticDistance === 0) return;
    this.stopMoving();
    const touch = stage.touches.get(event.touchId);
    if (touch && this.isRunning) touch.tapsNothing = true;
    this.touchId = event.touchId;
    this.last = this.area!.globalToLocal(event.stageX, event.stageY);
    this.trail = [this.fingerOf(event)];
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
    this.move(this.stretch(along));
    this.trail.push(this.fingerOf(event));
  }

  private onRelease(event: SpriteEvent): void {
    if (event.touchId !== this.touchId) return;
    const dragged = this.dragging;
    this.endDrag();
    if (!dragged && !this.gliding) return;
    this.speed = dragged ? this.speedAt(event.native.timeStamp) : 0;
    // What has been flicked against its end is expected to run as well.
    this.noteSpeed(this.speed);
    this.gliding = true;
    timer.frameLoop(1, this, this.glide);
  }

  /** From here on the press is a drag: nothing inside the target is told of a click any more. */
  private startDrag(): void {
    this.dragging = true;
    this.start = this.current;
    dragging.set(this.touchId, this);
    if (this.stilled.length === 0)
      this.stilled = this.area!.children.map((child) => ({ child, mouseEnabled: child.mouseEnabled }));
    for (const { child } of this.stilled) child.mouseEnabled = false;
    this.event(Events.START);
  }

  private endDrag(): void {
    if (this.dragging) dragging.delete(this.touchId);
    this.touchId = NO_TOUCH;
    this.dragging = false;
    stage.off(Events.MOUSE_MOVE, this, this.onMove);
    stage.off(Events.MOUSE_UP, this, this.onRelease);
  }

  private rest(): void {
    // A finger that set out to stop it comes too late.
    if (this.gliding && this.hasJustRun) this.area!.becomeNew(this.ran);
    this.gliding = false;
    this.wake();
  }

  private wake(): void {
    for (const { child, mouseEnabled } of this.stilled) child.mouseEnabled = mouseEnabled;
    this.stilled = [];
  }

  /** The value after a move; beyond the limits it follows ever more slowly. */
  private stretch(by: number): number {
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

  /** How fast the value goes on after a release there. Beyond the limits it only comes back. */
  private speedAt(time: number): number {
    const recent = this.trail.filter((point) => time - point.time < SPEED_TIME);
    const hasMoved = this.current !== this.start;
    if (recent.length === 0 || !hasMoved || this.current !== this.limit(this.current)) return 0;
    return ((recent[0].at - recent.at(-1)!.at) / Math.max(time - recent[0].time, FRAME)) * FRAME;
  }

  private get hasJustRun(): boolean {
    return cameTooLate(this.ran, performance.now());
  }

  private glide(): void {
    this.speed *= this.rollRatio;
    const before = this.current;
    this.run(this.stretch(this.speed));
    const stuck = this.current === before || this.current !== this.limit(this.current);
    if (stuck || Math.abs(this.speed) < RESTING_SPEED) {
      timer.clear(this, this.glide);
      timer.frameLoop(1, this, this.springBack);
    } else if (!this.hasJustRun) {
      // At last it only crawls.
      this.wake();
    }
  }

  private springBack(): void {
    const inside = this.limit(this.current);
    const beyond = this.current - inside;
    // A hundredth is left after the time to come back.
    const left = Math.abs(beyond) < 1 ? 0 : beyond * 0.01 ** (FRAME / this.elasticBackTime);
    this.run(inside + left);
    if (left !== 0) return;
    timer.clear(this, this.springBack);
    this.rest();
    this.event(Events.END);
  }

  private onWheel(event: SpriteEvent): void {
    if (!this.mouseWheelEnable || this.highest === this.lowest) return;
    event.stopPropagation();
    this.stopScroll();
    const { deltaX, deltaY, deltaMode } = event.native as WheelEvent;
    const notches = (deltaY || deltaX) / (deltaMode === WheelEvent.DOM_DELTA_PIXEL ? 100 : 3);
    // Whoever clicks in the same moment means none of what has leapt there.
    this.run(this.limit(this.current + notches * this.scrollSize));
    if (this.hasJustRun) this.area!.becomeNew(this.ran);
  }
}
