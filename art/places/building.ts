/*
 * Composes the SVG markup of houses and of a great tree. For a house, `building` derives the
 * roof's hue and the kind of house from the id and name, lets the matching entry of `HOUSES` draw
 * itself, and adds a flag, signboard, bushes and lights around it. Markup is joined in painting
 * order, so later parts cover earlier ones. The houses share one frame, with their middle at x 130
 * and their walls ending at y 248, and `building` relies on this when it enlarges them. The tree
 * instead has its foot at the origin.
 */
import { hueTone, TONES, type Tone } from '../colour';
import { likeness } from '../likeness';
import { BLOSSOMS } from '../nature/blossoms';
import { subjectOf } from '../subjects';
import { disc, mirrored, oval, place, shape, stroke } from '../svg';
import { part, WOOD } from './wood';

const WIDTH = 260;
const WALL: Tone = { light: '#FFFBF0', base: '#FFEBC9', dark: '#EFCF9F', line: '#B98552' };
const BRICK: Tone = { light: '#F0B49C', base: '#D98B72', dark: '#C07860', line: '#8E4F3B' };

/**
 * Adds the mirror image, so callers give the coordinates of one side: a window at x 98 gets a twin
 * at x 162.
 */
const both = (body: string) => body + mirrored(body, WIDTH);

/**
 * The foot is at the origin of the shape, so `scale` changes the size while the bush stays on the
 * ground at `y`.
 */
const bush = (x: number, y: number, scale: number) =>
  place(
    shape(
      'M-34 0 C-46 -18 -28 -32 -18 -28 C-12 -44 14 -44 18 -28 C32 -32 46 -16 34 0 Z',
      ['#BDE884', '#79BF4C'],
      '#4A8A32',
    ) +
      disc(-14, -14, 4, '#FFB0C4') +
      disc(10, -22, 4, '#FFE28A') +
      disc(20, -9, 4, '#fff'),
    { x, y, scale },
  );

/**
 * `x` is the middle and `y` the threshold. The arch does not reach the full height, since a curve
 * stays below its control points: with height 54 it ends about 48 above the threshold, which is
 * why the middle line stops at 0.9 of the height.
 */
function door(x: number, y: number, width: number, height: number, tone: Tone): string {
  const left = x - width / 2;
  const right = x + width / 2;
  const arch = `M${left} ${y} L${left} ${y - height * 0.55} C${left} ${y - height} ${right} ${y - height} ${right} ${y - height * 0.55} L${right} ${y} Z`;
  return (
    part(arch, tone) +
    stroke(`M${x} ${y} L${x} ${y - height * 0.9}`, tone.line, 1.6, 0.45) +
    disc(x + width * 0.24, y - height * 0.36, 3, '#FFD257', '#B56C14', 1)
  );
}

/**
 * `y` is the level from which the pane reaches one radius down and, through its curved top, about
 * 1.1 radii up.
 */
function window(x: number, y: number, radius: number): string {
  const pane = `M${x - radius} ${y + radius} L${x - radius} ${y - radius * 0.2} C${x - radius} ${y - radius * 1.4} ${x + radius} ${y - radius * 1.4} ${x + radius} ${y - radius * 0.2} L${x + radius} ${y + radius} Z`;
  const bars = `M${x} ${y - radius} L${x} ${y + radius} M${x - radius} ${y + radius * 0.1} L${x + radius} ${y + radius * 0.1}`;
  return shape(pane, ['#FFF6C8', '#FFE08A'], WOOD.line) + stroke(bars, WOOD.dark, 2.4);
}

/**
 * `y` is the upper edge of the box, which narrows by 4 on each side towards its bottom. The
 * blossoms stand at 0.3 of the width to the left, in the middle and to the right, and are painted
 * last so that they hang over the edge.
 */
function flowerBox(x: number, y: number, width: number): string {
  const blossoms = [TONES.pink, TONES.yellow, TONES.purple].map((tone, index) =>
    disc(x + width * 0.3 * (index - 1), y - 3, 5, tone.base, '#fff', 1.4),
  );
  return part(`M${x - width / 2} ${y} h${width} l-4 11 h${-width + 8} Z`, WOOD) + blossoms.join('');
}

const chimney = (x: number, y: number) =>
  part(`M${x} ${y} h20 v34 h-20 Z`, BRICK) + part(`M${x - 4} ${y - 7} h28 v9 h-28 Z`, BRICK);

/**
 * `x` and `y` are the foot of the pole, which rises by 38.
 */
const flag = (x: number, y: number) =>
  stroke(`M${x} ${y} L${x} ${y - 38}`, WOOD.line, 3.4) +
  part(
    `M${x} ${y - 38} C${x + 12} ${y - 46} ${x + 18} ${y - 30} ${x + 32} ${y - 36} L${x + 28} ${y - 18} C${x + 16} ${y - 12} ${x + 10} ${y - 26} ${x} ${y - 18} Z`,
    TONES.yellow,
  );

interface House {
  /**
   * Returns the house alone, without ground, flag or signboard. An entry decides for itself what a
   * higher level adds.
   */
  draw(roof: Tone, level: number): string;
  /** Top of the roof, where houses of high levels have a flag, and position of the signboard. */
  top: number;
  /**
   * A point near the middle of the board, which reaches 16 above it and 18 below.
   */
  sign: [x: number, y: number];
}

/**
 * The keys are plain strings to the compiler, so a kind that is listed in `HOUSE_WORDS` or `USUAL`
 * but lacks an entry here would only fail when it is drawn.
 */
const HOUSES: Record<string, House> = {
  mushroom: {
    top: 38,
    sign: [130, 108],
    draw: (roof, level) =>
      chimney(176, 62) +
      part('M78 248 C70 200 84 150 92 132 L168 132 C176 150 190 200 182 248 Z', WALL) +
      part(
        'M130 26 C58 26 20 92 28 134 C32 152 70 150 130 150 C190 150 228 152 232 134 C240 92 202 26 130 26 Z',
        roof,
      ) +
      oval(92, 72, 19, 16, '#fff', 0.92) +
      oval(152, 52, 13, 10, '#fff', 0.92) +
      oval(182, 102, 18, 15, '#fff', 0.92) +
      oval(56, 118, 11, 9, '#fff', 0.92) +
      stroke('M36 134 C70 144 190 144 224 134', '#fff', 4, 0.55) +
      door(130, 248, 40, 54, WOOD) +
      both(window(98, 192, 11)) +
      (level > 2 ? both(flowerBox(98, 208, 30)) : ''),
  },
  cottage: {
    top: 38,
    sign: [130, 168],
    draw: (roof, level) =>
      chimney(176, 56) +
      part('M66 248 L66 140 L194 140 L194 248 Z', WALL) +
      stroke('M66 196 L194 196 M92 140 L92 248 M168 140 L168 248', WOOD.base, 5, 0.75) +
      part(
        'M130 34 C118 34 60 96 36 132 C30 144 40 154 52 148 L130 96 L208 148 C220 154 230 144 224 132 C200 96 142 34 130 34 Z',
        roof,
      ) +
      part('M130 96 L60 143 L200 143 Z', WALL) +
      both(stroke('M74 92 L96 112 M98 68 L116 90', roof.line, 2.4, 0.35)) +
      disc(130, 122, 11, '#FFE9A0', WOOD.line, 2.6) +
      stroke('M130 111 L130 133 M119 122 L141 122', WOOD.dark) +
      door(130, 248, 42, 60, roof) +
      both(window(80, 216, 10)) +
      (level > 2 ? both(flowerBox(80, 230, 32)) : ''),
  },
  mill: {
    top: 38,
    sign: [130, 178],
    draw: (roof, level) => {
      // One wing, pointing up from the hub at the origin. Its sail lies on one side of the beam,
      // so turning the wing by quarter turns gives a pinwheel. The finished cross is tilted by 18
      // degrees and painted over the roof.
      const wing =
        part('M-4 0 L-4 -84 L4 -84 L4 0 Z', WOOD, undefined, 2) +
        shape('M4 -20 L24 -24 L24 -82 L4 -82 Z', ['#fff', '#FFF3DC'], WOOD.dark, 2) +
        stroke('M14 -24 L14 -80 M5 -42 L23 -42 M5 -62 L23 -62', WOOD.base, 1.8, 0.7);
      const wings = [0, 90, 180, 270].map((rotate) => place(wing, { rotate })).join('');
      return (
        part('M84 248 L98 104 L162 104 L176 248 Z', WALL) +
        stroke('M90 190 L170 190', WOOD.base, 5, 0.6) +
        part('M130 36 C108 48 88 84 86 108 C110 116 150 116 174 108 C172 84 152 48 130 36 Z', roof) +
        door(130, 248, 38, 50, roof) +
        (level > 2 ? both(flowerBox(104, 226, 22)) : '') +
        place(wings + disc(0, 0, 9, '#FFD257', '#B56C14', 2.4), { x: 130, y: 96, rotate: 18 })
      );
    },
  },
  greenhouse: {
    top: 62,
    sign: [130, 128],
    // The flowers come after the glass but before the white bars, so they seem to stand inside.
    // The level changes nothing in this house.
    draw: (roof) =>
      shape('M52 248 L52 150 C52 70 208 70 208 150 L208 248 Z', ['#EAFBFF', '#B5E6F7'], '#5FA3B8') +
      place(BLOSSOMS.round(hueTone(350)), { x: 90, y: 196, scale: 0.5 }) +
      place(BLOSSOMS.tulip(hueTone(50)), { x: 172, y: 190, scale: 0.46 }) +
      place(BLOSSOMS.daisy(hueTone(300)), { x: 78, y: 224, scale: 0.4 }) +
      stroke('M92 248 L92 104 M168 248 L168 104 M52 160 L208 160 M130 90 L130 160', '#fff', 5) +
      part('M44 150 C44 54 216 54 216 150 L204 150 C204 76 56 76 56 150 Z', roof) +
      part('M108 82 C108 50 152 50 152 82 Z', roof) +
      part('M46 240 h168 v12 h-168 Z', WOOD) +
      door(130, 246, 42, 66, WOOD) +
      stroke('M66 130 C70 112 80 102 92 98', '#fff', 5, 0.8),
  },
  shop: {
    top: 42,
    sign: [130, 58],
    draw: (roof, level) => {
      // Six flaps of 26.7 span x 50 to about 210, matching the lower edge of the sloping awning,
      // which is painted afterwards and hides their upper ends. Flaps with an odd index are white.
      const awning = [0, 1, 2, 3, 4, 5].map((i) =>
        part(
          `M${50 + i * 26.7} 128 h26.7 v10 c0 16 -26.7 16 -26.7 0 Z`,
          roof,
          i % 2 ? ['#fff', '#FFF6E6'] : undefined,
        ),
      );
      return (
        chimney(170, 46) +
        part('M62 248 L62 92 L198 92 L198 248 Z', WALL) +
        part('M52 92 C52 78 58 70 66 70 L194 70 C202 70 208 78 208 92 Z', roof) +
        awning.join('') +
        part('M58 106 L202 106 L211 130 L49 130 Z', roof) +
        window(94, 186, 17) +
        (level > 1 ? flowerBox(94, 206, 48) : '') +
        door(160, 248, 44, 72, roof)
      );
    },
  },
  tower: {
    top: 38,
    sign: [130, 172],
    draw: (roof, level) =>
      part('M84 248 L92 92 L168 92 L176 248 Z', WALL) +
      stroke('M88 150 L172 150 M86 204 L174 204', WOOD.base, 5, 0.6) +
      part('M130 18 C112 40 92 66 74 96 C110 106 150 106 186 96 C168 66 148 40 130 18 Z', roof) +
      stroke('M108 62 C104 76 100 88 96 98 M152 62 C156 76 160 88 164 98', roof.line, 2.4, 0.35) +
      window(130, 124, 13) +
      door(130, 248, 40, 46, roof) +
      (level > 2 ? both(flowerBox(104, 216, 22)) : ''),
  },
  cake: {
    top: 36,
    sign: [130, 172],
    draw: (roof, level) => {
      const icing = (y: number, half: number) => {
        // The outline runs back from right to left in six drops. Each is a third of `half` wide,
        // so together they cover the full width: with `half` 30, six drops of 10 make 60. A
        // control point 20 below makes a drop hang down by 10.
        const drops = Array.from({ length: 6 }, () => `q${-half / 6} 20 ${-half / 3} 0`).join(' ');
        return part(
          `M${130 - half} ${y + 8} V${y - 4} Q${130 - half} ${y - 14} ${142 - half} ${y - 14} H${118 + half} Q${130 + half} ${y - 14} ${130 + half} ${y - 4} V${y + 8} ${drops} Z`,
          roof,
        );
      };
      const tier = (y: number, half: number, height: number) =>
        part(`M${130 - half} ${y} V${y - height} H${130 + half} V${y} Z`, WALL) + icing(y - height, half);
      // The tiers are painted from top to bottom, so the icing of each lower tier covers the foot
      // of the one above. The second tier's icing begins at y 88, for example, while the first
      // tier ends at 94.
      return (
        tier(94, 30, 32) +
        tier(146, 52, 44) +
        tier(248, 76, 92) +
        disc(130, 42, 10, ['#FF9C8A', '#E0554F'], '#B23A38') +
        both(window(106, 128, 8)) +
        door(130, 248, 40, 50, roof) +
        both(window(80, 216, 10)) +
        (level > 2 ? both(flowerBox(80, 230, 30)) : '')
      );
    },
  },
};

/**
 * The first match wins, so the order matters. 蛋糕店 becomes a cake and not a shop, and 花房 must be
 * tested before the single 房, which would make it a cottage.
 */
const HOUSE_WORDS: [RegExp, keyof typeof HOUSES][] = [
  [/磨坊|风车/, 'mill'],
  [/蛋糕/, 'cake'],
  [/塔|钟楼|灯塔/, 'tower'],
  [/花房|温室|厂|花园/, 'greenhouse'],
  [/铺|店|行|站|局|画室/, 'shop'],
  [/屋|房/, 'cottage'],
  [/蘑菇|胭脂|许愿|茶/, 'mushroom'],
];

const signboard = ([x, y]: [number, number], subject: string) =>
  shape(
    `M${x - 26} ${y - 16} h52 a8 8 0 0 1 8 8 v18 a8 8 0 0 1 -8 8 h-52 a8 8 0 0 1 -8 -8 v-18 a8 8 0 0 1 8 -8 Z`,
    [WALL.light, WALL.base],
    WOOD.line,
    3.4,
  ) + likeness(subject, x - 15, y - 14, 30);

/** Kinds of houses for names that do not mention one. */
const USUAL = ['mushroom', 'cottage', 'mill', 'greenhouse', 'shop', 'tower'];

/** Hues of roofs. Houses that players build in succession get different ones. */
const ROOFS = [300, 22, 150, 350, 50, 235, 190];

/** A workshop or cottage of level 1 to 5, in a space of 260 × 300 with its ground at y 270. */
export function building(id: number, name: string, level: number): string {
  // The remainder needs a whole id that is not negative. Id 400003 leaves 2 and gets hue 150.
  const roof = hueTone(ROOFS[id % ROOFS.length], { lightness: 0.78 });
  // The full name is tested here, because its ending often tells the kind. Without a match, id
  // 400003 leaves 1 when divided by 6 and becomes a cottage. Six kinds and seven hues have no
  // common divisor, so a pair of both returns only after 42 ids. A cake house needs its word in
  // the name.
  const kind = HOUSE_WORDS.find(([word]) => word.test(name))?.[1] ?? USUAL[id % USUAL.length];
  const house = HOUSES[kind];
  // The ending that tells the kind of house is cut off, so that the goods remain: 蛋糕店 is looked up
  // as 蛋糕. Without a subject there is no signboard, except for shops. Their flag starts at y 42,
  // the board's upper edge, and would float above the roof without it.
  const subject =
    subjectOf(name.replace(/(烘焙坊|工?坊|小?屋|铺|店|行|厂|站|房|塔)$/, '')) ??
    (kind === 'shop' ? 'blossom' : undefined);
  // The flag comes first, so that a roof can hide the foot of its pole. The signboard comes last,
  // in front of walls and mill wings.
  const body =
    (level > 3 ? flag(130, house.top) : '') +
    house.draw(roof, level) +
    (subject ? signboard(house.sign, subject) : '');
  // The inner `place` moves the ground point (130, 250) to the origin and the outer one moves it
  // back while scaling. The house thus grows from 1.026 at level 1 to 1.05 at level 5 without
  // leaving the ground. Ground and bushes keep their size.
  const grown =
    oval(130, 250, 112, 20, '#7FB652', 0.55) +
    oval(130, 247, 98, 14, '#D9B98A', 0.75) +
    place(place(body, { x: -130, y: -250 }), { x: 130, y: 250, scale: 1.02 + level * 0.006 }) +
    bush(40, 254, 0.72) +
    (level > 1 ? bush(222, 254, 0.62) : '') +
    (level > 4 ? likeness('sparkles', 196, 26, 44) + likeness('glowing-star', 14, 150, 34) : '');
  // Makes room at the top. At level 5, a pole that ends at y 0 is scaled to -12.5, and this shift
  // brings it to 7.5.
  return place(grown, { y: 20 });
}

/** A great tree with a door at its foot: the heart of a garden or a family. */
export function greatTree(level: number, tone: Tone): string {
  const crown =
    'M-96 -92 C-132 -100 -132 -150 -96 -158 C-104 -206 -50 -226 -24 -202 C4 -238 70 -222 70 -186 C112 -196 136 -148 104 -124 C124 -92 84 -70 60 -84 C40 -62 0 -64 -10 -80 C-34 -60 -84 -64 -96 -92 Z';
  // The order decides which light appears next. Level 1 shows two, level 5 shows all six, and
  // higher levels add none.
  const lights = [
    [-66, -120],
    [-20, -160],
    [40, -170],
    [78, -130],
    [10, -110],
    [-50, -178],
  ].slice(0, level + 1);
  const body =
    oval(0, 2, 108, 18, '#5E8F3C', 0.3) +
    part('M-34 0 C-20 -24 -26 -60 -40 -92 L40 -92 C28 -60 22 -24 38 0 C56 10 -52 10 -34 0 Z', WOOD) +
    stroke('M-12 -20 C-8 -44 -12 -66 -18 -84 M14 -30 C12 -50 16 -66 20 -84', WOOD.line, 2.6, 0.4) +
    shape(crown, [tone.light, tone.base, tone.dark], tone.line, 3) +
    stroke('M-84 -146 C-82 -184 -48 -200 -26 -186 M12 -200 C34 -214 58 -200 58 -178', '#fff', 6, 0.5) +
    stroke('M-50 -96 C-34 -84 -18 -88 -14 -100 M24 -96 C40 -84 58 -92 62 -106', tone.line, 2.8, 0.4) +
    lights
      .map(([x, y]) => oval(x, y, 13, 13, '#FFF6C0', 0.5) + disc(x, y, 6, '#FFF2A8', '#F0C04A', 1.6))
      .join('') +
    door(0, 0, 34, 46, TONES.wood);
  // Since the foot is at the origin, scaling keeps the tree on the ground at y 268. Level 5 gives
  // exactly the drawn size.
  return place(body, { x: 130, y: 268, scale: 0.86 + level * 0.028 });
}
