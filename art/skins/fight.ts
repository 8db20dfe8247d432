import { footCircle, glyphs } from '../battle/marks';
import { BLUE, battleWord, GREEN, MISSED, RED, YELLOW } from '../battle/words';
import type { SkinBook } from '../recipes';

export default {
  dmg: glyphs(RED),
  criti: glyphs(YELLOW),
  heal: glyphs(GREEN),
  '16': () => battleWord(MISSED),
  myS: footCircle(BLUE),
  othorS: footCircle(RED),
} satisfies SkinBook;
