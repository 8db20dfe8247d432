import { StringUtils } from '#core/util/StringUtils';
import type { HTMLDivElement } from '#engine/HTMLDivElement';

/** Text colour of requirements. Numbers that are too low are red instead. */
export const BROWN = '#805329';
const RED = '#f9606e';
const MIN_FONT_SIZE = 12;

/** Returns for example "3/5" as rich text: the number that the player has, and the number that is needed. */
function heldOfAsked(held: number, asked: number, shortColour = RED): string {
  return StringUtils.getColorText2([held, held >= asked ? BROWN : shortColour, `/${asked}`, BROWN]);
}

/** Writes for example "3/5" into a line of text. Reduces the font size if the numbers do not fit on one line. */
export function writeHeldOfAsked(line: HTMLDivElement, held: number, asked: number, fontSize: number): void {
  line.fontSize = fontSize;
  line.innerHTML = heldOfAsked(held, asked);
  while (line.lines.length > 1 && line.fontSize > MIN_FONT_SIZE) line.fontSize--;
}

/** Returns for example "text(3/5)" as rich text. */
export function demandText(text: string, held: number, asked: number, shortColour?: string): string {
  const [open, close] = [`${text}(`, ')'].map((part) => StringUtils.getColorText(part, BROWN));
  return open + heldOfAsked(held, asked, shortColour) + close;
}

/** Picture of the tick or cross beside a requirement. */
export const markOf = (isMet: boolean) => (isMet ? 'commonBtn/btn_l_g_yes.png' : 'commonBtn/btn_l_r_no.png');
