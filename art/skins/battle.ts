/*
 * Maps the picture names of the battle screen and of its result panel to recipes. A recipe drawn
 * here turns an optional width and height into SVG; others are taken over from the books of fight
 * and battleResult, so a change there shows here too. Names that begin with battleResult/ let one
 * book serve two folders.
 */
import { footCircle } from '../battle/marks';
import { YELLOW } from '../battle/words';
import { TONES, type ToneName } from '../colour';
import {
  actionIcon,
  bar,
  barBack,
  icon,
  like,
  panel,
  plain,
  plate,
  type Recipe,
  type SkinBook,
  size,
  strip,
} from '../recipes';
import { disc, gradient, rounded, shape, stroke } from '../svg';
import results from './battleResult';
import fight from './fight';

const ELEMENTS = [1, 2, 3, 4, 5];

/**
 * Points to the element icons of commonRes instead of drawing them again: with the folder
 * 'battleResult/', element 3 becomes battleResult/attr3 and shows commonRes/attrIcon_3.png. The
 * folder must end in a slash, because the name is joined on directly.
 */
const elements = (folder: string): SkinBook =>
  Object.fromEntries(ELEMENTS.map((n) => [`${folder}attr${n}`, like(`commonRes/attrIcon_${n}.png`)]));

const setting = (recipe: Recipe) => size(76, 84, recipe);

/**
 * The path is in units of the 64 by 64 view, so the star scales with the size asked for; at the
 * default of 32 it is halved.
 */
const star =
  (tone: ToneName): Recipe =>
  ({ width = 32, height = 32 }) => {
    const { light, base, line } = TONES[tone];
    const outline = 'M32 5 L41 22 L60 25 L46 39 L49 58 L32 49 L15 58 L18 39 L4 25 L23 22 Z';
    const body = shape(outline, [light, base], line, 3.5) + stroke('M27 26 L31 18', '#fff', 3.5);
    return { width, height, view: [0, 0, 64, 64], body };
  };

/** An action point: a cut stone. */
const pip: Recipe = ({ width = 34, height = 42 }) => {
  const { light, base, line } = TONES.blue;
  const body =
    shape('M17 3 L31 21 L17 39 L3 21 Z', ['#fff', light, base], line, 2.5) +
    stroke('M10 20 L16 12', '#fff', 3);
  return { width, height, view: [0, 0, 34, 42], body };
};

/** The card of a fighter in the order of turns. */
const card =
  (tone: ToneName): Recipe =>
  ({ width = 74, height = 78 }) => {
    const { light, line } = TONES[tone];
    // The line of 3 is centred on the edge of the box and reaches 1.5 outwards. With the inset of
    // 2, a card 74 wide ends at 73.5 and is not cut off.
    const box = { x: 2, y: 2, width: width - 4, height: height - 4, radius: 14 };
    return { width, height, body: rounded(box, ['#fff', light], line, 3) };
  };

/** Frame round the card of the fighter whose turn it is. */
const headFrame: Recipe = ({ width = 86, height = 90 }) => {
  // An inset of 4 lets the line of 8 just reach the edge of the picture. The line of 5 on top
  // leaves 1.5 of the darker tone on both sides.
  const box = { x: 4, y: 4, width: width - 8, height: height - 8, radius: 17 };
  return {
    width,
    height,
    body: rounded(box, 'none', TONES.yellow.line, 8) + rounded(box, 'none', TONES.yellow.base, 5),
  };
};

/**
 * A requested height is ignored, so the disc stays round. The last two digits of the colour are
 * its opacity, about 0.66.
 */
const shade: Recipe = ({ width = 92 }) => ({
  width,
  height: width,
  body: disc(width / 2, width / 2, width / 2 - 2, '#3A2A36A8'),
});

/** Band of light behind the name of a large skill. */
const band: Recipe = () => {
  const [width, height] = [812, 160];
  const light = gradient([
    TONES.pink.base,
    TONES.yellow.light,
    '#FFFFFF',
    TONES.yellow.light,
    TONES.pink.base,
  ]);
  // Remainders scatter the streaks but give the same picture each time. Streak 4 starts at x 692
  // (4 * 173) and y 70 (14 + 188 % 132) and is 50 long, so it ends at 742, inside the width of
  // 812.
  const streaks = Array.from({ length: 18 }, (_, i) =>
    stroke(`M${(i * 173) % 720} ${14 + ((i * 47) % 132)} h${50 + (i % 4) * 26}`, '#fff', 2 + (i % 2), 0.85),
  );
  const edges = stroke(`M0 2 H${width} M0 ${height - 2} H${width}`, '#fff', 4);
  // The definition has to be part of the body, because the fill refers to it by its url.
  const ground = `${light.definition}<rect width="${width}" height="${height}" fill="${light.url}"/>`;
  return { width, height, body: ground + streaks.join('') + edges };
};

/**
 * In the strip for star the yellow cell comes first and the grey one second.
 */
export default {
  ...elements(''),
  dmg: fight.dmg,
  criti: fight.criti,
  heal: fight.heal,
  miss: fight['16'],
  hpBack: fight.bgBar,
  hpUp: bar('green'),
  hpDown: bar('pink'),
  turn: footCircle(YELLOW),
  '72': size(56, 56, icon('wrapped-gift')),
  band,
  dark: plain('#1E1420', 0.66),

  star: strip(star('yellow'), star('grey')),
  pip,
  pointsPlate: plate('', 'blue'),
  capsule: panel('dark'),
  ownCard: card('blue'),
  enemyCard: card('pink'),
  headFrame,
  shade,
  speed_0: setting(actionIcon('turtle', '常速', 'yellow')),
  speed_1: setting(actionIcon('rabbit', '快速', 'green')),
  auto_0: setting(actionIcon('crossed-swords', '普攻', 'green')),
  auto_1: setting(actionIcon('sparkles', '技能', 'green')),
  auto_2: setting(actionIcon('backhand-index-pointing-up', '手动', 'blue')),
  menu: setting(actionIcon('gear', '菜单', 'pink')),

  sound_on: fight.btn_sound,
  sound_off: fight.btn_sound1,
  music_on: fight.btn_music,
  music_off: fight.btn_music1,
  restart: plate('counterclockwise-arrows-button', 'green'),
  exit: fight.btn_exit,

  ...elements('battleResult/'),
  'battleResult/won': results.won,
  'battleResult/lost': results.lost,
  'battleResult/versus': results.versus,
  'battleResult/star': star('yellow'),
  'battleResult/track': barBack(),
  'battleResult/expBar': bar('green'),
  'battleResult/myBar': results.myBar,
  'battleResult/enemyBar': results.enemyBar,
} satisfies SkinBook;
