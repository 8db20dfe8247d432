/*
 * Makes recipes for the starred rule lines and the sketch card of a start panel; text is measured
 * and sketches are drawn only when a recipe runs.
 */
import { RULE, SKETCH } from '#ui/miniGame/parts';
import { TONES } from '../colour';
import { lettering, textWidth } from '../lettering';
import { likeness } from '../likeness';
import type { Recipe } from '../recipes';
import { rounded } from '../svg';

/** One starred line of a game's rules. */
export const rule =
  (text: string): Recipe =>
  () => {
    const size = 23;
    // The 56 is the 48 before the text plus 8 after it, and longer text is held to what remains.
    const width = Math.min(textWidth(text, size), RULE.width - 56);
    return {
      ...RULE,
      body: likeness('star', 4, 11, 34) + lettering(text, 48 + width / 2, 37, { size, maxWidth: width }),
    };
  };

/** The picture over the rules, on a card. */
export const sketch =
  (draw: () => string): Recipe =>
  () => {
    const { width, height } = SKETCH;
    const edge = { x: 2, y: 2, width: width - 4, height: height - 4, radius: 20 };
    return { width, height, body: rounded(edge, ['#FFFFFF', '#EEF9DC'], TONES.green.base, 2.5) + draw() };
  };
