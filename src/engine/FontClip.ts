import { Container, Sprite as Glyph } from 'pixi.js';
import { Image } from './Image';
import { pictureOf } from './strip';

const SHARE_BEFORE: Record<string, number> = { left: 0, center: 0.5, right: 1 };

/** A number that is drawn with pictures. The skin holds all characters side by side. */
export class FontClip extends Image {
  private readonly row = this.addOwnView(new Container<Glyph>());
  private characters = '';
  private text = '';
  private gap = 0;
  private alignment = 'left';

  /** The characters in the skin, from left to right. */
  get sheet(): string {
    return this.characters;
  }
  set sheet(value: string) {
    this.characters = value;
    this.draw();
  }

  get value(): string {
    return this.text;
  }
  set value(value: string | number) {
    const text = String(value);
    if (this.text === text) return;
    this.text = text;
    this.draw();
  }

  /** Pixels between two characters. */
  get spaceX(): number {
    return this.gap;
  }
  set spaceX(value: number) {
    this.gap = value;
    this.draw();
  }

  /** Alignment of the number within the width that was set: left, center or right. */
  get align(): string {
    return this.alignment;
  }
  set align(value: string) {
    this.alignment = value;
    this.resized();
  }

  protected override draw(): void {
    const { row, characters } = this;
    const places = [...this.text].map((character) => characters.indexOf(character));
    const shown = this.hasPicture ? places.filter((place) => place >= 0) : [];
    for (const spare of row.children.slice(shown.length)) spare.destroy();
    shown.forEach((place, index) => {
      const glyph = row.children[index] ?? row.addChild(new Glyph());
      glyph.texture = pictureOf(this.loaded, characters.length, 1, place);
      glyph.x = index * (glyph.texture.width + this.gap);
    });
    this.resized();
  }

  protected override contentWidth(): number {
    const last = this.row.children.at(-1);
    return last ? last.x + last.texture.width : 0;
  }
  protected override contentHeight(): number {
    return this.hasPicture ? this.loaded.height : 0;
  }

  /** Shrinks a number that is too long for the width that was set. Its lower edge stays at the same height. */
  protected override resized(): void {
    const { row, width } = this;
    const length = this.contentWidth();
    const scale = Math.min(1, width / (length || 1));
    row.scale.set(scale);
    row.x = (width - length * scale) * (SHARE_BEFORE[this.alignment] ?? 0);
    row.y = this.contentHeight() * (1 - scale);
    super.resized();
  }
}
