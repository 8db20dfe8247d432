/*
 * Gathers the recipes for message, purchase, reward and unlock windows. Plain parts come straight
 * from the shared recipes; the local ones add light rays, a medal, stars and a tilted stamp.
 * `rays` and `band` follow the room they are given, while the medal, stars, stamp and arrow have
 * fixed sizes. Glows and gradients return a definition and a url, and both have to end up in the
 * same body.
 */
import { LEAVES } from '#rules/item';
import { TONES, type ToneName } from '../colour';
import { type Emblem, iconOf, item } from '../emblems';
import { plate as drawPlate } from '../interface/plate';
import { lettering } from '../lettering';
import { likeness } from '../likeness';
import {
  bar,
  barBack,
  caption,
  digits,
  divider,
  panel,
  plain,
  plate,
  type Recipe,
  ribbon,
  round,
  type SkinBook,
  size,
} from '../recipes';
import { petPicture } from '../skeletons/pet';
import { disc, glow, gradient, nested, place, rounded, shape, stroke } from '../svg';

const BEAMS = 12;

/** Rays of light that fade outwards. */
const rays =
  (colour: string, opacity: number): Recipe =>
  ({ width = 640, height = width }) => {
    const radius = width / 2;
    // Half a beam's width at the rim. Twelve beams stand 30 degrees apart and each is 15 degrees
    // wide, so gaps equal beams; a width of 640 gives a radius of 320 and about 42 here.
    const half = radius * Math.tan(Math.PI / BEAMS / 2);
    const light = glow(
      [
        [0, colour, opacity],
        [0.55, colour, opacity * 0.45],
        [1, colour, 0],
      ],
      { x: 0.5, y: 0.5, radius: 0.5 },
    );
    const beams = Array.from({ length: BEAMS }, (_, index) => {
      const angle = (index * 2 * Math.PI) / BEAMS;
      // Turns a point by the beam's angle and moves it to the centre. The centre is `radius` in
      // both directions, so the picture is meant to be square.
      const at = (x: number, y: number) =>
        `${radius + x * Math.cos(angle) - y * Math.sin(angle)} ${radius + x * Math.sin(angle) + y * Math.cos(angle)}`;
      return `M${at(0, 0)} L${at(-half, -radius)} L${at(half, -radius)} Z`;
    });
    // All beams share one path, so the glow is centred on the whole star; with a path for each
    // beam, every beam would have a glow of its own.
    const body = `${light.definition}<path d="${beams.join(' ')}" fill="${light.url}"/>`;
    return { width, height, body: body + disc(radius, radius, radius * 0.98, light.url) };
  };

/** A paper band across the stage. */
const band: Recipe = ({ width = 32, height = 72 }) => {
  // The lines run the full width without ends at the sides, so the band can be stretched. Each
  // edge is 6.6 high: with a height of 72 they start at 3 and 61.
  const edge = (y: number) =>
    `<rect y="${y}" width="${width}" height="5" fill="${TONES.wood.base}"/><rect y="${y + 5}" width="${width}" height="1.6" fill="${TONES.wood.line}"/>`;
  const paper = `<rect y="3" width="${width}" height="${height - 8}" fill="#FFF9EA" opacity="0.95"/>`;
  return { width, height, body: paper + edge(3) + edge(height - 11) };
};

/** A golden medal. Its middle is empty for the feature that was unlocked. */
const medal: Recipe = () => {
  // Sixteen beads 22.5 degrees apart, centred on the rim of the large disc. That disc is drawn
  // after them and hides their inner halves, which leaves a scalloped border.
  const ring = Array.from({ length: 16 }, (_, index) => {
    const angle = (index * Math.PI) / 8;
    return disc(
      130 + 112 * Math.cos(angle),
      130 + 112 * Math.sin(angle),
      17,
      TONES.yellow.base,
      TONES.yellow.line,
      3,
    );
  });
  const body =
    ring.join('') +
    disc(130, 130, 112, [TONES.yellow.light, TONES.yellow.base], TONES.yellow.line, 3.5) +
    disc(130, 130, 96, ['#FFF9EA', '#FFE9B8'], '#F0A32B', 3) +
    stroke('M62 84 C80 56 104 46 130 45', '#fff', 7, 0.8);
  return { width: 260, height: 260, body };
};

const stars =
  (count: number): Recipe =>
  () => {
    const body = Array.from({ length: count }, (_, index) => {
      // The second star is the large one, and so is a star that stands alone. Three stars get
      // sides 66, 84 and 66 with centres at 42, 120 and 198 in a width of 240.
      const side = index === 1 || count === 1 ? 84 : 66;
      return likeness('star', 42 + index * 78 - side / 2, 46 - side / 2, side);
    });
    return { width: 84 + (count - 1) * 78, height: 92, body: body.join('') };
  };

const stamp =
  (text: string): Recipe =>
  () => {
    const frame = { x: 6, y: 10, width: 92, height: 52, radius: 12 };
    const letters = lettering(text, 52, 47, { size: 30, fill: '#E0457B', line: '#FFFFFF', lineWidth: 2.4 });
    const body = rounded(frame, '#FFF0F5', '#E0457B', 4) + letters;
    // The turn is about the origin and not the middle, which lifts the right end: without the
    // shift of 26 the frame's upper right corner would lie about 11 above the picture.
    return { width: 120, height: 96, body: place(body, { x: 4, y: 26, rotate: -12 }) };
  };

const arrow: Recipe = () => {
  const paint = gradient([TONES.green.light, TONES.green.base], true);
  const path = 'M6 18 H34 V5 L63 28 L34 51 V38 H6 Z';
  return { width: 68, height: 56, body: paint.definition + shape(path, paint.url, TONES.green.line, 3.5) };
};

/** An icon on a coloured plate. */
const shown =
  (thing: Emblem, tone: ToneName): Recipe =>
  () => ({
    width: 100,
    height: 100,
    body: drawPlate('', TONES[tone]) + nested(iconOf(thing), 18, 16, 64, 64),
  });

/**
 * `go` and `goSmall` are made by the same call, so only the room they are given can set them
 * apart; `restart` has its size fixed here. The pet's view of 200 by 200 is scaled down to the 64
 * that `shown` leaves for an icon.
 */
export default {
  // windows and their parts
  bg: panel('wood'),
  card: panel('cream'),
  way: panel('cream'),
  tip: panel('wood'),
  well: panel('capsule'),
  words: panel('dark'),
  line: divider(),
  bar: bar('green'),
  barBack: barBack(),
  'unpack/di_new': plain('#5B3B2C', 0.75),

  // titles
  title: ribbon('提示'),
  titleLeaf: ribbon('神叶不够啦', 'green'),
  titleDownload: ribbon('正在更新', 'blue'),
  titleBuy: ribbon('购买'),
  ribbon: ribbon(),

  // buttons
  sure: caption('确定', 'green'),
  cancel: caption('取消', 'pink'),
  restart: size(128, 44, caption('重新进入', 'green')),
  go: caption('前往', 'yellow'),
  goSmall: caption('前往', 'yellow'),
  max: caption('最大', 'yellow'),
  btn_add: round('plus', 'green'),
  btn_reduce: round('minus', 'green'),

  // prizes
  rays: rays('#FFF3B0', 0.85),
  shine: rays('#FFE27A', 0.9),
  band,
  medal,
  levelDigits: digits('yellow', 104),
  rare: stamp('稀有'),
  stars1: stars(1),
  stars2: stars(2),
  stars3: stars(3),
  arrow,

  // ways to more leaves
  wayTask: plate('scroll', 'yellow'),
  wayPet: shown({ body: petPicture(1), view: [0, 0, 200, 200] }, 'pink'),
  wayBuy: shown(item(LEAVES), 'blue'),
} satisfies SkinBook;
