/*
 * Builds the story pictures as strings of SVG. storyScene looks an id up in PLACES and runs the
 * function stored there, so a picture is drawn only when it is asked for. Each of these functions
 * joins layers from back to front: whatever comes later in the string covers what came before, so
 * the order of the terms decides what is hidden. The scattered details come from SeededRandom
 * objects made anew inside the functions from fixed seeds, and no function keeps state between
 * calls.
 */
import { SeededRandom } from '#rules/random';
import { battleBackground } from '../battle/backgrounds';
import { hueTone, TONES, type Tone } from '../colour';
import { house } from '../emblems';
import { emoji } from '../emoji';
import { likeness } from '../likeness';
import { BLOSSOMS } from '../nature/blossoms';
import { cloud, DAWN, DAY, HEIGHT, NIGHT, outdoors, scene, WIDTH } from '../scenes';
import { type Drawing, disc, glow, gradient, oval, place, rounded, shape, stroke } from '../svg';
import { greatTree } from './building';

const MIDDLE = WIDTH / 2;
const COTTAGE = 400001;
const KINDS = [BLOSSOMS.round, BLOSSOMS.daisy, BLOSSOMS.tulip, BLOSSOMS.rose];
const GAY = [352, 22, 86, 268, 205];

/**
 * The third argument is the height of the band, not its lower edge: 596 and 154 fill from 596 to
 * 750. The gradient's definition has to be written out beside the rectangle, since the fill only
 * refers to it.
 */
const ground = (colours: readonly string[], from = 0, height = HEIGHT) => {
  const { definition, url } = gradient(colours);
  return `${definition}<rect y="${from}" width="${WIDTH}" height="${height}" fill="${url}"/>`;
};

/** A flower on its stem, with its foot at the given point. */
function bloom(
  x: number,
  y: number,
  size: number,
  head: (tone: Tone) => string,
  tone: Tone,
  green: Tone,
): string {
  const leaf = shape(
    'M0 0 C10 -20 34 -22 46 -14 C36 4 14 10 0 0 Z',
    [green.light, green.base],
    green.line,
    2.4,
  );
  // The stem is stroked twice, 9 wide in the line colour and then 5 wide in green, which leaves an
  // outline of 2 on either side. One leaf shape serves both sides, the second turned by a little
  // over half a circle. The head comes last and covers the tip of the stem.
  const body =
    stroke('M0 0 C-4 -30 4 -60 0 -96', green.line, 9) +
    stroke('M0 0 C-4 -30 4 -60 0 -96', green.base, 5) +
    place(leaf, { y: -18, rotate: -12 }) +
    place(leaf, { y: -30, rotate: 196 }) +
    place(head(tone), { y: -110, scale: 0.8 });
  return place(body, { x, y, scale: size });
}

const path = (colours: readonly [string, string]) =>
  shape('M775 504 C790 560 640 620 560 760 L900 760 C880 650 890 570 840 516 Z', colours, colours[1], 2);

/**
 * Follows the outline drawn by path, so the two must be changed together. The strip's middle moves
 * left and its half width grows on the way down: at y = 615, way is 0.5, the middle 766.5 and the
 * half width 120, so x from 646.5 to 886.5 counts as path. At 760 it covers 535 to 925, a margin
 * of 25 beyond the drawn edges.
 */
const isOnPath = (x: number, y: number) => {
  const way = (y - 470) / 290;
  return Math.abs(x - 803 + 73 * way) < 45 + 150 * way;
};

/** Flowers all over a meadow. The nearer ones are larger. */
function flowers(
  seed: string,
  hues: readonly number[],
  count: number,
  chroma?: number,
  green = TONES.leaf,
): string {
  // One generator serves places, kinds and hues, so the order of the calls is part of the picture.
  // An extra draw, or another count, shifts the values that follow and rearranges the meadow.
  const random = new SeededRandom(seed);
  const spots = Array.from({ length: count }, () => {
    const y = random.between(590, HEIGHT + 40);
    // Size follows from y alone: 590 gives 0.43 and 750 gives 0.75. Feet may stand up to 40 below
    // the picture, so that heads still rise over its lower edge.
    return { x: random.between(0, WIDTH), y, size: 0.25 + ((y - 500) / 250) * 0.5 };
  });
  // Spots on the path are dropped and not replaced, so count is an upper limit. Sorting by y
  // paints nearer flowers over farther ones. Kind and hue are picked only after both steps, so a
  // change to isOnPath also recolours the flowers that remain.
  return spots
    .filter(({ x, y }) => !isOnPath(x, y))
    .sort((a, b) => a.y - b.y)
    .map(({ x, y, size }) =>
      bloom(x, y, size, random.pick(KINDS), hueTone(random.pick(hues), { chroma }), green),
    )
    .join('');
}

/**
 * The offsets put the point 130, 268 of the tree drawing on x, y at whatever size, so callers give
 * the spot where it stands. With size 2.3 and y = 610 the drawing starts at 610 - 616.4 = -6.4.
 */
const treeOfLight = (x: number, y: number, size: number, tone: Tone) =>
  place(greatTree(5, tone), { x: x - 130 * size, y: y - 268 * size, scale: size });

const cottage = (x: number, y: number, size: number) =>
  place(house(COTTAGE, 4), { x: x - 130 * size, y: y - 268 * size, scale: size });

const garden = () =>
  outdoors('garden path', DAY) +
  path(['#F8E7BE', '#EBCF97']) +
  cottage(802, 500, 1.15) +
  flowers('garden', GAY, 46);

/**
 * Seed, hues and count are the same as in garden, so the same flowers stand in the same spots, and
 * the strip that isOnPath keeps free stays bare here too.
 */
const meadow = () => outdoors('garden path', DAY) + flowers('garden', GAY, 46);

/** Clouds along the lower edge. */
const veil = () =>
  [
    [90, 660, 2.2],
    [420, 720, 2.6],
    [800, 690, 2.4],
    [1180, 730, 2.7],
    [1540, 670, 2.3],
    [150, 800, 3],
    [660, 790, 3],
    [1010, 800, 3],
    [1500, 800, 3],
    [520, 330, 1.1],
    [1130, 380, 1.2],
  ]
    .map(([x, y, size]) => cloud(x, y, size, 0.92))
    .join('');

const skyAtDawn = () => outdoors('above the clouds', DAWN, false) + veil();

/** Floating islands. The largest one carries the garden. */
function clouds(): string {
  // The content of on is drawn inside the island's own group, with 0, 0 at the middle of the
  // grass, and shrinks along with it. A tree of size 0.9 on an island of size 0.5 therefore
  // appears at 0.45.
  const island = (x: number, y: number, size: number, on: string) =>
    place(
      shape(
        'M-250 0 C-210 50 -150 70 -110 130 C-80 170 -40 160 -10 190 C30 170 70 180 100 130 C150 80 210 50 250 0 Z',
        ['#D9B183', '#A87A52'],
        '#8A5F3C',
        4,
      ) +
        `<ellipse rx="254" ry="46" fill="#A9D97C" stroke="#6FA84A" stroke-width="4"/>` +
        oval(0, -8, 226, 32, '#C6EE8F') +
        on,
      { x, y, scale: size },
    );
  // The gap between -96 and 104 leaves room for the tree and the cottage. Kinds and hues wrap
  // round separately: the sixth flower has the second kind but the first hue.
  const petals = [-190, -140, -96, 104, 150, 196].map((x, index) =>
    bloom(
      x,
      10 + (index % 2) * 12,
      0.5,
      KINDS[index % KINDS.length],
      hueTone(GAY[index % GAY.length]),
      TONES.leaf,
    ),
  );
  return (
    outdoors('above the clouds', DAWN, false) +
    island(300, 300, 0.42, '') +
    island(1330, 250, 0.5, treeOfLight(0, 6, 0.9, TONES.pink)) +
    island(MIDDLE, 390, 1, treeOfLight(-80, 4, 0.95, TONES.purple) + cottage(80, 8, 0.74) + petals.join('')) +
    veil()
  );
}

const lantern = (x: number, y: number, size: number) => {
  const shine = glow(
    [
      [0, '#FFD08A', 0.7],
      [0.35, '#FFB870', 0.26],
      [1, '#FFB870', 0],
    ],
    { x: 0.5, y: 0.5, radius: 0.5 },
  );
  // The glow goes first so that it shines from behind the lantern. Starting at -34 with a size of
  // 68 centres the lantern on 0, 0, the point that x and y then move.
  const body = shine.definition + disc(0, 0, 150, shine.url) + emoji('red-paper-lantern', -34, -34, 68, 30);
  return place(body, { x, y, scale: size });
};

const DUSK: Tone = { light: '#7E86C0', base: '#5C639C', dark: '#464C82', line: '#343A68' };

const night = () =>
  outdoors('garden path', NIGHT) +
  path(['#8783B8', '#6C689E']) +
  flowers('asleep', [268, 300, 240], 38, 0.07, DUSK) +
  lantern(640, 420, 0.8) +
  lantern(1010, 470, 1);

const GREY = {
  sky: ['#C9CDD6', '#DEE0E4', '#ECEBE6'],
  hills: [
    ['#D5D6D2', '#BEC0BC'],
    ['#C8CAC5', '#AFB2AC'],
    ['#BCBFB8', '#A0A49C'],
  ],
  night: false,
  faded: true,
};

/** A garden that has lost half of its colours. */
const faded = () =>
  outdoors('garden path', GREY) +
  path(['#E4DFD4', '#CFC9BC']) +
  flowers('garden', [86, 268], 30, 0.012, {
    light: '#CBCFC6',
    base: '#B0B5AA',
    dark: '#949A8E',
    line: '#7C8276',
  }) +
  flowers('left over', [352], 5);

const FOG = {
  sky: ['#8E8CB0', '#B4AFCB', '#D8D0DF'],
  hills: [
    ['#A9A5C4', '#918DB1'],
    ['#9793B8', '#7F7BA3'],
    ['#86829F', '#6E6A8E'],
  ],
  night: false,
};

const mist = () => {
  // Lower bands are thicker, from 46 up to 82, and they shift left and right in turn so that their
  // ends do not line up.
  const bands = [330, 430, 540, 660].map((y, index) =>
    oval(MIDDLE + (index % 2 ? 260 : -240), y, 900, 46 + index * 12, '#F4F0FA', 0.34),
  );
  return outdoors('valley', FOG) + bands.join('');
};

function lake(): string {
  // The water reaches 20 past either side, which keeps the upright parts of its outline out of the
  // picture.
  const water = shape(
    `M-20 470 C300 430 1300 430 ${WIDTH + 20} 470 V770 H-20 Z`,
    ['#BFEAF8', '#7CCBEA', '#5AAFDB'],
    '#4C97C4',
    3,
  );
  const ripples = Array.from({ length: 14 }, (_, index) => {
    // Multiplying and taking the remainder scatters the ripples without a random generator. Index
    // 3 gives y = 500 + 291 % 220 = 571; y stays between 500 and 719, on the water.
    const [x, y] = [(index * 331) % WIDTH, 500 + ((index * 97) % 220)];
    return stroke(`M${x} ${y} q26 -10 52 0 t52 0`, '#fff', 4, 0.7);
  });
  const lily = (x: number, y: number, size: number) =>
    place(
      oval(0, 20, 74, 20, '#4FA24A') +
        oval(0, 16, 70, 17, '#8FD05A') +
        place(BLOSSOMS.lotus(TONES.pink), { y: -12 }),
      { x, y, scale: size },
    );
  return (
    outdoors('singing lake', DAY) +
    water +
    ripples.join('') +
    lily(600, 520, 0.8) +
    lily(1040, 560, 1) +
    lily(760, 640, 1.2) +
    likeness('musical-notes', 850, 330, 90) +
    likeness('musical-note', 700, 380, 60)
  );
}

/** A forest at night, with tall trunks and fallen stars between them. */
function forest(): string {
  const random = new SeededRandom('star wood');
  // x and width describe the trunk at the top. At y = 700 it has spread to 1.8 times that width: x
  // = 20 with width 90 reaches from -16 to 146.
  const trunk = (x: number, width: number, colours: readonly [string, string]) =>
    shape(
      `M${x} -10 C${x + 8} 260 ${x - 4} 480 ${x - width * 0.4} 700 L${x + width * 1.4} 700 C${x + width + 4} 480 ${x + width - 8} 260 ${x + width} -10 Z`,
      colours,
      '#39355F',
      3,
    );
  const far = [120, 360, 560, 1010, 1210, 1440].map((x) => trunk(x, 44, ['#6A669C', '#55518A']));
  const near = [20, 300, 1250, 1500].map((x) => trunk(x, 90, ['#55507F', '#433F6C']));
  // The stars start at 460 and end before 1190, inside the gap between the feet of the near trunks
  // at 300 and 1250. Each star draws its y first and its size second.
  const stars = Array.from({ length: 9 }, (_, index) => {
    const [x, y] = [460 + index * 84, random.between(560, 700)];
    return oval(x + 22, y + 24, 52, 30, '#FFEFA0', 0.22) + emoji('star', x, y, random.between(34, 56));
  });
  // The ground lies between the two rows of trunks: it hides the feet of the far ones, while the
  // near ones stand on top of it.
  return (
    outdoors('star wood', NIGHT, false) +
    far.join('') +
    ground(['#5B6296', '#3F4474'], 600, 160) +
    near.join('') +
    emoji('mushroom', 700, 540, 120) +
    emoji('mushroom', 840, 590, 70) +
    stars.join('')
  );
}

function library(): string {
  // The shelves share this generator and take from it one after another, which is why no row
  // repeats the one above.
  const random = new SeededRandom('library');
  const shelf = (y: number) => {
    let row = `<rect x="0" y="${y}" width="${WIDTH}" height="16" fill="#B97A45"/>`;
    // The loop moves x itself, by at least 22 + 3 = 25 a turn, so it ends. The last book may stick
    // out past the right edge.
    for (let x = 6; x < WIDTH; ) {
      // Shelves are 140 apart and a board is 16 thick, so the tallest book, 118, leaves 6 free
      // below the board above it. Taller books would run into that board.
      const [width, height] = [random.between(22, 44), random.between(84, 118)];
      const tone = hueTone(random.pick([5, 48, 160, 240, 300]), { lightness: 0.72, chroma: 0.09 });
      const book = { x, y: y - height, width, height, radius: 5 };
      row +=
        rounded(book, [tone.light, tone.base], tone.line, 2.4) +
        `<rect x="${x + 4}" y="${y - height + 16}" width="${width - 8}" height="6" fill="#FFF3C4" opacity=".8"/>`;
      x += width + (random.next() < 0.12 ? 34 : 3);
    }
    return row;
  };
  const lamp = (x: number) =>
    stroke(`M${x} 0 V150`, '#8A5836', 5) +
    oval(x, 190, 150, 130, '#FFE9A0', 0.22) +
    disc(x, 176, 30, ['#FFF9D8', '#FFD66B'], '#B56C14', 3);
  // The floor starts at 596, exactly where the lowest board ends.
  return (
    ground(['#8C6148', '#6E4A3A']) +
    [160, 300, 440, 580].map(shelf).join('') +
    ground(['#E0AE78', '#C48C58'], 596, 154) +
    [640, 980].map(lamp).join('') +
    emoji('open-book', 760, 560, 100)
  );
}

/** A nest high up, where a thief has hidden all colours. */
function nest(): string {
  // Each ribbon starts 20 further right and ends 16 further left than the one before, so the
  // bundle narrows: the first runs from 560 to 1060, the last from 660 to 980. The bowl is painted
  // later and covers them where they cross.
  const ribbons = [352, 48, 86, 140, 205, 268].map((hue, index) => {
    const tone = hueTone(hue);
    const y = 420 + index * 10;
    return stroke(
      `M${560 + index * 20} ${y} C${680 + index * 10} ${y - 90 - index * 8} ${900 - index * 6} ${y + 40} ${1060 - index * 16} ${y - 50}`,
      tone.base,
      15,
    );
  });
  const bowl =
    shape(
      'M520 440 C560 600 1060 600 1104 440 C1000 500 620 500 520 440 Z',
      ['#C08A5A', '#8A5836'],
      '#5E3A24',
      4,
    ) +
    stroke(
      'M560 490 C700 560 920 560 1060 492 M600 530 C720 580 900 580 1020 532 M548 462 C700 530 930 530 1080 462',
      '#E0B285',
      5,
      0.6,
    );
  return (
    outdoors('nest', DAWN, false) +
    shape(
      `M-20 640 C400 540 900 620 ${WIDTH + 20} 560 V640 C1100 690 500 620 -20 720 Z`,
      ['#A87148', '#7A4A2C'],
      '#5E3420',
      4,
    ) +
    ribbons.join('') +
    bowl
  );
}

function palace(): string {
  const column = (x: number) =>
    rounded({ x, y: -20, width: 84, height: 690, radius: 8 }, ['#6A5E9E', '#4B4279'], '#322B58', 4) +
    rounded({ x: x - 16, y: 640, width: 116, height: 40, radius: 8 }, '#5A5090', '#322B58', 4);
  const dark = (x: number) =>
    stroke(`M${x} 0 V130`, '#8A7FC0', 4) + disc(x, 150, 24, ['#6E65A6', '#4F4784'], '#322B58', 3);
  // The crescent is a bright disc partly covered by a second one in a colour like the window's,
  // shifted right and up. Swapping the two would show a full moon.
  return (
    ground(['#2E2A56', '#453D76']) +
    disc(MIDDLE, 300, 210, ['#4F4A8C', '#8D7FC4'], '#8A7FC0', 12) +
    disc(MIDDLE + 40, 270, 84, '#FFF3C4') +
    disc(MIDDLE + 74, 250, 78, '#56508F') +
    [190, 440, 1100, 1350].map(column).join('') +
    [360, 600, 1020, 1270].map(dark).join('') +
    ground(['#5B5190', '#3B3468'], 660, 100)
  );
}

const treeFoot = () =>
  outdoors('old tree', DAWN) +
  oval(MIDDLE, 330, 420, 330, '#FFF6C0', 0.3) +
  treeOfLight(MIDDLE, 610, 2.3, TONES.purple) +
  flowers('old tree', GAY, 34);

/** Story scenes that use the background of a battle. */
const battlefield = (bgid: number) => () => battleBackground(bgid).body;
/**
 * The number is part of the seed, so each background gets its own arrangement of flowers.
 */
const inBloom = (bgid: number) => () => battleBackground(bgid).body + flowers(`bloom${bgid}`, GAY, 46);

/** The story scenes, by number. */
const PLACES: Record<string, () => string> = {
  1: garden,
  2: clouds,
  3: night,
  4: () => scene('room', 'story').body,
  5: faded,
  6: mist,
  7: lake,
  8: forest,
  9: library,
  10: nest,
  11: palace,
  12: treeFoot,
  13: meadow,
  14: skyAtDawn,
  // Dunes, market, snow, clock tower, sea of clouds, grey garden and maple mountain; then three of them in bloom.
  104: battlefield(4),
  105: battlefield(5),
  106: battlefield(6),
  107: battlefield(7),
  108: battlefield(8),
  109: battlefield(9),
  112: battlefield(12),
  204: inBloom(4),
  206: inBloom(2),
  209: inBloom(9),
};

/**
 * An id without an entry shows the garden. Keys are compared as strings, so '1' finds an entry but
 * '01' falls back.
 */
export function storyScene(id: string): Drawing {
  return { width: WIDTH, height: HEIGHT, body: (PLACES[id] ?? garden)() };
}
