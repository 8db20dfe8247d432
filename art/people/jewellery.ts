// Small kinds of clothing. Pairs are drawn for the left side.
import { disc, oval, stroke } from '../svg';
import { bow } from './bow';
import { both, part } from './draw';
import { DYES } from './dyes';
import { type Cut, charm, darker, FINE, fabric, fold, fromQuality, type Look } from './look';
import { motif } from './motifs';
import type { SlotName } from './slots';
import { along, at, cord, fur, gauze, gem, pearls, tassel } from './trims';

/**
 * Fixed tones for metal, leather, skin marks and plain cloth. Pieces that should match the outfit
 * read their tones from the look.
 */
const { gold, white, black, pink, brown } = DYES;

/** Returns a function that creates cuts for one slot. */
const worn =
  (slot: SlotName) =>
  (words: RegExp, draw: (look: Look) => string): Cut => [words, (look) => ({ [slot]: draw(look) })];

/**
 * Whiskers, freckles, veils and stickers go into the glasses slot too, so a second face piece
 * would compete for the same place and not add to the first.
 */
const face = worn('glasses');
/**
 * White with an alpha of 40 in hex, 64 of 255 or about a quarter, so the eyes stay visible through
 * the glass.
 */
const LENS = '#FFFFFF40';
/**
 * Takes the drawing of the left lens, mirrors it together with its side arm, then adds the bridge
 * once, from x 187 to 213 across the centre. A lens has to reach from about x 139 to 187 to touch
 * both: the round one, with centre 163 and radius 24, does so exactly.
 */
const spectacles = (lens: string, colour: string) =>
  both(lens + stroke('M139 176 L118 170', colour, 3.4)) + stroke('M187 178 Q200 171 213 178', colour, 3.4);

/**
 * The monocle makes its tint by adding 99, an alpha of 60 percent, to the base colour, which works
 * only while that colour is written with six hex digits. In the mask, the outline and the eye
 * opening run in opposite directions within one path, and that cuts the hole under SVG's usual
 * fill rule; keep them opposed when redrawing. The shades use the outfit's charm as the lens, so
 * their shape changes with the motif, and their glint is mirrored along with it.
 */
export const FACE_PIECES = {
  round: face(/圆框镜/, (look) => spectacles(disc(163, 181, 24, LENS, look.main.line, 3.4), look.main.line)),
  square: face(/方框镜/, (look) =>
    spectacles(
      part('M138 164 H187 V192 Q187 201 178 201 H147 Q138 201 138 192 Z', look.main, LENS, 4),
      look.main.line,
    ),
  ),
  shades: face(/墨镜/, (look) =>
    spectacles(
      charm(look, 162, 182, 2.7, look.main) + stroke('M148 174 l8 -7', '#fff', 3, 0.8),
      look.main.line,
    ),
  ),
  monocle: face(
    /单片镜/,
    (look) =>
      disc(237, 181, 24, look.isNamed ? `${look.main.base}99` : LENS, gold.dark, 4) +
      stroke('M259 192 Q276 222 264 246', gold.dark, 2) +
      charm(look, 263, 252, 0.7),
  ),
  goggles: face(
    /护目/,
    (look) =>
      cord('M106 116 Q200 88 294 116', brown, 9) +
      both(
        disc(170, 102, 21, [DYES.ice.light, look.main.base], brown.dark, 6) +
          stroke('M160 98 q4 -8 14 -7', '#fff', 4, 0.8),
      ),
  ),
  veil: face(
    /面纱/,
    (look) =>
      gauze('M120 196 Q200 212 280 196 Q276 250 200 276 Q124 250 120 196 Z', look.main, 0.5) +
      pearls(along([122, 197], [278, 197], 17, 8), 2.4, look.trim) +
      charm(look, 200, 276, 0.7, look.trim),
  ),
  mask: face(
    /假面/,
    (look) =>
      motif('feather', look.accent, 292, 138, 2.6) +
      both(
        part(
          'M200 170 Q166 140 112 146 Q118 204 160 208 Q186 208 200 192 Z M142 180 Q146 164 160 161 Q178 160 184 182 Q182 198 166 200 Q146 200 142 180 Z',
          look.main,
          undefined,
          2,
        ) + pearls(along([122, 153], [188, 165], 7, -4), 2, gold),
      ) +
      gem(200, 178, 4, look.accent),
  ),
  patch: face(
    /眼罩/,
    (look) =>
      stroke('M186 134 L284 192', black.line, 3) +
      part('M215 164 Q238 156 260 168 Q260 204 238 204 Q214 200 215 164 Z', black) +
      charm(look, 238, 181, 0.9, gold),
  ),
  sticker: face(
    /贴纸/,
    (look) =>
      charm(look, 256, 210, 0.9, look.main) +
      charm(look, 242, 219, 0.5, look.main) +
      charm(look, 142, 211, 0.6, look.main),
  ),
  freckles: face(/雀斑/, () =>
    both(
      at(
        [
          [140, 206],
          [150, 211],
          [158, 205],
          [146, 201],
          [168, 208],
        ],
        (x, y) => disc(x, y, 1.7, brown.light),
      ),
    ),
  ),
  whiskers: face(
    /胡须/,
    () =>
      both(stroke('M148 204 L120 198 M148 210 H118 M148 216 L124 223', brown.dark, 2.2)) +
      oval(200, 202, 5, 3.4, pink.dark),
  ),
  mark: face(
    /花钿/,
    () => motif('lotus', DYES.red, 200, 152, 0.75) + both(pearls(along([132, 196], [142, 204], 3), 1.8)),
  ),
} satisfies Record<string, Cut>;

/**
 * Draws one earring, hung at x 114. Unlike the face pieces, these drawings do not call both, so
 * adding it here would put a second pair into a slot meant for one side.
 */
const ear = worn('earring');
/**
 * A short gold wire from y 194 to 212 with a bead at the top. It does not depend on the look, so
 * one string serves the hanging styles, whose ornaments begin close to the wire's lower end.
 */
const HOOK = stroke('M114 194 V212', gold.dark, 2) + disc(114, 194, 3, gold.base, gold.line, 1.2);

/**
 * The hoop is a single arc that ends 0.1 beside its start. SVG draws nothing for an arc with equal
 * end points, so the tiny offset is what makes the ring appear, and the large-arc flag sends it
 * the long way round, down to about y 222. The tassel comes before its charm, so that the charm
 * covers the knot.
 */
export const EARRINGS = {
  stud: ear(/耳钉/, (look) => charm(look, 114, 197, 0.75, look.main)),
  hoop: ear(/耳环/, (look) => cord('M114 196 a11 13 0 1 0 0.1 0', look.main, 2.4) + HOOK),
  drop: ear(/耳坠/, (look) => HOOK + charm(look, 114, 220, 0.95, look.main)),
  pearl: ear(/耳珠/, () => HOOK + pearls([[114, 208]], 3.5) + pearls([[114, 219]], 6)),
  tassel: ear(
    /流苏/,
    (look) => HOOK + tassel(114, 216, darker(look), 28) + charm(look, 114, 208, 0.6, look.main),
  ),
} satisfies Record<string, Cut>;

/**
 * Pieces in this slot are centred on x 200 and sit between the neck and the chest.
 */
const neck = worn('necklace');
/**
 * The plain band shared by the choker and the bell. Its middle hangs at about y 250, and both
 * pendants are placed just below that, so they must move with it.
 */
const choker = (look: Look) => cord('M186 247 Q200 254 214 247', look.main, 4.5);

/**
 * A look without its own mark falls back to the trim on the pearls and to gold on the collar,
 * because ?? steps in for null or undefined. The scarf is layered with care: the hanging end and
 * its threads come first, then the wrap around the neck, which hides the top of the end, and last
 * the fold line on the wrap.
 */
export const NECKLACES = {
  pendant: neck(
    /项链/,
    (look) => stroke('M183 252 Q200 292 217 252', gold.dark, 2.4) + charm(look, 200, 279, 0.95, look.main),
  ),
  pearls: neck(
    /珠链/,
    (look) =>
      pearls([...along([183, 252], [217, 252], 7, 10), ...along([178, 256], [222, 256], 10, 20)]) +
      charm(look, 200, 283, 0.75, look.mark ?? look.trim),
  ),
  choker: neck(/颈圈/, (look) => choker(look) + charm(look, 200, 260, 0.7, gold)),
  bell: neck(
    /铃铛/,
    (look) =>
      choker(look) +
      disc(200, 263, 9.5, [gold.light, gold.dark], gold.line) +
      stroke('M192 261 H208 M200 266 V271', gold.line, 1.8),
  ),
  collar: neck(
    /璎珞/,
    (look) =>
      cord('M180 253 Q200 290 220 253', gold, 4) +
      both(gem(187, 266, 3, look.main) + tassel(188, 278, look.main, 12)) +
      charm(look, 200, 279, 1.1, look.mark ?? gold),
  ),
  bowTie: neck(/领结/, (look) => bow(200, 260, darker(look), 0.6)),
  scarf: neck(
    /围巾/,
    (look) =>
      fabric('M208 262 L214 326 L236 320 L228 258 Z', look) +
      stroke('M217 327 l1 8 M225 325 l1 8 M233 323 l1 8', look.main.dark, 3) +
      fabric('M172 242 Q200 254 228 242 Q242 256 230 268 Q200 282 170 268 Q158 256 172 242 Z', look) +
      fold('M174 256 Q200 268 226 256', look.main),
  ),
} satisfies Record<string, Cut>;

/**
 * Belts fill one slot, so whatever hangs from a belt, such as a pouch or a tassel, has to be part
 * of the same drawing.
 */
const waist = worn('belt');
/**
 * Runs from hip to hip with its middle at y 344. The leather buckle, from y 335 to 353, and the
 * bow of the ribbon belt are centred on that height and need to move along with this curve.
 */
const STRAP = 'M159 338 Q200 350 241 338';

/**
 * Hanging parts are drawn before what holds them where the joint should be hidden: the pouch gets
 * its flap after the bag, and the sash its charm over the top of the tassel. For jade, the red
 * string runs from y 344 to 392, the ring covers its middle, a small dark disc stands for the
 * hole, and the tassel starts where the string ends. The leather strap takes the main tone when
 * the look is named and cocoa otherwise.
 */
export const BELTS = {
  leather: waist(
    /皮带/,
    (look) =>
      cord(STRAP, look.isNamed ? look.main : DYES.cocoa, 10) +
      fromQuality(FINE, look, both(charm(look, 168, 356))) +
      part('M190 335 H210 V353 H190 Z', gold, undefined, 2) +
      stroke('M196 344 H210', gold.line, 2.4) +
      both(
        pearls(
          [
            [170, 341],
            [180, 343],
          ],
          1.8,
          gold,
        ),
      ),
  ),
  obi: waist(
    /腰封/,
    (look) =>
      part('M161 318 Q200 326 239 318 L243 350 Q200 360 157 350 Z', darker(look)) +
      cord('M160 336 Q200 346 240 336', gold, 2) +
      both(tassel(193, 352, look.accent, 28)) +
      charm(look, 200, 340, 1.1, gold),
  ),
  chain: waist(
    /腰链/,
    (look) =>
      pearls([...along([159, 340], [241, 340], 14, 8), ...along([158, 344], [240, 346], 15, 26)], 2.6, gold) +
      at(along([172, 368], [228, 368], 3, 12), (x, y) => charm(look, x, y, 0.7, look.main)),
  ),
  jade: waist(
    /玉佩/,
    (look) =>
      cord(STRAP, look.main, 4) +
      stroke('M178 344 V392', DYES.red.dark, 2) +
      disc(178, 374, 12, [DYES.mint.light, DYES.mint.dark], DYES.mint.line) +
      disc(178, 374, 3.6, DYES.mint.line) +
      tassel(178, 392, DYES.red, 28),
  ),
  pouch: waist(
    /腰包/,
    (look) =>
      cord('M159 336 Q200 356 242 346', brown, 6) +
      part('M152 346 H188 V374 Q170 386 152 374 Z', brown) +
      part('M150 344 H190 V358 Q170 368 150 358 Z', look.main, undefined, 2) +
      charm(look, 170, 362, 0.65),
  ),
  ribbon: waist(/蝴蝶腰带/, (look) => {
    // Chosen once so that strap, tails and bow match. This belt falls back to the accent, where
    // the leather one has a fixed brown.
    const tone = look.isNamed ? look.main : look.accent;
    // The tails start at y 346, behind the centre of the bow at 344, so the bow must come last to
    // cover their upper ends.
    return (
      cord(STRAP, tone, 11) +
      both(part('M197 346 L172 396 L184 392 L190 402 Z', tone, undefined, 2)) +
      bow(200, 344, tone, 0.85)
    );
  }),
  sash: waist(
    /绶带/,
    (look) =>
      cord('M170 262 Q196 312 236 342', look.accent, 11) +
      stroke('M170 262 Q196 312 236 342', gold.base, 2) +
      tassel(238, 352, gold) +
      charm(look, 236, 342, 1.2, gold),
  ),
} satisfies Record<string, Cut>;

/**
 * Drawn for the hand at the left, around x 130, without mirroring here.
 */
const hand = worn('bracelet');
/**
 * The wrist is tilted, so the right end lies 3 lower than the left. Bands that do not use this
 * path repeat the same slant in their own numbers.
 */
const WRIST = 'M120 359 Q132 368 147 362';

/**
 * The short glove is black only if look.main is the very same object as the black dye, since ===
 * compares identity; an equal copy would give a white glove. Both gloves share the outline of the
 * hand below y 368, so a change to the fingers belongs in both. Their patterns overlap as well:
 * 长手套 also fits the pattern of the short glove.
 */
export const HAND_PIECES = {
  beads: hand(
    /手链/,
    (look) => pearls(along([120, 360], [146, 363], 6, 4), 3.2, look.main) + charm(look, 130, 373, 0.5),
  ),
  bangle: hand(
    /手镯|手环/,
    (look) =>
      cord(WRIST, look.main, 3) +
      cord('M122 352 Q134 360 149 355', look.trim, 2) +
      gem(132, 365, 2.6, look.accent),
  ),
  corsage: hand(
    /腕花/,
    (look) =>
      cord(WRIST, look.main, 4) + motif('leaf', DYES.green, 120, 354, 0.8, -90) + charm(look, 130, 362, 1.1),
  ),
  bracer: hand(
    /护腕/,
    (look) =>
      part('M122 330 L140 326 L156 338 L147 366 Q130 370 117 361 Z', look.main) +
      stroke(WRIST, gold.base, 3) +
      gem(136, 346, 3.6, look.accent),
  ),
  glove: hand(
    /手套/,
    (look) =>
      part(
        'M123 346 L116 372 C110 393 136 400 141 382 C150 386 154 374 147 368 L152 351 Z',
        look.main === black ? black : white,
      ) +
      cord('M122 346 Q136 354 152 351', darker(look), 4) +
      charm(look, 131, 371, 0.5, darker(look)),
  ),
  longGlove: hand(
    /长手套/,
    (look) =>
      part('M129 320 L116 372 C110 393 136 400 141 382 C150 386 154 374 147 368 L159 325 Z', look.main) +
      pearls(along([129, 320], [158, 325], 6, 3), 3.4),
  ),
  paw: hand(
    /爪套/,
    (look) =>
      disc(129, 378, 19, [look.main.light, look.main.base], look.main.line, 2.4) +
      motif('paw', pink, 129, 380, 1.1) +
      fur(along([120, 356], [147, 361], 4), 5),
  ),
} satisfies Record<string, Cut>;

/**
 * Socks and stockings share this slot with the ankle rings, so their drawings include the foot as
 * well as the leg.
 */
const ankle = worn('anklet');
/**
 * Follows the ankle just above the foot, sagging slightly in the middle. The sock reuses it as its
 * coloured stripe, so it has to stay below the sock's upper edge at y 484.
 */
const ANKLE = 'M167 490 Q181 497 196 490';

/**
 * Socks and stockings use the same lines for the foot from y 520 to 545 and differ in where the
 * leg part starts, y 484 or 432. The stocking's stripes lie 16 apart and are 6 wide, which leaves
 * 10 of white between them. The ribbons are two zigzags that start on opposite sides and cross at
 * each turn, with the bow placed on the upper left end.
 */
export const ANKLETS = {
  bells: ankle(
    /脚铃/,
    (look) =>
      cord(ANKLE, look.main, 2.4) +
      at(along([170, 497], [192, 497], 3, 4), (x, y) => disc(x, y, 4, gold.base, gold.line, 1.3)),
  ),
  ring: ankle(/脚环/, (look) => cord(ANKLE, look.main, 4) + charm(look, 178, 495, 0.75)),
  ribbons: ankle(
    /绑带/,
    (look) =>
      cord('M166 452 L196 468 L167 484 L195 500 M197 452 L166 468 L196 484 L168 500', look.main, 2.2) +
      bow(168, 452, look.main, 0.3),
  ),
  socks: ankle(
    /短袜/,
    (look) =>
      part('M166 484 L167 520 C156 532 150 544 166 545 H195 L197 484 Z', white, '#fff', 2) +
      pearls(along([167, 483], [196, 483], 5, 2), 4.4) +
      stroke(ANKLE, look.main.base, 3),
  ),
  stockings: ankle(
    /长袜/,
    (look) =>
      part('M163 432 L167 520 C156 532 150 544 166 545 H195 L199 432 Z', white, '#fff', 2) +
      stroke('M167 440 H195 M168 456 H194 M169 472 H193 M169 488 H193', look.main.base, 6),
  ),
} satisfies Record<string, Cut>;
