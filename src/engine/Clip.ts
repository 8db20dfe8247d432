import type { Texture } from 'pixi.js';
import { Image } from './Image';
import type { Sprite } from './Sprite';
import { pictureOf } from './strip';

/** Shows one of several equal pictures that a file holds in columns and rows. */
export class Clip extends Image {
  private columns = 1;
  private rows = 1;
  private shown = 0;

  constructor(skin = '', clipX = 1, clipY = 1) {
    super();
    this.columns = clipX;
    this.rows = clipY;
    this.skin = skin;
  }

  get clipX(): number {
    return this.columns;
  }
  set clipX(value: number) {
    this.columns = value;
    this.draw();
  }
  get clipY(): number {
    return this.rows;
  }
  set clipY(value: number) {
    this.rows = value;
    this.draw();
  }

  /** Index of the visible picture, counted row by row from 0. */
  get index(): number {
    return this.shown;
  }
  set index(value: number) {
    if (this.shown === value) return;
    this.shown = value;
    this.draw();
  }

  /**
   * Adds the index of the visible picture to the key. The picture may show whether a switch is on or off, and a tap
   * then does something else.
   */
  override actionKeyOf(part: Sprite): unknown {
    return `${super.actionKeyOf(part)} ${this.shown}`;
  }

  protected override partOf(texture: Texture): Texture {
    const last = this.columns * this.rows - 1;
    return pictureOf(texture, this.columns, this.rows, Math.min(Math.max(this.shown, 0), last));
  }
}
