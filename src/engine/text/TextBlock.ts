import { Graphics, Rectangle } from 'pixi.js';
import { Events } from '../Events';
import { ScrollBar } from '../ScrollBar';
import { Sprite } from '../Sprite';
import { type Line, layOut, layOutWithoutOrphan, type Run } from './layOut';
import { DEFAULT_FORMAT, type TextFormat, TextLook } from './TextLook';

/** The part of the free space that is before the text, for each alignment. */
const SHARE_BEFORE = { left: 0, center: 0.5, right: 1, top: 0, middle: 0.5, bottom: 1 } as const;

/** The base class of texts, with their style and line breaks. After each change, the size is correct immediately. */
export abstract class TextBlock<R extends Run = Run> extends Sprite {
  protected look = TextLook.of(DEFAULT_FORMAT);
  private laidOut: readonly Line<R>[] = [];
  private margins: readonly number[] = [0, 0, 0, 0];
  private wraps = false;
  private verticalAlign: 'top' | 'middle' | 'bottom' = 'top';
  private overflowing = '';
  private scroller?: ScrollBar;
  private underlined = false;
  private underlines?: Graphics;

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
  /** A color that darkens the text. White changes nothing. */
  set tint(tint: string) {
    this.container.tint = tint;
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
  /** Whether lines break at the width that was set. Without a width, they end only at the line breaks in the text. */
  get wordWrap(): boolean {
    return this.wraps;
  }
  set wordWrap(value: boolean) {
    this.wraps = value;
    this.resized();
  }
  /**
   * What happens to text that does not fit into the size that was set: 'hidden' cuts it off, and 'scroll' lets the
   * player scroll it.
   */
  get overflow(): string {
    return this.overflowing;
  }
  set overflow(value: string) {
    this.overflowing = value;
    if (value === 'scroll') this.scroller ??= this.makeScroller();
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

  /** The lines of the text, as they are shown. */
  get lines(): readonly string[] {
    return this.laidOut.map((line) => line.pieces.map((piece) => piece.text).join(''));
  }
  get lineWidths(): readonly number[] {
    return this.laidOut.map((line) => line.width);
  }
  /** Width of the widest line. */
  get textWidth(): number {
    return widest(this.laidOut);
  }
  get textHeight(): number {
    return this.heightOf(this.laidOut);
  }

  /** Returns the text, in parts that have one style each. */
  protected abstract runs(): readonly R[];
  /** Draws the lines. The widest one starts at `x`, and the first one at `y`. */
  protected abstract write(lines: readonly Line<R>[], x: number, y: number): void;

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
    this.arrange();
    super.resized();
  }

  /** Returns the distance from the start of the widest line to the start of `line`. */
  protected indentOf(line: Line<R>, lines: readonly Line<R>[]): number {
    return (widest(lines) - line.width) * SHARE_BEFORE[this.align];
  }

  private setFormat(change: Partial<TextFormat>): void {
    const look = TextLook.of({ ...this.look.format, ...change });
    if (look === this.look) return;
    this.look = look;
    this.resized();
  }

  /** Breaks the text into lines and draws them. */
  arrange(): void {
    const [top, right, bottom, left] = this.margins;
    const room = this.hasOwnWidth ? this.width - left - right : Number.POSITIVE_INFINITY;
    this.laidOut = this.wraps ? layOutWithoutOrphan(this.runs(), room) : layOut(this.runs());
    const lines = this.overflowing === 'hidden' ? this.cut(room, this.height - top - bottom) : this.laidOut;
    const freeX = this.width - left - right - widest(lines);
    const freeY = this.height - top - bottom - this.heightOf(lines);
    const x = left + freeX * SHARE_BEFORE[this.align];
    const y = this.scrolledTop(-freeY) ?? top + freeY * SHARE_BEFORE[this.valign];
    this.write(lines, x, y);
    this.drawUnderlines(lines, x, y);
  }

  private heightOf(lines: readonly Line<R>[]): number {
    if (lines.length === 0) return 0;
    return lines.reduce((sum, line) => sum + line.ascent + line.descent + this.leading, -this.leading);
  }

  private makeScroller(): ScrollBar {
    const scroller = new ScrollBar();
    scroller.target = this;
    scroller.on(Events.CHANGE, this, this.arrange);
    return scroller;
  }

  /**
   * Updates the scroll range for a text that is too high by `excess` pixels. Returns the top of the text, or undefined
   * if it does not scroll.
   */
  private scrolledTop(excess: number): number | undefined {
    const { scroller } = this;
    if (!scroller) return undefined;
    const scrolls = this.overflowing === 'scroll' && excess > 0;
    this.clipArea = scrolls ? new Rectangle(0, 0, this.width, this.height) : null;
    scroller.setScroll(0, scrolls ? excess : 0, scroller.value);
    return scrolls ? this.margins[0] - scroller.value : undefined;
  }

  /** Removes the lines and letters that do not fit, so that no mask is needed. The first line always stays. */
  private cut(width: number, height: number): readonly Line<R>[] {
    const spare = this.fontSize / 4;
    return this.laidOut
      .filter((_, index) => index === 0 || this.heightOf(this.laidOut.slice(0, index + 1)) <= height + spare)
      .map((line) => (line.width > width + 0.01 ? layOut(runsOf(line), width)[0] : line));
  }

  private drawUnderlines(lines: readonly Line<R>[], x: number, y: number): void {
    this.underlines?.clear();
    let top = y;
    for (const line of lines) {
      const start = x + this.indentOf(line, lines);
      const bottom = top + line.ascent + line.descent;
      for (const piece of line.pieces) {
        if (!this.underlined && !piece.run.underline) continue;
        const { look } = piece.run;
        this.underlines ??= this.addOwnView(new Graphics());
        this.underlines
          .rect(start + piece.x, bottom, piece.width, Math.max(1, this.fontSize / 14))
          .fill(look instanceof TextLook ? look.format.color : this.color);
      }
      top = bottom + this.leading;
    }
  }
}

function widest(lines: readonly Line[]): number {
  return lines.reduce((width, line) => Math.max(width, line.width), 0);
}

function runsOf<R extends Run>(line: Line<R>): R[] {
  return line.pieces.map(({ run, text }) => ({ ...run, text }));
}
