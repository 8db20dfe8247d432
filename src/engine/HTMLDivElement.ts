/*
 * Parses HTML into styled runs, which come back from the base class as lines to draw. The last
 * parsed result is kept until the HTML or the look changes. Drawing takes `Text` objects from a
 * pool that grows on demand, while pictures are children of the node.
 */
import { Text } from 'pixi.js';
import { Events } from './Events';
import type { Line } from './text/layOut';
import { parseHtml, type RichRun } from './text/parseHtml';
import { TextBlock } from './text/TextBlock';
import { TextLook } from './text/TextLook';

/**
 * A text with several styles, written as HTML. Text that players have written must be escaped with
 * `StringUtils.textToHtml` first.
 */
export class HTMLDivElement extends TextBlock<RichRun> {
  private html = '';
  private parsed: { html: string; look: TextLook; runs: readonly RichRun[] } | null = null;
  private readonly writings: Text[] = [];

  constructor() {
    super();
    this.wordWrap = true;
  }

  get innerHTML(): string {
    return this.html;
  }
  set innerHTML(html: string) {
    if (this.html === html) return;
    this.html = html;
    this.resized();
  }

  /** The visible text, without tags. */
  get text(): string {
    return this.lines.join('\n');
  }

  protected runs(): readonly RichRun[] {
    const { html, look, parsed } = this;
    if (parsed?.html === html && parsed.look === look) return parsed.runs;
    const runs = html ? parseHtml(html, look.format) : [];
    // Stored before the pictures become children, so that a call of `runs` during the steps below
    // finds this result and does not parse again.
    this.parsed = { html, look, runs };
    for (const { picture } of parsed?.runs ?? []) picture?.dispose();
    for (const { picture } of runs) if (picture) this.addChild(picture).on(Events.LOADED, this, this.resized);
    return runs;
  }

  protected write(lines: readonly Line<RichRun>[], x: number, y: number): void {
    let used = 0;
    let top = y;
    for (const line of lines) {
      const start = x + this.indentOf(line, lines);
      // Pieces of one line share this base line. If the line has an ascent of 20, a piece with an
      // ascent of 12 starts 8 pixels below the top of the line.
      const base = top + line.ascent;
      for (const { run, text, x: place } of line.pieces) {
        if (run.picture) run.picture.pos(start + place, base - run.look.ascent);
        else if (run.look instanceof TextLook && text.trim())
          this.writeText(used++, text, run.look, start + place, base);
      }
      top = base + line.descent + this.leading;
    }
    // Texts left over from longer content stay in the pool for later use and are only hidden.
    for (const [index, writing] of this.writings.entries()) writing.renderable = index < used;
  }

  private writeText(index: number, text: string, look: TextLook, x: number, base: number): void {
    this.writings[index] ??= this.addOwnView(new Text({ style: look, roundPixels: true }));
    const writing = this.writings[index];
    writing.style = look;
    writing.text = text;
    writing.position.set(x + look.offsetX, base - look.ascent + look.offsetY);
  }
}
