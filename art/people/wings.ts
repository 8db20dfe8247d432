// Wings are drawn for the left side, and wide enough to be visible beside long hair.
import type { Tone } from '../colour';
import { disc, oval, place, stroke } from '../svg';
import { part } from './draw';
import { DYES } from './dyes';
import { type Cut, charm, FINE, fold, fromQuality, GRAND, type Look } from './look';
import { motif } from './motifs';
import { along, cord, gauze, pearls, sparkle } from './trims';

/**
 * A fixed tone for metal, so that the cords and charms of the sixfold wings and the large gear
 * ignore the dye of the piece.
 */
const { gold } = DYES;

/**
 * Turns a function that returns SVG text into a cut for the slot `wing`. The sparkles for `GRAND`
 * pieces come last, to lie on top, and have fixed places between x 28 and 56, so a new wing should
 * reach that far out to carry them.
 */
const wing = (words: RegExp, draw: (look: Look) => string): Cut => [
  words,
  (look) => ({
    wing:
      draw(look) + fromQuality(GRAND, look, sparkle(28, 300, 8) + sparkle(56, 168, 6) + sparkle(44, 420, 6)),
  }),
];

/** Copies of a shape that points left from the shoulder blade, one for each angle and size. */
const fan = (blade: string, ...blades: [rotate: number, scale: number][]) =>
  blades.map(([rotate, scale]) => place(blade, { x: 186, y: 310, rotate, scale })).join('');

/**
 * One feather with its root at 0, 0 and its tip near -180, -30, so that `fan` can turn and scale
 * it about the root. The folds start exactly in the notches of the lower edge, at -150 -10, -126 6
 * and -96 18, and must move with them. The colour runs from light to the base of `tip`, which lets
 * the ends have another dye.
 */
const pinion = (tone: Tone, tip: Tone) =>
  part(
    'M0 0 C-40 -36 -120 -46 -180 -30 Q-174 -12 -150 -10 Q-158 6 -126 6 Q-128 22 -96 18 Q-92 32 -62 24 Q-30 26 0 0 Z',
    tone,
    [tone.light, tone.base, tip.base],
  ) +
  fold('M-150 -10 L-96 -16 M-126 6 L-80 -4 M-96 18 L-60 6', tone) +
  stroke('M-50 -20 Q-110 -36 -164 -28', '#fff', 3, 0.7);

/**
 * In a `fan`, a positive angle lifts the blade and later blades cover earlier ones, so the order
 * of the pairs matters. With [0, 0.9], the tip of a leaf at x -176 lands at 186 - 158.4 = 27.6.
 * The clockwork blades step by index: x 50, 72, 94, 116 with angles 18, 14, 10, 6. The fox tails
 * bypass `wing`: they fill the slot `tail`, get no sparkles, and draw both sides themselves in
 * pairs of opposite angles, the lowest pair first.
 */
export const WINGS = {
  fairy: wing(
    /薄翼/,
    (look) =>
      gauze('M188 300 C150 220 50 170 18 200 C-2 240 60 322 188 312 Z', look.main, 0.8) +
      gauze('M188 308 C120 312 46 346 50 392 C62 428 150 396 190 322 Z', look.accent, 0.8) +
      stroke('M178 298 Q100 232 38 216 M110 254 Q70 256 44 250 M176 318 Q110 340 70 386', '#fff', 2.6) +
      charm(look, 48, 228, 1.1) +
      charm(look, 76, 384, 0.8, look.main),
  ),
  butterfly: wing(
    /蝶翼/,
    (look) =>
      part(
        'M190 310 C110 310 36 350 58 404 Q66 420 50 446 Q80 440 88 424 C130 430 176 386 194 330 Z',
        look.accent,
      ) +
      part('M190 300 C150 200 60 146 16 172 C0 200 22 226 20 250 C28 310 100 324 188 316 Z', look.accent) +
      part(
        'M176 298 C136 220 70 176 34 190 C30 260 60 304 176 304 Z',
        look.main,
        ['#fff', look.main.base],
        1.5,
      ) +
      fold('M170 298 L44 206 M160 298 L52 262', look.main) +
      pearls(along([22, 186], [48, 290], 6, 4), 3.5) +
      disc(88, 388, 17, look.main.light, look.main.line, 1.5) +
      charm(look, 88, 388, 1),
  ),
  feathered: wing(/羽翼|蒲公英/, (look) => {
    // Black wings are black to the tips; with any other main dye the feathers are white with tips
    // of ice, and the look shows only in the charm from `FINE` upwards. The test compares objects,
    // so it relies on the look holding the very object from `DYES`, not a copy.
    const tone = look.main === DYES.black ? look.main : DYES.white;
    return (
      fan(pinion(tone, look.main === DYES.black ? look.main : DYES.ice), [-18, 0.78], [6, 0.92], [30, 1.1]) +
      fromQuality(FINE, look, charm(look, 60, 216, 0.9, look.trim))
    );
  }),
  sixfold: wing(/六翼/, (look) =>
    fan(
      pinion(look.main, look.accent) +
        cord('M-30 -16 Q-110 -46 -178 -30', gold, 2) +
        charm(look, -140, -20, 0.8, gold),
      [-46, 0.95],
      [-6, 0.98],
      [36, 1.14],
    ),
  ),
  bat: wing(
    /蝠翼|龙翼/,
    (look) =>
      part(
        'M188 300 Q130 260 76 172 Q14 220 8 320 Q34 296 50 344 Q76 314 100 356 Q134 318 188 330 Z',
        look.main,
        [look.main.base, look.accent.base],
      ) +
      cord(
        'M186 300 Q130 260 76 172 Q14 220 9 318 M76 176 Q48 250 50 340 M78 178 Q88 270 100 352',
        look.main,
        3,
      ) +
      part('M68 178 L72 150 L86 178 Z', look.trim, undefined, 1.8),
  ),
  crystal: wing(/晶翼/, (look) =>
    fan(
      part('M-20 0 L-134 -22 L-180 0 L-134 20 Z', look.main, ['#fff', look.main.base, look.accent.base], 2) +
        stroke('M-24 0 H-176 M-134 -20 L-122 0 L-134 18', '#fff', 1.8),
      [-46, 0.8],
      [-22, 0.88],
      [48, 1.08],
      [2, 0.96],
      [26, 1.06],
    ),
  ),
  leaves: wing(/叶翼/, (look) =>
    fan(
      part('M0 0 C-50 -46 -130 -40 -176 0 C-130 36 -50 36 0 0 Z', look.main) +
        fold('M-10 0 H-164 M-70 0 l-26 -22 M-70 0 l-26 20 M-110 0 l-22 -16 M-110 0 l-22 14', look.main) +
        disc(-138, -8, 4, '#fff') +
        fromQuality(FINE, look, motif('flower', DYES.pink, -150, 0)),
      [-32, 0.82],
      [0, 0.9],
      [32, 1.08],
    ),
  ),
  bee: wing(/蜂翼/, () =>
    fan(
      gauze('M0 0 C-60 -50 -160 -50 -160 -4 C-160 40 -60 30 0 0 Z', DYES.ice, 0.85) +
        stroke('M-20 -2 H-110 l-24 -18 M-110 -2 l-26 16', DYES.ice.dark, 2) +
        oval(-132, -22, 10, 4, '#fff'),
      [-22, 0.78],
      [20, 1.02],
    ),
  ),
  paper: wing(
    /纸翼|纸鸢/,
    (look) =>
      part('M190 306 L24 186 L46 258 L10 288 L78 306 L66 366 L140 334 Z', look.main, [
        '#fff',
        DYES.ivory.base,
        look.main.light,
      ]) +
      stroke('M190 306 L46 258 M190 306 H78 M190 306 L66 366', look.main.base, 2.4) +
      cord('M68 366 C40 390 76 410 50 440', look.main, 2) +
      charm(look, 50, 444, 0.9, look.main),
  ),
  fins: wing(
    /鳍/,
    (look) =>
      gauze(
        'M188 304 Q110 200 24 186 Q46 222 14 246 Q48 268 20 304 Q60 312 46 356 Q84 346 88 392 Q130 340 188 320 Z',
        look.accent,
        0.85,
      ) +
      stroke(
        'M184 308 L30 192 M184 310 L20 246 M184 312 L26 304 M184 314 L50 354 M184 316 L90 386',
        look.main.base,
        2.4,
      ) +
      pearls(
        [
          [24, 186],
          [14, 246],
          [20, 304],
          [46, 356],
        ],
        4,
      ),
  ),
  clockwork: wing(
    /机械翼/,
    (look) =>
      [0, 1, 2, 3]
        .map((index) =>
          place(part('M-9 0 H9 L11 86 L0 108 L-11 86 Z', index % 2 ? look.main : look.accent, undefined, 2), {
            x: 50 + index * 22,
            y: 212 + index * 18,
            rotate: 18 - index * 4,
          }),
        )
        .join('') +
      cord('M186 306 L110 262 L48 208', look.main, 9) +
      motif('gear', gold, 48, 208, 2) +
      motif('gear', DYES.silver, 84, 240, 1.4),
  ),
  stole: wing(
    /披帛/,
    (look) =>
      gauze(
        'M190 250 C120 170 40 200 56 280 C66 330 100 350 70 396 C46 430 20 440 34 496 Q44 470 66 462 C60 440 104 416 106 376 C108 330 76 306 78 268 C84 214 140 220 190 276 Z',
        look.accent,
        0.85,
      ) +
      stroke('M110 218 C50 230 66 300 86 340 C104 390 50 420 44 464', '#fff', 2.4, 0.8) +
      charm(look, 34, 500, 0.9, look.trim),
  ),
  foxTails: [
    /狐尾/,
    (look) => ({
      tail: [-92, 92, -66, 66, -42, 42]
        .map((rotate) =>
          place(
            part(
              'M0 0 C-30 -40 -52 -90 -36 -126 L-42 -134 Q-26 -176 14 -190 Q6 -172 24 -150 L30 -156 C54 -100 30 -40 0 0 Z',
              look.main,
              ['#fff', look.main.base, look.main.base, look.main.dark],
            ) + fold('M-4 -60 Q-12 -100 0 -136', look.main),
            { x: 200, y: 410, rotate },
          ),
        )
        .join(''),
    }),
  ],
} satisfies Record<string, Cut>;
