/*
 * Draws item icons as SVG text, in a square of 100. Small builders for presents, caskets, tickets,
 * bottles, planks and coins join shapes and emoji, and the table at the end uses them or draws an
 * item directly. Within an icon, later parts cover earlier ones, so the order of the strings
 * matters. The entries are functions, so an icon is drawn only when its item is looked up and
 * called. `emblems.ts` falls back to other pictures for a name that has no entry.
 */
import { TONES, type ToneName } from './colour';
import { emoji } from './emoji';
import { gift, likeness } from './likeness';
import { block, EDGE, solid } from './solid';
import { disc, oval, place, rounded, shape, stroke } from './svg';

const whole = (name: string, turn = 0) => likeness(name, 0, 0, 100, turn);
/**
 * Ends at 100 in both directions, so it sits in the lower right corner. Add it last, or the item
 * covers it.
 */
const mark = (name: string) => likeness(name, 46, 46, 54);
const gloss = (path: string) => stroke(path, '#fff', 4, 0.8);

/** A present, with a sign of its content at the corner. */
const present = (tone: ToneName, holds: string) => gift(tone) + mark(holds);

/**
 * The box starts at 46, two above the lower edge of the lid, so no gap shows between them. Bands
 * and lock are centred on x 46, the middle of the casket, and the lock lies across the seam.
 */
const casket = (tone: ToneName, holds: string) =>
  solid('M6 48 V36 Q6 14 28 14 H64 Q86 14 86 36 V48 Z', tone) +
  block(6, 46, 80, 40, tone) +
  stroke('M24 17 V84 M68 17 V84', TONES.yellow.base, 6) +
  block(37, 38, 18, 22, 'yellow') +
  mark(holds);

/**
 * Drawn around the origin, so that it tilts around its own middle before it moves to the centre of
 * the square. The arcs of radius 9 curve inwards and notch both short sides. The sign ends at x
 * 16, left of the perforation at 22.
 */
const ticket = (tone: ToneName, sign: string) =>
  place(
    solid('M-45 -29 H45 V-9 A9 9 0 0 0 45 9 V29 H-45 V9 A9 9 0 0 0 -45 -9 Z', tone) +
      stroke('M22 -21 V-14 M22 -4 V4 M22 14 V21', TONES[tone].line, 3) +
      likeness(sign, -32, -24, 48),
    { x: 50, y: 50, rotate: -10 },
  );

/**
 * The cork reaches down to 20 and the neck begins at 18, so the glass has to be drawn after it to
 * hide its lower end.
 */
const bottle = (tone: ToneName, holds: string) =>
  block(39, 4, 22, 16, 'wood') +
  solid('M37 18 H63 V32 C92 44 92 96 50 96 C8 96 8 44 37 32 Z', tone) +
  likeness(holds, 30, 46, 40) +
  gloss('M24 62 C24 54 28 48 34 44');

/**
 * `y` is the height of the plank's middle, since the plank is drawn around the origin.
 */
const plank = (y: number) =>
  place(block(-44, -12, 88, 24, 'wood') + stroke('M-32 -3 H4 M-8 5 H32', TONES.wood.line, 2, 0.6), {
    x: 50,
    y,
    rotate: -14,
  });

/**
 * Here `sign` is finished SVG, not the name of an emoji as in `ticket`.
 */
const coin = (tone: ToneName, sign: string) => {
  const { light, base, dark, line } = TONES[tone];
  return disc(50, 50, 44, [light, base, dark], line, 4) + disc(50, 50, 34, 'none', '#FFFFFF99', 3) + sign;
};

/**
 * The order is also that of the stripes, and the drawings below have room for four. A fifth stripe
 * in the jam jar would lie at y 94, on the lower edge of the glass.
 */
const RAINBOW = ['pink', 'yellow', 'green', 'blue'] as const;

/**
 * Drawings for items without a fitting emoji, or with one that another item uses already. By the item's name, in a
 * square of 100.
 */
export const GOODS: Record<string, (() => string) | undefined> = {
  新手花匠礼盒: () => present('green', 'seedling'),
  晨露补给礼盒: () => present('blue', 'four-leaf-clover'),
  甜点礼盒: () => present('pink', 'cupcake'),
  药水礼盒: () => present('purple', 'test-tube'),
  心意礼物盒: () => present('pink', 'red-heart'),
  建材礼包: () => present('wood', 'brick'),
  星之粉礼包: () => present('blue', 'star'),
  祝福礼盒: () => present('purple', 'gem-stone'),
  神树礼盒: () => present('yellow', 'deciduous-tree'),
  答题礼包: () => present('green', 'light-bulb'),
  元素碎片宝箱: () => casket('blue', 'fire'),
  精灵的宝箱: () => casket('purple', 'butterfly'),
  冒险包裹: () => whole('backpack'),
  装饰币: () => coin('blue', likeness('cherry-blossom', 24, 23, 52)),
  友情币: () => coin('pink', likeness('two-hearts', 24, 24, 52)),
  花宠饼干: () =>
    disc(50, 50, 44, [TONES.wood.light, TONES.wood.dark], TONES.wood.line, EDGE) +
    likeness('paw-prints', 22, 18, 56),
  凛冰叶: () => whole('leaf-fluttering-in-wind', 60) + mark('snowflake'),
  // The stick is a dark line with a thinner, slightly shorter light one on top, which leaves an
  // outline. The cloud then hides its upper end.
  云朵棉花糖: () =>
    stroke('M50 60 V96', TONES.wood.line, 8) +
    stroke('M50 60 V95', TONES.cream.base, 4) +
    solid(
      'M26 70 C4 70 2 46 18 40 C12 18 34 8 46 16 C58 0 86 10 82 32 C102 38 98 68 76 68 C66 80 38 80 26 70 Z',
      'pink',
    ) +
    stroke('M30 48 C34 36 50 34 56 44 C60 54 46 60 42 52 M62 28 C70 28 74 34 74 40', '#fff', 4, 0.8),
  星象图鉴: () =>
    block(14, 6, 72, 88, 'purple') +
    stroke('M26 8 V92', TONES.purple.line, 3) +
    stroke('M32 86 H82', '#fff', 4, 0.8) +
    likeness('ringed-planet', 32, 20, 50),
  // Built from the bottom up. Each layer is 5 narrower and starts 2.5 further right, so all stay
  // centred on x 50. They are 13 high but only 10 apart, so each covers the top 3 of the one
  // below. The last starts at y 22, just where the cherry ends.
  七层焦糖蛋糕: () =>
    [0, 1, 2, 3, 4, 5, 6]
      .map((layer) =>
        block(8 + layer * 2.5, 82 - layer * 10, 84 - layer * 5, 13, layer % 2 ? 'cream' : 'wood'),
      )
      .join('') + disc(50, 13, 9, [TONES.pink.light, TONES.pink.dark], TONES.pink.line, 3),
  月光丝巾: () => whole('scarf', -125),
  薰衣草香包: () =>
    solid(
      'M34 32 L24 12 Q37 20 50 10 Q63 20 76 12 L66 32 C94 46 96 94 78 95 H22 C4 94 6 46 34 32 Z',
      'purple',
    ) +
    stroke('M33 33 H67', TONES.yellow.base, 7) +
    likeness('hyacinth', 24, 40, 52),

  星之粉: () =>
    solid('M36 30 L26 10 Q38 16 50 8 Q62 16 74 10 L64 30 C98 52 94 95 50 95 C6 95 2 52 36 30 Z', 'purple') +
    stroke('M34 31 H66', TONES.yellow.base, 7) +
    likeness('star', 22, 37, 56),
  服装券: () => ticket('pink', 'dress'),
  仓库扩容券: () => ticket('yellow', 'package'),
  补签卡: () => ticket('blue', 'spiral-calendar'),
  传声花: () => whole('hibiscus', -70) + mark('speech-balloon'),
  忘忧水: () => bottle('purple', 'droplet'),
  信使花蜜: () => bottle('yellow', 'love-letter'),
  许愿瓶: () => bottle('blue', 'star'),
  彩虹怀表: () =>
    disc(50, 12, 8, 'none', TONES.yellow.line, EDGE) +
    disc(50, 57, 39, [TONES.yellow.light, TONES.yellow.dark], TONES.yellow.line, EDGE) +
    disc(50, 57, 30, '#fff', TONES.yellow.line) +
    RAINBOW.map((tone, band) => {
      // Radii of 24, 19, 14 and 9 with lines of 5 make bands that touch without gaps. The
      // outermost reaches 26.5, inside the dial's radius of 30.
      const radius = 24 - 5 * band;
      return stroke(`M${50 - radius} 58 a${radius} ${radius} 0 0 1 ${2 * radius} 0`, TONES[tone].base, 5);
    }).join('') +
    stroke('M50 40 V60 L62 70', TONES.wood.line, 4),

  // The square of 70 is about 90 wide once it is turned by 20 degrees, so its corners stay inside
  // the icon.
  牡丹手帕: () =>
    place(
      block(-35, -35, 70, 70, 'pink') +
        rounded({ x: -26, y: -26, width: 52, height: 52, radius: 3 }, '#fff', TONES.pink.base) +
        likeness('cherry-blossom', -14, -14, 36),
      { x: 50, y: 50, rotate: 20 },
    ),
  // The stripes are 12 apart and 13 thick, so they overlap by 1 and the glass does not show
  // between them.
  彩虹果酱: () =>
    block(16, 26, 68, 68, 'white') +
    RAINBOW.map((tone, layer) => stroke(`M28 ${46 + 12 * layer} H72`, TONES[tone].base, 13)).join('') +
    solid('M24 8 H76 L88 34 Q78 40 69 33 Q60 40 50 33 Q40 40 31 33 Q22 40 12 34 Z', 'pink') +
    gloss('M27 50 V70'),
  花瓣披风: () =>
    solid('M34 18 H66 Q88 44 95 82 Q82 98 66 84 Q50 100 34 84 Q18 98 5 82 Q12 44 34 18 Z', 'pink') +
    stroke('M42 34 L34 82 M58 34 L66 82', TONES.pink.dark, 3) +
    solid('M30 8 Q50 18 70 8 Q82 34 50 32 Q18 34 30 8 Z', 'cream') +
    likeness('cherry-blossom', 37, 20, 26),
  // Each star is centred on a point of the line: the first has its corner at 17, 55 and a size of
  // 18, so its middle is at 26, 64. Move a star and its point together. The rods come last to
  // cover the sides of the sheet.
  花园星图: () =>
    block(10, 18, 80, 64, 'purple') +
    stroke('M26 64 L40 38 L58 58 L74 34', '#fff', 3) +
    likeness('star', 17, 55, 18) +
    likeness('star', 29, 27, 22) +
    likeness('star', 49, 49, 18) +
    likeness('star', 64, 24, 20) +
    block(3, 10, 12, 80, 'wood') +
    block(85, 10, 12, 80, 'wood'),
  // The crank starts at x 82, inside the box that ends at 84, and is drawn before it so that the
  // joint is hidden.
  精灵八音盒: () =>
    block(12, 14, 66, 44, 'purple') +
    stroke('M82 74 H94 V60', TONES.yellow.dark, 5) +
    block(6, 56, 78, 36, 'pink') +
    disc(45, 74, 7, TONES.yellow.base, TONES.yellow.line) +
    likeness('musical-note', 28, 19, 34),

  // The planks are 24 apart and 24 thick. Their tilt brings them slightly closer, so each overlaps
  // the one below a little.
  仙木板: () => plank(74) + plank(50) + plank(26),
  月光砖: () => whole('brick', -150),
  月光蘑菇: () => whole('mushroom', -125),
  彩色羽毛: () =>
    shape(
      'M10 92 C8 50 34 10 92 6 C94 22 90 34 82 42 L70 44 L76 52 C66 66 54 72 40 74 L36 66 L30 78 Z',
      RAINBOW.map((tone) => TONES[tone].base),
      TONES.purple.line,
      EDGE,
    ) + stroke('M6 96 C24 66 50 38 82 16', '#fff', 4),
  野莓果子: () => whole('blueberries'),
  龙鳞草: () => emoji('herb', 0, 0, 100, 70),
  树脂琥珀: () =>
    solid('M52 6 C74 10 92 44 86 68 C80 98 22 100 14 70 C8 46 30 4 52 6 Z', 'yellow') +
    oval(50, 62, 26, 24, TONES.yellow.dark, 0.6) +
    likeness('maple-leaf', 31, 41, 38) +
    gloss('M26 48 C28 36 36 24 44 19'),
  // The white facet lines stop 4 short of the outer corners, which keeps them off the outline.
  雨滴水晶: () =>
    solid('M50 4 L84 58 L72 88 L50 96 L28 88 L16 58 Z', 'blue') +
    stroke('M50 8 L36 60 L50 92 L64 60 Z M20 58 L36 60 H64 L80 58', '#fff', 2.5, 0.85),
  // The pearl and the star are drawn over the hook, and the star hides its lower end at y 50.
  流星耳环: () =>
    stroke('M36 22 C34 2 62 2 56 24 L50 36 V50', TONES.yellow.dark, 5) +
    disc(50, 38, 7, ['#fff', TONES.purple.base], TONES.purple.line) +
    likeness('star', 23, 42, 54),
};
