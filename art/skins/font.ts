import { BATTLE_WORDS, battleWord, GLYPHS, GREEN, RED, shout } from '../battle/words';
import type { SkinBook } from '../recipes';

/** Words that float up in battles, by their numbers, and the green and red characters of the amounts behind them. */
export default Object.fromEntries([
  ...Object.keys(BATTLE_WORDS).map((number) => [number, () => battleWord(Number(number))]),
  ...[...GLYPHS].flatMap((glyph) => [
    [`g${glyph}`, () => shout(glyph, GREEN, 42)],
    [`r${glyph}`, () => shout(glyph, RED, 42)],
  ]),
]) satisfies SkinBook;
