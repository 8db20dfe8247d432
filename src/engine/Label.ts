import { Graphics, Text } from 'pixi.js';
import { Sprite } from './Sprite';
import { type Line, layOut, type Run } from './text/layOut';
import { DEFAULT_FORMAT, type TextFormat, TextLook } from './text/TextLook';

/** A line or block of text of one look. Its measures hold at once. */
export class Label extends Sprite {
  protected look = TextLook.of(DEFAULT_FORMAT);
  protected readonly writing = this.addOwnView(new Text({ style: this.look, roundPixels: true }));
  private underlines?: Graphics;
  private content = '';
  private laidOut: readonly Line<Run>[] = [];
  private margins: readonly number[] = [0, 0, 0, 0];
  private wraps = false;
  private verticalAlign: 'top' | 'middle' | 'bottom' = 'top';
  private overflowing = '';
  private underlined = false;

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
    this.content = text;
    this.resized();
  }

  get font(): string {
    return this.look.format.font;
  }
  set font(font: string) {
    this.setFormat({ font });
  }
  get fontSize(): number {
    return this.look.format.fontSize;
  }
  set fontSize(fontSize: number) {
    this.setFormat({ fontSize });
  }
  get color(): string {
    return this.look.format.color;
  }
  set color(color: string) {
    this.setFormat({ color });
  }
  get bold(): boolean {
    return this.look.format.bold;
  }
  set bold(bold: boolean) {
    this.setFormat({ bold });
  }
  get italic(): boolean {
    return this.look.format.italic;
  }
  set italic(italic: boolean) {
    this.setFormat({ italic });
  }
  get align(): TextFormat['align'] {
    return this.look.format.align;
  }
  set align(align: TextFormat['align']) {
    this.setFormat({ align });
  }
  /** Pixels between two lines. */
  get leading(): number {
    return this.look.format.leading;
  }
  set leading(leading: number) {
    this.setFormat({ leading });
  }
  /** Width of the outline. */
  get stroke(): number {
    return this.look.format.stroke;
  }
  set stroke(stroke: number) {
    this.setFormat({ stroke });
  }
  get strokeColor(): string {
    return this.look.format.strokeColor;
  }
  set strokeColor(strokeColor: string) {
    this.setFormat({ strokeColor });
  }

  get underline(): boolean {
    return this.underlined;
  }
  set underline(value: boolean) {
    this.underlined = value;
    this.resized();
  }
  get valign(): 'top' | 'middle' | 'bottom' {
    return this.verticalAlign;
  }
  set valign(value: 'top' | 'middle' | 'bottom') {
    this.verticalAlign = value;
    this.resized();
  }
  /** Lines end at the width that was set; without one they end where the text says. */
  get wordWrap(): boolean {
    return this.wraps;
  }
  set wordWrap(value: boolean) {
    this.wraps = value;
    this.resized();
  }
  /** 'hidden' and 'scroll' leave out what does not fit into the size that was set. */
  get overflow(): string {
    return this.overflowing;
  }
  set overflow(value: string) {
    this.overflowing = value;
    this.resized();
  }
  /** Free space at the top, right, bottom and left, separated by commas. */
  get padding(): string {
    return this.margins.join();
  }
  set padding(value: string) {
    const [top = 0, right = 0, bottom = 0, left = 0] = value.split(',').map(Number);
    this.margins = [top, right, bottom, left];
    this.resized();
  }

  /** The text as it is broken into lines. */
  get lines(): readonly string[] {
    return this.laidOut.map(textOf);
  }
  get lineWidths(): readonly number[] {
    return this.laidOut.map((line) => line.width);
  }
  /** Width of the widest line. */
  get textWidth(): number {
    return this.laidOut.reduce((widest, line) => Math.max(widest, line.width), 0);
  }
  get textHeight(): number {
    return this.heightOf(this.laidOut.length);
  }

  protected override contentWidth(): number {
    return this.textWidth + this.margins[1] + this.margins[3];
  }
  protected override contentHeight(): number {
    return this.textHeight + this.margins[0] + this.margins[2];
  }
  protected override hitWidth(): number {
    return this.width;
  }
  protected override hitHeight(): number {
    return this.height;
  }

  protected override resized(): void {
    this.write();
    super.resized();
  }

  /** What is written, and how, which for a text field may be its prompt. */
  protected written(): { text: string; look: TextLook } {
    return { text: this.content, look: this.look };
  }

  private setFormat(change: Partial<TextFormat>): void {
    const look = TextLook.of({ ...this.look.format, ...change });
    if (look === this.look) return;
    this.look = look;
    this.resized();
  }

  private heightOf(lines: number): number {
    return lines === 0 ? 0 : lines * (this.fontSize + this.leading) - this.leading;
  }

  private write(): void {
    const { text, look } = this.written();
    const [top, right, bottom, left] = this.margins;
    const room = this.hasOwnWidth ? this.width - left - right : Number.POSITIVE_INFINITY;
    this.laidOut = text ? layOut([{ text, look }], this.wraps ? room : undefined) : [];

    const shown = this.cuts ? this.cut(room, this.height - top - bottom) : this.laidOut;
    this.writing.style = look;
    this.writing.text = shown.map(textOf).join('\n');
    const widest = shown.reduce((width, line) => Math.max(width, line.width), 0);
    const free = {
      x: this.width - left - right - widest,
      y: this.height - top - bottom - this.heightOf(shown.length),
    };
    const x = left + free.x * SHARE_BEFORE[this.align];
    const y = top + free.y * SHARE_BEFORE[this.valign];
    this.writing.position.set(x + look.offsetX, y + look.offsetY);
    this.drawUnderlines(shown, x, y, widest);
  }

  private get cuts(): boolean {
    return this.overflowing === 'hidden' || this.overflowing === 'scroll';
  }

  /** Leaves out whole lines and letters, which needs no mask; the first line always shows. */
  private cut(width: number, height: number): typeof this.laidOut {
    const lines = this.laidOut.filter(
      (_, index) => index === 0 || this.heightOf(index + 1) <= height + this.fontSize / 4,
    );
    return lines.map((line) => {
      if (line.width <= width + 0.01) return line;
      const { run, text } = line.pieces[0];
      return layOut([{ ...run, text }], width)[0];
    });
  }

  private drawUnderlines(lines: typeof this.laidOut, x: number, y: number, widest: number): void {
    this.underlines?.clear();
    if (!this.underlined) return;
    this.underlines ??= this.addOwnView(new Graphics());
    const thickness = Math.max(1, Math.round(this.fontSize / 14));
    lines.forEach((line, index) => {
      const start = x + (widest - line.width) * SHARE_BEFORE[this.align];
      const under = y + this.heightOf(index + 1);
      this.underlines!.rect(start, under, line.width, thickness);
    });
    this.underlines.fill(this.color);
  }
}

/** How much of the free space lies before the text. */
const SHARE_BEFORE = { left: 0, center: 0.5, right: 1, top: 0, middle: 0.5, bottom: 1 } as const;

function textOf(line: Line<Run>): string {
  return line.pieces.map((piece) => piece.text).join('');
}
