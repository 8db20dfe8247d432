/*
 * Draws the characters of the story in the same form as the other monsters: a table from id to a
 * function that takes a face and returns a string of SVG. Pieces are joined from back to front in
 * the common square. Two helpers hold what more than one character needs, a pair of glasses and a
 * whole fox. The tones and the ring of the mane are worked out once, when the module loads.
 */
import { hueTone, TONES, type Tone } from '../colour';
import { emoji } from '../emoji';
import { disc, oval, shape, stroke } from '../svg';
import {
  type Bestiary,
  ball,
  belly,
  block,
  both,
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
  star,
} from './parts';

const FUR = hueTone(52, { lightness: 0.74, chroma: 0.11 });
/**
 * Almost the same hue as FUR but much darker, at 0.55 against 0.74, so that the cone stands out
 * from the paws that hold it.
 */
const CONE = hueTone(50, { lightness: 0.55, chroma: 0.07 });
const PLUMES = hueTone(60, { lightness: 0.7, chroma: 0.06 });
const FOX = hueTone(50, { lightness: 0.77, chroma: 0.14 });
const SHADOW = hueTone(285, { lightness: 0.56, chroma: 0.07 });
const SNAIL = hueTone(95, { lightness: 0.87, chroma: 0.07 });
const SHELL = hueTone(20, { lightness: 0.77, chroma: 0.1 });
const BEETLE = hueTone(280, { lightness: 0.55, chroma: 0.06 });
const STONE = dull(250);
const BARK = hueTone(55, { lightness: 0.66, chroma: 0.08 });

/**
 * Ten discs on an oval round 120, 98, which is also the middle of the head they surround. Index 0
 * lies at 174, 98 and index 5 at 66, 98. The const assertion makes each entry a tuple of three
 * numbers, as fluff requires; a plain number[] would not fit.
 */
const MANE = Array.from({ length: 10 }, (_, index) => {
  const angle = (index / 10) * 2 * Math.PI;
  return [120 + 54 * Math.cos(angle), 98 + 46 * Math.sin(angle), 20] as const;
});

/**
 * Draw them after the face, because the lenses are translucent and the eyes show through. The
 * bridge fills the gap between the lenses: with x = 120, apart = 28 and radius = 25 the lenses are
 * centred at 92 and 148, and the bridge runs from 117 to 123. Choose apart as about 24 times the
 * scale of the face, so that each lens is centred on an eye.
 */
const glasses = (x: number, y: number, apart: number, radius: number) =>
  [x - apart, x + apart].map((each) => disc(each, y, radius, '#ffffff33', GOLD.line, 3.5)).join('') +
  stroke(`M${x - apart + radius} ${y} h${2 * (apart - radius)}`, GOLD.line, 3.5);

/**
 * The tone paints the tail, feet, body, ears and head, while muzzle colours the tip of the tail
 * and the cheeks. Each cheek ends at x = 120, so the mirrored one meets it in the middle without a
 * gap. The nose comes after the face and stays on top. The mood is a parameter because both foxes
 * share everything except colours and expression.
 */
function fox(tone: Tone, muzzle: string, face: Face, mood: Mood): string {
  return (
    part('M150 200 C208 214 240 166 216 100 C200 124 172 138 154 168 Z', tone) +
    shape('M216 100 C228 132 224 148 214 164 C206 150 196 144 188 134 C200 124 210 114 216 100 Z', muzzle) +
    feet(tone, 98) +
    egg(118, 172, 42, 36, tone) +
    belly(112, 180, 24, 22) +
    both(part('M52 92 L46 22 L108 58 Z', tone) + shape('M62 72 L58 42 L88 60 Z', '#7A4A3E')) +
    part(
      'M120 48 C172 48 198 82 206 122 C178 150 146 158 120 158 C94 158 62 150 34 122 C42 82 68 48 120 48 Z',
      tone,
    ) +
    both(shape('M38 122 C64 112 96 116 120 140 L120 155 C92 156 64 146 38 122 Z', muzzle)) +
    face(120, 104, mood) +
    oval(120, 116, 6, 4.5, '#3E2A2A')
  );
}

/** Creatures that appear in the story and never fight. */
export default {
  // The squirrel that sells news for pine cones.
  2800013: (face) =>
    part(
      'M140 206 C212 218 240 166 226 112 C214 70 166 62 154 92 C150 112 170 116 178 108 C186 130 168 152 144 160 Z',
      FUR,
    ) +
    stroke('M158 190 C196 188 212 150 204 116', FUR.light, 9, 0.7) +
    feet(FUR, 96) +
    egg(114, 172, 42, 36, FUR) +
    belly(110, 178, 26, 24) +
    part('M68 78 L58 24 L104 56 Z', FUR) +
    part('M156 78 L166 24 L120 56 Z', FUR) +
    egg(112, 100, 62, 50, FUR) +
    oval(112, 122, 36, 20, '#fff', 0.9) +
    face(112, 100, 'glad') +
    oval(112, 110, 5, 4, '#3E2A2A') +
    part('M110 150 C134 156 138 190 110 204 C82 190 86 156 110 150 Z', CONE) +
    stroke('M92 168 q9 10 18 0 q9 10 18 0 M92 184 q9 10 18 0 q9 10 18 0', CONE.line, 3) +
    egg(84, 178, 11, 9, FUR) +
    egg(136, 178, 11, 9, FUR),

  // The body is a path of its own with curved tips, unlike the helper star, whose edges are
  // straight.
  2800016: (face) =>
    part(
      'M120 26 C130 26 142 84 150 88 C158 92 214 92 216 102 C218 112 176 144 174 152 C172 160 190 208 182 214 C174 220 130 186 120 186 C110 186 66 220 58 214 C50 208 68 160 66 152 C64 144 22 112 24 102 C26 92 82 92 90 88 C98 84 110 26 120 26 Z',
      GOLD,
    ) +
    gloss(92, 108) +
    face(118, 130, 'glad'),

  // Asks for 'eyes' because the beak takes the place of a mouth. At scale 1.15 the eyes lie 27.6
  // to each side of the middle, which matches the 28 given to glasses. The pale discs go under the
  // eyes and the beak goes over the bridge.
  2800017: (face) =>
    both(egg(90, 208, 17, 8, GOLD)) +
    part('M60 92 L46 32 L106 62 Z M180 92 L194 32 L134 62 Z', PLUMES) +
    egg(120, 130, 76, 76, PLUMES) +
    egg(120, 162, 48, 42, TONES.cream) +
    stroke('M94 158 q9 10 18 0 M128 158 q9 10 18 0 M111 176 q9 10 18 0', PLUMES.dark, 4) +
    both(shaded('M50 110 C26 140 34 180 62 194 C74 168 70 132 50 110 Z', PLUMES)) +
    disc(92, 100, 31, TONES.cream.light) +
    disc(148, 100, 31, TONES.cream.light) +
    face(120, 100, 'eyes', 1.15) +
    glasses(120, 100, 28, 25) +
    part('M108 116 H132 L120 138 Z', GOLD) +
    part('M120 146 L94 134 V160 Z M120 146 L146 134 V160 Z', TONES.pink),

  // The two paws come after the face and the wool, so they lie in front of the body.
  2800020: (face) =>
    fluff(SNOW, [66, 146, 38], [176, 144, 40], [96, 106, 40], [146, 100, 46], [120, 158, 46]) +
    oval(72, 150, 16, 10, '#FF7F9A', 0.45) +
    oval(162, 150, 16, 10, '#FF7F9A', 0.45) +
    face(117, 130, 'sad') +
    egg(86, 176, 15, 12, SNOW) +
    egg(150, 176, 15, 12, SNOW),

  2800021: (face) => fox(FOX, '#fff', face, 'cheeky'),

  // The luggage is added after the complete fox and so stands in front of it.
  2800022: (face) => fox(SHADOW, '#B9A9D6', face, 'sad') + emoji('luggage', 20, 150, 62),

  // The foot and shell come first, then the feelers, whose lower ends the head covers. The tuft at
  // 74, 66 also precedes the head and shows only above it, while the four smaller ones follow as a
  // fringe. At scale 0.8 the eyes are 19.2 from the middle, hence the 19 for the glasses.
  2800023: (face) =>
    part('M28 206 C40 190 50 178 52 150 L98 150 C104 176 128 184 170 184 C206 184 222 200 230 210 Z', SNAIL) +
    ball(158, 132, 62, SHELL) +
    stroke(
      'M158 132 c10 -14 30 -2 26 16 c-6 26 -46 26 -56 0 c-10 -34 24 -60 56 -48 c20 8 32 26 30 48',
      SHELL.line,
      5,
    ) +
    limb('M54 78 L40 46 M92 78 L104 46', SNAIL, 6) +
    ball(40, 42, 8, SNAIL) +
    ball(104, 42, 8, SNAIL) +
    fluff(SNOW, [74, 66, 20]) +
    egg(74, 112, 48, 44, SNAIL) +
    fluff(SNOW, [46, 82, 13], [64, 76, 13], [84, 76, 13], [102, 82, 13]) +
    face(72, 112, 'glad', 0.8) +
    glasses(72, 113, 19, 15) +
    part('M34 150 C60 164 92 164 114 148 L122 176 C92 192 58 190 36 178 Z', TONES.purple),

  // The glow is painted first and lies behind everything. The wings are translucent, the rear one
  // more so than the front one, and the abdomen and head then cover the points where they are
  // attached.
  2800024: (face) =>
    oval(164, 160, 62, 62, '#FFF3A6', 0.5) +
    shape('M128 112 C150 44 222 40 224 76 C224 108 168 124 128 128 Z', '#ffffffbb', SNOW.line, 3) +
    shape('M122 112 C122 48 176 14 190 40 C200 70 154 108 128 124 Z', '#ffffffdd', SNOW.line, 3) +
    egg(160, 158, 42, 34, GOLD) +
    stroke('M150 128 q14 30 0 60 M174 130 q12 28 0 56', GOLD.dark, 4) +
    limb('M74 74 q-10 -26 -28 -30 M104 68 q0 -26 14 -38', BEETLE, 4) +
    ball(44, 42, 8, GOLD) +
    ball(120, 28, 8, GOLD) +
    ball(92, 118, 52, BEETLE) +
    oval(90, 124, 40, 34, '#FFE9D2') +
    face(88, 120, 'glad', 0.9),

  // The mane goes down before the head, which hides the inner part of its discs. The head is 52
  // wide to each side, and the discs reach 54 + 20 = 74, so a rim of about 22 remains at the
  // sides.
  2800025: (face) =>
    block(40, 190, 160, 28, 6, STONE) +
    part('M78 192 C68 150 90 130 120 130 C150 130 172 150 162 192 Z', STONE) +
    both(egg(88, 186, 20, 13, STONE)) +
    fluff(STONE, ...MANE) +
    egg(120, 98, 52, 46, STONE) +
    both(stroke('M72 76 q14 -12 28 -4', STONE.line, 7)) +
    face(120, 98, 'bold') +
    part('M108 108 H132 L120 120 Z', STONE) +
    ball(150, 178, 17, TONES.cream),

  // The beard is painted over the trunk before the face, and 'eyes' leaves out the mouth that
  // would otherwise lie on top of it. The white brows and the nose are added afterwards.
  2800026: (face) =>
    part('M76 96 H164 C166 150 176 190 206 212 H34 C64 190 74 150 76 96 Z', BARK) +
    fluff(
      TONES.leaf,
      [44, 78, 34],
      [196, 78, 34],
      [78, 48, 38],
      [162, 48, 38],
      [120, 38, 36],
      [120, 72, 44],
    ) +
    star(66, 56, 0.4) +
    star(178, 66, 0.4) +
    fluff(
      SNOW,
      [96, 164, 17],
      [144, 164, 17],
      [108, 184, 17],
      [132, 184, 17],
      [120, 200, 13],
      [120, 166, 18],
    ) +
    face(120, 132, 'eyes', 0.9) +
    both(stroke('M82 114 q12 -10 26 -3', '#fff', 8)) +
    egg(120, 146, 9, 7, TONES.pink),
} satisfies Bestiary;
