/*
 * Yellow digits and a bubble, both from shared recipes.
 */
import { bubble, digits, type SkinBook } from '../recipes';

export default {
  digits: digits('yellow', 52),
  bubble: bubble(),
} satisfies SkinBook;
