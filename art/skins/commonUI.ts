import { bar, barBack, bubble, cell, icon, panel, plate, round, type SkinBook, size } from '../recipes';

export default {
  mcLock: size(56, 56, icon('locked')),
  arrowTips: size(70, 70, icon('backhand-index-pointing-down')),

  // cells of the placement grid: land, water, sky, taken, not to be used
  green: cell('green'),
  cyan: cell('blue'),
  blue: cell('purple'),
  red: cell('pink'),
  gray: cell('grey'),

  // bubbles over what stands on the map
  bg1: size(92, 92, plate('', 'cream')),
  bg2: size(92, 92, plate('', 'yellow')),
  numBg1: size(40, 26, panel('capsule')),
  numBg2: size(40, 26, panel('capsule')),
  water: size(64, 64, icon('droplet')),
  fertilizer: size(64, 64, icon('potted-plant')),
  grass: size(64, 64, icon('herb')),
  icon_coin: size(64, 64, icon('coin')),
  icon_jiasu: size(64, 64, icon('hourglass-not-done')),
  faguang: size(120, 120, icon('sparkles')),
  talk: bubble(),

  pickProgressBg: size(96, 18, barBack()),
  pickProgress: size(96, 18, bar('green')),
  yaogandi: size(180, 180, plate('', 'cream')),
  yaogan: size(76, 76, round('menu', 'yellow')),
} satisfies SkinBook;
