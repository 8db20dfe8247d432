import { StringUtils } from '#core/util/StringUtils';

/** How what is asked of the player reads: brown, and red where it falls short. */
export const BROWN = '#805329';
const SHORT = '#f9606e';

/** "held/asked" as rich text. */
export function heldOfAsked(held: number, asked: number, shortColour = SHORT): string {
  return StringUtils.getColorText2([held, held >= asked ? BROWN : shortColour, `/${asked}`, BROWN]);
}

/** "text(held/asked)" as rich text. */
export function demandText(text: string, held: number, asked: number, shortColour?: string): string {
  const [open, close] = [`${text}(`, ')'].map((part) => StringUtils.getColorText(part, BROWN));
  return open + heldOfAsked(held, asked, shortColour) + close;
}

/** The tick or the cross beside a demand. */
export const markOf = (isMet: boolean) => (isMet ? 'commonBtn/btn_l_g_yes.png' : 'commonBtn/btn_l_r_no.png');
