import { type Container, NineSliceSprite, Texture, TilingSprite } from 'pixi.js';
import { Events } from './Events';
import { isFilled } from './isFilled';
import { getTexture, loadTexture } from './loader';
import { Picture } from './Picture';
import { Sprite } from './Sprite';

/** Shows a picture file. Has the size of the picture, unless another size is set. */
export class Image extends Sprite {
  declare readonly container: Picture;
  /** The whole picture, or `Texture.EMPTY` before it has loaded. */
  protected loaded = Texture.EMPTY;
  private path = '';
  private grid = '';
  /** Draws pictures that are repeated or have fixed borders, see `sizeGrid`. The container draws all others. */
  private sliced?: Container;
  private isMirrored = false;
  private flanks: readonly Picture[] = [];

  constructor(skin = '') {
    super(new Picture());
    this.skin = skin;
  }

  get skin(): string {
    return this.path;
  }
  set skin(path: string) {
    if (this.path === (path ?? '')) return;
    this.path = path ?? '';
    const texture = this.path ? getTexture(this.path) : Texture.EMPTY;
    if (texture) this.show(texture);
    else void loadTexture(path).then((late) => this.waitsFor(path) && this.show(late ?? Texture.EMPTY));
  }

  /**
   * The borders that keep their size when the picture is stretched: top, right, bottom and left, separated by commas.
   * With a fifth value of 1 and no borders, the picture is repeated instead of stretched.
   */
  get sizeGrid(): string {
    return this.grid;
  }
  set sizeGrid(value: string) {
    if (this.grid === value) return;
    this.grid = value;
    this.draw();
  }

  /** Mirrors the picture from left to right, but not the children of the node. */
  get mirrored(): boolean {
    return this.isMirrored;
  }
  set mirrored(value: boolean) {
    if (this.isMirrored === value) return;
    this.isMirrored = value;
    this.stretch();
  }

  /**
   * Whether to draw a mirrored copy of the picture on its left and on its right. The copies fill the rest of a stage
   * that is wider than the picture.
   */
  get flanked(): boolean {
    return this.flanks.length > 0;
  }
  set flanked(value: boolean) {
    if (this.flanked === value) return;
    for (const flank of this.flanks) {
      this.removeOwnView(flank);
      flank.destroy();
    }
    this.flanks = value ? [this.addOwnView(new Picture()), this.addOwnView(new Picture())] : [];
    this.draw();
  }

  override actionKeyOf(part: Sprite): unknown {
    return part === this ? this.path : undefined;
  }

  /** Returns the part of the loaded picture that is shown. Subclasses override it. */
  protected partOf(texture: Texture): Texture {
    return texture;
  }

  /** Updates the drawing after the picture, or the part of it that is shown, has changed. */
  protected draw(): void {
    const texture = this.partOf(this.loaded);
    if (this.sliced) {
      this.removeOwnView(this.sliced);
      this.sliced.destroy();
    }
    this.sliced = this.hasPicture ? slice(texture, this.grid) : undefined;
    if (this.sliced) this.addOwnView(this.sliced);
    this.container.texture = this.sliced ? Texture.EMPTY : texture;
    for (const flank of this.flanks) flank.texture = texture;
    this.resized();
  }

  protected get hasPicture(): boolean {
    return this.loaded !== Texture.EMPTY;
  }

  /** Whether a pixel of the picture is not transparent. `x` and `y` count in the original size of the picture. */
  isFilledAt(x: number, y: number): boolean {
    return isFilled(this.loaded, x, y);
  }

  protected override contentWidth(): number {
    return this.hasPicture ? this.partOf(this.loaded).width : super.contentWidth();
  }
  protected override contentHeight(): number {
    return this.hasPicture ? this.partOf(this.loaded).height : super.contentHeight();
  }
  protected override hitWidth(): number {
    return this.hasPicture ? this.width : super.hitWidth();
  }
  protected override hitHeight(): number {
    return this.hasPicture ? this.height : super.hitHeight();
  }

  protected override resized(): void {
    this.stretch();
    super.resized();
  }

  private waitsFor(path: string): boolean {
    return this.path === path && !this.container.destroyed;
  }

  private show(texture: Texture): void {
    this.loaded = texture;
    this.draw();
    if (this.hasPicture) this.event(Events.LOADED);
  }

  private stretch(): void {
    const { width, height } = this;
    this.container.fill(width, height, this.isMirrored);
    for (const [index, flank] of this.flanks.entries()) {
      flank.fill(width, height, !this.isMirrored);
      flank.x = index === 0 ? -width : width;
    }
    if (!this.sliced) return;
    this.sliced.scale.x = 1;
    this.sliced.setSize(width, height);
    this.sliced.scale.x = this.isMirrored ? -1 : 1;
    this.sliced.x = this.isMirrored ? width : 0;
  }
}

function slice(texture: Texture, grid: string): Container | undefined {
  const [top = 0, right = 0, bottom = 0, left = 0, repeat = 0] = grid.split(',').map(Number);
  if (top || right || bottom || left) {
    return new NineSliceSprite({
      texture,
      topHeight: top,
      rightWidth: right,
      bottomHeight: bottom,
      leftWidth: left,
    });
  }
  return repeat ? new TilingSprite({ texture }) : undefined;
}
