/** The height of letters above and below the baseline, and their width. */
export interface Measure {
  readonly ascent: number;
  readonly descent: number;
  measure(text: string): number;
}

/** A part of a text in one style. */
export interface Run {
  readonly text: string;
  readonly look: Measure;
  readonly underline?: boolean;
}

export interface Piece<R extends Run = Run> {
  readonly run: R;
  text: string;
  x: number;
  width: number;
}

export interface Line<R extends Run = Run> {
  readonly pieces: Piece<R>[];
  width: number;
  ascent: number;
  descent: number;
}

const LETTER = /^[!-\u024f]/;
const OPENS = /^[（《“‘【「『〈〔［｛]$/;
const CLOSING = '[，。、：；！？）》”’】」』〉〕］｝…—·～%]';
const CLOSES = new RegExp(`^${CLOSING}$`);
const ORPHAN = new RegExp(`^[\\u4e00-\\u9fff]${CLOSING}?$`);
/**
 * Pixels by which a line may exceed the width. Without this, a text might not fit into its own measured width, because
 * of rounding.
 */
const TOLERANCE = 0.01;
/**
 * Splits a text into visible characters. In browsers without `Intl.Segmenter`, a line may break inside an emoji,
 * because many emoji consist of several characters.
 */
const graphemes = 'Segmenter' in Intl ? new Intl.Segmenter('zh') : undefined;
const lettersOf = (text: string) =>
  graphemes ? Array.from(graphemes.segment(text), ({ segment }) => segment) : [...text];

/** Breaks a text into lines that are not wider than `width`. */
export function layOut<R extends Run>(runs: readonly R[], width = Number.POSITIVE_INFINITY): Line<R>[] {
  const lines: Line<R>[] = [];
  for (const run of runs) {
    run.text.split(/\r?\n/).forEach((text, index) => {
      if (index > 0 || lines.length === 0) startLine(lines);
      if (width === Number.POSITIVE_INFINITY || !text) append(lines.at(-1)!, run, text);
      else for (const word of splitWords(text)) addWord(lines, run, word, width);
    });
  }
  return lines;
}

/** Breaks a text into lines. Avoids a last line with a single character, if that takes no additional line. */
export function layOutWithoutOrphan<R extends Run>(runs: readonly R[], width: number): Line<R>[] {
  const lines = layOut(runs, width);
  const [before, last] = lines.slice(-2);
  const ending = last?.pieces.map(({ text }) => text).join('') ?? '';
  if (!ORPHAN.test(ending)) return lines;
  const evener = layOut(runs, before.width - TOLERANCE * 2);
  return evener.length === lines.length ? evener : lines;
}

function startLine<R extends Run>(lines: Line<R>[]): void {
  lines.push({ pieces: [], width: 0, ascent: 0, descent: 0 });
}

function addWord<R extends Run>(lines: Line<R>[], run: R, word: string, width: number): void {
  const needed = run.look.measure(word.trimEnd());
  if (!fits(lines.at(-1)!, needed, width)) startLine(lines);
  if (needed <= width) {
    append(lines.at(-1)!, run, word);
    return;
  }
  for (const letter of lettersOf(word)) {
    if (!fits(lines.at(-1)!, run.look.measure(letter), width)) startLine(lines);
    append(lines.at(-1)!, run, letter);
  }
}

/** Whether a text fits into a line. An empty line accepts every text, so that no line stays empty. */
function fits(line: Line, needed: number, width: number): boolean {
  return line.width === 0 || line.width + needed <= width + TOLERANCE;
}

function append<R extends Run>(line: Line<R>, run: R, text: string): void {
  const width = run.look.measure(text);
  const last = line.pieces.at(-1);
  if (last?.run === run) {
    last.text += text;
    last.width += width;
  } else {
    line.pieces.push({ run, text, x: line.width, width });
  }
  line.width += width;
  line.ascent = Math.max(line.ascent, run.look.ascent);
  line.descent = Math.max(line.descent, run.look.descent);
}

/**
 * Splits a text where a line may end: after spaces and between Chinese characters. Punctuation stays with its
 * character.
 */
function splitWords(text: string): string[] {
  const words: string[] = [];
  let before = ' ';
  for (const letter of lettersOf(text)) {
    const joins =
      letter === ' ' ||
      CLOSES.test(letter) ||
      OPENS.test(before) ||
      (LETTER.test(letter) && LETTER.test(before));
    if (joins && words.length > 0) words[words.length - 1] += letter;
    else words.push(letter);
    before = letter;
  }
  return words;
}
