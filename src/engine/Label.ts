import { Text } from 'pixi.js';
import { Sprite } from './Sprite';

export const UI_FONT = 'garden, sans-serif';

/** A line or block of text. */
export class Label extends Sprite {
  private readonly writing = this.addOwnView(
    new Text({ text: '', style: { fontFamily: UI_FONT, fontSize: 20, fill: '#6b4432' } }),
  );

  constructor(text = '') {
    super();
    this.text = text;
  }

  get text(): string {
    return this.writing.text;
  }
  set text(value: string | number) {
    this.writing.text = String(value);
    this.resized();
  }
  get fontSize(): number {
    return this.writing.style.fontSize;
  }
  set fontSize(value: number) {
    this.writing.style.fontSize = value;
    this.resized();
  }
  set color(value: string) {
    this.writing.style.fill = value;
  }

  protected override contentWidth(): number {
    return this.writing.width;
  }
  protected override contentHeight(): number {
    return this.writing.height;
  }
}
