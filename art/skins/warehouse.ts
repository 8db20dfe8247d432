/*
 * Supplies a green bar and the back for it.
 */
import { bar, barBack, type SkinBook } from '../recipes';

export default {
  bar: bar('green'),
  barBack: barBack(),
} satisfies SkinBook;
