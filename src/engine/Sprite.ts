import { Point } from 'pixi.js';
import { Appearance } from './Appearance';
import { Events, POINTER_EVENTS } from './Events';
import { alongEdge, type Edges, placeAcross, placeDown } from './edges';
import { Mask } from './Mask';
import { cameTooLate, isLeap, nextSight, SEEN_BEFORE, type Sight } from './sight';
import { Tween } from './Tween';
import { timer } from './timer';

/** A point of the stage. */
export interface Place {
  x: number;
  y: number;
}

/** What answers for a node under the pointer, in the node's own coordinates. */
export interface HitArea {
  contains(x: number, y: number): boolean;
}

/**
 * The node of the display tree. It holds a PixiJS container and is none: a width here is a layout size
 * that never scales, and screens may give `destroy` a meaning of their own.
 */
export class Sprite extends Appearance {
  readonly children: Sprite[] = [];
  parent: Sprite | null = null;
  name = '';
  /** Whether the node hangs on the stage. */
  displayed = false;

  /** A mouse-through node is never hit itself, only what lies in it. */
  mouseThrough = false;
  /** Where set, a point outside the node's own area asks none of its children. */
  hitTestPrior = false;
  hitArea: HitArea | null = null;
  /** Whether the node or one inside it has ever listened to the pointer. */
  interactive = false;
  /**
   * Takes no tap that goes on from something else in a hurry: for what spends, gives away or refuses without a question.
   */
  isDeliberate = false;
  /** Takes no such tap before the player can have seen what has gone: for what nobody wants to open with one tap too many. */
  needsLook = false;

  private ownWidth?: number;
  private ownHeight?: number;
  private anchor?: { x?: number; y?: number };
  private edges?: Edges;
  /** Whether a child is, or ever was, placed by this node's edges. */
  private holdsEdges = false;
  private takesPointer?: boolean;
  private inLayout = true;
  /** When the player came to see the node as it is, and when it was last taken away. */
  private sightedIn = SEEN_BEFORE;
  protected lostIn?: Sight;
  private masking?: Mask;
  /** The mask, where it hangs in this node itself. It is no child. */
  private ownMask?: Sprite;

  // ---- place and size

  override pos(x: number, y: number): this {
    const isSeen = this.displayed || this.lostIn === nextSight();
    if (isSeen && isLeap(x - this.x, y - this.y)) this.becomeNew();
    return super.pos(x, y);
  }

  get width(): number {
    return this.ownWidth ?? this.contentWidth();
  }
  set width(value: number) {
    if (this.ownWidth === value) return;
    this.ownWidth = value;
    this.resized();
  }
  get height(): number {
    return this.ownHeight ?? this.contentHeight();
  }
  set height(value: number) {
    if (this.ownHeight === value) return;
    this.ownHeight = value;
    this.resized();
  }

  size(width: number, height: number): this {
    if (this.ownWidth === width && this.ownHeight === height) return this;
    this.ownWidth = width;
    this.ownHeight = height;
    this.resized();
    return this;
  }

  get hasOwnWidth(): boolean {
    return this.ownWidth !== undefined;
  }
  get hasOwnHeight(): boolean {
    return this.ownHeight !== undefined;
  }

  get scaleX(): number {
    return this.container.scale.x;
  }
  set scaleX(value: number) {
    if (this.container.scale.x === value) return;
    this.container.scale.x = value;
    this.scaled();
  }
  get scaleY(): number {
    return this.container.scale.y;
  }
  set scaleY(value: number) {
    if (this.container.scale.y === value) return;
    this.container.scale.y = value;
    this.scaled();
  }
  scale(x: number, y = x): this {
    this.scaleX = x;
    this.scaleY = y;
    return this;
  }

  /** The point, as a fraction of the size, that lies at x and about which the node turns and scales. */
  get anchorX(): number {
    return this.anchor?.x ?? 0;
  }
  set anchorX(value: number) {
    this.anchor = { ...this.anchor, x: value };
    this.settle();
  }
  get anchorY(): number {
    return this.anchor?.y ?? 0;
  }
  set anchorY(value: number) {
    this.anchor = { ...this.anchor, y: value };
    this.settle();
  }
  /** The same point in pixels. */
  get pivotX(): number {
    return this.container.pivot.x;
  }
  set pivotX(value: number) {
    if (this.anchor) this.anchor.x = undefined;
    this.container.pivot.x = value;
    this.settle();
  }
  get pivotY(): number {
    return this.container.pivot.y;
  }
  set pivotY(value: number) {
    if (this.anchor) this.anchor.y = undefined;
    this.container.pivot.y = value;
    this.settle();
  }

  get left(): number | undefined {
    return this.edges?.left;
  }
  set left(value: number | undefined) {
    this.setEdge('left', value);
  }
  get right(): number | undefined {
    return this.edges?.right;
  }
  set right(value: number | undefined) {
    this.setEdge('right', value);
  }
  get top(): number | undefined {
    return this.edges?.top;
  }
  set top(value: number | undefined) {
    this.setEdge('top', value);
  }
  get bottom(): number | undefined {
    return this.edges?.bottom;
  }
  set bottom(value: number | undefined) {
    this.setEdge('bottom', value);
  }
  get centerX(): number | undefined {
    return this.edges?.centerX;
  }
  set centerX(value: number | undefined) {
    this.setEdge('centerX', value);
  }
  get centerY(): number | undefined {
    return this.edges?.centerY;
  }
  set centerY(value: number | undefined) {
    this.setEdge('centerY', value);
  }

  /** Whether a container that lines up its children places this node too. */
  get layoutEnabled(): boolean {
    return this.inLayout;
  }
  set layoutEnabled(value: boolean) {
    if (this.inLayout === value) return;
    this.inLayout = value;
    this.parent?.childResized(this);
  }

  /** Left open, a node takes the pointer once it or a node inside it listens to pointer events. */
  get mouseEnabled(): boolean | undefined {
    return this.takesPointer;
  }
  set mouseEnabled(value: boolean | undefined) {
    this.takesPointer = value;
    if (value) this.becomeInteractive();
  }

  get visible(): boolean {
    return this.container.visible;
  }
  set visible(value: boolean) {
    if (this.container.visible === value) return;
    this.container.visible = value;
    if (value) this.comeInSight();
    else this.lostIn = nextSight();
    this.parent?.childResized(this);
  }

  /**
   * Shows the node only where the mask draws. A mask that hangs nowhere yet is placed in the node's own
   * coordinates; it may move against what it masks.
   */
  get mask(): Sprite | null {
    return this.masking?.node ?? null;
  }
  set mask(node: Sprite | null) {
    if (this.mask === node) return;
    this.masking?.remove();
    if (this.ownMask) this.releaseMask(this.ownMask);
    this.masking = node ? new Mask(node, this.container) : undefined;
    if (node && !node.parent) this.adoptMask(node);
  }

  // ---- tree

  addChild<T extends Sprite>(child: T): T {
    return this.addChildAt(child, this.children.length - (child.parent === this ? 1 : 0));
  }

  addChildAt<T extends Sprite>(child: T, index: number): T {
    if (child.parent === this && child !== this.ownMask) {
      this.children.splice(this.children.indexOf(child), 1);
    } else {
      child.removeSelf();
    }
    this.children.splice(index, 0, child);
    this.container.addChildAt(child.container, this.ownViews + index);
    if (child.parent !== this) {
      child.parent = this;
      if (child.interactive) this.becomeInteractive();
      child.place();
      child.comeInSight();
      if (this.displayed) child.setDisplayed(true);
      this.childResized(child);
    }
    return child;
  }

  removeChild(child: Sprite): void {
    if (child === this.ownMask) this.mask = null;
    const index = this.children.indexOf(child);
    if (index < 0) return;
    this.children.splice(index, 1);
    this.container.removeChild(child.container);
    child.parent = null;
    child.lostIn = nextSight();
    if (child.displayed) child.setDisplayed(false);
    this.childResized(child);
  }

  removeChildren(): void {
    for (const child of [...this.children]) this.removeChild(child);
  }

  removeSelf(): void {
    this.parent?.removeChild(this);
  }

  getChildByName<T extends Sprite = Sprite>(name: string): T | null {
    return (this.children.find((child) => child.name === name) as T | undefined) ?? null;
  }

  /** What a tap on a part of the node means, as far as that can change while the part stays. */
  meaningOf(_part: Sprite): unknown {
    return undefined;
  }

  /** Which row of a list a part belongs to. */
  rowOf(_part: Sprite): unknown {
    return undefined;
  }

  /** To the player, the node is something new from now on, or since it came to be seen so. */
  becomeNew(since = nextSight()): void {
    this.sightedIn = since;
  }

  /** What has changed in the node since it was lost from sight comes to be seen now. */
  comeBack(lost: Sight): void {
    if (this.sightedIn.at >= lost.at) this.sightedIn = nextSight();
    for (const child of this.children) if (child.interactive) child.comeBack(lost);
  }

  /** Whether the node came to be seen too late for a tap that began at that time, other than by that tap itself. */
  isNewTo(time: number, own?: Sight): boolean {
    return this.sightedIn !== own && cameTooLate(this.sightedIn, time);
  }

  /** Whether the node has gone, alone or with what it lay in, too late for a tap that began at that time. */
  hasJustGone(time: number): boolean {
    for (let node: Sprite | null = this; node && !node.isStage; node = node.parent) {
      const isAway = !node.visible || !node.parent;
      if (isAway && node.lostIn && cameTooLate(node.lostIn, time)) return true;
    }
    return false;
  }

  /** Where on the stage that lies now which whoever taps a place of the node at that time means; null if it has gone. */
  placeMeant(place: Place, _time: number): Place | null {
    return place;
  }

  /** A text in the node has new words. */
  protected reworded(): void {
    this.parent?.reworded();
  }

  /** Whether the node is, or lies in, the given one. */
  isWithin(ancestor: Sprite): boolean {
    for (let node: Sprite | null = this; node; node = node.parent) if (node === ancestor) return true;
    return false;
  }

  /** Ends the tweens and timers of the node and of all in it. What would follow them does not run. */
  endMotion(): void {
    Tween.clearAll(this);
    timer.clearAll(this);
    for (const child of this.children) child.endMotion();
  }

  /** Frees the node and all in it for good. Listeners are forgotten. */
  dispose(): void {
    this.removeSelf();
    this.ownMask?.dispose();
    this.mask = null;
    for (const child of [...this.children]) child.dispose();
    this.endMotion();
    this.offAll();
    if (!this.container.destroyed) this.container.destroy({ children: true, context: true });
  }

  // ---- coordinates

  localToGlobal(x: number, y: number): Point {
    let point = new Point(x, y);
    for (let node: Sprite | null = this; node && !node.isStage; node = node.parent) {
      node.container.updateLocalTransform();
      point = node.container.localTransform.apply(point);
    }
    return point;
  }

  /** From stage coordinates, which are design pixels. */
  globalToLocal(x: number, y: number): Point {
    const path: Sprite[] = [];
    for (let node: Sprite | null = this; node && !node.isStage; node = node.parent) path.push(node);
    let point = new Point(x, y);
    for (const node of path.reverse()) point = node.parentToLocal(point);
    return point;
  }

  parentToLocal(point: Point): Point {
    this.container.updateLocalTransform();
    return this.container.localTransform.applyInverse(point, new Point());
  }

  /** Whether the node's own area holds a point of its own coordinates. */
  hitsSelf(x: number, y: number): boolean {
    if (this.hitArea) return this.hitArea.contains(x, y);
    return x >= 0 && y >= 0 && x < this.hitWidth() && y < this.hitHeight();
  }

  // ---- for subclasses

  get isStage(): boolean {
    return false;
  }

  /**
   * Places and sizes the node by the stage. It runs whenever the node comes onto the stage, and at each change of the
   * stage's size, for parents before their children. What keeps to its parent's edges needs none.
   */
  fitStage?(): void;

  protected refit(): void {
    this.fitStage?.();
    for (const child of [...this.children]) child.refit();
  }

  /** Width without one that was set: as far as the children reach. */
  protected contentWidth(): number {
    let width = 0;
    for (const child of this.children) {
      if (!child.visible || placeAcross(child.edges)) continue;
      width = Math.max(width, child.x + (child.width - child.pivotX) * Math.abs(child.scaleX));
    }
    return width;
  }

  protected contentHeight(): number {
    let height = 0;
    for (const child of this.children) {
      if (!child.visible || placeDown(child.edges)) continue;
      height = Math.max(height, child.y + (child.height - child.pivotY) * Math.abs(child.scaleY));
    }
    return height;
  }

  /** A container without a size of its own is not hit beside its children. */
  protected hitWidth(): number {
    return this.ownWidth ?? 0;
  }
  protected hitHeight(): number {
    return this.ownHeight ?? 0;
  }

  /** Called after every change of the node's size, also when a picture arrives late. */
  protected resized(): void {
    this.settle();
    if (this.holdsEdges) for (const child of this.children) child.place();
    this.parent?.childResized(this);
    this.event(Events.RESIZE);
  }

  /** A child came, went, or changed its size or visibility. */
  protected childResized(_child: Sprite): void {
    if (this.ownWidth === undefined || this.ownHeight === undefined) this.resized();
  }

  protected override onListen(type: string): void {
    if (POINTER_EVENTS.has(type)) this.becomeInteractive();
  }

  protected setDisplayed(displayed: boolean): void {
    this.displayed = displayed;
    if (displayed) this.fitStage?.();
    this.event(displayed ? Events.DISPLAY : Events.UNDISPLAY);
    this.ownMask?.setDisplayed(displayed);
    for (const child of [...this.children]) {
      if (child.parent === this && child.displayed !== displayed) child.setDisplayed(displayed);
    }
  }

  private adoptMask(node: Sprite): void {
    this.ownMask = node;
    this.addOwnView(node.container);
    node.parent = this;
    node.place();
    if (this.displayed) node.setDisplayed(true);
  }

  private releaseMask(node: Sprite): void {
    this.ownMask = undefined;
    this.removeOwnView(node.container);
    node.parent = null;
    if (node.displayed) node.setDisplayed(false);
  }

  /** What was away only between two frames has never been missed. */
  private comeInSight(): void {
    if (this.lostIn !== nextSight()) this.becomeNew();
  }

  private becomeInteractive(): void {
    for (let node: Sprite | null = this; node && !node.interactive; node = node.parent) {
      node.interactive = true;
    }
  }

  private setEdge(edge: keyof Edges, value: number | undefined): void {
    this.edges = { ...this.edges, [edge]: value };
    if (Object.values(this.edges).every((offset) => offset === undefined)) this.edges = undefined;
    this.place();
  }

  private scaled(): void {
    if (this.edges) this.place();
    this.parent?.childResized(this);
  }

  /** Brings pivot and place in line with the size. */
  private settle(): void {
    if (this.anchor?.x !== undefined) this.container.pivot.x = this.anchor.x * this.width;
    if (this.anchor?.y !== undefined) this.container.pivot.y = this.anchor.y * this.height;
    if (this.edges) this.place();
  }

  /** The scale at which the node's edges keep their offsets. */
  protected get restingScale(): { x: number; y: number } {
    return this.container.scale;
  }

  private place(): void {
    const { edges, parent, restingScale: scale } = this;
    if (!edges || !parent) return;
    parent.holdsEdges = true;
    const { left, right, top, bottom, centerX, centerY } = edges;
    if (left !== undefined && right !== undefined && scale.x !== 0) {
      this.width = Math.max(0, parent.width - left - right) / Math.abs(scale.x);
    }
    if (top !== undefined && bottom !== undefined && scale.y !== 0) {
      this.height = Math.max(0, parent.height - top - bottom) / Math.abs(scale.y);
    }
    const x = alongEdge(parent.width, this.width, this.pivotX, scale.x, left, right, centerX);
    if (x !== undefined) this.x = x;
    const y = alongEdge(parent.height, this.height, this.pivotY, scale.y, top, bottom, centerY);
    if (y !== undefined) this.y = y;
  }
}
