import {
  type BLEND_MODES,
  Container,
  type Filter,
  Graphics,
  type Rectangle,
  StencilMask,
  ViewContainer,
} from 'pixi.js';
import { EventDispatcher } from './EventDispatcher';
import { grayFilter } from './filters';

/** Other names for blend modes of PixiJS. */
const BLEND_MODE_NAMES: Record<string, BLEND_MODES> = { lighter: 'add', none: 'normal' };

/**
 * Base class of `Sprite` for everything that changes how a node is drawn: position, transparency, filters, clipping and
 * drawings. It holds a PixiJS container, in which the node's own drawings lie below the containers of its children.
 */
export class Appearance extends EventDispatcher {
  readonly container: Container;
  /** Number of PixiJS objects that the node draws itself. They lie below its children. */
  protected ownViewCount = 0;
  private drawing?: Graphics;
  private ownFilters: readonly Filter[] = [];
  private isGray = false;
  private isDisabled = false;
  private caching = 'none';
  private clip?: { area: Rectangle; effect: StencilMask; shape: Graphics };

  constructor(container: Container = new Container()) {
    super();
    this.container = container;
  }

  get x(): number {
    return this.container.x;
  }
  set x(value: number) {
    this.pos(value, this.y);
  }
  get y(): number {
    return this.container.y;
  }
  set y(value: number) {
    this.pos(this.x, value);
  }

  pos(x: number, y: number): this {
    this.container.position.set(x, y);
    return this;
  }

  /** Angle in degrees. */
  get rotation(): number {
    return this.container.angle;
  }
  set rotation(value: number) {
    this.container.angle = value;
  }
  /** Angle in degrees. */
  get skewX(): number {
    return (this.container.skew.x * 180) / Math.PI;
  }
  set skewX(value: number) {
    this.container.skew.x = (value * Math.PI) / 180;
  }

  get alpha(): number {
    return this.container.alpha;
  }
  set alpha(value: number) {
    this.container.alpha = value;
  }

  get blendMode(): string {
    return this.container.blendMode;
  }
  set blendMode(value: string) {
    this.container.blendMode = BLEND_MODE_NAMES[value] ?? ((value || 'normal') as BLEND_MODES);
  }

  get filters(): readonly Filter[] {
    return this.ownFilters;
  }
  set filters(value: readonly Filter[] | null) {
    this.ownFilters = value ?? [];
    this.refreshFilters();
  }

  get gray(): boolean {
    return this.isGray;
  }
  set gray(value: boolean) {
    if (this.isGray === value) return;
    this.isGray = value;
    this.refreshFilters();
  }

  /** If true, the node looks grey and takes no taps. */
  get disabled(): boolean {
    return this.isDisabled;
  }
  set disabled(value: boolean) {
    if (this.isDisabled === value) return;
    this.isDisabled = value;
    this.refreshFilters();
  }

  /** Caching mode. 'bitmap' draws the node and its children into a texture that is updated only after a change. */
  get cacheAs(): string {
    return this.caching;
  }
  set cacheAs(value: string) {
    if (this.caching === value) return;
    this.caching = value;
    this.container.cacheAsTexture(value === 'bitmap');
  }

  /** The visible part of the node, in its own coordinates. Taps outside it do not hit the node. */
  get clipArea(): Rectangle | null {
    return this.clip?.area ?? null;
  }
  set clipArea(area: Rectangle | null) {
    if (area) {
      this.clip ??= this.startClip(area);
      this.clip.area = area;
      this.clip.shape.clear().rect(area.x, area.y, area.width, area.height).fill();
    } else if (this.clip) {
      this.container.removeEffect(this.clip.effect);
      this.removeOwnView(this.clip.shape);
      this.clip.shape.destroy();
      this.clip = undefined;
    }
  }

  /** Shapes that the node draws below its children. */
  get graphics(): Graphics {
    this.drawing ??= this.addOwnView(new Graphics());
    return this.drawing;
  }

  /**
   * Frees the graphics memory of the node and of all nodes inside it. PixiJS allocates it again when they are next
   * drawn.
   */
  unload(): void {
    unload(this.container);
  }

  /**
   * Adds a PixiJS object that the node itself draws. It is drawn above the objects added earlier, and below all
   * children.
   */
  protected addOwnView<T extends Container>(view: T): T {
    this.container.addChildAt(view, this.ownViewCount++);
    return view;
  }

  protected removeOwnView(view: Container): void {
    this.container.removeChild(view);
    this.ownViewCount--;
  }

  private startClip(area: Rectangle) {
    const shape = this.addOwnView(new Graphics());
    const effect = new StencilMask({ mask: shape });
    this.container.addEffect(effect);
    return { area, effect, shape };
  }

  private refreshFilters(): void {
    const gray = this.isGray || this.isDisabled;
    this.container.filters = gray ? [grayFilter, ...this.ownFilters] : [...this.ownFilters];
  }
}

function unload(container: Container): void {
  if (container instanceof ViewContainer) container.unload();
  for (const child of container.children) unload(child);
}
