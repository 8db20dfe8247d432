import { type BoundsData, Sprite } from 'pixi.js';

/** A PixiJS sprite that stretches its texture to an area, but does not scale its children. */
export class Picture extends Sprite {
  private areaWidth = 0;
  private areaHeight = 0;
  private mirrored = false;

  constructor() {
    super();
    this.allowChildren = true;
  }

  fill(width: number, height: number, mirrored: boolean): void {
    if (width === this.areaWidth && height === this.areaHeight && mirrored === this.mirrored) return;
    this.areaWidth = width;
    this.areaHeight = height;
    this.mirrored = mirrored;
    this.onViewUpdate();
  }

  /** The area in which PixiJS draws the texture. If left and right are swapped, the texture is mirrored. */
  override get visualBounds(): BoundsData {
    const bounds = super.visualBounds;
    const scaleX = this.areaWidth / this.texture.orig.width;
    const scaleY = this.areaHeight / this.texture.orig.height;
    const { minX, maxX } = bounds;
    bounds.minX = this.mirrored ? this.areaWidth - minX * scaleX : minX * scaleX;
    bounds.maxX = this.mirrored ? this.areaWidth - maxX * scaleX : maxX * scaleX;
    bounds.minY *= scaleY;
    bounds.maxY *= scaleY;
    return bounds;
  }

  protected override updateBounds(): void {
    this._bounds.minX = 0;
    this._bounds.minY = 0;
    this._bounds.maxX = this.areaWidth;
    this._bounds.maxY = this.areaHeight;
  }
}
