/*
 * Turns an emoji name into SVG markup at a given place and size. The drawings made here and those
 * of the imported tables meet in OWN, where a later key replaces an earlier equal one; `likeness`
 * looks a name up there and falls back to `emoji`. Some drawings call `likeness` for a detail such
 * as a blossom. That works because OWN is read when a drawing is called, not when the module
 * loads, but a drawing that led back to its own name would never end. Calls of `emoji` inside a
 * drawing pass OWN by.
 */
import { TONES, type ToneName } from './colour';
import { emoji } from './emoji';
import { KEEPSAKES } from './keepsakes';
import { butterfly } from './nature/butterfly';
import { rainbowIn } from './nature/rainbow';
import { SPRIGS } from './nature/sprigs';
import { leafTree } from './places/growth';
import { cottage } from './places/ornaments';
import { block, EDGE, solid } from './solid';
import { disc, oval, place, shape, stroke } from './svg';
import { SYMBOLS } from './symbols';
import { UTENSILS } from './utensils';

/** A box with a bow. */
export const gift = (tone: ToneName) =>
  solid('M46 28 C20 30 18 4 32 6 C40 8 44 18 46 28 C48 18 52 8 60 6 C74 4 72 30 46 28 Z', 'cream') +
  block(12, 40, 68, 52, tone) +
  block(6, 26, 80, 20, tone) +
  shape('M39 26 H53 V92 H39 Z', TONES.cream.light, TONES[tone].line, 2.5);

/**
 * A function declaration, like `likeness`, which it calls for the blossom on its belly. The
 * blossom gets a size of 34 at 33, 47 and so spans x from 33 to 67, the middle of the pot.
 */
function teapot(): string {
  const { light, base, dark, line } = TONES.pink;
  // Handle and spout come first, so that the body covers their ends, and the lid follows to cover
  // the rim. The two strokes of the handle, 11 and 5 wide, leave a dark border of 3 on both sides.
  return (
    stroke('M76 44 C98 36 100 70 76 74', line, 11) +
    stroke('M76 44 C98 36 100 70 76 74', base, 5) +
    shape('M26 70 C12 66 14 46 4 40 L16 32 C26 40 24 50 32 52 Z', [base, dark], line, EDGE) +
    shape(
      'M50 32 C78 32 86 54 80 72 C76 90 66 92 50 92 C34 92 24 90 20 72 C14 54 22 32 50 32 Z',
      ['#fff', light, base],
      line,
      EDGE,
    ) +
    shape('M28 36 C32 20 68 20 72 36 C62 42 38 42 28 36 Z', [base, dark], line, EDGE) +
    disc(50, 17, 6.5, [TONES.yellow.light, TONES.yellow.base], TONES.yellow.line, 3) +
    likeness('cherry-blossom', 33, 47, 34)
  );
}

/** A purse with a bean on it, the garden's coin. */
const purse = () =>
  solid('M38 28 L28 6 Q50 14 72 6 L62 28 C100 52 96 95 50 95 C4 95 0 52 38 28 Z', 'yellow') +
  stroke('M35 29 H65', TONES.pink.dark, 7) +
  solid('M38 74 C28 62 36 44 52 48 C63 51 57 61 63 68 C70 77 52 90 38 74 Z', 'cream');

/**
 * Skirt and bodice meet at y = 46. The belt, from 42 to 51, is painted over that seam, and the bow
 * comes last. The dots must follow the skirt but have to be joined to one string first: an array
 * added to a string would put commas between them.
 */
const dress = () =>
  solid(
    'M34 46 H66 C68 62 82 76 92 88 C82 98 74 90 64 96 C56 100 44 100 36 96 C26 90 18 98 8 88 C18 76 32 62 34 46 Z',
    'blue',
  ) +
  [
    [40, 66],
    [58, 62],
    [28, 82],
    [50, 82],
    [72, 80],
  ]
    .map(([x, y]) => disc(x, y, 3.6, '#fff'))
    .join('') +
  solid('M33 6 C36 20 64 20 67 6 L76 12 C70 24 68 34 67 46 H33 C32 34 30 24 24 12 Z', 'blue') +
  block(30, 42, 40, 9, 'yellow') +
  solid('M50 26 C40 18 34 20 36 28 C36 36 42 36 50 30 C58 36 64 36 64 28 C66 20 60 18 50 26 Z', 'pink');

/** A folded map with islands and the way to one. */
const map = () =>
  shape(
    'M8 20 L36 10 V80 L8 90 Z M64 20 L92 10 V80 L64 90 Z',
    ['#FFFDF4', '#FCEBC4'],
    TONES.wood.line,
    EDGE,
  ) +
  shape('M36 10 L64 20 V90 L36 80 Z', ['#FBEBCB', '#F0D5A2'], TONES.wood.line, EDGE) +
  shape('M14 26 L32 20 V74 L14 80 Z M68 26 L86 20 V74 L68 80 Z', '#BDE9F8') +
  shape('M40 20 L60 27 V80 L40 73 Z', '#A2DBF0') +
  shape(
    'M14 38 C22 30 30 34 32 42 V56 C24 60 18 56 14 60 Z M40 50 C48 44 56 50 60 58 V72 C52 72 46 66 40 66 Z M68 34 C76 26 84 28 86 34 V48 C78 52 72 48 68 50 Z',
    [TONES.leaf.light, TONES.leaf.base],
    TONES.leaf.dark,
    1.6,
  ) +
  '<path d="M24 68 C36 52 44 40 52 40 S68 56 78 40" fill="none" stroke="#EE7393" stroke-width="4.4" stroke-linecap="round" stroke-dasharray="0.1 8"/>' +
  solid('M78 40 C66 26 68 12 78 12 C88 12 90 26 78 40 Z', 'pink') +
  disc(78, 22, 4, '#fff');

/** An open album of pressed flowers. */
const album = () =>
  solid('M4 26 C18 18 38 18 50 28 C62 18 82 18 96 26 V88 C82 82 62 82 50 92 C38 82 18 82 4 88 Z', 'pink') +
  shape('M11 22 C24 14 40 16 50 25 V84 C40 76 24 74 11 80 Z', ['#fff', '#FFF3DC'], TONES.wood.line, 2.6) +
  shape('M89 22 C76 14 60 16 50 25 V84 C60 76 76 74 89 80 Z', ['#fff', '#FFF3DC'], TONES.wood.line, 2.6) +
  emoji('blossom', 17, 28, 26) +
  stroke(
    'M20 62 C28 59 36 60 42 64 M20 70 C28 67 36 68 42 72 M58 38 C66 32 74 31 81 33',
    TONES.wood.base,
    3,
  ) +
  emoji('tulip', 57, 40, 28);

/** A calendar with a heart on one day. */
const calendar = () =>
  block(8, 16, 84, 78, 'white') +
  shape('M8 40 V25 C8 19 12 16 17 16 H83 C88 16 92 19 92 25 V40 Z', ['#CFEBFB', '#8FCDEE'], '#5E9FC4', EDGE) +
  [26, 50, 74].map((x) => stroke(`M${x} 8 V24`, '#5E9FC4', 8) + stroke(`M${x} 9 V22`, '#fff', 3.4)).join('') +
  [22, 41, 60, 79]
    .flatMap((x) => [53, 68, 83].map((y) => disc(x, y, 4.6, x === 60 && y === 68 ? 'none' : '#D9D2E8')))
    .join('') +
  solid('M60 80 C46 70 50 58 60 64 C70 58 74 70 60 80 Z', 'pink');

/** The garden's gold, with a bean on it. */
export const beanCoin = () =>
  disc(50, 50, 44, [TONES.yellow.light, TONES.yellow.base, TONES.yellow.dark], TONES.yellow.line, 4) +
  disc(50, 50, 34, 'none', '#FFF3C4', 3) +
  shape(
    'M36 62 C24 48 34 26 52 30 C66 34 58 46 66 54 C74 64 62 76 50 72 C44 70 40 68 36 62 Z',
    ['#FFF8DC', '#FFE9A0'],
    '#C47C1C',
    3,
  ) +
  stroke('M44 42 C46 38 50 37 53 39', '#fff', 4);

/**
 * The four toes are symmetrical about x = 50, as 16 with 84 and 36 with 64. They come after the
 * pad, so they would lie on top where their outlines touch it.
 */
const paw = () =>
  solid('M50 46 C62 46 78 62 76 76 C74 90 60 84 50 84 C40 84 26 90 24 76 C22 62 38 46 50 46 Z', 'pink') +
  [
    [16, 50],
    [36, 28],
    [64, 28],
    [84, 50],
  ]
    .map(([x, y]) => disc(x, y, 11, [TONES.pink.light, TONES.pink.base], TONES.pink.line, EDGE))
    .join('');

/** A crystal ball full of stars, on its cushion. */
const crystalBall = () =>
  solid('M22 78 H78 L88 96 H12 Z', 'yellow') +
  disc(50, 46, 40, [TONES.purple.light, TONES.purple.base, TONES.purple.dark], TONES.purple.line, EDGE) +
  oval(50, 64, 27, 15, TONES.purple.light, 0.5) +
  emoji('star', 26, 22, 44) +
  emoji('sparkles', 52, 46, 26) +
  stroke('M20 40 C22 28 30 19 40 16', '#fff', 5, 0.85);

/**
 * The bag's upper curve peaks at y = 16, just where the ends of the handle are, and is painted
 * over them. The pocket's upper edge peaks at 56.5, so the button at 62 sits on the pocket.
 */
const backpack = () =>
  stroke('M38 16 C38 2 62 2 62 16', TONES.pink.line, 6) +
  solid('M16 92 V46 C16 6 84 6 84 46 V92 C70 98 30 98 16 92 Z', 'pink') +
  solid('M28 90 V64 C28 54 72 54 72 64 V90 C62 94 38 94 28 90 Z', 'cream') +
  stroke('M32 40 H68', TONES.yellow.base, 8) +
  disc(50, 62, 5, TONES.yellow.base, TONES.yellow.line) +
  stroke('M25 44 C27 30 34 24 42 22', '#fff', 4, 0.8);

/**
 * The body starts at y = 32 and covers the last 2 units of the handle, which therefore seems to
 * come out of the bag.
 */
const bag = (tone: ToneName) =>
  stroke('M34 34 V22 C34 4 66 4 66 22 V34', TONES[tone].line, 5) + solid('M16 32 H84 L90 94 H10 Z', tone);

/**
 * The blue bag comes last and stands in front: it ends at about x = 68, while the yellow one
 * begins at about 50. The blossom is placed together with the blue bag, so it shrinks with it,
 * from 44 to about 36.
 */
const shoppingBags = () =>
  place(bag('yellow'), { x: 44, y: 36, scale: 0.56 }) +
  place(bag('blue') + likeness('cherry-blossom', 28, 42, 44), { scale: 0.82, x: -6, y: 8 });

/**
 * Built like the closed book in keepsakes.ts, with the pages showing at the right and below the
 * cover. The bookmark comes last, since it hangs from the cover at y = 78 over the pages down to
 * 98.
 */
const diary = () =>
  block(24, 12, 64, 82, 'cream') +
  stroke('M30 88 H80', TONES.wood.base, 2.5) +
  block(14, 6, 68, 78, 'purple') +
  stroke('M27 9 V81', TONES.purple.dark, 6) +
  likeness('cherry-blossom', 35, 20, 40) +
  stroke('M44 70 H68', '#fff', 5, 0.9) +
  shape('M66 78 H76 V98 L71 93 L66 98 Z', TONES.pink.base, TONES.pink.line, 2.5);

/**
 * The cottage comes from the scenery of the places. The scale and shift fit it into the square of
 * 100, so they need a check when the cottage changes its size. Two names share this picture.
 */
const home = () => place(cottage(TONES.pink), { x: -10, y: -8, scale: 0.6 });

/**
 * One outline for both notes. The large arcs are the heads, the stems are 10 wide, and the inner
 * edge from 78, 30 to 44, 38 leaves the beam between them. One note and several notes get the same
 * picture.
 */
const notes = () =>
  solid('M34 18 L88 6 V66 A14 12 0 1 1 78 55 V30 L44 38 V78 A14 12 0 1 1 34 67 Z', 'purple');

/** Own drawings in place of emojis whose colours are too bright for a garden. By emoji name, in a square of 100. */
const OWN: Record<string, (() => string) | undefined> = {
  ...SPRIGS,
  ...SYMBOLS,
  ...UTENSILS,
  ...KEEPSAKES,
  teapot,
  backpack,
  'shopping-bags': shoppingBags,
  'wrapped-gift': () => place(gift('pink'), { x: 4 }),
  'money-bag': purse,
  'paw-prints': paw,
  coin: beanCoin,
  'open-book': album,
  'spiral-calendar': calendar,
  'world-map': map,
  dress,
  // The y axis points down, so the negative value raises the rainbow by 20.
  rainbow: () => place(rainbowIn(100), { y: -20 }),
  'crystal-ball': crystalBall,
  'musical-note': notes,
  'musical-notes': notes,
  'notebook-with-decorative-cover': diary,
  house: home,
  'house-with-garden': home,
  'deciduous-tree': () => place(leafTree(TONES.leaf, false), { x: 50, y: 94, scale: 0.62 }),
  // Entries are called without arguments, so the two tones are fixed here.
  butterfly: () => butterfly(TONES.purple, TONES.pink),
};

/** Draws what an emoji name means: with our own drawing, or else the emoji with its colours turned. */
export function likeness(name: string, x: number, y: number, size: number, turn = 0): string {
  // A name without an own drawing gives undefined here instead of an error, and so leads to the
  // emoji.
  const own = OWN[name]?.();
  // Own drawings are 100 wide, so a size of 34 means a scale of 0.34, with x, y as the upper left
  // corner. `turn` affects emojis alone; own drawings keep their colours.
  return own ? place(own, { x, y, scale: size / 100 }) : emoji(name, x, y, size, turn);
}
