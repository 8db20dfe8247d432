/*
 * Chooses the look of a flower from its id and name and draws its blossom. species settles the
 * kind, tone, side and number of blossoms, and blossom passes the tone to the drawing of that
 * kind. Most drawings build a petal that points up from 0, 0 and let ring turn copies of it round
 * that point, with the outer layers painted first. The same id and name lead to the same result,
 * because the random numbers are seeded with the id.
 */
import { SeededRandom } from '#rules/random';
import { HUES, hueTone, shade, TONES, type Tone } from '../colour';
import { disc, glow, place, shape, stroke } from '../svg';

/** A ring of equal petals. The first one points up. */
export function ring(count: number, petal: string, turn = 0): string {
  // The angles are in degrees and start at turn: five petals stand at 0, 72, 144, 216 and 288. The
  // petal has to be drawn from 0, 0 outwards, because it is rotated about that point.
  return Array.from({ length: count }, (_, i) => place(petal, { rotate: turn + (i * 360) / count })).join('');
}

/**
 * Pass undefined as the colours to keep the default pair while setting another width.
 */
const petal = (path: string, tone: Tone, colours = [tone.light, tone.base], width = 2.2) =>
  shape(path, colours, tone.dark, width);

/**
 * The definition has to be part of the output, because the disc refers to it by url for its fill.
 */
function centre(radius: number, tone: Tone = TONES.yellow): string {
  const { definition, url } = glow([
    [0, tone.light],
    [0.7, tone.base],
    [1, tone.dark],
  ]);
  return definition + disc(0, 0, radius, url, tone.line, 1.8);
}

/**
 * A fixed tone, so the middle of a sunflower stays brown whatever the colour of its petals.
 */
const SEEDS: Tone = { light: '#C98F63', base: '#9B6240', dark: '#7A4A2C', line: '#5E3420' };

/** Blossoms seen from the front, about 90 px wide, round the point 0, 0. */
export const BLOSSOMS = {
  round: (tone: Tone) =>
    ring(5, petal('M0 -6 C-24 -14 -24 -46 0 -42 C24 -46 24 -14 0 -6 Z', tone)) +
    ring(5, stroke('M0 -10 L0 -22', tone.dark, 2, 0.6)) +
    centre(11),

  daisy: (tone: Tone) =>
    ring(
      12,
      shape('M0 -8 C-10 -16 -10 -44 0 -45 C10 -44 10 -16 0 -8 Z', ['#fff', tone.light], tone.dark, 2.2),
    ) + centre(14),

  // Fourteen petals stand about 25.7 degrees apart. The shorter ring is turned by 12.8, half of
  // that, so its petals fall between those behind.
  sunflower: (tone: Tone) =>
    ring(14, petal('M0 -12 C-12 -22 -8 -42 0 -50 C8 -42 12 -22 0 -12 Z', tone)) +
    ring(
      14,
      petal('M0 -12 C-9 -20 -6 -34 0 -40 C6 -34 9 -20 0 -12 Z', tone, [tone.base, tone.dark], 1.4),
      12.8,
    ) +
    centre(18, SEEDS),

  rose: (tone: Tone) =>
    ring(5, petal('M0 0 C-32 -6 -30 -44 0 -42 C30 -44 32 -6 0 0 Z', tone)) +
    ring(4, petal('M0 4 C-24 0 -22 -30 0 -29 C22 -30 24 0 0 4 Z', tone, [tone.light, tone.dark]), 40) +
    shape(
      'M-13 2 C-14 -14 12 -18 14 -2 C14 12 -8 14 -8 2 C-8 -6 6 -8 7 0',
      [tone.base, tone.dark],
      tone.line,
      2.2,
    ),

  // The drawing reaches from -48 to 22, so it is moved down by 10 to sit more evenly round 0, 0.
  tulip: (tone: Tone) =>
    place(
      petal(
        'M-30 -38 C-40 6 -16 22 0 22 C16 22 40 6 30 -38 C22 -34 18 -26 14 -20 C10 -34 4 -42 0 -48 C-4 -42 -10 -34 -14 -20 C-18 -26 -22 -34 -30 -38 Z',
        tone,
      ) + petal('M0 -48 C-20 -28 -20 4 0 20 C20 4 20 -28 0 -48 Z', tone, [tone.light, tone.dark]),
      { y: 10 },
    ),

  // The three back petals stand at 60, 180 and 300 degrees and the three front ones at 0, 120 and
  // 240. The six stamens start at 30, which puts each between two neighbouring petals.
  lily: (tone: Tone) =>
    ring(3, petal('M0 0 C-18 -14 -12 -40 0 -52 C12 -40 18 -14 0 0 Z', tone, [tone.base, tone.base]), 60) +
    ring(
      3,
      petal('M0 0 C-20 -14 -14 -42 0 -54 C14 -42 20 -14 0 0 Z', tone) +
        stroke('M0 -10 L0 -40', '#fff', 3, 0.7),
    ) +
    ring(6, stroke('M0 0 L0 -18', tone.line, 1.6) + disc(0, -19, 3, '#FFD257', '#B56C14', 1), 30),

  /** Many small blossoms in a ball. */
  ball: (tone: Tone) => {
    // The outline is 4 wide because the floret is later scaled by 0.42, which leaves about 1.7.
    const floret =
      ring(4, petal('M0 -2 C-26 -12 -22 -42 0 -38 C22 -42 26 -12 0 -2 Z', tone, undefined, 4)) +
      disc(0, 0, 8, '#FFF4C4');
    // The order decides the overlap: later florets cover earlier ones.
    const places = [
      [-26, 8],
      [26, 8],
      [0, 20],
      [-18, -16],
      [18, -16],
      [0, -32],
      [0, -4],
      [-34, -10],
      [34, -10],
    ];
    return places.map(([x, y]) => place(floret, { x, y, scale: 0.42 })).join('');
  },

  /** Many small blossoms along an upright stem. */
  spike: (tone: Tone) => {
    const floret = ring(4, petal('M0 0 C-16 -6 -14 -24 0 -26 C14 -24 16 -6 0 0 Z', tone, undefined, 3.4));
    // Even rows hold three florets and odd rows two, so they interlock. The test also works for
    // row -1, since -1 % 2 is -1 and counts as true. Rows get narrower towards the top: row 2
    // keeps the full 17 at y = 28, while row -2 shrinks it by the factor 0.44 to about 7.5 at y =
    // -28.
    const rows = [-2, -1, 0, 1, 2].flatMap((row) =>
      (row % 2 ? [-11, 11] : [-17, 0, 17]).map((x) => [x * (1 - (2 - row) * 0.14), row * 14]),
    );
    // Two smaller florets above the rows, at -42 and -52, close the tip.
    return (
      rows.map(([x, y]) => place(floret, { x, y, scale: 0.42 })).join('') +
      place(floret, { y: -42, scale: 0.34 }) +
      place(floret, { y: -52, scale: 0.24 })
    );
  },

  bell: (tone: Tone) =>
    petal(
      'M-24 -30 C-26 0 -40 14 -44 24 L-22 20 L-12 32 L0 22 L12 32 L22 20 L44 24 C40 14 26 0 24 -30 C12 -44 -12 -44 -24 -30 Z',
      tone,
    ) +
    stroke('M-10 -30 C-12 -8 -14 8 -18 18 M10 -30 C12 -8 14 8 18 18', tone.dark, 2.2, 0.6) +
    stroke('M-12 -32 C-6 -38 6 -38 12 -32', '#fff', 4, 0.7),

  // The factor side flips the x values, so one path serves for left and right. The outer pair
  // comes first, then the inner pair, and the middle petal covers the feet of both.
  lotus: (tone: Tone) =>
    place(
      [-1, 1]
        .map((side) =>
          petal(
            `M0 26 C${side * 30} 30 ${side * 58} 14 ${side * 60} -8 C${side * 40} -12 ${side * 12} 0 0 26 Z`,
            tone,
            [tone.light, tone.dark],
          ),
        )
        .join('') +
        [-1, 1]
          .map((side) =>
            petal(
              `M0 28 C${side * 20} 26 ${side * 46} 0 ${side * 38} -28 C${side * 20} -24 0 0 0 28 Z`,
              tone,
            ),
          )
          .join('') +
        petal('M0 28 C-24 10 -22 -24 0 -44 C22 -24 24 10 0 28 Z', tone, ['#fff', tone.light, tone.base]),
      { y: 6 },
    ),

  peony: (tone: Tone) =>
    ring(8, petal('M0 0 C-26 -10 -26 -46 -8 -45 C-4 -50 4 -50 8 -45 C26 -46 26 -10 0 0 Z', tone)) +
    ring(
      6,
      petal('M0 0 C-22 -8 -20 -32 -6 -32 C0 -36 8 -34 8 -31 C20 -30 20 -8 0 0 Z', tone, [
        tone.light,
        tone.dark,
      ]),
      22,
    ) +
    ring(5, petal('M0 0 C-14 -6 -12 -20 0 -20 C12 -20 14 -6 0 0 Z', tone, ['#fff', tone.light], 1.6)) +
    centre(6),

  // The hanging petals come first, then the upright ones, which cover the place where all of them
  // meet.
  iris: (tone: Tone) =>
    [-1, 1]
      .map((side) =>
        petal(
          `M0 0 C${side * 20} -10 ${side * 50} 2 ${side * 46} 30 C${side * 30} 36 ${side * 8} 22 0 0 Z`,
          tone,
          [tone.base, tone.dark],
        ),
      )
      .join('') +
    petal('M0 -2 C-16 10 -16 36 0 44 C16 36 16 10 0 -2 Z', tone) +
    stroke('M0 6 V28', '#FFD257', 5) +
    [-18, 18]
      .map((turn) => place(petal('M0 4 C-22 -8 -20 -40 0 -50 C20 -40 22 -8 0 4 Z', tone), { rotate: turn }))
      .join('') +
    petal('M0 4 C-14 -8 -12 -32 0 -40 C12 -32 14 -8 0 4 Z', tone, ['#fff', tone.light]),

  // Only the outer petals take the tone. The trumpet is yellow in every flower of this kind.
  daffodil: (tone: Tone) =>
    ring(
      6,
      shape('M0 -4 C-18 -14 -16 -40 0 -46 C16 -40 18 -14 0 -4 Z', ['#fff', tone.light], tone.dark, 2.2),
    ) +
    ring(8, petal('M0 0 C-12 -6 -11 -20 0 -21 C11 -20 12 -6 0 0 Z', TONES.yellow, undefined, 1.6)) +
    centre(9, TONES.yellow),

  /** Narrow petals in rows, open at night. */
  star: (tone: Tone) =>
    ring(12, petal('M0 0 C-9 -16 -8 -42 0 -54 C8 -42 9 -16 0 0 Z', tone, [tone.base, tone.light])) +
    ring(
      10,
      shape('M0 0 C-10 -12 -9 -32 0 -42 C9 -32 10 -12 0 0 Z', ['#fff', tone.light], tone.dark, 1.8),
      18,
    ) +
    centre(9),
};

/**
 * Follows the keys of BLOSSOMS, so a new drawing becomes a valid kind by itself. It also changes
 * the number of kinds, and with it the kind that species gives to ids without a known name.
 */
type BlossomKind = keyof typeof BLOSSOMS;

export interface Species {
  kind: BlossomKind;
  tone: Tone;
  /** Side on which the second blossom grows. */
  side: 1 | -1;
  /** Number of blossoms on one plant. */
  count: number;
  /** Whether the leaves float on water. */
  water: boolean;
}

/**
 * The first entry that matches wins, so the order matters for names that contain several of these
 * words.
 */
const NAMED: [word: RegExp, kind: BlossomKind, hue?: number][] = [
  [/百合/, 'lily', 350],
  [/雏菊|菊/, 'daisy', 60],
  [/玫瑰|蔷薇|月季/, 'rose', 5],
  [/薰衣草|藤/, 'spike', 300],
  [/向日葵|葵/, 'sunflower', 88],
  [/绣球/, 'ball', 240],
  [/莲|荷/, 'lotus', 350],
  [/桔梗|铃/, 'bell', 285],
  [/牡丹|芍药/, 'peony', 15],
  [/鸢尾/, 'iris', 290],
  [/水仙/, 'daffodil', 95],
  [/昙花/, 'star', 320],
  [/郁金香/, 'tulip', 352],
  [/樱|桃|梅/, 'round', 350],
];
/** Colours that a flower's name mentions. They override the colour of its kind. */
const TINTS: [word: RegExp, hue: number][] = [
  [/虹/, 300],
  [/流星|月光/, 265],
  [/蓝/, 235],
  [/金/, 80],
  [/晚霞/, 30],
  [/星河/, 285],
  [/水晶/, 205],
  [/极光/, 165],
  [/雪/, 225],
  [/永昼/, 50],
];
/**
 * Kinds that get one blossom per plant; the others get two or three.
 */
const SINGLE: BlossomKind[] = ['ball', 'sunflower', 'peony', 'lotus', 'star'];

/** The flower that a name describes. For other names, the id selects a flower, always the same one. */
export function species(id: number, name = ''): Species {
  // The draws come in a fixed order: hue if needed, chroma if needed, side, count. An added,
  // removed or moved draw would change the look of existing flowers.
  const random = new SeededRandom(`flower${id}`);
  const named = NAMED.find(([word]) => word.test(name));
  const kinds = Object.keys(BLOSSOMS) as BlossomKind[];
  // Without a known word the id runs through the 14 kinds in the order of BLOSSOMS: 0 gives
  // 'round', 16 gives 'sunflower'. The id must be a whole number and not negative, or no kind is
  // found.
  const kind = named?.[1] ?? kinds[id % kinds.length];
  // A tint goes before the hue of the kind: 蓝玫瑰 is a rose with hue 235 instead of 5. A hue is
  // drawn at random only when neither is known, and then those from 110 to 225 are left out.
  const hue =
    TINTS.find(([word]) => word.test(name))?.[1] ??
    named?.[2] ??
    (kind === 'sunflower' ? 88 : random.pick(HUES.filter((each) => each < 110 || each > 225)));
  // Hues between 68 and 112 leave the chroma to hueTone, and no number is drawn for it.
  return {
    kind,
    tone: hueTone(hue, { chroma: hue > 68 && hue < 112 ? undefined : random.pick([0.12, 0.14]) }),
    side: random.next() < 0.5 ? -1 : 1,
    count: SINGLE.includes(kind) ? 1 : 2 + (random.next() < 0.6 ? 1 : 0),
    water: kind === 'lotus' || kind === 'daffodil',
  };
}

export function blossom({ kind, tone }: Species): string {
  return BLOSSOMS[kind](tone);
}

/** One loose petal of a flower. */
export function loosePetal({ tone }: Species): string {
  const one =
    petal('M0 30 C-34 14 -34 -30 0 -40 C34 -30 34 14 0 30 Z', tone) + stroke('M0 16 V-18', '#fff', 3, 0.6);
  const pale = { ...tone, base: shade(tone.base, 0.04) };
  // The result holds three petals that overlap. The middle one has a changed base colour and no
  // white streak.
  return (
    place(one, { x: -20, y: 8, rotate: -38 }) +
    place(petal('M0 30 C-34 14 -34 -30 0 -40 C34 -30 34 14 0 30 Z', pale), {
      x: 22,
      y: 4,
      rotate: 34,
      scale: 0.9,
    }) +
    place(one, { x: 2, y: 20, rotate: 4, scale: 0.8 })
  );
}
