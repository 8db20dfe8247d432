/*
 * Names the pictures for a panel about a fight, nearly all from stock recipes. The bubble's tip is
 * drawn here: its fill comes first, and the line follows just the slanted sides, leaving the top
 * edge open.
 */
import { TONES } from '../colour';
import { bar, barBack, button, icon, like, type Recipe, ribbon, round, type SkinBook } from '../recipes';
import { shape, stroke } from '../svg';

/** Tip of the speech bubble, which points to the monster. */
const tail: Recipe = () => ({
  width: 36,
  height: 22,
  body: shape('M2 0H34L8 20Z', '#fffaf0') + stroke('M4 5L8 20L28 5', TONES.cream.line),
});

export default {
  tail,
  clover: icon('four-leaf-clover'),
  free: button('yellow', 'small', '免费'),
  more: round('plus', 'green'),
  rules: round('help', 'blue'),
  bullet: icon('blossom'),
  exp: like('res/itemIcon/money/9900007.png'),
  bar: bar('green'),
  barBack: barBack(),
  done: ribbon('挑战完成', 'yellow'),
} satisfies SkinBook;
