import { Rectangle } from 'pixi.js';
import { Events } from './Events';
import { asSmoothMove, StateHistory } from './reactionTime';
import { ScrollBar } from './ScrollBar';
import { type Place, Sprite } from './Sprite';

/**
 * A container that shows only the part of its children that lies within its size. The children are in `content`. It can
 * be scrolled once `vScrollBarSkin` or `hScrollBarSkin` is set, even to an empty string.
 */
export class Panel extends Sprite {
  readonly content: Sprite;
  vScrollBar: ScrollBar | null = null;
  hScrollBar: ScrollBar | null = null;
  private extentX = 0;
  private extentY = 0;
  /** The total distance by which the content has moved in `autoScroll`. Scrolling by the player is not counted. */
  private autoScrolled: Place = { x: 0, y: 0 };
  private readonly autoScrollHistory = new StateHistory<Place>();

  constructor() {
    super();
    this.content = new Sprite();
    super.addChildAt(this.content, 0);
    this.content.on(Events.RESIZE, this, this.fitRange);
    if (this.alwaysClips) this.clipToSize();
  }

  get scrollBar(): ScrollBar | null {
    return this.vScrollBar ?? this.hScrollBar;
  }

  /** Skin of the vertical scroll bar. Once it is set, even to an empty string, the content scrolls vertically. */
  get vScrollBarSkin(): string {
    return this.vScrollBar?.skin ?? '';
  }
  set vScrollBarSkin(skin: string) {
    this.vScrollBar ??= this.addBar(true);
    this.vScrollBar.skin = skin;
  }
  /** Skin of the horizontal scroll bar. Once it is set, even to an empty string, the content scrolls horizontally. */
  get hScrollBarSkin(): string {
    return this.hScrollBar?.skin ?? '';
  }
  set hScrollBarSkin(skin: string) {
    this.hScrollBar ??= this.addBar(false);
    this.hScrollBar.skin = skin;
  }

  override addChild<T extends Sprite>(child: T): T {
    return this.content.addChild(child);
  }
  override addChildAt<T extends Sprite>(child: T, index: number): T {
    return this.content.addChildAt(child, index);
  }
  override removeChild(child: Sprite): void {
    if (child.parent === this) super.removeChild(child);
    else this.content.removeChild(child);
  }
  override removeChildren(): void {
    this.content.removeChildren();
  }
  override getChildByName<T extends Sprite = Sprite>(name: string): T | null {
    return this.content.getChildByName<T>(name);
  }

  /**
   * Runs a change that scrolls the panel without the player, for example to a new chat line. A tap that was aimed
   * before the change still hits the same line.
   */
  autoScroll(change: () => void): void {
    const { content, autoScrolled } = this;
    const { x, y } = content;
    asSmoothMove(change);
    if (content.x === x && content.y === y) return;
    this.autoScrollHistory.addState(autoScrolled);
    this.autoScrolled = { x: autoScrolled.x + content.x - x, y: autoScrolled.y + content.y - y };
  }

  override correctTapPlace(place: Place, time: number): Place | null {
    const before = this.autoScrollHistory.stateSeenAt(time);
    if (!before) return place;
    const { x, y } = this.globalToLocal(place.x, place.y);
    return this.localToGlobal(x + this.autoScrolled.x - before.x, y + this.autoScrolled.y - before.y);
  }

  protected get alwaysClips(): boolean {
    return true;
  }

  protected override hitWidth(): number {
    return this.width;
  }
  protected override hitHeight(): number {
    return this.height;
  }

  protected override resized(): void {
    super.resized();
    if (this.clipArea) this.clipToSize();
    this.setRanges();
  }

  /** Adapts the scroll ranges to the size of the content. */
  protected setRanges(): void {
    const { vScrollBar, hScrollBar, content } = this;
    if (vScrollBar) setRange(vScrollBar, this.height, content.height);
    if (hScrollBar) setRange(hScrollBar, this.width, content.width);
  }

  /** Moves the content to the values of the scroll bars. */
  protected scrolled(): void {
    this.content.pos(-Math.round(this.hScrollBar?.value ?? 0), -Math.round(this.vScrollBar?.value ?? 0));
  }

  private addBar(isVertical: boolean): ScrollBar {
    const bar = new ScrollBar(isVertical);
    super.addChildAt(bar, this.children.length);
    bar.right = 0;
    bar.bottom = 0;
    if (isVertical) bar.top = 0;
    else bar.left = 0;
    bar.target = this;
    bar.on(Events.CHANGE, this, this.scrolled);
    this.clipToSize();
    return bar;
  }

  /**
   * Adapts the scroll ranges, but only if the size of the content has changed. Otherwise, ranges that were set from
   * code would be lost.
   */
  private fitRange(): void {
    const { width, height } = this.content;
    if (width === this.extentX && height === this.extentY) return;
    this.extentX = width;
    this.extentY = height;
    this.setRanges();
  }

  private clipToSize(): void {
    const { width, height, clipArea } = this;
    if (clipArea?.width === width && clipArea.height === height) return;
    this.clipArea = new Rectangle(0, 0, width, height);
  }
}

function setRange(bar: ScrollBar, view: number, extent: number): void {
  bar.pageLength = view;
  bar.setScroll(0, extent - view, bar.value);
}
