import { StringUtils } from '#core/util/StringUtils';
import type { HTMLDivElement } from '#engine/HTMLDivElement';

/** How what is asked of the player reads: brown, and red where it falls short. */
export const BROWN = '#805329';
const SHORT = '#f9606e';
const SMALLEST = 12;

/** "held/asked" as rich text. */
function heldOfAsked(held: number, asked: number, shortColour = SHORT): string {
  return StringUtils.getColorText2([held, held >= asked ? BROWN : shortColour, `/${asked}`, BROWN]);
}

/** Writes "held/asked" into a line of that letter size, and smaller where the numbers are too long for it. */
export function writeHeldOfAsked(line: HTMLDivElement, held: number, asked: number, fontSize: number): void {
  line.fontSize = fontSize;
  line.innerHTML = heldOfAsked(held, asked);
  while (line.lines.length > 1 && line.fontSize > SMALLEST) line.fontSize--;
}

/** "text(held/asked)" as rich text. */
export function demandText(text: string, held: number, asked: number, shortColour?: string): string {
  const [open, close] = [`${text}(`, ')'].map((part) => StringUtils.getColorText(part, BROWN));
  return open + heldOfAsked(held, asked, shortColour) + close;
}

/** The tick or the cross beside a demand. */
export const markOf = (isMet: boolean) => (isMet ? 'commonBtn/btn_l_g_yes.png' : 'commonBtn/btn_l_r_no.png');
