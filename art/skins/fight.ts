/*
 * Maps the skin names of a battle screen to amounts, foot circles, bars, speed captions and
 * buttons. Two local recipes fill gaps in the stock ones: a round plate with turning arrows, and a
 * flat bar that follows the size asked for. The plate from the interface folder is renamed on
 * import, since the stock recipe of the same name is used here too.
 */
import { footCircle, glyphs } from '../battle/marks';
import { BLUE, battleWord, GREEN, MISSED, RED, YELLOW } from '../battle/words';
import { TONES, type ToneName } from '../colour';
import { plate as roundPlate } from '../interface/plate';
import {
  actionIcon,
  bar,
  barBack,
  caption,
  digits,
  icon,
  panel,
  plain,
  plate,
  type Recipe,
  round,
  type SkinBook,
  size,
} from '../recipes';
import { place, rounded, shape, stroke } from '../svg';

/** A plate with two arrows that chase each other along its rim. */
const turning =
  (tone: ToneName): Recipe =>
  () => {
    // An arc of radius 35 around the origin with its head at the clockwise end. Adding the same
    // arrow turned by 180 degrees closes the circle.
    const arrow =
      stroke('M-31 -17 A35 35 0 0 1 22 -27', '#fff', 5) + shape('M32 -16 L15 -21 L28 -34 Z', '#fff');
    const arrows = [0, 180].map((rotate) => place(arrow, { x: 50, y: 50, rotate })).join('');
    // Drawn in units of 100 and shown at 84, so the centre for the arrows stays at 50, 50.
    return { width: 84, height: 84, view: [0, 0, 100, 100], body: roundPlate('', TONES[tone]) + arrows };
  };

/**
 * Unlike the stock strip, which takes several pictures, this paints one bar. It uses the real size
 * instead of a fixed view, so the corners are not stretched: a height of 10 gives a radius of 4.
 */
const strip =
  (paint: readonly string[] | string, opacity = 1): Recipe =>
  ({ width = 100, height = 10 }) => ({
    width,
    height,
    body: rounded({ x: 0, y: 0, width, height, radius: height / 2.5 }, paint, undefined, 0, opacity),
  });

export default {
  dmg: glyphs(RED),
  criti: glyphs(YELLOW),
  heal: glyphs(GREEN),
  '16': () => battleWord(MISSED),
  myS: footCircle(BLUE),
  othorS: footCircle(RED),

  // over a fighter
  bgBar: strip('#4A3228', 0.85),
  hpBar: strip([TONES.green.light, TONES.green.base, TONES.green.dark]),
  angerBar: strip([TONES.yellow.base, TONES.yellow.dark]),

  // over the battle
  zs_1: panel('cream'),
  btn_rate: plate('', 'yellow'),
  x1: caption('x1', 'yellow', 34),
  x2: caption('x2', 'yellow', 34),
  x5: caption('x5', 'yellow', 34),
  btn_auto: turning('blue'),
  btn_autoOn: turning('green'),
  AUTO: caption('自动', 'blue', 23),
  btn_jump: actionIcon('high-voltage', '跳过', 'blue'),
  btn_pause: round('pause', 'pink'),
  animaBack: barBack(),
  animaBar: bar('blue'),
  anima: icon('sparkles'),
  line: plain(TONES.blue.line, 0.7),
  prayFrame: plate('', 'yellow'),
  small: digits('white', 54, '0123456789'),

  // the pause
  btn_sound: plate('speaker-high-volume', 'blue'),
  btn_sound1: size(112, 112, plate('muted-speaker', 'grey')),
  btn_music: plate('musical-notes', 'yellow'),
  btn_music1: size(112, 112, plate('musical-notes', 'grey')),
  btn_back: round('play', 'green'),
  btn_exit: plate('door', 'pink'),
} satisfies SkinBook;
