/*
 * Draws the tiles, flowers and links of a flower-linking game, and two sketches that teach it. The
 * sketches build their chains from the same flower and link drawings as the skins, so the lesson
 * looks like the game.
 */
import { TONES } from '../colour';
import { lettering } from '../lettering';
import { HAND } from '../miniGame/demonstrations';
import { FLOWERS, flower, flowerPicture, halo, link } from '../miniGame/flowers';
import { rule, sketch } from '../miniGame/startPanel';
import { bar, barBack, type Recipe, ribbon, round, type SkinBook } from '../recipes';
import { place, rounded, shape, stroke } from '../svg';

/**
 * Keys are strings, so the plus sign turns them into numbers before 100 is added: '1' gives 1 and
 * 101, not '1100'.
 */
const flowers = Object.keys(FLOWERS).flatMap((base) => [+base, +base + 100]);

/** A chain of flowers of one kind, at the given points. */
function chain(id: number, scale: number, spots: [number, number][]): string {
  // Two spots at 70, 58 and 176, 58 become M70 58 L176 58.
  const path = `M${spots.map((spot) => spot.join(' ')).join(' L')}`;
  // The link comes first so that the flowers cover it, and its width shrinks with their scale.
  return link(path, 22 * scale) + spots.map(([x, y]) => place(flower(id), { x, y, scale })).join('');
}

const tile: Recipe = () => ({
  width: 145,
  height: 145,
  body: rounded({ x: 3, y: 3, width: 139, height: 139, radius: 22 }, ['#DFF3C2', '#C5E69C']),
});

/** A speech bubble that points down at the finger. */
const bubble: Recipe = () => ({
  width: 190,
  height: 126,
  body: shape(
    'M30 3 H160 Q187 3 187 30 V78 Q187 105 160 105 H110 L95 123 L80 105 H30 Q3 105 3 78 V30 Q3 3 30 3 Z',
    ['#FFFFFF', '#FFF0F3'],
    TONES.pink.dark,
    3,
  ),
});

/**
 * In the first sketch, the linked flowers are larger than the others, 0.68 against 0.55, to stand
 * out. The second must keep six spots in its left chain, since its caption says that six make one;
 * the right chain uses 101, the grown form of flower 1. The hand is added after the chain it
 * points at, so it lies on top.
 */
export default {
  ...Object.fromEntries(flowers.map((id) => [id, () => flowerPicture(id)])),
  rect: tile,
  black: () => ({
    width: 64,
    height: 64,
    body: rounded({ x: 0, y: 0, width: 64, height: 64, radius: 16 }, '#14503F', undefined, 0, 0.62),
  }),
  // The halo is drawn around its origin, so it is moved to the middle of a picture as large as the
  // tile.
  select: () => ({ width: 145, height: 145, body: place(halo(72), { x: 72.5, y: 72.5 }) }),
  横连: () => ({ width: 120, height: 30, body: link('M14 15 H106') }),
  bubble,
  track: barBack(),
  bar: bar('green'),
  ok: round('yes', 'green'),
  title: ribbon('连连花语'),
  guide1: sketch(
    () =>
      place(flower(2), { x: 70, y: 142, scale: 0.55 }) +
      place(flower(3), { x: 176, y: 142, scale: 0.55 }) +
      place(flower(2), { x: 282, y: 58, scale: 0.55 }) +
      place(flower(4), { x: 388, y: 58, scale: 0.55 }) +
      chain(1, 0.68, [
        [70, 58],
        [176, 58],
        [282, 142],
        [388, 142],
      ]) +
      place(HAND, { x: 418, y: 140, scale: 0.6, rotate: -30 }),
  ),
  // Few players guess that grown flowers are collected with a chain too.
  guide2: sketch(
    () =>
      chain(1, 0.46, [
        [38, 48],
        [100, 48],
        [162, 48],
        [162, 116],
        [100, 116],
        [38, 116],
      ]) +
      lettering('每连6朵，长出1朵', 100, 180, { size: 21 }) +
      stroke('M204 128 H238 M226 116 L239 128 L226 140', TONES.yellow.dark, 7) +
      chain(101, 0.6, [
        [298, 122],
        [400, 122],
      ]) +
      place(HAND, { x: 426, y: 128, scale: 0.5, rotate: -30 }) +
      lettering('把长出来的连起来', 350, 180, { size: 21 }),
  ),
  gg1: rule('按住一朵花，连起周围同色的花'),
  gg2: rule('在次数用完之前，集齐左边的目标'),
} satisfies SkinBook;
