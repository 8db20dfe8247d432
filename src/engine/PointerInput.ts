import { type Container, Point, ViewContainer } from 'pixi.js';
import { Events } from './Events';
import { LastTap } from './LastTap';
import type { Sprite } from './Sprite';

/** What a handler of a pointer event receives. It rises from the node that was hit to the stage. */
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

  /** Which finger or mouse it is. */
  get touchId(): number {
    return this.native instanceof PointerEvent ? this.native.pointerId : 0;
  }

  /** Nodes further out are not told. The stage still hears where a pointer moves and is released. */
  stopPropagation(): void {
    this.stopped = true;
  }
}

/** A finger or mouse that is down. */
export interface Touch {
  readonly id: number;
  /** The nodes from the one pressed up to the stage. */
  readonly path: readonly Sprite[];
  /** Where on the stage it is now. */
  place: { x: number; y: number };
}

/** The stage, as far as the pointer needs to know it. */
interface InputRoot extends Sprite {
  multiTouch: boolean;
  touches: ReadonlyMap<number, Touch>;
  pointer: { x: number; y: number };
  lastTap?: LastTap;
  fromPage(x: number, y: number): { x: number; y: number };
}

/** What the stage is told in any case, so that nothing that is dragged sticks to the pointer. */
const ALWAYS_HEARD: ReadonlySet<string> = new Set([Events.MOUSE_MOVE, Events.MOUSE_UP]);

/**
 * How far a finger may slip, in pixels of the page, and still lie where it was put down. What it drags from there on
 * catches up with it little by little, since it would leap otherwise.
 */
const SLIP = 10;
const CAUGHT_UP = 30;

interface Press extends Touch {
  native: PointerEvent;
  tap: LastTap;
}

/** Finds the node under the pointer and tells it and those around it what happened. */
export class PointerInput {
  /** By the finger or mouse that is down. */
  private readonly pressed = new Map<number, Press>();
  /** Presses that seem to belong to a double tap. They do nothing, unless a drag follows. */
  private readonly doubted = new Map<number, Press>();
  /** The presses of fingers that have not gone far since. A mouse does not slip. */
  private readonly starts = new Map<number, PointerEvent>();
  /** A mouse that rests where a screen was closed must not keep that screen. */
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
    canvas.addEventListener('wheel', (native) => this.send(Events.MOUSE_WHEEL, this.find(native), native), {
      passive: true,
    });
    // Nobody tells of a release in another window.
    window.addEventListener('blur', () => this.letGo());
  }

  private onDown(native: PointerEvent, canvas: HTMLCanvasElement): void {
    if (native.button > 0 || this.isSpare(native)) return;
    canvas.setPointerCapture(native.pointerId);
    if (native.pointerType !== 'mouse') this.starts.set(native.pointerId, native);
    const place = this.placeOf(native);
    this.root.pointer = place;
    const path = this.find(native);
    this.moveOver(path, native);
    const press = {
      id: native.pointerId,
      path,
      place,
      native,
      tap: new LastTap(path[0], place, (point) => this.hitAt(point)),
    };
    if (this.root.lastTap?.isEchoedBy(native.timeStamp, place)) this.doubted.set(native.pointerId, press);
    else this.begin(press);
  }

  private begin(press: Press): void {
    this.pressed.set(press.native.pointerId, press);
    this.send(Events.MOUSE_DOWN, press.path, press.native);
  }

  private onMove(native: PointerEvent): void {
    this.noteMove(native);
    if (this.isSpare(native)) return;
    const place = this.placeOf(native);
    const doubted = this.doubted.get(native.pointerId);
    const before = (doubted ?? this.pressed.get(native.pointerId))?.place;
    if (place.x === before?.x && place.y === before.y) return;
    this.root.pointer = place;
    if (doubted && !doubted.tap.endsAt(this.root.pointer)) {
      this.doubted.delete(native.pointerId);
      this.begin(doubted);
    }
    const press = this.pressed.get(native.pointerId);
    if (press) press.place = this.root.pointer;
    const path = this.find(native);
    this.moveOver(path, native);
    this.send(Events.MOUSE_MOVE, path, native);
  }

  private onUp(native: PointerEvent): void {
    this.doubted.delete(native.pointerId);
    this.noteMove(native);
    const press = this.pressed.get(native.pointerId);
    if (!press) return;
    const { root } = this;
    const place = this.placeOf(native);
    const path = this.find(native);
    this.pressed.delete(native.pointerId);
    // What was tapped may also go while the finger is down for the second time.
    const isEcho = root.lastTap?.isEchoedBy(press.native.timeStamp, place);
    this.send(Events.MOUSE_UP, path, native);
    if (!isEcho) {
      root.lastTap = press.tap.endsAt(place) ? press.tap : undefined;
      const clicked = path.filter((node) => press.path.includes(node));
      if (clicked.length > 0) this.send(Events.CLICK, clicked, native);
      press.tap.finish();
    }
    if (native.pointerType !== 'mouse') this.moveOver([], native);
  }

  private onLeave(native: PointerEvent): void {
    this.doubted.delete(native.pointerId);
    if (this.pressed.delete(native.pointerId)) this.send(Events.MOUSE_UP, [this.root], native);
    this.moveOver([], native);
    this.starts.delete(native.pointerId);
  }

  private letGo(): void {
    for (const { native } of [...this.doubted.values(), ...this.pressed.values()]) this.onLeave(native);
  }

  private noteMove(native: PointerEvent): void {
    const start = this.starts.get(native.pointerId);
    if (start && wayBetween(start, native) >= CAUGHT_UP) this.starts.delete(native.pointerId);
  }

  private placeOf(native: PointerEvent | WheelEvent): { x: number; y: number } {
    const start = (native instanceof PointerEvent && this.starts.get(native.pointerId)) || native;
    const way = wayBetween(start, native);
    const share = way > SLIP ? ((way - SLIP) / way) * (CAUGHT_UP / (CAUGHT_UP - SLIP)) : 0;
    const between = (from: number, to: number) => from + (to - from) * share;
    return this.root.fromPage(between(start.clientX, native.clientX), between(start.clientY, native.clientY));
  }

  /** A finger that came while another one was down and only one counts. */
  private isSpare(native: PointerEvent): boolean {
    return !this.root.multiTouch && this.pressed.size > 0 && !this.pressed.has(native.pointerId);
  }

  private moveOver(path: Sprite[], native: PointerEvent): void {
    const before = (this.over.get(native.pointerId) ?? []).flatMap((node) => node.deref() ?? []);
    const over = path.map((node) => new WeakRef(node));
    if (path.length > 0) this.over.set(native.pointerId, over);
    else this.over.delete(native.pointerId);
    for (const node of before) if (!path.includes(node)) this.tell(Events.MOUSE_OUT, node, native);
    for (const node of path) if (!before.includes(node)) this.tell(Events.MOUSE_OVER, node, native);
  }

  private tell(type: string, node: Sprite, native: PointerEvent): void {
    if (node.hasListener(type)) node.event(type, this.makeEvent(type, node, native));
  }

  private send(type: string, path: readonly Sprite[], native: PointerEvent | WheelEvent): void {
    if (path.length === 0) return;
    const event = this.makeEvent(type, path[0], native);
    for (const node of path) {
      if (event.stopped && !(node === this.root && ALWAYS_HEARD.has(type))) continue;
      event.currentTarget = node;
      node.event(type, event);
    }
  }

  private makeEvent(type: string, target: Sprite, native: PointerEvent | WheelEvent): SpriteEvent {
    const { x, y } = this.placeOf(native);
    const event = new SpriteEvent(type, target, x, y, native);
    event.currentTarget = target;
    return event;
  }

  private find(native: PointerEvent | WheelEvent): Sprite[] {
    const path: Sprite[] = [];
    let node: Sprite | null = this.hitAt(this.placeOf(native));
    for (; node; node = node.parent) path.push(node);
    return path;
  }

  private hitAt({ x, y }: { x: number; y: number }): Sprite {
    return hitTest(this.root, new Point(x, y)) ?? this.root;
  }
}

const wayBetween = (one: MouseEvent, other: MouseEvent) =>
  Math.hypot(one.clientX - other.clientX, one.clientY - other.clientY);

/** The topmost node under a point that is given in the node's own coordinates. */
export function hitTest(node: Sprite, point: Point): Sprite | null {
  if (!node.interactive || !node.visible || node.disabled || node.mouseEnabled === false) return null;
  if (node.clipArea && !node.clipArea.contains(point.x, point.y)) return null;
  if (node.mask && !shows(node.mask, node.localToGlobal(point.x, point.y))) return null;
  if (node.hitTestPrior && !node.mouseThrough && !node.hitsSelf(point.x, point.y)) return null;
  for (let index = node.children.length - 1; index >= 0; index--) {
    const child = node.children[index];
    const hit = hitTest(child, child.parentToLocal(point));
    if (hit) return hit;
  }
  return !node.mouseThrough && node.hitsSelf(point.x, point.y) ? node : null;
}

/** Whether a mask draws anything at a point of the stage. */
function shows(mask: Sprite, { x, y }: Point): boolean {
  return draws(mask.container, mask.globalToLocal(x, y));
}

function draws(container: Container, point: Point): boolean {
  if (container instanceof ViewContainer && container.containsPoint(point)) return true;
  return container.children.some((child) =>
    draws(child, child.localTransform.applyInverse(point, new Point())),
  );
}
