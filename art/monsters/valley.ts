/*
 * Maps ids to functions that draw one monster each. A function takes the face to use, joins its
 * pieces from back to front and returns the finished string. Tails, legs and other parts behind
 * the body therefore come first, and the face comes near the end. Coordinates are absolute within
 * the common square, so moving a body means moving its face and whatever it holds as well. Nothing
 * is kept between calls.
 */
import { hueTone, INK, TONES } from '../colour';
import { emoji } from '../emoji';
import { likeness } from '../likeness';
import { disc, oval, place, shape, stroke } from '../svg';
import {
  type Bestiary,
  ball,
  belly,
  block,
  both,
  deep,
  dull,
  egg,
  feet,
  fluff,
  GOLD,
  gloss,
  leaf,
  limb,
  part,
  SNOW,
  shaded,
  spots,
  star,
  vivid,
} from './parts';

/**
 * Tones used for several pieces of one monster are shared here, so that limbs and body cannot
 * drift apart in colour.
 */
const MUD = hueTone(58, { lightness: 0.77, chroma: 0.07 });
const FEATHERS = dull(270, 0.66);
const FROG = vivid(140);
const CRAB = vivid(28);
const WATER = vivid(235);

/** Monsters of the valley and the lake. */
export default {
  // The cap is painted over the top of the stalk and hides the edge where they join. The face sits
  // on the stalk, below the cap.
  1700001: (face) =>
    feet(TONES.cream, 98) +
    part('M82 112 C70 160 66 206 120 206 C174 206 170 160 158 112 Z', TONES.cream) +
    part('M26 112 C26 14 214 14 214 112 C214 138 26 138 26 112 Z', vivid(18)) +
    spots('#FFF9EA', [72, 82, 15], [124, 60, 12], [166, 92, 17], [112, 104, 9]) +
    face(114, 158, 'cheeky', 0.85) +
    emoji('lollipop', 26, 140, 60),

  // The two small eggs come before the ball, which spans x from 50 to 190 and covers their inner
  // halves. Only the outer halves stick out at the sides.
  1700002: (face) =>
    egg(120, 204, 92, 11, hueTone(225)) +
    both(egg(48, 160, 16, 12, MUD)) +
    ball(120, 138, 70, MUD) +
    spots(MUD.dark, [168, 166, 7], [154, 188, 4], [74, 180, 5]) +
    part(
      'M58 104 C74 54 166 54 182 104 Q168 116 156 102 Q142 118 126 102 Q108 118 96 102 Q76 118 58 104 Z',
      TONES.leaf,
    ) +
    leaf(122, 68, -36, 0.8) +
    leaf(122, 68, 40, 0.9) +
    emoji('blossom', 142, 66, 36) +
    face(112, 144, 'glad'),

  // All the foliage is one fluff call, so the six discs merge into a single outline. Split into
  // several calls, they would show lines where they overlap. The bubble has a translucent fill and
  // comes after the face, so what lies under it still shows.
  1700003: (face) =>
    feet(TONES.wood) +
    fluff(
      TONES.leaf,
      [120, 84, 42],
      [70, 112, 38],
      [170, 110, 40],
      [58, 162, 38],
      [182, 162, 38],
      [120, 148, 56],
    ) +
    spots('#F2647F', [72, 96, 7], [164, 84, 7], [192, 150, 7], [178, 176, 6], [46, 170, 6]) +
    face(114, 140, 'sleepy') +
    disc(84, 166, 15, '#DDF4FFBB', '#8AD0F2') +
    emoji('zzz', 14, 30, 50),

  1700004: (face) =>
    fluff(dull(290, 0.86), [196, 190, 12], [216, 172, 7]) +
    part(
      'M112 52 C104 36 122 22 140 28 C128 34 132 46 142 56 C204 80 186 150 196 170 C176 176 172 166 162 184 C142 200 134 180 120 192 C100 204 96 182 82 188 C56 194 48 170 50 128 C50 86 76 58 112 52 Z',
      dull(290, 0.84),
    ) +
    egg(44, 140, 15, 10, dull(290, 0.84)) +
    gloss(68, 100) +
    face(110, 120, 'cheeky'),

  // The segments run from the tail to the head, so each one overlaps the one behind it and the
  // head covers the last. Their hues alternate by index as 45, 80, 45. Each foot is painted before
  // its own segment, which hides the upper part of it.
  1700005: (face) =>
    [
      [204, 184, 24],
      [172, 172, 31],
      [130, 178, 33],
    ]
      .map(
        ([x, y, radius], i) =>
          egg(x, 208, 9, 6, deep(30)) +
          ball(x, y, radius, vivid(i % 2 ? 80 : 45)) +
          disc(x + 6, y - 12, 6, '#FFF3C8'),
      )
      .join('') +
    stroke('M60 84 q-8 -26 -22 -30 M96 82 q6 -26 22 -32', deep(30).line, 4) +
    ball(36, 52, 9, CRAB) +
    ball(120, 48, 9, CRAB) +
    ball(78, 132, 56, vivid(45)) +
    gloss(40, 112) +
    face(72, 134, 'cross', 0.9),

  // The ring at the top and the ball at the bottom precede the body and the rim, which cover their
  // ends. Of the ball, which spans y from 175 to 209, only the part below the rim at 182 remains
  // visible.
  1700006: (face) =>
    both(part('M70 104 C40 70 8 84 16 104 C8 122 30 142 66 130 Z', SNOW)) +
    limb('M104 56 a17 19 0 1 1 32 0', GOLD, 6) +
    ball(120, 192, 17, deep(60)) +
    part('M120 54 C176 54 168 130 182 160 H58 C72 130 64 54 120 54 Z', GOLD) +
    block(44, 158, 152, 24, 12, vivid(75)) +
    gloss(84, 94) +
    face(116, 118, 'sad', 0.85),

  // The beak must follow the face, because it covers the mouth that 'cross' brings with it. The
  // four small balls zigzag by index: their x values are 44, 63, 82 and 101, and their y values
  // alternate between 178 and 191.
  1700007: (face) =>
    stroke('M100 190 v22 m-14 0 h22 M140 190 v22 m-14 0 h22', GOLD.line, 6) +
    shaded('M170 160 L232 128 L222 156 L236 166 L218 178 L224 194 L164 190 Z', FEATHERS) +
    part('M104 54 L92 18 L116 38 L126 10 L134 40 L156 26 L146 60 Z', FEATHERS) +
    egg(116, 122, 74, 76, FEATHERS) +
    belly(102, 164, 44, 28) +
    shaded('M150 120 C190 110 206 150 198 178 C172 182 146 162 150 120 Z', FEATHERS) +
    [5, 86, 160, 240].map((hue, i) => ball(44 + i * 19, 178 + (i % 2) * 13, 13, vivid(hue))).join('') +
    face(100, 100, 'cross') +
    part('M114 116 C96 104 66 114 50 130 C70 142 102 140 114 130 Z', GOLD) +
    stroke('M56 130 L106 124', GOLD.line, 2.5),

  // At scale 1.25 the eyes lie 30 to each side of 114, at x = 84 and 144, close to the middles of
  // the two bumps at 82 and 150. The body is painted over the lower part of the bumps, so they
  // seem to grow out of it.
  1700008: (face) =>
    both(egg(52, 182, 26, 26, FROG) + egg(48, 207, 26, 8, FROG)) +
    fluff(FROG, [82, 96, 26], [150, 96, 26]) +
    egg(118, 148, 76, 60, FROG) +
    oval(114, 180, 46, 25, '#FFFBE0') +
    both(egg(92, 206, 14, 8, FROG)) +
    face(114, 114, 'startled', 1.25) +
    likeness('musical-notes', 6, 26, 58),

  // The dark disc is a patch over the right eye, which lies at 116 + 24 * 0.9, about 138. Its
  // radius of 15 covers the whole eye at this scale. If the face moves or changes size, the disc
  // and its strap have to follow.
  1700009: (face) =>
    feet(deep(150)) +
    limb('M46 168 L20 96', TONES.wood, 6) +
    stroke('M28 160 L56 150', TONES.wood.line, 7) +
    egg(122, 148, 66, 58, hueTone(120)) +
    shape('M62 172 H182 L170 190 H74 Z', '#F2647F') +
    part(
      'M24 96 C50 84 76 44 122 44 C168 44 194 84 220 96 C196 118 170 98 150 108 C130 116 110 102 92 110 C66 116 48 112 24 96 Z',
      vivid(160),
    ) +
    stroke('M122 50 L84 100 M122 50 V102 M122 50 L162 98 M122 46 q2 -18 16 -22', vivid(160).line, 3) +
    face(116, 138, 'bold', 0.9) +
    stroke('M112 112 L184 150', INK, 4) +
    disc(138, 137, 15, INK),

  // Odd tentacles differ from even ones in hue and are 10 longer, so the ends alternate between y
  // = 198 and 208. They start at y = 136 and are painted before the dome, whose wavy edge hides
  // their upper ends.
  1700010: (face) =>
    [66, 94, 122, 150, 176]
      .map((x, i) => limb(`M${x} 136 q-14 20 0 36 t-4 ${26 + (i % 2) * 10}`, hueTone(i % 2 ? 335 : 240), 7))
      .join('') +
    part(
      'M42 132 C34 22 206 22 198 132 Q182 156 160 140 Q140 158 120 142 Q100 158 80 140 Q56 156 42 132 Z',
      hueTone(250),
    ) +
    gloss(64, 90) +
    face(114, 104, 'glad', 0.9) +
    disc(26, 64, 13, '#E6F9FFAA', '#8AD0F2') +
    disc(204, 42, 17, '#E6F9FFAA', '#8AD0F2'),

  // Legs, arm and claw are given for the left side and doubled together. The shell comes
  // afterwards and covers the places where they are attached.
  1700011: (face) =>
    both(
      limb('M62 176 l-24 10 l-6 22 M78 188 l-14 8 l-2 14', CRAB, 6) +
        limb('M62 146 Q34 136 36 108', CRAB) +
        part('M36 116 C4 112 2 70 22 54 L36 84 L52 54 C72 72 68 112 36 116 Z', CRAB),
    ) +
    egg(120, 158, 72, 46, CRAB) +
    part('M86 118 C86 82 150 82 152 118 Z', SNOW) +
    stroke('M106 96 V116 M120 93 V116 M134 96 V116', INK, 6) +
    block(66, 112, 88, 10, 5, dull(270, 0.55)) +
    face(116, 152, 'cross', 0.9) +
    block(84, 178, 26, 12, 4, GOLD) +
    ball(112, 187, 9, GOLD),

  // Each reed is drawn upwards from 0, 0 and then placed with its foot at y = 212, so the rotation
  // makes it lean about its foot. A negative angle leans to the left. The reeds come first and
  // stand behind the body.
  1700012: (face) =>
    [
      [52, -14],
      [186, 12],
      [162, 4],
    ]
      .map(([x, rotate]) =>
        place(stroke('M0 0 V-160', TONES.leaf.line, 4) + block(-9, -176, 18, 52, 9, MUD), {
          x,
          y: 212,
          rotate,
        }),
      )
      .join('') +
    part(
      'M112 40 C160 50 164 130 168 180 C196 200 180 214 150 212 H84 C50 214 46 198 68 182 C62 120 66 48 112 40 Z',
      deep(290),
    ) +
    oval(110, 112, 40, 34, '#F1E9FF') +
    face(108, 108, 'startled', 0.72) +
    leaf(70, 212, -30) +
    leaf(166, 212, 26, 1.2),

  // The rings go from the narrow foot upwards, each wider than the one before and painted over it.
  // The white curve on a ring spans half its width: for x = 126 and rx = 60 it runs from 96 to
  // 156. The large egg and the cloud then cover the top of the column.
  1700013: (face) =>
    [
      [126, 200, 24, 12],
      [114, 178, 42, 17],
      [126, 150, 60, 22],
    ]
      .map(
        ([x, y, rx, ry]) =>
          egg(x, y, rx, ry, WATER) +
          stroke(`M${x - rx / 2} ${y + ry / 3} q${rx / 2} 8 ${rx} 0`, '#fff', 3, 0.8),
      )
      .join('') +
    egg(120, 96, 84, 46, WATER) +
    fluff(SNOW, [76, 58, 16], [104, 50, 20], [138, 50, 19], [166, 60, 15]) +
    face(116, 98, 'bold', 0.9) +
    emoji('trident-emblem', 0, 112, 66),

  // The hair is in two pieces, because the head lies between them: the long back part is painted
  // first and the fringe after the head. The shell comes last, so it lies in front of the body.
  1700014: (face) =>
    shaded('M116 24 C190 20 196 100 200 150 C180 166 60 170 34 150 C44 100 40 28 116 24 Z', WATER) +
    part(
      'M186 184 C180 150 206 138 214 130 C216 148 214 156 212 162 C224 160 232 162 238 168 C226 186 206 194 186 184 Z',
      hueTone(335),
    ) +
    part('M86 134 C64 190 100 216 146 212 C176 210 196 196 200 178 C168 186 152 170 148 134 Z', vivid(185)) +
    stroke('M96 172 q8 10 16 0 q8 10 16 0 M108 192 q8 10 16 0 q8 10 16 0', '#fff', 2.5, 0.8) +
    both(part('M66 98 L30 78 L40 100 L30 116 L68 116 Z', hueTone(335))) +
    egg(116, 96, 56, 48, hueTone(205, { lightness: 0.9 })) +
    part('M58 92 C54 20 178 20 174 92 C152 84 136 72 128 58 C112 78 84 88 58 92 Z', WATER) +
    star(156, 50, 0.8, hueTone(5)) +
    face(112, 106, 'sad', 0.85) +
    emoji('spiral-shell', 62, 136, 48),
} satisfies Bestiary;
