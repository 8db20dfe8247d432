import { Sprite as Picture, Texture } from 'pixi.js';
import { Events } from './Events';
import { getTexture, loadTexture } from './loader';
import { Sprite } from './Sprite';

/** A picture by its path. It takes the picture's size unless it is given one. */
export class Image extends Sprite {
  private readonly picture = this.addOwnView(new Picture(Texture.EMPTY));
  private path = '';

  constructor(skin = '') {
    super();
    this.skin = skin;
  }

  get skin(): string {
    return this.path;
  }
  set skin(path: string) {
    if (this.path === path) return;
    this.path = path;
    const texture = path ? getTexture(path) : Texture.EMPTY;
    if (texture) this.show(texture);
    else void loadTexture(path).then((loaded) => this.path === path && this.show(loaded ?? Texture.EMPTY));
  }

  protected override contentWidth(): number {
    return this.picture.texture === Texture.EMPTY ? 0 : this.picture.texture.width;
  }
  protected override contentHeight(): number {
    return this.picture.texture === Texture.EMPTY ? 0 : this.picture.texture.height;
  }
  protected override hitWidth(): number {
    return this.width;
  }
  protected override hitHeight(): number {
    return this.height;
  }

  protected override resized(): void {
    this.picture.setSize(this.width, this.height);
    super.resized();
  }

  private show(texture: Texture): void {
    this.picture.texture = texture;
    this.resized();
    if (texture !== Texture.EMPTY) this.event(Events.LOADED);
  }
}
