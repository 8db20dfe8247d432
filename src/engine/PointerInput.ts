import { Point } from 'pixi.js';
import { Events } from './Events';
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

  stopPropagation(): void {
    this.stopped = true;
  }
}

/** Finds the node under the pointer and tells it and those around it what happened. */
export class PointerInput {
  /** For each finger or mouse: the nodes from the one pressed up to the stage. */
  private readonly pressed = new Map<number, Sprite[]>();
  private readonly over = new Map<number, Sprite[]>();

  constructor(
    private readonly root: Sprite & { fromPage(x: number, y: number): { x: number; y: number } },
    canvas: HTMLCanvasElement,
  ) {
    canvas.style.touchAction = 'none';
    canvas.addEventListener('pointerdown', (native) => this.onDown(native, canvas));
    canvas.addEventListener('pointermove', (native) => this.onMove(native));
    canvas.addEventListener('pointerup', (native) => this.onUp(native));
    canvas.addEventListener('pointercancel', (native) => this.onLeave(native));
    canvas.addEventListener('pointerleave', (native) => this.onLeave(native));
    canvas.addEventListener('wheel', (native) => this.send(Events.MOUSE_WHEEL, this.find(native), native), {
      passive: true,
    });
  }

  private onDown(native: PointerEvent, canvas: HTMLCanvasElement): void {
    canvas.setPointerCapture(native.pointerId);
    const path = this.find(native);
    this.moveOver(path, native);
    this.pressed.set(native.pointerId, path);
    this.send(Events.MOUSE_DOWN, path, native);
  }

  private onMove(native: PointerEvent): void {
    const path = this.find(native);
    this.moveOver(path, native);
    this.send(Events.MOUSE_MOVE, path, native);
  }

  private onUp(native: PointerEvent): void {
    const path = this.find(native);
    const pressed = this.pressed.get(native.pointerId) ?? [];
    this.pressed.delete(native.pointerId);
    this.send(Events.MOUSE_UP, path, native);
    const clicked = path.filter((node) => pressed.includes(node));
    if (clicked.length > 0) this.send(Events.CLICK, clicked, native);
    if (native.pointerType !== 'mouse') this.moveOver([], native);
  }

  private onLeave(native: PointerEvent): void {
    if (this.pressed.delete(native.pointerId)) this.send(Events.MOUSE_UP, [this.root], native);
    this.moveOver([], native);
  }

  private moveOver(path: Sprite[], native: PointerEvent): void {
    const before = this.over.get(native.pointerId) ?? [];
    if (path.length > 0) this.over.set(native.pointerId, path);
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
      event.currentTarget = node;
      node.event(type, event);
      if (event.stopped) return;
    }
  }

  private makeEvent(type: string, target: Sprite, native: PointerEvent | WheelEvent): SpriteEvent {
    const { x, y } = this.root.fromPage(native.clientX, native.clientY);
    const event = new SpriteEvent(type, target, x, y, native);
    event.currentTarget = target;
    return event;
  }

  private find(native: PointerEvent | WheelEvent): Sprite[] {
    const { x, y } = this.root.fromPage(native.clientX, native.clientY);
    const path: Sprite[] = [];
    for (let node = hitTest(this.root, new Point(x, y)); node; node = node.parent) path.push(node);
    return path.length > 0 ? path : [this.root];
  }
}

/** The topmost node under a point that is given in the node's own coordinates. */
export function hitTest(node: Sprite, point: Point): Sprite | null {
  if (!node.interactive || !node.visible || node.mouseEnabled === false) return null;
  if (node.hitTestPrior && !node.mouseThrough && !node.hitsSelf(point.x, point.y)) return null;
  for (let index = node.children.length - 1; index >= 0; index--) {
    const child = node.children[index];
    const hit = hitTest(child, child.parentToLocal(point));
    if (hit) return hit;
  }
  return !node.mouseThrough && node.hitsSelf(point.x, point.y) ? node : null;
}
