/*
 * Turns the numbers of battle words into coloured lettering. `battleWord` looks up text and tone,
 * and `shout` draws them in a picture as wide as the text needs. The tones and `GLYPHS` are
 * exported, so that other drawings can share them.
 */
import { hueTone, type Tone } from '../colour';
import { lettering, textWidth } from '../lettering';
import type { Drawing } from '../svg';

/**
 * Fill colours and `line` come from two calls, as the edge needs a lower lightness and chroma than
 * the letters.
 */
const loud = (hue: number): Tone => ({
  ...hueTone(hue, { lightness: 0.78, chroma: 0.17 }),
  line: hueTone(hue, { lightness: 0.68, chroma: 0.14 }).line,
});

export const [RED, ORANGE, YELLOW, GREEN, BLUE, PURPLE] = [22, 55, 90, 145, 240, 305].map(loud);

export const MISSED = 16;

/** Words that float up in battles, by their number in `BuffBase` and in the client. */
export const BATTLE_WORDS: Record<number, [text: string, tone: Tone]> = {
  1: ['攻击提升', ORANGE],
  2: ['伤害提升', ORANGE],
  3: ['防御提升', BLUE],
  4: ['暴击', YELLOW],
  5: ['怒气', GREEN],
  6: ['怒气', RED],
  7: ['潜行', PURPLE],
  8: ['结界', YELLOW],
  9: ['眩晕', YELLOW],
  10: ['祝福', GREEN],
  11: ['护盾', BLUE],
  12: ['中毒', PURPLE],
  13: ['灼烧', RED],
  14: ['驱散', PURPLE],
  15: ['净化', GREEN],
  [MISSED]: ['闪避', BLUE],
  17: ['回春', GREEN],
  18: ['攻击降低', PURPLE],
  19: ['防御降低', PURPLE],
  20: ['命中降低', PURPLE],
  21: ['闪避提升', GREEN],
  22: ['暴击提升', ORANGE],
  23: ['冰冻', BLUE],
};

/**
 * `glyphs` in the marks makes one cell for each of these characters, in this order.
 */
export const GLYPHS = '0123456789+-';

/** Bright letters with a thick dark edge, which can be read over any effect. */
export function shout(text: string, tone: Tone, height: number): Drawing {
  const size = height / 1.25;
  const lineWidth = size * 0.1;
  // Leaves room for the edge on both sides. A height of 46 gives letters of 36.8 with an edge of
  // 3.68.
  const width = Math.ceil(textWidth(text, size) + 2 * lineWidth + 1);
  const style = { size, lineWidth, fill: ['#FFFFFF', tone.light, tone.base], line: tone.line };
  return { width, height, body: lettering(text, width / 2, height * 0.76, style) };
}

/**
 * A number without an entry still gives a drawing, with a word of praise.
 */
export const battleWord = (number: number): Drawing =>
  shout(...(BATTLE_WORDS[number] ?? ['漂亮！', YELLOW]), 46);
