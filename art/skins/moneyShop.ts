/*
 * Skins for the shop that sells spirit beans and shows the VIP rewards. Bean heaps are computed
 * from row counts, the upright track and fill share one recipe, and the showcase dresses a figure
 * in the suit chosen here.
 */
import { SPIRIT_BEANS } from '#rules/item';
import { TONES } from '../colour';
import { figure } from '../compositions';
import { iconOf, item } from '../emblems';
import { captionText } from '../lettering';
import { likeness } from '../likeness';
import { inSuit } from '../people/cast';
import {
  button,
  caption,
  dot,
  icon,
  panel,
  plate,
  type Recipe,
  ribbon,
  round,
  type SkinBook,
  size,
} from '../recipes';
import { nested, oval, rounded, shape, stroke } from '../svg';

const BEST_SUIT = 2100078;

/** Rows of spirit beans, from the top row down, in front of their container. */
const heap =
  (rows: number[], bean: number, vessel = ''): Recipe =>
  () => {
    // Made once for each heap and nested again for every bean.
    const one = iconOf(item(SPIRIT_BEANS));
    const beans = rows.flatMap((count, row) =>
      Array.from({ length: count }, (_, index) => {
        // Beans in a row are 0.66 of their size apart and centred on x 90. Three beans of 58 start
        // at about 22.7, 61 and 99.3.
        const x = 90 + (index - (count - 1) / 2) * bean * 0.66 - bean / 2;
        // The last row stands on 124, and each row above is half a bean higher. For three rows of
        // 58 the tops are at 8, 37 and 66. Lower rows are painted later and overlap the upper
        // ones.
        return nested(one, x, 124 - bean - (rows.length - 1 - row) * bean * 0.5, bean, bean);
      }),
    );
    const behind = oval(90, 118, 72, 12, TONES.purple.light) + (vessel && likeness(vessel, 36, 0, 108));
    const glints = likeness('sparkles', 138, 12, 34);
    return { width: 180, height: 140, body: behind + beans.join('') + glints };
  };

/**
 * The inset of 1 leaves space for the outer half of the outline, which is 2 wide.
 */
const upright =
  (paint: string[], line: string, hasGloss = false): Recipe =>
  ({ width = 30, height = 220 }) => ({
    width,
    height,
    body:
      rounded({ x: 1, y: 1, width: width - 2, height: height - 2, radius: 8 }, paint, line, 2) +
      (hasGloss ? stroke(`M8 10 V${height - 10}`, '#fff', 4, 0.6) : ''),
  });

/** The suit that the last level brings. */
const showcase: Recipe = (room) => ({
  width: 340,
  height: 620,
  body:
    nested(figure(inSuit(BEST_SUIT, 'female')), 0, 10, 340, 510) +
    nested(ribbon('贵宾专属华服', 'purple')({ ...room, width: 320, height: 64 }), 10, 512) +
    captionText('达到VIP12即可领取', 170, 606, 24, TONES.purple),
});

export default {
  icon1: heap([1], 88),
  icon2: heap([1, 2], 70),
  icon3: heap([1, 2, 3], 58),
  icon4: heap([4], 44, 'basket'),
  icon5: heap([2, 5], 40, 'money-bag'),
  icon6: heap([3, 6], 40, 'crown'),
  bagbag1: size(180, 140, icon('wrapped-gift')),
  bagbag2: size(180, 140, icon('shopping-bags')),
  bagbag3: size(180, 140, icon('package')),
  capsule: panel('capsule'),
  price: button('yellow'),
  tag: plate('', 'pink'),
  crown: icon('crown'),
  medal: plate('', 'yellow'),
  track: upright([TONES.cream.dark, TONES.cream.dark], TONES.cream.line),
  fill: upright([TONES.yellow.light, TONES.yellow.dark], TONES.yellow.line, true),
  // A triangle that points left, with its tip at half the height.
  marker: () => ({
    width: 28,
    height: 30,
    body: shape('M4 15 L24 4 V26 Z', [TONES.pink.base, TONES.pink.dark], TONES.pink.line, 2.6),
  }),
  prev: round('left', 'yellow'),
  next: round('right', 'yellow'),
  dot: dot(),
  toggle: button('purple'),
  tab1: size(160, 42, caption('前往充值', 'purple')),
  tab2: size(160, 42, caption('VIP特权', 'purple')),
  'unpack/shower': showcase,
} satisfies SkinBook;
