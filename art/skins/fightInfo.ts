import { TONES } from '../colour';
import { bar, barBack, button, icon, like, type Recipe, ribbon, round, type SkinBook } from '../recipes';
import { oval, shape, stroke } from '../svg';

/** The patch of grass that the monster stands on. */
const stand: Recipe = () => ({
  width: 280,
  height: 70,
  body: oval(140, 37, 138, 32, TONES.green.base, 0.55) + oval(140, 34, 116, 24, TONES.green.light),
});

/** Points from the monster's words to the monster. */
const tail: Recipe = () => ({
  width: 36,
  height: 22,
  body: shape('M2 0H34L8 20Z', '#fffaf0') + stroke('M4 5L8 20L28 5', TONES.cream.line),
});

export default {
  stand,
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
