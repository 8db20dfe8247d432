/*
 * Draws headwear as SVG markup, with a word pattern beside each drawing so that a description can
 * be matched to it. Two makers wrap the drawings: hat fills one slot and leaves the hair alone,
 * while covering also fills the slots of tall hair so that nothing pokes through the crown.
 * Coordinates are those of the hair, with the head centred on x 200. Within a drawing the pieces
 * are joined from back to front, usually with the outfit's charm near the end so that it stays
 * visible.
 */
import type { Tone } from '../colour';
import { disc, oval, place, stroke } from '../svg';
import { bow } from './bow';
import { both, part } from './draw';
import { DYES, RAINBOW } from './dyes';
import { type Cut, charm, darker, FINE, fabric, fold, fromQuality, GRAND, type Look, SUPREME } from './look';
import { motif } from './motifs';
import { along, at, cord, fur, gauze, gem, pearls, sparkle, tassel } from './trims';

/**
 * Fixed tones for things whose colour belongs to the material, such as straw, gold, a chef's white
 * or the inside of an ear. The parts that should follow the outfit take look.main, look.accent or
 * look.trim instead.
 */
const { white, gold, pink, green, black, tan } = DYES;

/**
 * A tiny oval whose last argument of 0 makes it invisible. It gives covering a real drawing to put
 * in place of the hair, and it is built once because it does not depend on the look.
 */
const BLANK = oval(200, 64, 1, 1, '#fff', 0);
/**
 * Crown of a soft cap, from x 100 to 300. The lower edge bends upward: its control point is at y
 * 88, so the middle of the edge lies at y 102 while the ends are at 116. The top reaches about y
 * 36, a little above the top of the hair at 46, so the hair stays covered. A trim along the edge
 * has to follow the same bend.
 */
const DOME = 'M100 116 C92 10 308 10 300 116 Q200 88 100 116 Z';
/**
 * For pieces that leave the crown open, such as crowns, ears and pins. It returns the hat slot
 * alone, so buns, tufts and crests stay in view around the piece. Use covering for something that
 * closes over the head, or tall hair will show together with it.
 */
const hat = (words: RegExp, draw: (look: Look) => string): Cut => [words, (look) => ({ hat: draw(look) })];
/** A hat that covers the top of the head. It hides tall hair by filling its slots with an invisible drawing. */
const covering = (words: RegExp, draw: (look: Look) => string): Cut => [
  words,
  (look) => ({ hat: draw(look), knot: BLANK, tuft: BLANK }),
];
/**
 * The hoop that carries ears, bows and feelers. It crosses the middle of the head at y 56, a
 * little below the top of the hair. The drawings that use it put it first, so that whatever stands
 * on it hides the place where the two meet.
 */
const band = (tone: Tone) => cord('M110 116 C126 36 274 36 290 116', tone, 6);
/**
 * Position comes from the caller's own coordinates: the top hat calls it inside its tilted group,
 * so its feather leans with the hat, while the pirate hat gives places on the head and draws its
 * feathers first, to let the brim cover the quills.
 */
const plume = (x: number, y: number, tone: Tone) => motif('feather', tone, x, y, 3.2);
/**
 * One stem with two side branches, in a single path so that they share tone and thickness. It
 * covers the left side alone and has to be passed through both. The tip goes up to y -14, above
 * the zero line, and ornaments near 150 62 hide the foot where it meets the hair.
 */
const horn = (tone: Tone) =>
  cord('M150 62 C138 40 124 20 130 -14 M138 38 Q112 36 100 14 M128 14 Q146 4 150 -10', tone, 8);

/**
 * Paired parts are drawn at the left and mirrored by both. The top hat is drawn around its own
 * origin, then moved to 218 56 and tilted by 10 degrees, so its numbers are not head coordinates.
 * The phoenix crown turns one plume around 200 76, with the outer pairs first and the upright one
 * last, so the centre overlaps its neighbours; there the gem, 52 up from the pivot, lands at y 24.
 * The bridal veil writes its pair by hand, because it needs hatBack for the gauze behind the
 * figure as well as hat for the flowers.
 */
export const HATS = {
  straw: covering(
    /草帽/,
    (look) =>
      part('M56 104 C66 62 334 62 344 104 C340 132 270 108 200 108 C130 108 60 132 56 104 Z', tan) +
      part('M120 84 C120 6 280 6 280 84 Q200 100 120 84 Z', tan) +
      fold('M140 50 Q200 36 260 50 M72 104 Q90 92 112 92 M328 104 Q310 92 288 92', tan) +
      cord('M123 78 Q200 94 277 78', look.main, 12) +
      bow(262, 82, look.main, 0.7) +
      charm(look, 262, 82, 1),
  ),
  conical: covering(
    /斗笠/,
    (look) =>
      both(gauze('M66 104 Q52 190 60 260 Q80 268 96 256 L104 104 Z', white)) +
      part('M50 104 L200 4 L350 104 Q200 126 50 104 Z', tan) +
      fold('M200 6 L110 110 M200 6 L170 114 M200 6 L230 114 M200 6 L290 110', tan) +
      cord('M54 104 Q200 124 346 104', look.main, 3) +
      charm(look, 258, 78, 1.6, look.main),
  ),
  wizard: covering(
    /巫师帽/,
    (look) =>
      part('M52 108 C80 64 320 64 348 100 C330 128 260 106 200 108 C140 108 76 134 52 108 Z', look.main, [
        look.main.base,
        look.main.dark,
      ]) +
      fabric(
        'M126 88 C150 50 160 -22 232 -26 Q274 -24 286 10 Q262 -2 246 6 C246 36 264 62 274 88 Q200 104 126 88 Z',
        look,
      ) +
      cord('M132 82 Q200 98 269 82', look.accent, 12) +
      charm(look, 200, 88, 1.6, gold) +
      motif('star', gold, 288, 20),
  ),
  top: covering(/礼帽/, (look) =>
    place(
      part('M-76 0 Q0 -22 76 0 Q70 20 0 18 Q-70 20 -76 0 Z', look.main) +
        fabric('M-46 0 L-54 -66 Q0 -82 54 -66 L46 0 Q0 12 -46 0 Z', look) +
        cord('M-45 -8 Q0 3 45 -8', look.accent, 13) +
        fromQuality(GRAND, look, plume(52, -40, look.accent)) +
        charm(look, 30, -6, 1.6, look.trim),
      { x: 218, y: 56, rotate: 10 },
    ),
  ),
  beret: covering(
    /贝雷帽/,
    (look) =>
      cord('M196 26 l4 -14', green, 5) +
      fabric('M96 96 C76 44 170 12 250 28 C322 44 322 86 296 98 C250 70 150 70 96 96 Z', look) +
      cord('M106 92 C150 68 250 68 290 94', look.accent, 5) +
      charm(look, 266, 66, 1.6),
  ),
  cap: covering(
    /鸭舌帽/,
    (look) =>
      fabric('M102 106 C84 8 316 8 298 106 Q200 82 102 106 Z', look) +
      fold('M200 34 Q160 50 154 92 M200 34 Q240 50 246 92', look.main) +
      part('M118 102 Q200 72 282 102 Q270 124 200 116 Q130 124 118 102 Z', look.accent) +
      disc(200, 31, 6, look.accent.base, look.accent.line) +
      charm(look, 200, 68, 1.2, gold),
  ),
  captain: covering(
    /船长帽/,
    (look) =>
      part('M120 84 L96 48 Q200 -4 304 48 L280 84 Z', white) +
      part('M124 92 Q200 132 276 92 Z', black) +
      part('M118 72 Q200 58 282 72 L280 96 Q200 84 120 96 Z', look.main) +
      cord('M130 88 Q200 100 270 88', gold, 2) +
      charm(look, 200, 52, 1.5, gold),
  ),
  pirate: covering(
    /海盗帽/,
    (look) =>
      plume(286, 28, look.main) +
      plume(262, 14, white) +
      part('M62 92 Q110 76 130 36 Q200 -8 270 36 Q290 76 338 92 Q300 120 200 96 Q100 120 62 92 Z', black) +
      stroke('M76 92 Q118 80 136 42 Q200 2 264 42 Q282 80 324 92', gold.base, 4) +
      charm(look, 200, 58, 2, white),
  ),
  chef: covering(
    /厨师帽/,
    (look) =>
      part('M142 56 C96 40 116 -16 160 -4 C174 -36 228 -36 240 -4 C284 -16 304 40 258 56 Z', white) +
      fold('M166 48 L160 14 M200 46 V6 M234 48 L240 14', white) +
      part('M138 50 Q200 38 262 50 L264 80 Q200 68 136 80 Z', white) +
      charm(look, 200, 58, 1.1),
  ),
  knitted: covering(
    /绒线帽/,
    (look) =>
      fur(
        [
          [200, 18],
          [190, 12],
          [210, 12],
          [200, 4],
        ],
        13,
      ) +
      fabric(DOME, look) +
      cord('M106 110 Q200 82 294 110', look.accent, 18) +
      both(cord('M100 122 V190', look.main, 2) + fur([[100, 198]], 9)),
  ),
  nightcap: covering(
    /睡帽/,
    (look) =>
      fabric(
        'M102 108 C100 20 220 -10 290 30 Q340 66 340 140 Q316 104 294 92 L298 108 Q200 80 102 108 Z',
        look,
      ) +
      fur(along([108, 108], [292, 108], 14, -18), 9) +
      fur([[340, 148]], 13),
  ),
  toadstool: covering(
    /蘑菇帽/,
    (look) =>
      part('M76 104 Q200 140 324 104 Z', look.accent) +
      part('M62 98 C70 -24 330 -24 338 98 C330 124 270 96 200 96 C130 96 70 124 62 98 Z', look.main) +
      oval(130, 56, 22, 16, '#fff') +
      oval(210, 34, 24, 15, '#fff') +
      oval(282, 70, 19, 15, '#fff') +
      oval(196, 76, 12, 8, '#fff') +
      oval(88, 92, 9, 8, '#fff'),
  ),
  crown: hat(
    /王冠|星冠/,
    (look) =>
      fromQuality(
        SUPREME,
        look,
        part('M152 50 C140 -8 260 -8 248 50 Z', darker(look)) + both(sparkle(122, 22, 9)),
      ) +
      part(
        'M148 66 L134 16 Q156 42 168 34 L172 16 Q186 34 200 2 Q214 34 228 16 L232 34 Q244 42 266 16 L252 66 Q200 54 148 66 Z',
        gold,
      ) +
      both(
        pearls(
          [
            [134, 14],
            [172, 14],
          ],
          4.5,
        ) + gem(170, 48, 4, look.accent),
      ) +
      cord('M148 66 Q200 54 252 66', white, 6) +
      gem(200, 40, 7, darker(look)) +
      charm(look, 200, -4, 1.3),
  ),
  tiara: hat(
    /头冠/,
    (look) =>
      part(
        'M138 80 Q150 56 160 48 L170 60 Q184 50 200 26 Q216 50 230 60 L240 48 Q250 56 262 80 Q200 58 138 80 Z',
        look.trim,
      ) +
      pearls(along([142, 79], [258, 79], 14, -11), 3.2) +
      both(charm(look, 160, 46, 0.8)) +
      charm(look, 200, 44, 1.4),
  ),
  phoenix: hat(
    /凤冠/,
    (look) =>
      [-66, 66, -44, 44, -22, 22, 0]
        .map((rotate) =>
          place(part('M0 0 Q-20 -50 0 -78 Q20 -50 0 0 Z', gold, undefined, 2) + gem(0, -52, 4, look.main), {
            x: 200,
            y: 76,
            rotate,
          }),
        )
        .join('') +
      both(
        cord('M150 72 Q110 52 84 76', gold, 4) +
          pearls(along([84, 84], [84, 140], 8)) +
          tassel(84, 148, look.main),
      ) +
      cord('M142 84 Q200 62 258 84', gold, 8) +
      gem(200, 70, 9, look.main),
  ),
  wreath: hat(/花环|花冠/, (look) => {
    // A rainbow weave lets the flowers run through a longer list of tones; otherwise accent and
    // main take turns. The code below reads the length of the list, so either works without a
    // special case.
    const tones = look.weave === 'rainbow' ? RAINBOW : [look.accent, look.main];
    // Leaves come first so that the flowers lie on them. The leaves turn by 70 degrees a step,
    // which keeps neighbours from looking alike. Even flowers are larger, 1.8 against 1.3, and
    // with two tones the same parity picks the colour: of the seven, the four large ones take the
    // accent and the three small ones the main tone. The modulo keeps the index inside the list
    // when there are more flowers than tones.
    return (
      at(along([112, 104], [288, 104], 10, -44), (x, y, index) =>
        motif('leaf', green, x, y - 6, 1.4, index * 70),
      ) +
      at(along([120, 100], [280, 100], 7, -38), (x, y, index) =>
        charm(look, x, y, index % 2 ? 1.3 : 1.8, tones[index % tones.length]),
      )
    );
  }),
  pin: hat(
    /簪|海螺/,
    (look) =>
      pearls([...along([280, 104], [284, 150], 6), ...along([266, 108], [268, 138], 4)]) +
      charm(look, 284, 158, 0.7, look.main) +
      charm(look, 244, 70, 1.3) +
      charm(look, 270, 90, 2.4, look.main),
  ),
  bow: hat(
    /蝴蝶结/,
    (look) =>
      band(look.accent) +
      both(
        fabric('M200 50 C170 -4 116 0 120 44 C116 84 170 76 200 50 Z', look) +
          fold('M190 48 Q166 36 150 40', look.main),
      ) +
      disc(200, 50, 13, look.accent.base, look.accent.line) +
      fromQuality(2, look, charm(look, 200, 50, 1.2, look.main)),
  ),
  hairband: hat(/发箍/, (look) => band(look.main) + charm(look, 252, 66, 1.7) + charm(look, 274, 88, 1.1)),
  veil: [
    /头纱/,
    (look) => ({
      hatBack:
        gauze(
          'M140 60 C70 110 60 280 36 400 Q70 424 100 408 Q200 440 300 408 Q330 424 364 400 C340 280 330 110 260 60 Z',
          white,
          0.72,
        ) + both(pearls(along([42, 400], [100, 406], 7, 8))),
      hat: at(along([128, 86], [272, 86], 7, -28), (x, y, index) =>
        charm(look, x, y, index % 2 ? 1.1 : 1.5, index % 2 ? pink : white),
      ),
    }),
  ],
  halo: hat(
    /光环/,
    () =>
      cord('M146 18 a54 13 0 1 0 108 0 a54 13 0 1 0 -108 0', DYES.lemon, 6) +
      sparkle(258, 6, 9) +
      sparkle(140, 30, 6),
  ),
  headphones: hat(
    /耳机/,
    (look) =>
      cord('M100 160 C84 8 316 8 300 160', look.main, 10) +
      both(part('M112 146 C76 138 76 214 112 206 Z', look.accent) + charm(look, 98, 176, 0.9, white)),
  ),
  rabbitEars: hat(
    /兔耳/,
    (look) =>
      band(look.main) +
      both(
        part('M150 66 C112 20 116 -30 138 -32 C170 -26 180 24 176 56 Z', white) +
          part('M158 52 C134 20 132 -12 140 -16 C158 -8 166 24 166 50 Z', pink, undefined, 0),
      ) +
      bow(250, 68, look.main, 0.5),
  ),
  catEars: hat(/猫耳/, (look) =>
    both(
      part('M114 100 Q100 56 112 26 Q150 34 170 56 Q134 68 114 100 Z', look.main) +
        part('M122 78 Q116 56 120 42 Q140 48 150 58 Z', pink, undefined, 0),
    ),
  ),
  foxEars: hat(/狐耳/, (look) =>
    both(
      part('M114 100 Q88 44 104 -4 Q152 16 174 56 Q134 68 114 100 Z', look.main, [
        look.main.line,
        look.main.base,
        look.main.light,
      ]) +
        part('M122 80 Q108 48 113 22 Q138 38 150 58 L136 58 L138 68 L126 66 Z', white, '#fff', 0) +
        fromQuality(FINE, look, tassel(108, 104, DYES.red)),
    ),
  ),
  bearEars: hat(
    /熊耳/,
    (look) =>
      band(look.main) +
      both(
        disc(126, 60, 27, [look.main.light, look.main.base], look.main.line, 2.6) +
          disc(127, 62, 14, look.accent.base),
      ),
  ),
  antlers: hat(/鹿角/, (look) =>
    both(
      horn(tan) +
        motif('leaf', look.main, 130, 68, 1.4, -80) +
        motif('flower', pink, 150, 64, 1.4) +
        motif('flower', white, 102, 14, 0.9),
    ),
  ),
  dragonHorns: hat(/龙角/, (look) =>
    both(
      horn(look.accent) +
        part('M108 150 L66 120 L80 146 L62 152 L84 166 L76 180 L108 176 Z', look.accent) +
        charm(look, 150, 64, 1.3, look.trim) +
        pearls(
          [
            [130, -16],
            [99, 12],
          ],
          5,
        ),
    ),
  ),
  feelers: hat(
    /触角/,
    (look) =>
      band(look.accent) +
      both(
        cord('M168 58 Q166 16 138 8', look.accent, 3) +
          disc(134, 8, 12, [look.main.light, look.main.base], look.main.line),
      ),
  ),
} satisfies Record<string, Cut>;
