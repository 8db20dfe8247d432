import { Image } from '../Image';
import type { Measure, Run } from './layOut';
import { middleOf, type TextFormat, TextLook } from './TextLook';

export interface RichRun extends Run {
  readonly look: TextLook | Measure;
  /** A picture that stands in the line like a letter. */
  readonly picture?: Image;
}

const PICTURE_LETTER = '\ufffc';
const parser = new DOMParser();

/**
 * Returns the parts of an HTML text. It supports `span`, `font`, `b`, `i`, `u`, `br`, `p`, `div` and `img`. Of other
 * tags, it uses only the content.
 */
export function parseHtml(html: string, format: Readonly<TextFormat>): RichRun[] {
  const runs: RichRun[] = [];
  // `DOMParser` does not run scripts and does not load files.
  addRuns(runs, parser.parseFromString(`<body>${html}`, 'text/html').body, format, false);
  return runs;
}

function addRuns(runs: RichRun[], parent: Element, format: Readonly<TextFormat>, underline: boolean): void {
  for (const node of parent.childNodes) {
    if (node instanceof Text) {
      runs.push({ text: node.data, look: TextLook.of(format), underline });
    } else if (node instanceof HTMLImageElement) {
      runs.push(pictureRun(node, format));
    } else if (node instanceof HTMLElement) {
      const look = TextLook.of(format);
      const isBlock = node.tagName === 'P' || node.tagName === 'DIV';
      if (node.tagName === 'BR' || (isBlock && runs.length > 0)) runs.push({ text: '\n', look });
      addRuns(runs, node, formatOf(node, format), underline || isUnderlined(node));
    }
  }
}

function formatOf({ tagName, style, attributes }: HTMLElement, around: Readonly<TextFormat>): TextFormat {
  const attribute = (name: string) => attributes.getNamedItem(name)?.value;
  const weight = style.fontWeight;
  return {
    ...around,
    font: style.fontFamily.replaceAll('"', '') || attribute('face') || around.font,
    fontSize: Number.parseFloat(style.fontSize || attribute('size') || '') || around.fontSize,
    color: style.color || attribute('color') || around.color,
    bold: weight ? weight === 'bold' || Number(weight) >= 600 : around.bold || /^(B|STRONG)$/.test(tagName),
    italic: style.fontStyle ? style.fontStyle === 'italic' : around.italic || /^(I|EM)$/.test(tagName),
  };
}

function isUnderlined({ tagName, style }: HTMLElement): boolean {
  return tagName === 'U' || style.textDecoration.includes('underline');
}

/** Returns the picture of an `img` tag as a part of the text. Its center is level with the center of the letters. */
function pictureRun(element: HTMLImageElement, { fontSize }: Readonly<TextFormat>): RichRun {
  const picture = new Image(element.getAttribute('src') ?? '');
  const width = Number.parseFloat(element.getAttribute('width') ?? '');
  const height = Number.parseFloat(element.getAttribute('height') ?? '');
  if (width) picture.width = width;
  if (height) picture.height = height;
  const middle = middleOf(fontSize);
  const look: Measure = {
    measure: () => picture.width,
    get ascent() {
      return picture.height / 2 + middle;
    },
    get descent() {
      return picture.height / 2 - middle;
    },
  };
  return { text: PICTURE_LETTER, look, picture };
}
