/*
 * Draws hearts, flower wreaths, ticks and card parts for a view of bonds between roles. Most
 * entries go through `drawn`, which turns a ready string into a recipe of fixed size, so these
 * bodies are built once, when the module loads. The remaining entries use the shared recipes for
 * buttons, icons and scenes.
 */
import { HEART, halo, rays } from '../bonds';
import { TONES } from '../colour';
import { dot, icon, plain, type Recipe, round, type SkinBook, scene } from '../recipes';
import { disc, oval, place, rounded, shape, stroke } from '../svg';

/**
 * The returned recipe ignores the room it is offered, so the body must fit the width and height
 * given here.
 */
const drawn =
  (width: number, height: number, body: string): Recipe =>
  () => ({ width, height, body });

/**
 * Spreads copies evenly round the origin: 10 petals stand 36 degrees apart, 16 stand 22.5 apart.
 * The petal must be drawn away from the origin, or the copies would pile up, and the caller moves
 * the finished wreath into its picture.
 */
const petals = (count: number, petal: string) =>
  Array.from({ length: count }, (_, index) => place(petal, { rotate: (index * 360) / count })).join('');

/** A round lawn of petals under the figure. */
const dais =
  oval(200, 44, 196, 40, '#FFFFFF', 0.45) +
  `<g transform="translate(200 42) scale(1 .22)">${petals(16, disc(0, -140, 34, TONES.pink.light, '#F5A8BC', 4))}${disc(0, 0, 138, ['#FFFFFF', '#FFF1F4'], '#F5A8BC', 4)}</g>`;

/**
 * `heartEmpty` and `heartRim` use the same path in boxes of the same size, so they match when laid
 * over each other. The wreath of `chosen` reaches 57 + 20 = 77 from its centre, just inside the
 * half width of 80.
 */
export default {
  heartEmpty: drawn(96, 84, shape(HEART, ['#FFFFFF', '#FFE9EF'])),
  heartRim: drawn(
    96,
    84,
    shape(HEART, 'none', TONES.pink.line, 3.5) + stroke('M13 26 Q14 14 26 12', '#FFFFFF', 4),
  ),
  head: drawn(116, 116, disc(58, 58, 55, '#FFF9EA', '#E87C9B', 4)),
  chosen: drawn(160, 160, place(petals(10, disc(57, 0, 20, '#FFD3DF', '#E87C9B')), { x: 80, y: 80 })),
  dais: drawn(400, 88, dais),
  halo: drawn(256, 256, place(halo(128), { x: 128, y: 128 })),
  rays: drawn(400, 400, place(rays(198), { x: 200, y: 200 })),
  tail: drawn(
    26,
    26,
    shape('M0 2 H4 L24 22 L4 20 H0 Z', TONES.cream.light) +
      stroke('M4 2 L24 22 L4 20', TONES.cream.dark, 2.5),
  ),
  tickBox: drawn(
    30,
    30,
    rounded({ x: 2, y: 2, width: 26, height: 26, radius: 7 }, '#FFFFFF', TONES.cream.line, 2.5),
  ),
  tick: drawn(
    36,
    34,
    stroke('M6 18 L15 28 L31 6', TONES.green.line, 9) + stroke('M6 18 L15 28 L31 6', TONES.green.base, 5),
  ),
  red: dot(),
  lock: icon('locked'),
  flower: icon('cherry-blossom'),
  left: round('left'),
  right: round('right'),
  contract: round('right', 'yellow'),
  expand: round('left', 'yellow'),
  'card/detail': round('search', 'blue'),
  'card/base': round('back', 'blue'),
  'card/help': round('help', 'yellow'),
  'card/mist': drawn(
    256,
    120,
    shape('M0 0 H256 V120 H0 Z', ['#FFF9EA00', '#FFF9EAE6', '#FFF9EA', '#FFF9EA']),
  ),
  'card/book': icon('open-book'),
  night: scene('night'),
  flash: plain('#fff'),
} satisfies SkinBook;
