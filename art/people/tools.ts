// Things that a figure holds in its hand, drawn upright with the grip at 0, 0.
import { likeness } from '../likeness';
import { disc, oval, place, stroke } from '../svg';
import { bow } from './bow';
import { part } from './draw';
import { DYES } from './dyes';
import { type Cut, charm, darker, FINE, fabric, fold, fromQuality, GRAND, type Look } from './look';
import { motif } from './motifs';
import { along, at, cord, gem, sparkle, tassel } from './trims';

/**
 * Tones for fixed materials, such as the silver blade, the tan basket and the green flute, which
 * stay the same whatever colours the look has.
 */
const { gold, green, brown, silver, white, tan, lemon } = DYES;

/**
 * The point in the picture where the grip at 0, 0 ends up. It lies right of the centre line at
 * 200, so a positive angle, which turns clockwise, leans a tool away from the head: the star end
 * of the wand at 0, -98 turned by 34 degrees lands near 326, 299. Both `staff` and `tool` are
 * single slots, so a thing is drawn once and not mirrored to the other hand. `staff` comes before
 * the arm in `SLOTS` and `tool` comes last, which decides whether the hand covers the handle.
 */
const HAND = { x: 271, y: 380 };

/** A thing with a handle, drawn behind the hand. It leans outwards, away from the head. */
const gripped = (words: RegExp, rotate: number, draw: (look: Look) => string): Cut => [
  words,
  (look) => ({ staff: place(draw(look), { ...HAND, rotate }) }),
];

/** A thing that is drawn in front of the hand. */
const carried = (words: RegExp, draw: (look: Look) => string): Cut => [
  words,
  (look) => ({ tool: place(draw(look), HAND) }),
];

/**
 * A ready-made picture in place of a drawing, so the look has no influence on it. The offsets keep
 * the grip at the same relative spot for any size: the middle stays 18 right of the hand, and 62%
 * of the height lies above it. With the default of 84 the corner is at -24, -52.08, and the guitar
 * with 128 starts at -46, -79.36. A larger size therefore grows around the hand and does not drift
 * away from it.
 */
const thing = (words: RegExp, name: string, size = 84) =>
  carried(words, () => likeness(name, 18 - size / 2, -size * 0.62, size));

/**
 * Patterns are meant for one kind of thing: 蛋糕 here also matches the skirt word 蛋糕裙, so this table
 * should not be searched with the names of clothes. The pattern for `letter` is tied to the end of
 * the name, so 信 earlier in a name does not count. `foldingFan` turns seven blades about the
 * shared point 0, 0 in steps of 20 degrees and then leans the whole fan by 36, so the blades reach
 * from -24 to 96 degrees. Its gem comes last to cover the point where they meet.
 */
export const TOOLS = {
  wand: gripped(
    /魔杖/,
    34,
    (look) =>
      cord('M0 22 V-84', look.trim, 4) +
      bow(0, -70, look.main, 0.4) +
      charm(look, 0, -98, 2.4, look.mark ?? gold) +
      sparkle(28, -116) +
      sparkle(-22, -126, 5),
  ),
  sceptre: gripped(
    /权杖|手杖/,
    19,
    (look) =>
      cord('M0 140 V-150', look.trim, 5) +
      fromQuality(
        GRAND,
        look,
        cord('M0 -150 C-44 -160 -36 -214 -10 -218 M0 -150 C44 -160 36 -214 10 -218', gold, 4) +
          sparkle(0, -228, 9),
      ) +
      disc(0, -184, 22, '#FFFFFF99') +
      charm(look, 0, -182, 2, darker(look)) +
      bow(0, -140, look.accent, 0.5) +
      gem(0, -142, 4, look.main) +
      gem(0, 140, 4, look.main),
  ),
  sword: gripped(
    /剑/,
    32,
    (look) =>
      part('M-8 -24 L-9 -146 L0 -170 L9 -146 L8 -24 Z', silver) +
      fold('M0 -30 V-150', silver) +
      cord('M0 -20 V20', look.accent, 6) +
      cord('M-22 -30 Q0 -16 22 -30', gold, 5) +
      charm(look, 0, -24, 0.9) +
      gem(0, 24, 3.5, look.main),
  ),
  bow: gripped(
    /弓/,
    8,
    (look) =>
      stroke('M-22 -92 V92', gold.light, 1.6) +
      cord('M-28 -98 Q-24 -84 -6 -76 C30 -50 10 -20 0 0 C10 20 30 50 -6 76 Q-24 84 -28 98', gold, 5) +
      charm(look, 16, -50, 1.2) +
      charm(look, 16, 50, 1.2),
  ),
  parasol: gripped(
    /伞/,
    25,
    (look) =>
      cord('M0 -214 V22 q0 12 -10 10', brown, 3.5) +
      fabric(
        'M-66 -140 C-58 -216 58 -216 66 -140 q-17 -10 -33 4 q-17 -10 -33 2 q-16 -12 -33 -2 q-16 -14 -33 -4 Z',
        look,
      ) +
      fold('M0 -196 Q-28 -176 -33 -138 M0 -196 V-136 M0 -196 Q28 -176 33 -138', look.main) +
      bow(0, -110, look.accent, 0.4),
  ),
  roundFan: gripped(
    /团扇/,
    38,
    (look) =>
      cord('M0 18 V-40', brown, 3.5) +
      disc(0, -68, 36, ['#fff', look.main.light], look.main.line, 3) +
      charm(look, 4, -64, 1.9, look.main) +
      charm(look, -16, -84, 0.8, look.main) +
      tassel(0, 22, look.main),
  ),
  foldingFan: carried(/折扇/, (look) =>
    place(
      tassel(0, 10, look.accent) +
        [-60, -40, -20, 0, 20, 40, 60]
          .map((rotate, index) =>
            place(
              part('M0 0 L-13 -70 Q0 -78 13 -70 Z', index % 2 ? look.main : look.accent, undefined, 1.6),
              { rotate },
            ),
          )
          .join('') +
        charm(look, 0, -50, 1.4, darker(look)) +
        gem(0, 0, 3, look.main),
      { x: 6, rotate: 36 },
    ),
  ),
  lantern: gripped(/灯/, 0, (look) => {
    // This compares objects, not colours: only the very tone `DYES.red` gives red paper, and an
    // equal copy of it would give lemon. With other looks the main colour does not reach the
    // paper.
    const paper = look.main === DYES.red ? look.main : lemon;
    // The lantern hangs from the end of its stick at x 70, and the angle 0 given above keeps its
    // string upright. The pale glow has a radius of 42 around the middle of the paper at 70, -16.
    // It is painted before the paper, so it shows as a halo about 10 wide at the sides.
    return (
      cord('M-8 10 Q30 -70 72 -74', brown, 3.5) +
      stroke('M70 -74 V-46', brown.line, 1.6) +
      oval(70, -16, 42, 42, lemon.base, 0.3) +
      tassel(70, 18, darker(look)) +
      part('M58 -44 C32 -34 32 2 58 12 H82 C108 2 108 -34 82 -44 Z', paper) +
      fold('M62 -42 Q48 -16 62 10 M78 -42 Q92 -16 78 10', paper) +
      cord('M58 -44 H82 M58 12 H82', gold, 4) +
      charm(look, 70, -16, 1.1)
    );
  }),
  balloon: gripped(
    /气球/,
    22,
    (look) =>
      stroke('M0 10 C10 -50 -8 -90 0 -140 M2 -60 Q20 -84 28 -100', look.main.line, 1.5) +
      motif('star', look.accent, 32, -116, 2.2) +
      motif('heart', look.main, 0, -168, 3.8) +
      stroke('M-22 -182 q4 -10 12 -8', '#fff', 4, 0.8),
  ),
  bouquet: carried(/花束/, (look) =>
    place(
      part('M0 26 L-34 -40 H34 Z', DYES.ivory) +
        at(along([-32, -48], [32, -48], 4, -22), (x, y) => motif('leaf', green, x, y, 1.4, x * 2 - 45)) +
        at(
          [
            [-20, -44],
            [20, -44],
            [-10, -62],
            [12, -62],
            [0, -40],
          ],
          (x, y, index) =>
            motif(look.quality >= FINE ? 'rose' : 'flower', index % 2 ? look.accent : look.main, x, y, 1.35),
        ) +
        bow(0, 0, darker(look), 0.45),
      { x: 4, rotate: 24 },
    ),
  ),
  basket: gripped(
    /篮/,
    0,
    (look) =>
      cord('M-26 44 C-26 -16 34 -16 34 44', tan, 4) +
      at(along([-18, 36], [26, 36], 3, -6), (x, y) => charm(look, x, y, 1.3, look.main)) +
      part('M-34 42 H42 Q40 80 24 82 H-16 Q-32 80 -34 42 Z', tan) +
      fold('M-30 56 H38 M-26 69 H34 M-14 44 V80 M4 44 V80 M22 44 V80', tan) +
      bow(36, 42, look.accent, 0.36),
  ),
  book: carried(/书|日记/, (look) =>
    place(
      part('M-22 -34 H30 V34 H-22 Z', white) +
        part('M-28 -38 H25 V29 H-28 Z', look.main) +
        stroke('M-18 -31 H18 V22 H-18 Z', gold.base, 2) +
        charm(look, 0, -4, 1.3, gold),
      { x: 16, y: -14, rotate: 14 },
    ),
  ),
  flute: gripped(
    /笛/,
    40,
    (look) =>
      cord('M0 34 V-104', green, 7) +
      at(along([0, -36], [0, -84], 5), (x, y) => disc(x, y, 1.8, green.line)) +
      place(tassel(0, 0, look.accent), { y: -98, rotate: -40 }),
  ),
  lyre: carried(/竖琴/, (look) =>
    place(
      stroke('M-10 -52 V6 M0 -52 V10 M10 -52 V6', '#fff', 1.6) +
        cord('M-28 -62 C-8 -56 -44 8 0 12 C44 8 8 -56 28 -62 M-20 -52 H20', gold, 5) +
        motif('shell', look.main, 0, 12, 1.4),
      { x: 18, y: -6, rotate: 16 },
    ),
  ),
  dreamCatcher: gripped(
    /捕梦网/,
    32,
    (look) =>
      cord('M0 20 V-70', tan, 4) +
      disc(0, -98, 29, '#FFFFFF66', look.accent.dark, 5) +
      stroke('M0 -126 L17 -75 L-27 -106 H27 L-17 -75 Z', look.main.base, 1.5) +
      charm(look, 0, -98, 1) +
      motif('feather', look.main, 34, -72, 1.3, 90),
  ),
  teacup: thing(/茶杯/, 'teacup-without-handle', 64),
  juice: thing(/果汁/, 'tropical-drink', 74),
  teddy: thing(/小熊/, 'teddy-bear'),
  guitar: thing(/吉他/, 'guitar', 128),
  violin: thing(/小提琴/, 'violin', 108),
  lens: thing(/放大镜/, 'magnifying-glass-tilted-right', 76),
  cake: thing(/蛋糕/, 'shortcake', 72),
  carrot: thing(/胡萝卜/, 'carrot', 104),
  palette: thing(/调色盘/, 'artist-palette'),
  compass: thing(/罗盘/, 'compass', 62),
  letter: thing(/信$/, 'love-letter', 66),
  pan: thing(/锅/, 'shallow-pan-of-food', 92),
  chestnut: thing(/栗子/, 'chestnut', 62),
  crystalBall: thing(/水晶球/, 'crystal-ball', 74),
  potion: thing(/药瓶/, 'test-tube', 70),
  bubbles: thing(/泡泡/, 'bubbles'),
} satisfies Record<string, Cut>;
