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
import { rounded, stroke } from '../svg';

/** Lights up the rim of the joystick on the side to which it is pushed. */
const rimLight: Recipe = () => {
  const rim = 'M14 10 C46 44 46 94 14 128';
  return {
    width: 61,
    height: 138,
    body: stroke(rim, '#FFE48A', 18, 0.5) + stroke(rim, '#FFF6CF', 8, 0.95),
  };
};

const rod =
  (fill: string, line: string): Recipe =>
  () => ({
    width: 14,
    height: 40,
    body: rounded({ x: 1, y: 1, width: 12, height: 38, radius: 6 }, fill, line, 1.6),
  });

const CARDS = ['inset', 'paper', 'cream', 'mint', 'rose', 'sky', 'lilac', 'dark'] as const;

export default {
  // what all screens are made of
  ribbon: size(340, 72, ribbon()),
  back: size(68, 68, round('back', 'yellow')),
  tab: size(160, 58, tabs()),
  capsule: size(120, 36, panel('capsule')),
  scrollTrack: rod('#F3D9AE', '#E4C28C'),
  scrollThumb: rod('#FFC94D', '#C98F55'),
  ground_window: size(160, 160, panel('wood')),
  ...Object.fromEntries(CARDS.map((kind) => [`ground_${kind}`, size(96, 96, panel(kind))])),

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

  // bubbles over what stands on the map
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
