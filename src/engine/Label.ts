import { Text } from 'pixi.js';
import type { Line, Run } from './text/layOut';
import { TextBlock } from './text/TextBlock';
import type { TextLook } from './text/TextLook';

interface TextRun extends Run {
  readonly look: TextLook;
}

/** Replaces the Chinese yen sign, which is tiny in its font, by the Latin one, which is as tall as the digits. */
const withTallYen = (text: string) => text.replaceAll('￥', '¥');

/** Returns a text without digits. The label of a button counts as unchanged if only its numbers differ. */
export const withoutDigits = (text: string) => text.replace(/\d+/g, '');

/** A text in one style, with one or more lines. */
export class Label extends TextBlock<TextRun> {
  protected readonly writing = this.addOwnView(new Text({ style: this.look, roundPixels: true }));
  private content = '';

  constructor(text: string | number = '') {
    super();
    this.text = text;
  }

  get text(): string {
    return this.content;
  }
  set text(value: string | number) {
    const text = String(value ?? '');
    if (this.content === text) return;
    const isReworded = withoutDigits(this.content) !== withoutDigits(text);
    this.content = text;
    if (isReworded) this.textChanged();
    this.resized();
  }

  protected runs(): readonly TextRun[] {
    return this.content ? [{ text: withTallYen(this.content), look: this.look }] : [];
  }

  protected write(lines: readonly Line<TextRun>[], x: number, y: number): void {
    const { writing } = this;
    writing.renderable = lines.length > 0;
    if (lines.length === 0) return;
    const { look } = lines[0].pieces[0].run;
    writing.style = look;
    writing.text = lines.map((line) => line.pieces.map((piece) => piece.text).join('')).join('\n');
    writing.position.set(x + look.offsetX, y + look.offsetY);
  }
}
