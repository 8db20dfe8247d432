/*
 * Supplies the skins of a clothes shop. Entries with two looks are joined by `strip` in a fixed
 * order: `toCart`, for example, has the cart first and the tick second. The cart is drawn here, as
 * strokes and discs laid on a shared round button.
 */
import { TONES } from '../colour';
import { roundButton } from '../interface/buttons';
import {
  actionIcon,
  button,
  caption,
  icon,
  panel,
  plain,
  plate,
  type Recipe,
  round,
  type SkinBook,
  size,
  strip,
} from '../recipes';
import { disc, stroke } from '../svg';

const CART = 'M13 16 H18 L23 34 H38 L42 21 H20';
/**
 * The wheels grow with the line: a width of 8 gives a radius of 4.6, and 4 gives 3.
 */
const cartSign = (colour: string, width: number) =>
  stroke(CART, colour, width) +
  disc(25, 40, width * 0.4 + 1.4, colour) +
  disc(36, 40, width * 0.4 + 1.4, colour);

/**
 * The broad dark cart is painted first and the thin white one over it, which leaves an outline of
 * 2 on each side of the line.
 */
const toCart: Recipe = () => ({
  width: 56,
  height: 56,
  body: roundButton(TONES.yellow, cartSign(TONES.yellow.line, 8) + cartSign('#fff', 4)),
});

export default {
  clip_cloth: strip(button('cream'), button('yellow')),
  changeCloth: actionIcon('dress', '衣柜', 'pink'),
  search: strip(
    actionIcon('cross-mark', '取消', 'grey'),
    actionIcon('magnifying-glass-tilted-left', '找同套', 'blue'),
  ),
  pack: actionIcon('shopping-bags', '打包', 'yellow'),
  restore: actionIcon('counterclockwise-arrows-button', '还原', 'green'),
  toCart: strip(toCart, round('yes', 'green')),
  count: size(36, 36, plate('', 'pink')),
  heart: icon('red-heart'),
  new: button('pink', 'small', '新品'),
  wearing: button('blue', 'small', '试穿'),
  time: panel('dark'),
  limited: button('purple', 'small', '限时'),
  yiyongyou: caption('已拥有', 'green', 24),
  strike: plain('#D9405F'),
  box: panel('paper'),
  tick: round('yes', 'green'),
  backdrop: plain('#000000', 0.7),
} satisfies SkinBook;
