/*
 * Draws the monsters 1700029 to 1700043, with one function for each id that returns a string of
 * SVG. The caller passes in the face function, and the monster decides where the face goes, its
 * mood and its size, so the same body can be drawn with another kind of face. Pieces are joined
 * from back to front, and many joints look right only because a later piece covers the end of an
 * earlier one. The bestiary spreads this table after the forest's, so an id present in both would
 * be drawn from here.
 */
import { hueTone, INK, TONES } from '../colour';
import { emoji } from '../emoji';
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
  type Face,
  feet,
  fluff,
  GOLD,
  gloss,
  limb,
  type Mood,
  part,
  SNOW,
  shaded,
  spots,
  star,
  vivid,
} from './parts';

const JELLY = vivid(352);
const GOURD = vivid(135);
const PENGUIN = deep(255);
const TIN = dull(250, 0.8);
/**
 * Shared by the ram's legs and ear in 1700036 and the cloud 1700038, so a change here recolours
 * both.
 */
const STORM = hueTone(265, { lightness: 0.74, chroma: 0.05 });
const MOTH = hueTone(305, { lightness: 0.78, chroma: 0.05 });
/**
 * HUSK and OAK have the same hue and lightness and differ only in chroma, 0.05 against 0.11, which
 * makes the husk the greyer one.
 */
const HUSK = hueTone(50, { lightness: 0.7, chroma: 0.05 });
const OAK = hueTone(50, { lightness: 0.7, chroma: 0.11 });

/**
 * The path is drawn round the point 0, 0, so x and y say where the middle of the bolt goes, and
 * scaling leaves it there.
 */
const bolt = (x: number, y: number, scale: number) =>
  place(part('M4 -26 L-16 4 H-2 L-8 30 L18 -6 H4 L14 -26 Z', GOLD), { x, y, scale });

/** A snow bear, which opens its eyes only after its battle. */
const snowBear = (face: Face, mood: Mood) =>
  egg(130, 156, 86, 56, SNOW) +
  both(egg(70, 198, 28, 16, SNOW) + oval(68, 199, 12, 8, '#FFC9D6')) +
  ball(56, 56, 18, SNOW) +
  disc(56, 56, 8, '#FFC9D6') +
  egg(108, 98, 68, 56, SNOW) +
  part('M84 48 C110 0 190 8 212 74 C192 58 182 62 172 78 C150 54 116 42 84 48 Z', vivid(250)) +
  ball(212, 82, 12, GOLD) +
  star(150, 40, 0.4) +
  face(102, 102, mood) +
  oval(102, 110, 9, 6, INK) +
  emoji('snowman-without-snow', 84, 142, 66) +
  both(egg(78, 166, 20, 14, SNOW));

/** Monsters of the market, the mountain, the tower, the clouds, the grey garden and the vault. */
export default {
  // Ears, arms and body come before the head, which covers the tops of the body and the inner
  // parts of the ears. The head reaches from y 40 to 136 and the body starts at 116, so they
  // overlap by 20.
  1700029: (face) =>
    both(ball(76, 52, 20, JELLY) + egg(64, 146, 20, 15, JELLY)) +
    egg(120, 162, 52, 46, JELLY) +
    both(egg(86, 198, 22, 16, JELLY)) +
    belly(118, 168, 26, 24) +
    egg(118, 88, 58, 48, JELLY) +
    gloss(74, 76) +
    belly(112, 106, 20, 15) +
    face(112, 90, 'glad', 0.88) +
    spots('#fff', [152, 64, 3], [160, 78, 2], [150, 150, 3], [158, 166, 2]),

  // The spoon's handle ends at y 96, under the bowl, which reaches down to 78 + 22 = 100. The hat
  // band follows the three puffs to hide their lower edges, and the moustache follows the face to
  // lie over it.
  1700030: (face) =>
    feet(deep(140)) +
    limb('M72 150 L40 136 M168 146 q24 4 20 26', GOURD, 9) +
    limb('M40 140 L32 96', TIN, 4) +
    egg(28, 78, 20, 22, TIN) +
    fluff(
      GOURD,
      [90, 92, 20],
      [150, 92, 20],
      [82, 126, 20],
      [158, 126, 20],
      [86, 162, 22],
      [154, 162, 22],
      [120, 178, 28],
      [120, 120, 46],
    ) +
    part('M88 152 H152 L158 198 Q120 210 82 198 Z', SNOW) +
    fluff(SNOW, [88, 34, 22], [152, 34, 22], [120, 28, 24]) +
    block(84, 48, 72, 26, 6, SNOW) +
    face(116, 106, 'cross', 0.82) +
    shape(
      'M116 120 C100 112 96 134 80 126 C88 144 110 138 116 128 C122 138 144 144 152 126 C136 134 132 112 116 120 Z',
      deep(140).line,
    ) +
    part('M120 156 l-18 -8 v18 Z M120 156 l18 -8 v18 Z', vivid(18)),

  // The loose end of the scarf is drawn before the band, which hides where it starts. The nose
  // comes after the face because it begins in the middle of it and points to the left.
  1700031: (face) =>
    stroke('M74 156 L28 126 m14 9 l-4 -20 M166 156 L212 130 m-14 8 l4 -20', OAK.line, 6) +
    egg(120, 170, 56, 44, SNOW) +
    spots(INK, [112, 166, 4.5], [112, 188, 4.5]) +
    ball(118, 94, 48, SNOW) +
    part('M146 134 l20 42 l-22 6 l-12 -44 Z', vivid(18)) +
    block(76, 128, 86, 18, 9, vivid(18)) +
    place(part('M-30 0 L-22 -40 H22 L30 0 Z', vivid(235)), { x: 132, y: 58, rotate: 16 }) +
    face(112, 90, 'eyes', 0.8) +
    part('M112 98 L74 120 L116 112 Z', vivid(55)),

  // Feet, wings and ear pads are given for the left side only, inside both. The pads at y 100 come
  // after the headband to cover its ends at y 92, and the beak is laid over the face.
  1700032: (face) =>
    both(stroke('M70 214 h40 M70 214 q-8 0 -8 -7', TIN.line, 4) + egg(92, 202, 19, 8, vivid(60))) +
    both(shaded('M66 112 C40 112 18 130 12 152 C36 156 58 150 70 142 Z', PENGUIN)) +
    egg(120, 126, 64, 76, PENGUIN) +
    shape('M114 92 C96 66 62 84 68 126 C60 216 172 216 162 126 C168 84 132 66 114 92 Z', '#fff') +
    limb('M62 92 C64 30 176 30 178 92', hueTone(352), 4) +
    both(fluff(hueTone(352), [58, 100, 14])) +
    face(114, 114, 'eyes', 0.82) +
    part('M100 126 Q114 116 128 126 L112 142 Z', vivid(60)),

  // This monster and the next share one drawing and differ only in mood, so a change to snowBear
  // alters both.
  1700033: (face) => snowBear(face, 'sleepy'),
  1700043: (face) => snowBear(face, 'startled'),

  // The two ears stand on either side of the body in the paint order, which puts the left one
  // behind the head and the right one in front. The wind-up key also comes before the body, which
  // hides the foot of its stem at 156, 118.
  1700034: (face) =>
    stroke('M192 180 q40 4 32 -30 q-6 -16 6 -26', TIN.line, 4) +
    place(
      limb('M0 0 V-30', GOLD, 6) +
        [-16, 16].map((x) => ball(x, -42, 16, GOLD) + disc(x, -42, 6, GOLD.line)).join(''),
      { x: 156, y: 118, rotate: 22 },
    ) +
    ball(62, 96, 27, TIN) +
    disc(62, 96, 16, '#FFC9D6') +
    part('M18 166 C50 120 90 104 130 108 C184 112 204 160 196 194 H64 C44 192 28 180 18 166 Z', TIN) +
    ball(118, 98, 29, TIN) +
    disc(118, 98, 18, '#FFC9D6') +
    ball(18, 164, 9, hueTone(5)) +
    spots(TIN.line, [156, 134, 2.5], [164, 152, 2.5], [166, 170, 2.5]) +
    [78, 162].map((x) => ball(x, 196, 17, GOLD) + disc(x, 196, 5, GOLD.line)).join('') +
    face(80, 148, 'cheeky', 0.72),

  // Each tick is drawn at the top of the dial and turned by 30 degrees an hour: hour 3 turns by
  // 90, which moves its outer end from 120, 84 to 164, 128. The hands meet at y 150, below the
  // dial's middle, to leave room for the face. The chains start behind the house.
  1700035: (face) =>
    stroke('M92 170 V196 M148 170 V190', GOLD.line, 3) +
    egg(92, 200, 10, 14, GOLD) +
    egg(148, 198, 10, 16, GOLD) +
    both(limb('M58 124 q-24 0 -30 26', OAK, 7)) +
    part('M54 76 L120 24 L186 76 V182 H54 Z', OAK) +
    limb('M36 84 L120 16 L204 84', deep(20), 12) +
    disc(120, 58, 17, '#5A3A30') +
    emoji('baby-chick', 90, 34, 44) +
    ball(120, 128, 49, TONES.cream) +
    Array.from({ length: 12 }, (_, hour) =>
      place(stroke('M0 -44 v5', OAK.line, 2.5), { x: 120, y: 128, rotate: hour * 30 }),
    ).join('') +
    face(118, 120, 'sad', 0.72) +
    stroke('M118 150 h22 M118 150 v16', deep(20).line, 4),

  // The animal looks to the left, so the face is centred near x 70 and not on the body. The ear
  // comes before the head, which covers its inner end, while the horn and the forelock lie on top.
  1700036: (face) =>
    limb('M86 180 v28 M116 184 v26 M152 184 v26 M180 178 v28', STORM, 8) +
    fluff(
      hueTone(90, { lightness: 0.88, chroma: 0.06 }),
      [130, 88, 32],
      [174, 102, 30],
      [196, 140, 26],
      [170, 166, 28],
      [124, 168, 28],
      [86, 156, 28],
      [134, 130, 44],
    ) +
    bolt(164, 134, 1) +
    egg(22, 122, 17, 9, STORM) +
    egg(72, 128, 46, 42, hueTone(40, { lightness: 0.86, chroma: 0.05 })) +
    limb('M108 104 c26 -14 30 22 8 20', GOLD, 7) +
    fluff(SNOW, [50, 90, 15], [74, 82, 18], [96, 90, 13]) +
    face(68, 128, 'cross', 0.72),

  // Each bow is two triangles that meet at its x and y: for 150, 205 the line crosses from 138,
  // 196 to 162, 214, goes up to 162, 196 and crosses back to 138, 214. Only two panels are painted
  // over the kite, and its own colour serves as the other two.
  1700037: (face) =>
    stroke('M120 180 q20 40 54 22 t52 -20', INK, 2.5) +
    [
      [150, 205, 5],
      [184, 196, 86],
      [214, 182, 240],
    ]
      .map(([x, y, hue]) => part(`M${x - 12} ${y - 9} l24 18 v-18 l-24 18 Z`, vivid(hue)))
      .join('') +
    part('M112 14 L190 92 L120 186 L34 98 Z', hueTone(160)) +
    shape('M112 18 L186 92 L116 94 Z', hueTone(86).base) +
    shape('M38 98 L116 94 L120 182 Z', hueTone(5).base) +
    oval(114, 98, 46, 36, '#FFF9EA') +
    face(112, 94, 'sad', 0.78),

  // Odd drops hang 12 lower, so their tops alternate between y 174 and 186.
  1700038: (face) =>
    [48, 88, 160, 196]
      .map((x, i) => part(`M${x} ${174 + (i % 2) * 12} q-15 24 0 26 q15 -2 0 -26 Z`, vivid(235)))
      .join('') +
    bolt(122, 184, 1.1) +
    fluff(
      STORM,
      [88, 66, 38],
      [148, 60, 44],
      [42, 118, 34],
      [198, 114, 36],
      [84, 132, 36],
      [156, 132, 36],
      [120, 104, 50],
    ) +
    face(112, 104, 'sad', 1.2) +
    emoji('umbrella', 158, 0, 60),

  // The wings and the feeler are drawn for one side inside both. Body and head must follow, since
  // they cover the wing roots and the feeler's lower end.
  1700039: (face) =>
    both(
      shaded('M108 132 C60 126 30 160 44 190 C72 208 106 180 112 150 Z', MOTH) +
        part('M106 108 C80 50 22 36 8 62 C0 110 40 146 106 136 Z', MOTH) +
        disc(44, 88, 17, '#F6F1FA', MOTH.line) +
        disc(44, 88, 8, deep(290).base) +
        limb('M108 72 Q100 40 82 28', dull(300), 5),
    ) +
    egg(120, 166, 22, 38, dull(300)) +
    stroke('M102 170 h36 M106 186 h28', dull(300).line, 2.5) +
    fluff(SNOW, [98, 136, 14], [142, 136, 14], [120, 142, 16]) +
    egg(120, 102, 42, 36, dull(300, 0.86)) +
    face(117, 100, 'bold', 0.68),

  // The body ends at about y 174 and the pot starts at 176; the rim, from 160 to 182, is drawn
  // last of the three to hide that gap.
  1700040: (face) =>
    fluff(
      dull(290, 0.8),
      [40, 130, 26],
      [58, 84, 22],
      [196, 122, 30],
      [182, 72, 20],
      [214, 54, 9],
      [24, 62, 8],
    ) +
    part('M124 16 C140 50 184 76 182 126 C180 190 60 190 58 126 C56 76 104 56 124 16 Z', HUSK) +
    stroke('M124 24 l-8 20 l12 10 l-8 16', HUSK.line, 3) +
    gloss(76, 96) +
    face(116, 116, 'sad') +
    part('M66 176 H174 L162 214 H78 Z', dull(40, 0.72)) +
    block(52, 160, 136, 22, 8, dull(40, 0.76)) +
    stroke('M144 184 l-8 12 l8 8', dull(40).line, 2.5),

  // The coins come after the box so that they spill over its edge: one at y 130 with radius 13
  // reaches 143, while the box starts at 134. The lid follows and ends at y 112, which leaves the
  // coins in view below it.
  1700041: (face) =>
    feet(GOLD, 72) +
    block(36, 134, 168, 70, 12, OAK) +
    shape('M40 136 L46 108 H198 L200 136 Z', '#6E2632') +
    [62, 88, 114, 142, 170].map((x, i) => ball(x, 130 - (i % 2) * 5, 13, GOLD)).join('') +
    part('M34 112 C26 24 214 24 206 112 Z', OAK) +
    both(block(50, 134, 15, 70, 4, GOLD) + limb('M52 106 Q52 72 72 58', GOLD, 8)) +
    block(102, 140, 36, 36, 10, GOLD) +
    stroke('M120 152 v12', GOLD.line, 6) +
    face(118, 82, 'sleepy', 0.9) +
    ball(20, 202, 11, GOLD) +
    emoji('zzz', 180, 6, 48),

  // The loops of the bow meet at 120, 70, where the knot covers their points. The bell is painted
  // between loops and knot, so the loops stay behind it.
  1700042: (face) =>
    feet(vivid(18), 98) +
    both(
      limb('M62 146 q-22 -4 -28 -26', GOLD, 7) +
        part('M120 70 C90 30 62 44 70 68 C76 88 100 82 120 70 Z', vivid(18)),
    ) +
    ball(120, 140, 64, GOLD) +
    ball(120, 72, 11, vivid(18)) +
    limb('M60 160 Q120 178 180 160', vivid(75), 6) +
    stroke('M120 188 v14', GOLD.line, 6) +
    disc(120, 186, 7, GOLD.line) +
    gloss(74, 116) +
    face(116, 126, 'cheeky', 0.9) +
    star(206, 76, 0.55) +
    star(28, 78, 0.4),
} satisfies Bestiary;
