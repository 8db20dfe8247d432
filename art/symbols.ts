/*
 * Draws small pictures as SVG text, each in a square of 100 units, and offers them by emoji name
 * in `SYMBOLS`. A picture is a chain of joined strings, and what comes later in the chain is
 * painted over what comes before, so the order of the parts is part of the drawing. The table
 * holds functions, so a picture is built when its entry is called; these functions take no
 * arguments and keep no state. Several drawings are also parts of others: `heart`, `cloud`,
 * `droplet` and `goldStar` are shrunk and moved with `place`, so a change to their paths shows in
 * those pictures too.
 */
import { TONES, type Tone, type ToneName } from './colour';
import { block, EDGE, gloss, STEEL, solid } from './solid';
import { disc, place, shape, stroke } from './svg';

/** Red for hearts and roses. */
const RED: Tone = { light: '#FFB0BC', base: '#F5677F', dark: '#D84A66', line: '#A8324F' };

/**
 * Greener and cooler shades for the clover alone; the leaves of the rose use the shared 'leaf'
 * tone instead.
 */
const CLOVER: Tone = { light: '#7FD998', base: '#2FA968', dark: '#23895A', line: '#1A6843' };
const PAPER: Tone = { light: '#FFFFFF', base: '#FFE9E6', dark: '#F3CFCB', line: '#C08A8E' };

/**
 * Fills nearly the whole square, from about 4 to 96 across. Other pictures rely on this size when
 * they scale and place it, and the ribbon of `giftHeart` is fitted to its sides.
 */
const heart = (tone: ToneName | Tone) =>
  solid('M50 92 C12 66 2 46 6 29 C12 6 40 6 50 28 C60 6 88 6 94 29 C98 46 88 66 50 92 Z', tone) +
  gloss('M19 38 C18 28 23 22 30 21');

/** A few books, from thick to thin. */
const books = () =>
  place(block(-13, -44, 26, 88, 'green') + stroke('M-6 -28 H6 M-6 -20 H6 M-6 30 H6', '#fff', 4, 0.9), {
    x: 18,
    y: 50,
  }) +
  place(block(-14, -38, 28, 76, 'pink') + stroke('M-7 -22 H7 M-7 24 H7', '#fff', 4, 0.9), { x: 47, y: 56 }) +
  place(block(-12, -40, 24, 80, 'blue') + stroke('M-5 -26 H5 M-5 -18 H5 M-5 26 H5', '#fff', 4, 0.9), {
    x: 79,
    y: 54,
    rotate: -12,
  });

/**
 * The stem is one curve stroked twice, 9 wide in the dark colour and 4 wide in the light one,
 * which leaves an outline of 2.5 on either side. The light curve stops one unit earlier, so the
 * outline is a little thicker at the foot. Leaf and blossom follow, and the blossom hides the top
 * of the stem.
 */
const rose = () =>
  stroke('M50 50 C52 66 48 80 50 96', TONES.leaf.line, 9) +
  stroke('M50 50 C52 66 48 80 50 95', TONES.leaf.base, 4) +
  solid('M50 84 C56 64 74 60 88 66 C82 82 66 90 50 84 Z', 'leaf') +
  solid('M20 14 C34 18 38 4 50 4 C62 4 66 18 80 14 C86 42 74 62 50 62 C26 62 14 42 20 14 Z', RED) +
  shape('M34 18 C38 8 62 8 66 18 C66 34 34 34 34 18 Z', RED.dark, RED.line, 2.6) +
  stroke('M34 18 C34 42 50 46 66 46 M66 20 C66 30 60 36 54 38 M44 19 C46 15 54 15 56 19', RED.line, 3) +
  gloss('M26 30 C27 38 30 44 35 48', 4);

/** Two hearts that lean on each other. */
const friendship = () =>
  place(heart('yellow'), { x: 30, y: 0, scale: 0.66, rotate: 10 }) +
  place(heart('pink'), { x: 2, y: 34, scale: 0.62, rotate: -12 });

/**
 * `place` scales first, then rotates about the drawing's own corner (0, 0), then moves. A rotation
 * therefore also shifts the heart: the middle of the red one, (50, 50), shrinks to (35, 35), turns
 * to about (40.5, 28.4) and ends at about (40.5, 56.4). Whoever changes an angle has to adjust x
 * and y as well.
 */
const twoHearts = () =>
  place(heart(RED), { x: 0, y: 28, scale: 0.7, rotate: -10 }) +
  place(heart('pink'), { x: 52, y: 2, scale: 0.46, rotate: 12 });

/**
 * The ribbon's ends at x 7 and 93 follow the outline of the heart at that height. The bow comes
 * last and covers the middle of the ribbon.
 */
const giftHeart = () =>
  heart('pink') +
  stroke('M7 52 C34 62 66 62 93 52', TONES.yellow.line, 15) +
  stroke('M7 52 C34 62 66 62 93 52', TONES.yellow.base, 9) +
  solid('M50 58 C28 40 22 62 30 72 C38 76 46 68 50 60 C54 68 62 76 70 72 C78 62 72 40 50 58 Z', 'yellow');

/**
 * The star is drawn around the origin, so x and y give its centre and it reaches 24 × scale in
 * each direction. The largest one in `sparkles`, at (55, 52) with scale 1.7, reaches 40.8 and thus
 * spans 14.2 to 95.8 across.
 */
const spark = (x: number, y: number, scale: number) =>
  place(solid('M0 -24 C3 -8 8 -3 24 0 C8 3 3 8 0 24 C-3 8 -8 3 -24 0 C-8 -3 -3 -8 0 -24 Z', 'yellow'), {
    x,
    y,
    scale,
  });

const goldStar = () =>
  solid(
    'M50 6 C54 6 57 10 59 16 L66 33 L85 35 C95 36 97 44 90 50 L76 62 L80 81 C82 91 74 95 66 90 L50 80 L34 90 C26 95 18 91 20 81 L24 62 L10 50 C3 44 5 36 15 35 L34 33 L41 16 C43 10 46 6 50 6 Z',
    'yellow',
  ) + gloss('M38 40 L46 22', 5);

/**
 * The rays stand at 36 degrees and then every 72, which puts them in the gaps between the star's
 * five points.
 */
const glowingStar = () => {
  // Drawn above the origin, pointing up, so that rotating it about (50, 50) moves it around the
  // star. With its round end it reaches 43 + 5.5 = 48.5 from the centre, just inside the square.
  const ray = stroke('M0 -37 V-43', TONES.yellow.line, 11) + stroke('M0 -37 V-43', TONES.yellow.base, 4.5);
  const rays = [36, 108, 180, 252, 324].map((rotate) => place(ray, { x: 50, y: 50, rotate }));
  return rays.join('') + place(goldStar(), { x: 17, y: 16, scale: 0.66 });
};

const sparkles = () => spark(55, 52, 1.7) + spark(22, 28, 0.8) + spark(22, 80, 0.66);

const sparklingHeart = () => heart(RED) + spark(76, 26, 0.9) + spark(24, 76, 0.72);

const burst = () =>
  solid(
    'M50 2 L60 28 L84 12 L76 40 L99 48 L77 60 L88 86 L61 74 L50 98 L39 74 L12 88 L23 60 L1 50 L24 40 L14 12 L40 28 Z',
    RED,
  ) +
  solid('M50 26 L56 42 L72 36 L64 50 L74 62 L57 60 L50 74 L43 60 L26 64 L36 50 L28 36 L44 42 Z', 'yellow');

/**
 * The flap is painted over the fold lines and hides their upper ends. The heart is the seal: 50 ×
 * 0.44 + 28 = 50 puts its middle at the centre of the square.
 */
const envelope = () =>
  block(5, 16, 90, 70, PAPER) +
  stroke('M9 82 L38 52 M91 82 L62 52', PAPER.line, 3) +
  solid('M7 20 L46 58 Q50 62 54 58 L93 20 Q92 16 87 16 H13 Q8 16 7 20 Z', PAPER) +
  place(heart(RED), { x: 28, y: 28, scale: 0.44 });

/** A padlock with a keyhole. If it is closed, both ends of the shackle are in the body. */
const lock = (isOpen: boolean) => () => {
  // The body starts at y 42 and is painted over the shackle. Closed, both legs go down to 46 and
  // vanish in it. Open, only the left leg does; the right one stops at 34, and its round end, 7.5
  // further down, stays just above the body.
  const bow = isOpen ? 'M60 46 V27 C60 3 92 4 90 28 V34' : 'M28 46 V30 C28 2 72 2 72 30 V46';
  return (
    stroke(bow, STEEL.line, 15) +
    stroke(bow, STEEL.base, 8) +
    solid('M26 42 H74 Q86 42 86 54 V80 Q86 94 74 94 H26 Q14 94 14 80 V54 Q14 42 26 42 Z', 'yellow') +
    disc(50, 63, 8, TONES.wood.line) +
    stroke('M50 64 V78', TONES.wood.line, 8) +
    gloss('M24 58 C24 54 27 51 31 51')
  );
};

const clover = () => {
  // The leaf's tip is at the origin and the leaf grows upwards from it, so four rotations about
  // one point make the clover.
  const leaf =
    solid(
      'M0 0 C-30 -6 -34 -30 -20 -36 C-8 -40 0 -30 0 -26 C0 -30 8 -40 20 -36 C34 -30 30 -6 0 0 Z',
      CLOVER,
    ) + stroke('M0 -4 V-20', CLOVER.light, 3);
  // The extra 45 degrees set the leaves on the diagonals, which leaves the gap below free for the
  // stem.
  return (
    stroke('M50 48 C52 72 62 84 74 94', CLOVER.line, 9) +
    stroke('M50 48 C52 72 62 84 73 93', CLOVER.base, 3.5) +
    [0, 90, 180, 270]
      .map((rotate) => place(leaf, { x: 50, y: 44, rotate: rotate + 45, scale: 1.04 }))
      .join('')
  );
};

/**
 * Clapper and ring come first, so the body hides the parts that overlap it: of the clapper, which
 * spans 74 to 94, only what lies below 78 remains visible. The paint 'none' keeps the ring hollow.
 */
const bell = () =>
  disc(50, 84, 10, [TONES.yellow.base, TONES.yellow.dark], TONES.yellow.line, EDGE) +
  disc(50, 12, 7, 'none', TONES.yellow.line, 4) +
  solid('M50 16 C76 16 78 38 80 56 C82 68 92 70 92 78 H8 C8 70 18 68 20 56 C22 38 24 16 50 16 Z', 'yellow') +
  gloss('M32 50 C33 38 36 31 42 28');

/**
 * Legs and the two small bells are painted before the round case, which covers their inner parts.
 */
const alarmClock = () =>
  stroke('M24 84 L16 95 M76 84 L84 95', TONES.pink.line, 9) +
  disc(22, 22, 15, [TONES.yellow.light, TONES.yellow.base], TONES.yellow.line, EDGE) +
  disc(78, 22, 15, [TONES.yellow.light, TONES.yellow.base], TONES.yellow.line, EDGE) +
  disc(50, 54, 40, [TONES.pink.light, TONES.pink.dark], TONES.pink.line, EDGE) +
  disc(50, 54, 28, '#fff', TONES.pink.line, 3) +
  stroke('M50 36 V55 L62 62', TONES.wood.line, 6);

/**
 * A string and not a function, so it is made once at load and used for both swords. It points up
 * and is drawn around the origin, which is the pivot when it is rotated.
 */
const sword =
  shape('M-7 -52 L0 -64 L7 -52 V18 H-7 Z', [STEEL.light, STEEL.base], STEEL.line, EDGE) +
  stroke('M0 -50 V12', '#fff', 3) +
  stroke('M0 26 V42', TONES.wood.line, 13) +
  stroke('M0 26 V41', TONES.wood.base, 6) +
  stroke('M-16 21 H16', TONES.yellow.line, 13) +
  stroke('M-16 21 H16', TONES.yellow.base, 6);

/**
 * The pivots lie 6 to either side of the middle, so the two blades cross at x 50. The first sword
 * leans right, with its tip at about (87, 8), and the second mirrors it on top.
 */
const swords = () => place(sword, { x: 44, y: 56, rotate: 42 }) + place(sword, { x: 56, y: 56, rotate: -42 });

const shield = () => {
  // One path serves both rim and field. The field is scaled by 0.76 and moved by 50 × (1 - 0.76) =
  // 12, which keeps it centred and leaves an even-looking steel rim. The pale right half is placed
  // together with the field, so it shrinks with it.
  const edge = 'M50 4 C62 14 76 16 92 16 C94 56 82 82 50 96 C18 82 6 56 8 16 C24 16 38 14 50 4 Z';
  return (
    solid(edge, STEEL) +
    place(solid(edge, 'blue') + shape('M50 6 C62 15 76 18 90 18 C92 55 80 80 50 93 Z', '#fff5'), {
      x: 12,
      y: 12,
      scale: 0.76,
    })
  );
};

/**
 * The discs go from large to small, as each covers the middle of the one before. Their centre is
 * (46, 54) instead of (50, 50), which makes room for the arrow at the top right; its shaft starts
 * exactly in that centre.
 */
const target = () =>
  disc(46, 54, 42, '#fff', RED.line, EDGE) +
  disc(46, 54, 32, [RED.light, RED.base]) +
  disc(46, 54, 21, '#fff') +
  disc(46, 54, 11, RED.base) +
  stroke('M46 54 L80 20', TONES.blue.line, 8) +
  solid('M72 28 V14 L84 2 L86 14 L98 16 L86 28 Z', 'blue');

/**
 * Has no gloss of its own, because `rainCloud` and `dash` add different details on top.
 */
const cloud = () =>
  solid(
    'M40 76 C18 84 4 66 16 54 C6 36 28 24 40 34 C50 16 78 22 78 42 C98 44 98 72 78 74 C70 86 50 86 40 76 Z',
    STEEL,
  );

/**
 * Each drop is 27 wide after scaling, so x - 13 centres it on x. The index makes the middle drop
 * hang 8 lower than its neighbours. `droplet` is declared further down, which works because it is
 * read only when this function runs.
 */
const rainCloud = () =>
  [30, 52, 74]
    .map((x, drop) => place(droplet(), { x: x - 13, y: 58 + (drop % 2) * 8, scale: 0.27 }))
    .join('') + place(cloud() + gloss('M22 50 C24 43 29 40 35 40'), { x: 5, y: -20, scale: 0.9 });

/** A cloud of dust, left by a runner. */
const dash = () =>
  cloud() +
  stroke('M34 62 C28 56 32 48 40 48 M56 44 C62 40 68 44 68 50 M56 68 H70', '#fff', 5) +
  stroke('M4 84 H26 M2 28 H16 M84 88 H96', STEEL.dark, 5);

/**
 * The facets are white with partial opacity, so the blue below shows through and no separate blue
 * shades are needed.
 */
const gem = () =>
  solid('M24 12 H76 L96 38 L50 92 L4 38 Z', 'blue') +
  shape('M24 12 L32 38 H4 Z M76 12 L68 38 H96 Z M32 38 H68 L50 92 Z', '#fff6') +
  stroke('M6 38 H94 M24 14 L32 38 L50 88 L68 38 L76 14 M32 38 L50 14 L68 38', '#fff', 3, 0.85);

const trophy = () =>
  stroke('M22 22 C0 18 2 52 32 54 M78 22 C100 18 98 52 68 54', TONES.yellow.line, 11) +
  stroke('M22 22 C0 18 2 52 32 54 M78 22 C100 18 98 52 68 54', TONES.yellow.base, 4.5) +
  solid('M42 60 H58 L62 80 H38 Z', 'yellow') +
  block(24, 78, 52, 17, 'wood') +
  solid('M18 8 H82 C84 46 72 68 50 68 C28 68 16 46 18 8 Z', 'yellow') +
  place(heart('pink'), { x: 36, y: 18, scale: 0.28 }) +
  gloss('M28 20 C28 34 31 44 36 51');

/**
 * The three red balls sit on the tips of the crown's outline, so these coordinates have to move
 * along with the path.
 */
const crown = () =>
  solid('M8 28 L30 46 L50 12 L70 46 L92 28 L84 84 Q50 94 16 84 Z', 'yellow') +
  stroke('M19 74 Q50 83 81 74', TONES.yellow.line, 3) +
  [
    [8, 24],
    [50, 10],
    [92, 24],
  ]
    .map(([x, y]) => disc(x, y, 7, [RED.light, RED.base], RED.line, 3))
    .join('') +
  place(solid('M0 -12 L9 0 L0 12 L-9 0 Z', 'purple'), { x: 50, y: 56 });

/**
 * The wooden plates come last and cover the glass's ends: the glass runs from 12 to 88, the plates
 * take 3 to 17 and 83 to 97.
 */
const hourglass = () =>
  shape(
    'M24 12 C24 36 44 40 44 50 C44 60 24 64 24 88 H76 C76 64 56 60 56 50 C56 40 76 36 76 12 Z',
    ['#fff', '#DDF3FC'],
    TONES.blue.line,
    EDGE,
  ) +
  shape(
    'M31 26 C34 38 47 42 50 48 C53 42 66 38 69 26 Z M30 84 C32 74 46 70 50 64 C54 70 68 74 70 84 Z',
    TONES.yellow.base,
  ) +
  stroke('M50 48 V70', TONES.yellow.base, 4) +
  block(14, 3, 72, 14, 'wood') +
  block(14, 83, 72, 14, 'wood');

/**
 * The third line of writing is shorter, which leaves room for the red seal. The rods overlap the
 * sheet's ends and hide its cut edges.
 */
const scroll = () =>
  solid('M20 14 H78 V80 H20 Z', 'cream') +
  stroke('M32 32 H66 M32 46 H66 M32 60 H54', TONES.wood.base, 5) +
  block(10, 4, 80, 17, 'wood') +
  block(10, 78, 80, 17, 'wood') +
  disc(66, 66, 9, [RED.light, RED.base], RED.line, 3);

/**
 * The rim is a circle stroked twice, 10 and then 5 wide. The second has the fill 'none', since a
 * filled one would cover the glass.
 */
const magnifier = () =>
  stroke('M62 62 L88 88', TONES.wood.line, 18) +
  stroke('M64 64 L87 87', TONES.wood.base, 10) +
  disc(41, 41, 34, ['#fff', '#C9EEFC'], TONES.blue.line, 10) +
  disc(41, 41, 34, 'none', TONES.blue.base, 5) +
  gloss('M22 40 C22 30 29 23 38 22');

const letterBox = () =>
  block(42, 62, 15, 36, 'wood') +
  solid('M26 18 H74 Q96 18 96 42 V70 H26 Z', 'pink') +
  solid('M4 42 Q4 18 26 18 Q48 18 48 42 V70 H4 Z', 'purple') +
  shape('M12 44 Q12 27 26 27 Q40 27 40 44 V62 H12 Z', TONES.purple.line) +
  stroke('M74 44 V18', RED.line, 7) +
  solid('M74 8 H92 V24 H74 Z', RED);

/** A dove with a twig in its beak. */
const dove = () =>
  solid(
    'M14 36 C16 20 36 18 44 32 C54 10 72 4 92 6 C92 30 84 46 70 52 C74 64 84 74 94 80 C70 94 34 90 24 60 C22 52 20 46 14 44 L4 40 Z',
    { ...STEEL, light: '#fff', base: '#EDF1FA' },
  ) +
  stroke('M46 34 C50 48 60 54 70 52 M58 30 C64 28 72 24 78 18 M60 42 C68 38 74 34 80 28', STEEL.base, 3.5) +
  disc(27, 35, 3.6, TONES.wood.line) +
  stroke('M5 42 C6 54 10 62 18 68', TONES.leaf.line, 4) +
  solid('M9 54 C0 52 -2 62 2 66 C8 66 11 60 9 54 Z M14 64 C8 68 10 78 16 80 C21 76 20 68 14 64 Z', 'leaf');

const droplet = () =>
  solid('M50 4 C62 28 84 46 84 66 C84 84 69 96 50 96 C31 96 16 84 16 66 C16 46 38 28 50 4 Z', 'blue') +
  gloss('M28 66 C28 56 33 49 38 43', 7);

/**
 * `sign` is only stroked, never filled, so it has to be a path of lines. Signs with finer detail,
 * such as the male and female ones, pass a width of 9.
 */
const plate = (tone: ToneName | Tone, sign: string, width = 13) =>
  block(8, 8, 84, 84, tone) + stroke(sign, '#fff', width);

/**
 * The entries mix numbers and a string, so TypeScript gives x and y the type of both. The plus
 * signs turn them into plain numbers for `disc`.
 */
const popper = () =>
  solid('M8 94 L32 36 C46 40 62 56 66 70 Z', 'yellow') +
  stroke('M25 55 L48 77 M17 74 L29 85', TONES.pink.dark, 6) +
  stroke('M50 42 C48 28 56 22 52 8 M62 52 C74 44 80 52 94 44', TONES.purple.dark, 6) +
  stroke('M56 46 C66 34 70 34 72 20', TONES.blue.dark, 6) +
  [
    [32, 16, 'pink'],
    [88, 18, 'green'],
    [84, 68, 'pink'],
    [70, 8, 'yellow'],
  ]
    .map(([x, y, tone]) => disc(+x, +y, 5.5, TONES[tone as ToneName].dark))
    .join('');

/**
 * The halves of the needle share their base at the origin and are placed as one drawing, so they
 * turn together. Each is 26 long and stays within the dial's radius of 31.
 */
const compass = () =>
  disc(50, 10, 8, 'none', TONES.yellow.line, 5) +
  disc(50, 56, 41, [TONES.yellow.light, TONES.yellow.dark], TONES.yellow.line, EDGE) +
  disc(50, 56, 31, ['#fff', '#E9F7FE'], TONES.yellow.line, 3) +
  place(solid('M-9 0 L0 -26 L9 0 Z', RED) + solid('M-9 0 L0 26 L9 0 Z', 'blue'), {
    x: 50,
    y: 56,
    rotate: 35,
  }) +
  disc(50, 56, 4, '#fff');

/**
 * The tape crosses the top face and then hangs 16 down the right side, bending at the edge where
 * the two faces meet.
 */
const parcel = () =>
  solid('M50 6 L92 26 V72 L50 96 L8 72 V26 Z', 'wood') +
  shape('M50 48 L92 26 V72 L50 96 Z', '#0001') +
  stroke('M8 26 L50 48 L92 26 M50 48 V94', TONES.wood.line, EDGE) +
  shape('M26 17 L68 38 V54 L78 49 V33 L36 12 Z', ['#FFF3D6', '#FFE2AC'], TONES.wood.line, 2.6);

/** Symbols that the interface often shows, by emoji name, in a square of 100. */
export const SYMBOLS: Record<string, () => string> = {
  'red-heart': () => heart(RED),
  books,
  rose,
  handshake: friendship,
  'two-hearts': twoHearts,
  'heart-with-ribbon': giftHeart,
  'sparkling-heart': sparklingHeart,
  collision: burst,
  'love-letter': envelope,
  locked: lock(false),
  unlocked: lock(true),
  'four-leaf-clover': clover,
  bell,
  'alarm-clock': alarmClock,
  'crossed-swords': swords,
  shield,
  bullseye: target,
  'dashing-away': dash,
  'cloud-with-rain': rainCloud,
  star: goldStar,
  sparkles,
  'glowing-star': glowingStar,
  'gem-stone': gem,
  trophy,
  crown,
  'hourglass-not-done': hourglass,
  scroll,
  'magnifying-glass-tilted-left': magnifier,
  'open-mailbox-with-lowered-flag': letterBox,
  dove,
  droplet,
  'check-mark-button': () => plate('green', 'M27 52 L43 68 L73 34'),
  'cross-mark': () => plate(RED, 'M31 31 L69 69 M69 31 L31 69'),
  'party-popper': popper,
  compass,
  package: parcel,
  'male-sign': () =>
    plate('blue', 'M30 60 A15 15 0 1 0 60 60 A15 15 0 1 0 30 60 M56 49 L72 30 M54 27 H75 V48', 9),
  'female-sign': () => plate('pink', 'M34 38 A16 16 0 1 0 66 38 A16 16 0 1 0 34 38 M50 54 V80 M37 68 H63', 9),
};
