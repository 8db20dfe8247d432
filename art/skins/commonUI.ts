/*
 * Supplies the parts that screens share: buttons, tabs, grounds, scroll bars, map bubbles and the
 * joystick. Most entries wrap a shared recipe in `size`, which gives the picture definite
 * measures. A few drawings are composed here, the largest being the card with grass.
 */
import { softShadow } from '../interface/panels';
import { grass, smallFlower } from '../places/growth';
import {
  bar,
  barBack,
  bubble,
  button,
  cell,
  icon,
  marker,
  panel,
  plate,
  type Recipe,
  ribbon,
  round,
  type SkinBook,
  size,
  tabs,
} from '../recipes';
import { petPicture } from '../skeletons/pet';
import { clipped, place, rounded, shape, stroke } from '../svg';

/** Lights up the rim of the joystick on the side to which it is pushed. */
const rimLight: Recipe = () => {
  // The curve bulges to the right and is painted twice, first wide and faint as a glow, then
  // narrow and bright as its core.
  const rim = 'M14 10 C46 44 46 94 14 128';
  return {
    width: 61,
    height: 138,
    body: stroke(rim, '#FFE48A', 18, 0.5) + stroke(rim, '#FFF6CF', 8, 0.95),
  };
};

/**
 * The radius of 6 is half the width of 12, so the ends are fully round.
 */
const rod =
  (fill: string, line: string): Recipe =>
  () => ({
    width: 14,
    height: 40,
    body: rounded({ x: 1, y: 1, width: 12, height: 38, radius: 6 }, fill, line, 1.6),
  });

/** A card with grass at its foot, as the ground for a figure. Its middle is stretched. */
const glade: Recipe = () => {
  // Flowers and blades are kept within 50 of the left or right side, so they stay clear of the
  // middle that gets stretched.
  const flower = (x: number, y: number, colour: string) => place(smallFlower(colour), { x, y });
  const blade = (x: number, y: number) => place(grass('#7DB85A'), { x, y, scale: 0.8 });
  const edge = { x: 3, y: 2, width: 234, height: 293, radius: 18 };
  // The hills run from 0 to 240 and down to 300, beyond the card's edge, and rely on the clipping
  // below. `T` mirrors the last control point: from 60,176 round 120,186 it becomes 180,196, which
  // makes the wave smooth.
  const scene =
    rounded(edge, ['#C9ECFB', '#E6F7F6', '#FFF8E6']) +
    shape('M0 200 Q60 176 120 186 T240 182 V300 H0 Z', '#D3EFB8') +
    shape('M0 226 Q70 208 130 216 T240 212 V300 H0 Z', ['#C4E99A', '#A9DB80']) +
    [blade(32, 250), blade(212, 240), blade(200, 282), blade(24, 284)].join('') +
    [flower(50, 274, '#FFC4D6'), flower(20, 238, '#FFFFFF'), flower(222, 268, '#D9C6FA')].join('');
  // The shadow stays outside the clipping, which would cut it off. The outline comes last and
  // covers the cut edge of the scene.
  return {
    width: 240,
    height: 300,
    body: softShadow(edge) + clipped(scene, rounded(edge, '#000')) + rounded(edge, 'none', '#93CB86', 2.5),
  };
};

/**
 * A kind is both the name and the panel: 'mint' becomes ground_mint. Wood is missing here because
 * ground_window holds it at a larger size.
 */
const CARDS = ['inset', 'paper', 'cream', 'mint', 'rose', 'sky', 'lilac', 'dark'] as const;

/**
 * The view of 200 by 200 scales the pet to the size asked for.
 */
const pet: Recipe = ({ width = 170, height = 170 }) => ({
  width,
  height,
  view: [0, 0, 200, 200],
  body: petPicture(1),
});

/**
 * The names of the placement cells do not match their colours: cyan holds the blue cell, blue the
 * purple one and red the pink one. Screens look them up by name, so keep the keys when changing a
 * colour.
 */
export default {
  'unpack/lonely': pet,
  // used by all screens
  ribbon: size(340, 72, ribbon()),
  back: size(68, 68, round('back', 'yellow')),
  tab: size(160, 58, tabs()),
  capsule: size(120, 36, panel('capsule')),
  scrollTrack: rod('#F3D9AE', '#E4C28C'),
  scrollThumb: rod('#FFC94D', '#C98F55'),
  ground_window: size(160, 160, panel('wood')),
  ...Object.fromEntries(CARDS.map((kind) => [`ground_${kind}`, size(96, 96, panel(kind))])),

  ground_glade: glade,

  mcLock: size(56, 56, icon('locked')),
  tick: size(56, 56, round('yes', 'green')),
  story: size(100, 100, icon('open-book')),
  arrowTips: size(70, 70, icon('backhand-index-pointing-down')),

  // cells of the placement grid: land, water, sky, taken, not to be used
  green: cell('green'),
  cyan: cell('blue'),
  blue: cell('purple'),
  red: cell('pink'),
  gray: cell('grey'),

  // bubbles over things on the map
  bg1: marker('cream'),
  bg2: size(74, 83, marker('yellow')),
  numBg1: panel('capsule'),
  numBg2: size(63, 29, button('yellow')),
  water: size(48, 48, icon('droplet')),
  fertilizer: size(48, 48, icon('potted-plant')),
  grass: size(48, 48, icon('herb')),
  icon_coin: size(48, 48, icon('coin')),
  icon_jiasu: size(48, 48, icon('alarm-clock')),
  faguang: rimLight,
  talk: bubble(),

  pickProgressBg: size(96, 18, barBack()),
  pickProgress: size(96, 18, bar('green')),
  yaogandi: size(180, 180, plate('', 'cream')),
  yaogan: size(92, 92, icon('cherry-blossom')),
} satisfies SkinBook;
