import { Point } from 'pixi.js';
import { Appearance } from './Appearance';
import { Events, POINTER_EVENTS } from './Events';
import { type Edges, hasHorizontalEdge, hasVerticalEdge, positionByEdges } from './edges';
import { Mask } from './Mask';
import { DRAWN_LONG_AGO, type DrawTime, isJump, isTooRecent, nextDrawTime } from './reactionTime';
import { Tween } from './Tween';
import { timer } from './timer';

/** A point in stage coordinates. */
export interface Place {
  x: number;
  y: number;
}

/** The area of a node that taps can hit, in the node's own coordinates. */
export interface HitArea {
  contains(x: number, y: number): boolean;
}

/**
 * A node of the display tree. It holds a PixiJS container instead of extending it, because some names have another
 * meaning in PixiJS. Here, `width` is a layout size that never scales, and screens define their own `destroy`.
 */
export class Sprite extends Appearance {
  readonly children: Sprite[] = [];
  parent: Sprite | null = null;
  name = '';
  /** Whether the node is on the stage, directly or inside other nodes. */
  displayed = false;

  /** If true, taps hit only the node's children, never the node itself. */
  mouseThrough = false;
  /** If true, taps hit the children only inside the node's own area. */
  hitTestPrior = false;
  hitArea: HitArea | null = null;
  /** Whether taps can hit the node at all. Set by the first pointer listener in the node or in one of its children. */
  interactive = false;
  /**
   * Whether the node ignores quick taps after another node has disappeared from the same place (see `TapSeries`). Set
   * this for nodes that spend, give away or refuse something without a confirmation.
   */
  isDeliberate = false;
  /**
   * Like `isDeliberate`, but the node accepts taps again sooner: one reaction time after the last tap. Set this for
   * nodes that nobody wants to open by accident.
   */
  ignoresExtraTaps = false;

  private ownWidth?: number;
  private ownHeight?: number;
  private anchor?: { x?: number; y?: number };
  private edges?: Edges;
  /** Whether a child is, or once was, placed by its distance to this node's edges. */
  private hasEdgePlacedChildren = false;
  private takesPointer?: boolean;
  private inLayout = true;
  /** When the node's last change was first drawn. */
  private changedAt = DRAWN_LONG_AGO;
  /** When the node was last hidden or removed, as seen on the screen. */
  protected hiddenAt?: DrawTime;
  private masking?: Mask;
  /**
   * The mask of this node, if it had no parent when it was set. This node is then its parent, but `children` does not
   * contain it.
   */
  private ownMask?: Sprite;

  // ---- place and size

  override pos(x: number, y: number): this {
    const isSeen = this.displayed || this.hiddenAt === nextDrawTime();
    if (isSeen && isJump(x - this.x, y - this.y)) this.markChanged();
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

  /** Origin of the node as a fraction of its size. This point lies at `x`, and the node turns and scales around it. */
  get anchorX(): number {
    return this.anchor?.x ?? 0;
  }
  set anchorX(value: number) {
    this.anchor = { ...this.anchor, x: value };
    this.updatePlacement();
  }
  get anchorY(): number {
    return this.anchor?.y ?? 0;
  }
  set anchorY(value: number) {
    this.anchor = { ...this.anchor, y: value };
    this.updatePlacement();
  }
  /** The origin in pixels, see `anchorX`. */
  get pivotX(): number {
    return this.container.pivot.x;
  }
  set pivotX(value: number) {
    if (this.anchor) this.anchor.x = undefined;
    this.container.pivot.x = value;
    this.updatePlacement();
  }
  get pivotY(): number {
    return this.container.pivot.y;
  }
  set pivotY(value: number) {
    if (this.anchor) this.anchor.y = undefined;
    this.container.pivot.y = value;
    this.updatePlacement();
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

  /** Whether a layout container, such as `HBox`, places this node. */
  get layoutEnabled(): boolean {
    return this.inLayout;
  }
  set layoutEnabled(value: boolean) {
    if (this.inLayout === value) return;
    this.inLayout = value;
    this.parent?.childResized(this);
  }

  /**
   * Whether taps can hit the node. If undefined, they can as soon as the node, or a node inside it, has a pointer
   * listener.
   */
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
    if (value) this.markShown();
    else this.hiddenAt = nextDrawTime();
    this.parent?.childResized(this);
  }

  /**
   * The mask of this node: the node is visible only where the mask draws something. A mask without a parent is placed
   * in the coordinates of this node.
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
    this.container.addChildAt(child.container, this.ownViewCount + index);
    if (child.parent !== this) {
      child.parent = this;
      if (child.interactive) this.becomeInteractive();
      child.place();
      child.markShown();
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
    child.hiddenAt = nextDrawTime();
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

  /**
   * Returns a value that changes when a tap on this part of the node would do something else, for example the label of
   * a button. Returns undefined if that never happens.
   */
  actionKeyOf(_part: Sprite): unknown {
    return undefined;
  }

  /** Returns the key of the list row that contains a part, or undefined if this node is no list. */
  rowKeyOf(_part: Sprite): unknown {
    return undefined;
  }

  /** Marks the node as changed. Taps on it are ignored until the player has had time to see the change. */
  markChanged(since = nextDrawTime()): void {
    this.changedAt = since;
  }

  /**
   * Call this when the node is shown again, with the time when it was hidden. Nodes that have changed in the meantime
   * ignore taps for a moment, because the player sees the changes only now.
   */
  markShownAgain(hiddenAt: DrawTime): void {
    if (this.changedAt.at >= hiddenAt.at) this.changedAt = nextDrawTime();
    for (const child of this.children) if (child.interactive) child.markShownAgain(hiddenAt);
  }

  /**
   * Whether the node has changed less than a reaction time before a tap, so that the player could not notice the
   * change. Changes that were first drawn at `own` do not count, because the tap itself has made them.
   */
  hasJustChanged(time: number, own?: DrawTime): boolean {
    return this.changedAt !== own && isTooRecent(this.changedAt, time);
  }

  /** Whether the node or one of its ancestors was hidden or removed less than a reaction time before a tap. */
  wasJustHidden(time: number): boolean {
    for (let node: Sprite | null = this; node && !node.isStage; node = node.parent) {
      const isAway = !node.visible || !node.parent;
      if (isAway && node.hiddenAt && isTooRecent(node.hiddenAt, time)) return true;
    }
    return false;
  }

  /**
   * Corrects the place of a tap if the content there has moved since the player aimed. Returns null if that content
   * has gone.
   */
  correctTapPlace(place: Place, _time: number): Place | null {
    return place;
  }

  /** Called when a text in the node has changed. */
  protected textChanged(): void {
    this.parent?.textChanged();
  }

  /** Whether the node is the given one, or inside it. */
  isWithin(ancestor: Sprite): boolean {
    for (let node: Sprite | null = this; node; node = node.parent) if (node === ancestor) return true;
    return false;
  }

  /** Stops the tweens and timers of the node and of all nodes inside it. Their completion callbacks do not run. */
  stopAnimations(): void {
    Tween.clearAll(this);
    timer.clearAll(this);
    for (const child of this.children) child.stopAnimations();
  }

  /** Destroys the node and all nodes inside it, and removes their listeners. */
  dispose(): void {
    this.removeSelf();
    this.ownMask?.dispose();
    this.mask = null;
    for (const child of [...this.children]) child.dispose();
    this.stopAnimations();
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

  /** Converts stage coordinates to the node's own. */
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

  /** Whether the node's own area contains a point, given in the node's coordinates. */
  hitsSelf(x: number, y: number): boolean {
    if (this.hitArea) return this.hitArea.contains(x, y);
    return x >= 0 && y >= 0 && x < this.hitWidth() && y < this.hitHeight();
  }

  // ---- for subclasses

  get isStage(): boolean {
    return false;
  }

  /**
   * Places and sizes the node to fit the stage. Runs when the node is added to the stage and when the stage's size
   * changes, for parents before their children. Not needed if the distance to the parent's edges is set, for example
   * with `right`.
   */
  fitStage?(): void;

  protected refit(): void {
    this.fitStage?.();
    for (const child of [...this.children]) child.refit();
  }

  /** The width of the node if none was set. It reaches to the right edge of the children. */
  protected contentWidth(): number {
    let width = 0;
    for (const child of this.children) {
      if (!child.visible || hasHorizontalEdge(child.edges)) continue;
      width = Math.max(width, child.x + (child.width - child.pivotX) * Math.abs(child.scaleX));
    }
    return width;
  }

  protected contentHeight(): number {
    let height = 0;
    for (const child of this.children) {
      if (!child.visible || hasVerticalEdge(child.edges)) continue;
      height = Math.max(height, child.y + (child.height - child.pivotY) * Math.abs(child.scaleY));
    }
    return height;
  }

  /** The size of the area that taps hit. Without a set size it is 0, so that taps hit only the children. */
  protected hitWidth(): number {
    return this.ownWidth ?? 0;
  }
  protected hitHeight(): number {
    return this.ownHeight ?? 0;
  }

  /** Called after every change of the node's size, for example when its picture has loaded. */
  protected resized(): void {
    this.updatePlacement();
    if (this.hasEdgePlacedChildren) for (const child of this.children) child.place();
    this.parent?.childResized(this);
    this.event(Events.RESIZE);
  }

  /** Called when a child was added or removed, or when its size or visibility has changed. */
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

  /**
   * Marks the node as changed when it is shown. Does nothing if the node was hidden in the same frame, because the
   * player cannot notice that.
   */
  private markShown(): void {
    if (this.hiddenAt !== nextDrawTime()) this.markChanged();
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

  /** Updates pivot and position after a change of the size. */
  private updatePlacement(): void {
    if (this.anchor?.x !== undefined) this.container.pivot.x = this.anchor.x * this.width;
    if (this.anchor?.y !== undefined) this.container.pivot.y = this.anchor.y * this.height;
    if (this.edges) this.place();
  }

  /**
   * The scale that is used to place the node relative to the edges of its parent. Buttons return their normal scale, so
   * that they do not move while a press shrinks them.
   */
  protected get restingScale(): { x: number; y: number } {
    return this.container.scale;
  }

  private place(): void {
    const { edges, parent, restingScale: scale } = this;
    if (!edges || !parent) return;
    parent.hasEdgePlacedChildren = true;
    const { left, right, top, bottom, centerX, centerY } = edges;
    if (left !== undefined && right !== undefined && scale.x !== 0) {
      this.width = Math.max(0, parent.width - left - right) / Math.abs(scale.x);
    }
    if (top !== undefined && bottom !== undefined && scale.y !== 0) {
      this.height = Math.max(0, parent.height - top - bottom) / Math.abs(scale.y);
    }
    const x = positionByEdges(parent.width, this.width, this.pivotX, scale.x, left, right, centerX);
    if (x !== undefined) this.x = x;
    const y = positionByEdges(parent.height, this.height, this.pivotY, scale.y, top, bottom, centerY);
    if (y !== undefined) this.y = y;
  }
}
