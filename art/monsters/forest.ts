/*
 * Draws the monsters 1700015 to 1700028, with one function for each id that returns a string of
 * SVG. Each function gets the face function from its caller and places the result among its own
 * pieces, so the face has to come after the head and before anything worn over it. Pieces are
 * painted in the order in which they are joined. Tones used for several pieces have a name at the
 * top, and a few of them serve more than one monster.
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
  crown,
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

const WOLF = hueTone(265, { lightness: 0.74, chroma: 0.06 });
/**
 * Also colours the scorpion 1700027, not just the pumpkin 1700016.
 */
const PUMPKIN = vivid(55);
const BARK = hueTone(55, { lightness: 0.66, chroma: 0.08 });
/**
 * Used for the spear tip of 1700016 as well as for the armour of 1700018.
 */
const STEEL = dull(240, 0.82);
const NIGHT = deep(290);
/**
 * The scorpion 1700027 takes its claw and sting from this tone too, so a change here reaches
 * beyond the dragon 1700025.
 */
const DRAGON = vivid(25);
const CACTUS = vivid(150);
const SAND = hueTone(70, { lightness: 0.83, chroma: 0.09 });

/**
 * The origin is the middle of the hem, so a twin leans and grows from her foot while the foot
 * stays where she is placed.
 */
const TWIN =
  'M0 -130 C44 -130 50 -70 48 0 L30 -12 L16 2 L0 -12 L-16 2 L-30 -12 L-48 0 C-50 -70 -44 -130 0 -130 Z';

/** Monsters of the forest, the library and the dunes. */
export default {
  // The glasses come after the face, and their lenses are mostly transparent so that the eyes show
  // through. The bridge spans exactly the gap between the lenses, from 88 + 19 = 107 to 136 - 19 =
  // 117.
  1700015: (face) =>
    part('M158 196 C210 204 232 160 220 118 C200 142 170 142 156 166 Z', WOLF) +
    feet(WOLF, 98) +
    egg(120, 172, 46, 36, WOLF) +
    belly(114, 180, 26, 22) +
    both(part('M58 80 L54 18 L108 52 Z', WOLF) + shape('M66 62 L64 36 L88 52 Z', '#FFC9D6')) +
    part(
      'M120 46 C166 46 184 76 186 100 L204 116 L184 122 L192 138 C150 162 90 162 48 138 L56 122 L36 116 L54 100 C56 76 74 46 120 46 Z',
      WOLF,
    ) +
    oval(112, 128, 34, 21, '#fff') +
    face(112, 102, 'cheeky') +
    oval(112, 113, 7, 5, INK) +
    [88, 136].map((x) => disc(x, 101, 19, '#ffffff33', GOLD.line, 4)).join('') +
    stroke('M107 98 h10', GOLD.line, 4),

  // The middle egg is painted over the two side ones, which gives the pumpkin its ribs. The hat
  // ends at y 100, and its brim, from 92 to 104, covers that edge.
  1700016: (face) =>
    limb('M30 210 V70', TONES.wood, 4) +
    part('M30 36 L42 72 H18 Z', STEEL) +
    feet(deep(140)) +
    both(egg(78, 148, 40, 52, PUMPKIN)) +
    egg(120, 148, 48, 56, PUMPKIN) +
    block(90, 44, 60, 56, 8, deep(265)) +
    block(76, 92, 80, 12, 6, GOLD) +
    star(120, 70, 0.55) +
    leaf(140, 48, 24, 0.8) +
    face(114, 146, 'bold'),

  // The dark hollow must come before the ghost inside it. The small egg at 62, 156 reaches from x
  // 49 to 75, across the hollow's left edge at 70, so it looks like a hand on the rim.
  1700017: (face) =>
    limb('M168 110 q30 -6 36 -40', BARK, 12) +
    leaf(204, 72, 16) +
    part(
      'M62 58 H178 C174 120 176 180 210 212 L160 206 L140 214 L104 208 L30 212 C64 180 66 120 62 58 Z',
      BARK,
    ) +
    egg(120, 58, 58, 16, TONES.wood) +
    stroke('M92 58 a28 7 0 1 0 28 -7', TONES.wood.line, 2) +
    oval(116, 142, 46, 54, '#4A3340') +
    part(
      'M108 104 C146 104 152 150 148 184 L132 176 L118 190 L102 178 L76 188 C66 150 70 104 108 104 Z',
      SNOW,
    ) +
    egg(62, 156, 13, 9, SNOW) +
    face(108, 140, 'startled', 0.72) +
    emoji('mushroom', 160, 166, 44),

  // Sword and rose come before the helmet; the rose reaches down to y 64 and the helmet starts at
  // 52, which hides the end of its stem. The shield comes after the body, with the heart on top of
  // it.
  1700018: (face) =>
    feet(STEEL) +
    part('M36 150 L20 40 L56 144 Z', deep(150)) +
    limb('M26 156 L66 146', GOLD, 5) +
    block(80, 146, 80, 56, 22, STEEL) +
    emoji('rose', 100, 2, 62) +
    block(62, 52, 116, 106, 48, STEEL) +
    block(70, 88, 92, 52, 22, TONES.cream) +
    limb('M64 80 Q120 54 176 80', deep(150), 5) +
    shape('M84 68 l2 -16 l10 12 Z M144 64 l12 -12 l0 17 Z', deep(150).line) +
    face(114, 110, 'bold', 0.76) +
    part('M150 142 H208 C210 184 194 200 179 208 C164 200 148 184 150 142 Z', vivid(150)) +
    emoji('red-heart', 163, 154, 32),

  // The net is half transparent and the star is painted over it. Its rim is made of two half arcs,
  // because SVG draws nothing for an arc that returns to its own start.
  1700019: (face) =>
    limb('M84 196 L40 104', TONES.wood, 4) +
    shape('M10 72 C0 130 56 150 62 78 Z', '#ffffff99', SNOW.line, 2) +
    star(34, 104, 0.6) +
    limb('M10 74 a26 12 0 1 0 52 0 a26 12 0 1 0 -52 0', TONES.wood, 2) +
    feet(GOLD, 104) +
    part('M150 36 C50 40 40 204 146 204 C182 204 212 186 224 152 C150 176 120 90 150 36 Z', GOLD) +
    part('M108 56 C120 14 176 6 206 56 C184 42 172 46 156 56 Q130 68 108 56 Z', deep(270)) +
    ball(206, 62, 10, SNOW) +
    face(113, 134, 'cheeky', 0.68),

  // The right twin is finished, with face and ribbon, before the left one begins, so the left twin
  // stands in front. Moving both faces to the end would let the rear face show through her sister.
  1700020: (face) =>
    place(part(TWIN, hueTone(300, { lightness: 0.72 })), { x: 164, y: 206, rotate: 8, scale: 1.1 }) +
    face(174, 118, 'sad', 0.72) +
    emoji('ribbon', 168, 44, 44) +
    place(part(TWIN, hueTone(265, { lightness: 0.72 })), { x: 78, y: 210, rotate: -8, scale: 1.05 }) +
    face(64, 126, 'cheeky', 0.72) +
    emoji('top-hat', 34, 34, 50),

  // The hair is in two pieces: the fluff before the head forms the back, and the part after it
  // forms the fringe. The crown has to follow both. The moon comes last and covers the top of the
  // staff at y 140.
  1700021: (face) =>
    shaded(
      'M120 92 C96 96 68 84 36 60 C34 92 46 116 64 130 C46 154 30 182 18 206 Q34 217 50 205 Q67 218 84 206 Q102 218 120 206 Q138 218 156 206 Q173 218 190 205 Q206 217 222 206 C210 182 194 154 176 130 C194 116 206 92 204 60 C172 84 144 96 120 92 Z',
      deep(275),
    ) +
    part(
      'M98 130 C92 158 74 184 64 204 Q78 214 92 204 Q106 214 120 204 Q134 214 148 204 Q162 214 176 204 C166 184 148 158 142 130 Z',
      NIGHT,
    ) +
    stroke('M97 146 Q120 158 143 146', GOLD.base, 6) +
    limb('M104 140 C86 144 66 148 48 158 M136 140 C156 146 164 156 152 168', NIGHT, 11) +
    star(102, 190, 0.45) +
    star(138, 190, 0.35) +
    star(196, 196, 0.35) +
    fluff(hueTone(295, { lightness: 0.84 }), [72, 116, 20], [166, 116, 20], [120, 86, 52]) +
    egg(116, 100, 46, 40, hueTone(40, { lightness: 0.92, chroma: 0.04 })) +
    part(
      'M68 92 C70 40 166 40 164 92 C142 88 126 78 118 66 C106 80 90 88 68 92 Z',
      hueTone(295, { lightness: 0.84 }),
    ) +
    crown(120, 46, 0.95) +
    face(113, 106, 'cross', 0.72) +
    limb('M44 208 V140', GOLD, 3) +
    likeness('crescent-moon', 18, 102, 48),

  // The book is drawn round 0, 0 and tilted as a whole, so the face inside place uses the book's
  // own coordinates. The cover ends at x 54 and the pages at 70, which leaves a strip of pages 16
  // wide. The limbs lie outside place and are not tilted.
  1700022: (face) =>
    limb('M100 176 L80 192 L66 204 M142 176 L160 196 L182 186', TONES.cream, 6) +
    egg(58, 206, 18, 9, vivid(18)) +
    egg(190, 188, 10, 17, vivid(18)) +
    place(
      block(-46, -62, 116, 128, 10, TONES.white) +
        stroke('M60 -50 V54', TONES.white.line) +
        shape('M28 -62 V-88 l10 8 l10 -8 V-62 Z', '#F2647F') +
        block(-62, -68, 116, 132, 12, vivid(195)) +
        stroke('M-48 -52 H40 V48 H-48 Z', GOLD.base, 3) +
        star(-4, -34, 0.5) +
        face(-6, 4, 'startled', 0.82),
      { x: 120, y: 114, rotate: -9 },
    ),

  // The drop's lower end, at about y 141, sits behind the gold collar from 136 to 152, so the drop
  // seems to rise out of the bottle.
  1700023: (face) =>
    emoji('feather', 136, 22, 90) +
    part(
      'M104 30 C120 56 166 70 164 116 C162 150 76 150 72 116 C70 84 100 70 104 30 Z',
      hueTone(275, { lightness: 0.7 }),
    ) +
    ball(42, 96, 9, deep(275)) +
    block(56, 146, 128, 68, 22, hueTone(215, { lightness: 0.9 })) +
    block(66, 172, 108, 34, 14, deep(275)) +
    block(72, 136, 96, 16, 7, GOLD) +
    stroke('M72 166 v26', '#fff', 6, 0.7) +
    face(114, 104, 'cheeky', 0.76),

  // The lines at x 120 are creases and stop short of the paper's edges: the one on the body runs
  // from y 140 to 192, while the body there runs from 120 to 194.
  1700024: (face) =>
    part('M96 176 L74 212 H112 Z M144 176 L130 212 H168 Z', hueTone(205)) +
    part('M50 160 L18 62 L34 50 L66 154 Z', SNOW) +
    part('M120 120 L52 160 L120 194 L190 160 Z', hueTone(160)) +
    stroke('M120 140 V192', hueTone(160).line) +
    part('M70 88 H168 L156 140 L118 156 L82 140 Z', TONES.cream) +
    part('M120 14 L176 74 H64 Z', hueTone(5)) +
    part('M36 64 L120 78 L204 64 L178 96 H62 Z', hueTone(352)) +
    stroke('M120 16 V76', hueTone(5).line) +
    face(115, 118, 'bold', 0.7),

  // Wing, tail, feet and horns come first so that body and head cover their roots. The mouth is
  // drawn here on the snout, and the face goes above it at y 76. The book is last, in front of the
  // belly.
  1700025: (face) =>
    shaded('M150 130 C156 80 196 54 232 60 C220 76 226 88 216 102 C202 102 204 122 190 126 Z', vivid(60)) +
    part('M160 204 C206 212 232 186 230 148 C214 170 190 170 168 164 Z', DRAGON) +
    feet(DRAGON, 96) +
    egg(128, 162, 54, 46, DRAGON) +
    oval(116, 172, 32, 32, '#FFEFC0') +
    stroke('M92 162 h48 M90 180 h52', GOLD.dark, 2.5) +
    part('M68 54 L62 14 L94 42 Z M122 42 L146 10 L150 58 Z', TONES.cream) +
    egg(104, 86, 62, 50, DRAGON) +
    egg(78, 114, 44, 24, hueTone(30)) +
    spots(DRAGON.line, [56, 106, 3.5], [78, 106, 3.5]) +
    stroke('M60 122 q18 10 40 -2', DRAGON.line, 3) +
    face(100, 76, 'eyes', 0.9) +
    likeness('closed-book', 40, 146, 56),

  // The arms start at x 86 and 154, inside the body, which is painted over their ends. The pot and
  // then its rim hide the foot of the body, which reaches y 188.
  1700026: (face) =>
    limb('M86 132 H50 V104 M154 140 H190 V110', CACTUS, 20) +
    block(78, 42, 84, 146, 42, CACTUS) +
    stroke('M92 70 l-8 -6 M150 76 l9 -5 M148 150 l9 4 M94 156 l-9 4 M126 66 v-9', '#FFFBE0', 3) +
    ball(46, 92, 24, vivid(18)) +
    ball(194, 98, 22, vivid(18)) +
    gloss(32, 94) +
    part('M78 180 H162 L152 214 H88 Z', hueTone(40, { lightness: 0.72 })) +
    block(70, 170, 100, 17, 7, hueTone(40, { lightness: 0.76 })) +
    likeness('cherry-blossom', 106, 14, 46) +
    face(116, 112, 'bold', 0.76),

  // The tail is listed from the body outwards, with shrinking radii, and neighbours must overlap
  // to look joined: the first two are about 39 apart, and their radii add up to 43. The body then
  // covers the tail's root.
  1700027: (face) =>
    limb('M110 190 l-4 20 M140 192 l4 18 M166 186 l14 22', PUMPKIN, 5) +
    [
      [182, 164, 23],
      [202, 130, 20],
      [202, 96, 18],
      [184, 68, 17],
    ]
      .map(([x, y, radius]) => ball(x, y, radius, PUMPKIN))
      .join('') +
    part('M178 46 C154 30 132 44 122 72 C142 62 150 82 172 76 Z', DRAGON) +
    egg(116, 156, 62, 44, PUMPKIN) +
    part('M62 190 C44 216 6 204 8 176 L32 184 L22 158 C46 148 68 166 62 190 Z', DRAGON) +
    gloss(72, 140) +
    face(108, 152, 'cross', 0.85),

  // Body and tail are a single outline, so no joint has to be hidden. The heaps of sand come last,
  // to lie in front of the underside.
  1700028: (face) =>
    stroke('M88 76 V48 q-4 -18 -20 -12 M88 48 q4 -18 20 -12', '#8AD0F2', 6) +
    part(
      'M196 110 C172 104 168 80 170 66 C186 70 198 78 202 88 C210 76 222 72 236 72 C236 96 226 108 214 112 C220 190 170 206 104 206 C40 206 8 180 10 140 C12 96 50 74 96 76 C150 78 166 142 196 110 Z',
      SAND,
    ) +
    shape('M16 164 C60 184 130 184 170 186 C130 210 36 214 16 164 Z', '#FFF8E6') +
    part('M128 160 C150 156 166 172 166 190 C146 190 130 180 128 160 Z', SAND) +
    spots(SAND.dark, [132, 108, 6], [148, 126, 4], [116, 96, 4]) +
    face(72, 134, 'sad') +
    fluff(TONES.wood, [34, 206, 11], [58, 208, 9], [176, 206, 11], [200, 208, 8]),
} satisfies Bestiary;
