import { type Container, Point, ViewContainer } from 'pixi.js';
import { Events } from './Events';
import { LastTap } from './LastTap';
import { asSmoothMove, type DrawTime, nextDrawTime } from './reactionTime';
import type { Place, Sprite } from './Sprite';
import { TapSeries } from './TapSeries';

/** The argument of pointer event handlers. The event goes from the node that was hit up to the stage. */
export class SpriteEvent {
  currentTarget!: Sprite;
  stopped = false;

  constructor(
    readonly type: string,
    readonly target: Sprite,
    readonly stageX: number,
    readonly stageY: number,
    readonly native: PointerEvent | WheelEvent,
  ) {}

  /** Id of the finger or mouse. It differs between fingers that are down at the same time. */
  get touchId(): number {
    return this.native instanceof PointerEvent ? this.native.pointerId : 0;
  }

  /**
   * Stops the event at this node, so that its parents do not receive it. The stage still receives moves and releases.
   */
  stopPropagation(): void {
    this.stopped = true;
  }
}

/** A finger or mouse button that is down. */
export interface Touch {
  readonly id: number;
  /** The nodes from the one pressed up to the stage. */
  readonly path: readonly Sprite[];
  /** The current position on the stage. */
  place: Place;
  /**
   * If true, the release sends no click. The press has only stopped a scrolling list, or the player did not aim at the
   * node that is now under the finger.
   */
  sendsNoClick?: boolean;
}

/** The part of the stage that this module uses. */
interface InputRoot extends Sprite {
  multiTouch: boolean;
  touches: ReadonlyMap<number, Touch>;
  pointer: Place;
  lastTap?: LastTap;
  fromPage(x: number, y: number): Place;
}

/** Events that reach the stage even after `stopPropagation`, so that every drag gets its end. */
const ALWAYS_SENT: ReadonlySet<string> = new Set([Events.MOUSE_MOVE, Events.MOUSE_UP]);

/** Distance in page pixels that a finger can move and still count as resting where it was put down. */
const SLIP = 10;
/**
 * Distance in page pixels after which nodes receive the exact position of a finger. Between `SLIP` and this distance,
 * the position that they receive gradually approaches the exact one, so that a dragged node does not jump.
 */
const CAUGHT_UP = 30;

interface Press extends Touch {
  readonly start: Place;
  readonly native: PointerEvent;
  readonly tap: LastTap;
  /** When the changes made by the handlers of the press are first drawn. */
  ownDrawTime: DrawTime;
  /** Whether the press is accidental, as decided by `TapSeries`. */
  readonly isAccidental: boolean;
}

/** The target of a tap: its current place on the stage, and the nodes from there up to the stage. */
interface TapTarget {
  place: Place;
  path: readonly Sprite[];
}

/** Turns pointer events of the browser into events of the nodes under the pointer. */
export class PointerInput {
  /** Presses that were sent to the nodes, by pointer id. */
  private readonly pressed = new Map<number, Press>();
  /** Presses that were aimed at something that has changed or gone. The nodes receive them only if a drag follows. */
  private readonly heldBack = new Map<number, Press>();
  /** Where each finger was put down, until it has moved away from there. A mouse is exact and has no entry. */
  private readonly touchStarts = new Map<number, PointerEvent>();
  private readonly series = new TapSeries((place) => this.pathAt(place));
  /**
   * The nodes under each pointer. The references are weak, so that a resting mouse does not keep a closed screen in
   * memory.
   */
  private readonly over = new Map<number, WeakRef<Sprite>[]>();

  constructor(
    private readonly root: InputRoot,
    canvas: HTMLCanvasElement,
  ) {
    root.touches = this.pressed;
    canvas.style.touchAction = 'none';
    canvas.addEventListener('contextmenu', (native) => native.preventDefault());
    canvas.addEventListener('pointerdown', (native) => this.onDown(native, canvas));
    canvas.addEventListener('pointermove', (native) => this.onMove(native));
    canvas.addEventListener('pointerup', (native) => this.onUp(native));
    canvas.addEventListener('pointercancel', (native) => this.onLeave(native));
    canvas.addEventListener('pointerleave', (native) => this.onLeave(native));
    canvas.addEventListener('wheel', (native) => this.onWheel(native), { passive: true });
    // Ends all presses, because the browser does not report a release in another window.
    window.addEventListener('blur', () => this.releaseAll());
  }

  private onDown(native: PointerEvent, canvas: HTMLCanvasElement): void {
    if (native.button > 0 || this.isExtraFinger(native)) return;
    canvas.setPointerCapture(native.pointerId);
    if (native.pointerType !== 'mouse') this.touchStarts.set(native.pointerId, native);
    const place = this.placeOf(native);
    this.root.pointer = place;
    const path = this.pathAt(place);
    this.moveOver(path, native);
    const isAccidental = this.series.addTap(path, place, native.timeStamp);
    const press = {
      id: native.pointerId,
      path,
      place,
      start: place,
      native,
      tap: this.makeLastTap(path, place),
      ownDrawTime: nextDrawTime(),
      isAccidental,
      sendsNoClick: isAccidental || !this.isAimedHere(place, native.timeStamp),
    };
    if (press.sendsNoClick) this.heldBack.set(native.pointerId, press);
    else this.sendPress(press);
  }

  /** Whether a tap would count for the node that is at this place now. */
  takesTap(place: Place, time = performance.now()): boolean {
    return this.isAimedHere(place, time) && !this.series.isAccidental(this.pathAt(place), place, time);
  }

  private isAimedHere(place: Place, time: number): boolean {
    return this.findTarget(place, time)?.place === place && !this.isSecondTap(place, time);
  }

  private sendPress(press: Press): void {
    this.pressed.set(press.native.pointerId, press);
    this.send(Events.MOUSE_DOWN, press.path, press.native);
    press.ownDrawTime = nextDrawTime();
  }

  private onMove(native: PointerEvent): void {
    this.trackFinger(native);
    if (this.isExtraFinger(native)) return;
    const place = this.placeOf(native);
    const held = this.heldBack.get(native.pointerId);
    const before = (held ?? this.pressed.get(native.pointerId))?.place;
    if (place.x === before?.x && place.y === before.y) return;
    this.root.pointer = place;
    if (held && !held.tap.endsAt(this.root.pointer)) {
      this.heldBack.delete(native.pointerId);
      this.sendPress(held);
    }
    const press = this.pressed.get(native.pointerId);
    if (press) press.place = this.root.pointer;
    const path = this.pathAt(place);
    this.moveOver(path, native);
    this.send(Events.MOUSE_MOVE, path, native);
  }

  private onUp(native: PointerEvent): void {
    this.trackFinger(native);
    const press = this.pressed.get(native.pointerId);
    const held = this.heldBack.get(native.pointerId);
    this.pressed.delete(native.pointerId);
    this.heldBack.delete(native.pointerId);
    if (press) this.release(press, native);
    else if (held) this.tapMovedTarget(held, native);
    else return;
    if (native.pointerType !== 'mouse') this.moveOver([], native);
  }

  private release(press: Press, native: PointerEvent): void {
    const { start, ownDrawTime } = press;
    const time = press.native.timeStamp;
    const place = this.placeOf(native);
    const path = this.pathAt(place);
    const tap = press.tap.endsAt(place) ? press.tap : undefined;
    if (!tap || press.sendsNoClick) this.series.end();
    // The target of this tap, or of the last one, may have moved or gone while the finger was down.
    const target = tap && this.findTarget(start, time, ownDrawTime);
    const isSecondTap = this.isSecondTap(place, time, target?.path[0]);
    this.send(Events.MOUSE_UP, path, native);
    if (isSecondTap || press.sendsNoClick) return;
    const clicked = path.filter((node) => press.path.includes(node));
    if (tap && target?.place !== start) this.clickTarget(start, target, native);
    else this.click(clicked, place, tap, native);
  }

  /** Sends press, release and click to the node that the player aimed at, if that has moved but still exists. */
  private tapMovedTarget(
    { start, path, isAccidental, native: { timeStamp } }: Press,
    native: PointerEvent,
  ): void {
    const target = isAccidental ? undefined : this.findTarget(start, timeStamp, undefined, path);
    if (!target || this.isSecondTap(start, timeStamp, target.path[0])) return;
    for (const type of [Events.MOUSE_DOWN, Events.MOUSE_UP])
      this.send(type, target.path, native, target.place);
    this.clickTarget(start, target, native);
  }

  private clickTarget(start: Place, target: TapTarget | undefined, native: PointerEvent): void {
    if (target) this.click(target.path, target.place, this.makeLastTap(target.path, start), native);
  }

  private click(path: readonly Sprite[], place: Place, tap: LastTap | undefined, native: PointerEvent): void {
    this.root.lastTap = tap;
    this.send(Events.CLICK, path, native, place);
    tap?.finish();
  }

  private onWheel(native: WheelEvent): void {
    this.send(Events.MOUSE_WHEEL, this.pathAt(this.placeOf(native)), native);
  }

  private onLeave(native: PointerEvent): void {
    this.heldBack.delete(native.pointerId);
    if (this.pressed.delete(native.pointerId)) this.send(Events.MOUSE_UP, [this.root], native);
    this.moveOver([], native);
    this.touchStarts.delete(native.pointerId);
  }

  private releaseAll(): void {
    for (const { native } of [...this.heldBack.values(), ...this.pressed.values()]) this.onLeave(native);
  }

  private trackFinger(native: PointerEvent): void {
    const start = this.touchStarts.get(native.pointerId);
    if (start && pageDistance(start, native) >= CAUGHT_UP) this.touchStarts.delete(native.pointerId);
  }

  private placeOf(native: PointerEvent | WheelEvent): { x: number; y: number } {
    const start = (native instanceof PointerEvent && this.touchStarts.get(native.pointerId)) || native;
    const way = pageDistance(start, native);
    const share = way > SLIP ? ((way - SLIP) / way) * (CAUGHT_UP / (CAUGHT_UP - SLIP)) : 0;
    const between = (from: number, to: number) => from + (to - from) * share;
    return this.root.fromPage(between(start.clientX, native.clientX), between(start.clientY, native.clientY));
  }

  /** Whether to ignore a finger, because another one is down and `multiTouch` is off. */
  private isExtraFinger(native: PointerEvent): boolean {
    return !this.root.multiTouch && this.pressed.size > 0 && !this.pressed.has(native.pointerId);
  }

  private moveOver(path: Sprite[], native: PointerEvent): void {
    const before = (this.over.get(native.pointerId) ?? []).flatMap((node) => node.deref() ?? []);
    const over = path.map((node) => new WeakRef(node));
    if (path.length > 0) this.over.set(native.pointerId, over);
    else this.over.delete(native.pointerId);
    for (const node of before) if (!path.includes(node)) this.sendTo(Events.MOUSE_OUT, node, native);
    for (const node of path) if (!before.includes(node)) this.sendTo(Events.MOUSE_OVER, node, native);
  }

  private sendTo(type: string, node: Sprite, native: PointerEvent): void {
    if (node.hasListener(type)) node.event(type, this.makeEvent(type, node, native));
  }

  private send(
    type: string,
    path: readonly Sprite[],
    native: PointerEvent | WheelEvent,
    place = this.placeOf(native),
  ): void {
    if (path.length === 0) return;
    const event = this.makeEvent(type, path[0], native, place);
    for (const node of path) {
      if (event.stopped && !(node === this.root && ALWAYS_SENT.has(type))) continue;
      event.currentTarget = node;
      // Marks moves during a drag as smooth. Otherwise, taps on the moved nodes would be ignored for a moment.
      if (type === Events.CLICK) node.event(type, event);
      else asSmoothMove(() => node.event(type, event));
    }
  }

  private makeEvent(
    type: string,
    target: Sprite,
    native: PointerEvent | WheelEvent,
    { x, y } = this.placeOf(native),
  ): SpriteEvent {
    const event = new SpriteEvent(type, target, x, y, native);
    event.currentTarget = target;
    return event;
  }

  /**
   * Returns the target of a tap whose press began at `time`, or undefined if the target has changed so recently that
   * the player could not see the change. Changes that were first drawn at `own` do not count, because the press itself
   * has made them.
   */
  private findTarget(
    place: Place,
    time: number,
    own?: DrawTime,
    path: readonly Sprite[] = this.pathAt(place),
  ): TapTarget | undefined {
    let target: TapTarget = { place, path };
    for (const node of target.path.toReversed()) {
      const now = node.correctTapPlace(place, time);
      if (now === place) continue;
      target = { place: now ?? place, path: now ? this.pathAt(now) : [] };
      // The target may have moved out of view.
      if (!target.path.includes(node)) return undefined;
      break;
    }
    return target.path.some((node) => node.hasJustChanged(time, own)) ? undefined : target;
  }

  private isSecondTap(place: Place, time: number, hit?: Sprite): boolean {
    return this.root.lastTap?.suppresses(time, place, hit) ?? false;
  }

  private makeLastTap([node]: readonly Sprite[], place: Place): LastTap {
    return new LastTap(node, place, (point) => this.hitAt(point));
  }

  private pathAt(place: Place): Sprite[] {
    const path: Sprite[] = [];
    for (let node: Sprite | null = this.hitAt(place); node; node = node.parent) path.push(node);
    return path;
  }

  private hitAt({ x, y }: Place): Sprite {
    return hitTest(this.root, new Point(x, y)) ?? this.root;
  }
}

const pageDistance = (one: MouseEvent, other: MouseEvent) =>
  Math.hypot(one.clientX - other.clientX, one.clientY - other.clientY);

/** Returns the topmost node under a point, which is given in the coordinates of `node`. */
export function hitTest(node: Sprite, point: Point): Sprite | null {
  if (!node.interactive || !node.visible || node.disabled || node.mouseEnabled === false) return null;
  if (node.clipArea && !node.clipArea.contains(point.x, point.y)) return null;
  if (node.mask && !isMaskVisibleAt(node.mask, node.localToGlobal(point.x, point.y))) return null;
  if (node.hitTestPrior && !node.mouseThrough && !node.hitsSelf(point.x, point.y)) return null;
  for (let index = node.children.length - 1; index >= 0; index--) {
    const child = node.children[index];
    const hit = hitTest(child, child.parentToLocal(point));
    if (hit) return hit;
  }
  return !node.mouseThrough && node.hitsSelf(point.x, point.y) ? node : null;
}

/** Whether a mask draws anything at a point of the stage. */
function isMaskVisibleAt(mask: Sprite, { x, y }: Point): boolean {
  return draws(mask.container, mask.globalToLocal(x, y));
}

function draws(container: Container, point: Point): boolean {
  if (container instanceof ViewContainer && container.containsPoint(point)) return true;
  return container.children.some((child) =>
    draws(child, child.localTransform.applyInverse(point, new Point())),
  );
}
