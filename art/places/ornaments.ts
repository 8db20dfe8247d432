/*
 * Builds garden ornaments as SVG text, one function for each entry of a table. The drawings share
 * a space with its middle at x 100 and the ground near y 180, and small helpers supply repeated
 * parts such as faces, poles, basins and water jets. Parts inside both are written for one side,
 * at x below 100. Strings that come later cover earlier ones, so joints are hidden by drawing the
 * front part last. The house and the scarecrow take a tone from the caller, while the others have
 * fixed colours.
 */
import { TONES, type Tone } from '../colour';
import { disc, oval, stroke } from '../svg';
import { both, flowerAt, INK, STONE } from './trimmings';
import { part, WOOD } from './wood';

const BERRY: Tone = { light: '#FFB3A8', base: '#F4756B', dark: '#E0554F', line: '#B23A38' };
const STRAW = TONES.yellow;

/** Eyes, cheeks and a smile. `y` is the height of the eyes. */
export const face = (y: number) =>
  both(disc(89, y, 3.4, INK) + oval(81, y + 8, 5, 3, TONES.pink.base, 0.8)) +
  stroke(`M94 ${y + 8} Q100 ${y + 14} 106 ${y + 8}`, INK, 2.6);

/**
 * The narrower second stroke leaves 2.5 of the darker colour visible on each side as an outline.
 */
export const pole = (path: string) => stroke(path, WOOD.line, 13) + stroke(path, WOOD.base, 8);

/**
 * The jet starts at the given height in the middle, rises, and falls to x 50, 24 below its start.
 * Callers draw the bowl or shell afterwards to cover the start.
 */
const jets = (y: number) =>
  both(stroke(`M100 ${y} C96 ${y - 56} 54 ${y - 52} 50 ${y + 24}`, TONES.blue.base, 7)) +
  both(disc(40, y - 10, 4, TONES.blue.light, TONES.blue.base));

/**
 * The water is inset by 12 on each side, which leaves the rim visible. Draw the basin first, so
 * that a column or shell stands in the water.
 */
const basin = (tone: Tone) =>
  part('M18 146 C18 126 182 126 182 146 V166 C182 190 18 190 18 166 Z', tone) +
  part('M30 146 C30 133 170 133 170 146 C170 161 30 161 30 146 Z', TONES.blue);

/** A small house with a pointed roof. */
export const cottage = (tone: Tone) =>
  part('M42 180 V98 L100 48 L158 98 V180 Z', TONES.cream) +
  part(
    'M100 20 C90 20 40 70 18 100 C16 114 30 116 36 110 L100 60 L164 110 C170 116 184 114 182 100 C160 70 110 20 100 20 Z',
    tone,
  ) +
  part('M80 180 V144 C80 118 120 118 120 144 V180 Z', WOOD) +
  disc(100, 92, 11, '#FFE9A0', WOOD.line) +
  both(part('M52 126 H70 V146 H52 Z', WOOD, ['#FFF6C8', '#FFE08A']));

/** Houses, figures, seats and fountains for gardens, in the space of all decorations. */
export const ORNAMENTS = {
  house: cottage,
  // Straw goes in before the shirt, whose sleeves and hem cover its inner ends: the hands reach x
  // 36 while the sleeve begins at 32. Head, face and hat follow in that order, and the brim hides
  // the lower edge of the hat's crown.
  scarecrow: (tone: Tone) =>
    pole('M100 178 V100') +
    both(part('M36 98 L14 90 L22 104 L12 114 L36 116 Z', STRAW)) +
    part('M76 140 L72 162 L88 152 L100 166 L112 152 L128 162 L124 140 Z', STRAW) +
    part('M32 94 H168 V120 H126 L130 148 H70 L74 120 H32 Z', tone) +
    part('M104 122 H120 V138 H104 Z', TONES.cream) +
    disc(100, 66, 30, [TONES.cream.light, TONES.cream.dark], WOOD.line, 2.6) +
    face(68) +
    part('M72 44 C72 8 128 8 128 44 Z', STRAW) +
    part('M50 48 C62 32 138 32 150 48 C138 57 62 57 50 48 Z', STRAW) +
    flowerAt(124, 34, 0.8, TONES.pink),
  // The basket comes after the head and covers its lowest edge, so the rabbit seems to sit inside.
  // The flowers come last, since they lie over the basket's rim at y 126.
  rabbitBasket: () =>
    both(part('M82 70 C62 40 70 12 82 12 C96 12 98 44 96 68 Z', TONES.white)) +
    both(stroke('M83 26 L88 56', TONES.pink.light, 7)) +
    disc(100, 92, 35, ['#fff', TONES.white.dark], TONES.white.line, 2.6) +
    face(88) +
    part('M36 126 H164 L150 182 H50 Z', WOOD) +
    stroke('M44 148 H156 M48 165 H152 M72 130 L76 180 M100 130 V180 M128 130 L124 180', WOOD.line, 2, 0.5) +
    both(flowerAt(48, 120, 1.2, TONES.pink) + flowerAt(76, 128, 1, TONES.yellow)) +
    flowerAt(100, 132, 0.9, TONES.purple),
  // Three seeds are listed for the left side, and the opening is painted after them. The leaves
  // come after the stalk to hide its lower end at y 38.
  berryTent: () =>
    part('M100 36 C140 44 182 120 182 182 H18 C18 120 60 44 100 36 Z', BERRY) +
    both(
      [
        [74, 92],
        [54, 122],
        [42, 158],
      ]
        .map(([x, y]) => oval(x, y, 3, 5, STRAW.light))
        .join(''),
    ) +
    part('M68 182 C78 160 92 128 100 104 C108 128 122 160 132 182 Z', WOOD, ['#FFF6C8', '#FFD98A']) +
    stroke('M100 38 C98 26 102 20 110 16', TONES.leaf.line, 6) +
    part('M100 32 C78 32 62 50 56 70 L84 58 L100 80 L116 58 L144 70 C138 50 122 32 100 32 Z', TONES.leaf),
  // The logs cross at 100, 162 and lie behind the flames. The stones come last and stand in front.
  // Each is 32 wide at its foot, and their middles are 32 to 34 apart, so they form a nearly
  // closed row.
  campfire: () =>
    pole('M56 174 L144 150') +
    pole('M144 174 L56 150') +
    part(
      'M100 48 C104 80 140 92 136 128 C134 164 66 164 64 128 C62 110 74 100 78 86 L88 100 C86 80 90 62 100 48 Z',
      BERRY,
      [STRAW.base, BERRY.base],
    ) +
    part('M100 104 C124 126 118 152 100 152 C82 152 78 126 100 104 Z', STRAW) +
    [34, 66, 100, 134, 166]
      .map((x) => part(`M${x - 16} 184 C${x - 18} 162 ${x + 18} 162 ${x + 16} 184 Z`, STONE))
      .join(''),
  // The four discs of the mane come before the head, which covers their inner parts and leaves a
  // curly rim. The nose is drawn after the face, between the eyes at y 72 and the smile that
  // starts at y 80.
  stoneLion: () =>
    part('M44 182 V158 H156 V182 Z', STONE) +
    part('M62 158 C56 104 144 104 138 158 Z', STONE) +
    both(part('M76 158 V128 C76 118 96 118 96 128 V158 Z', STONE)) +
    both(
      [
        [86, 38],
        [64, 54],
        [60, 82],
        [76, 104],
      ]
        .map(([x, y]) => disc(x, y, 18, STONE.dark, STONE.line, 2.6))
        .join(''),
    ) +
    disc(100, 74, 35, [STONE.light, STONE.base], STONE.line, 2.6) +
    face(72) +
    oval(100, 76, 5, 3.4, INK) +
    disc(100, 116, 8, [STRAW.light, STRAW.base], STRAW.line),
  // The cap's hem sags to about y 141 in the middle and so covers the flat top of the stem at 126.
  // The spots must follow the cap.
  toadstool: () =>
    part(
      'M76 182 C82 164 82 146 80 126 H120 C118 146 118 164 124 182 C112 188 88 188 76 182 Z',
      TONES.cream,
    ) +
    part('M30 126 C30 54 170 54 170 126 C150 146 50 146 30 126 Z', BERRY) +
    oval(68, 108, 13, 10, '#fff') +
    oval(108, 90, 12, 8, '#fff') +
    oval(138, 116, 13, 10, '#fff') +
    oval(100, 124, 9, 6, '#fff'),
  // The jets start at y 84, level with the bowl's upper edge. Moving the bowl means changing both
  // numbers.
  fountain: () =>
    basin(STONE) +
    part('M88 148 L93 100 H107 L112 148 C104 152 96 152 88 148 Z', STONE) +
    jets(84) +
    part('M64 84 H136 C132 112 68 112 64 84 Z', STONE),
  // The shell rises to about y 65 in the middle, above the jets' start at 76, so the water seems
  // to come from behind it. The pearl is last because it lies over the ribs.
  shellFountain: () =>
    basin(TONES.cream) +
    jets(76) +
    part(
      'M84 146 L52 104 C48 84 66 74 76 80 C82 60 118 60 124 80 C134 74 152 84 148 104 L116 146 Z',
      TONES.pink,
    ) +
    stroke('M92 142 L76 84 M100 142 V72 M108 142 L124 84', TONES.pink.dark, 2.4) +
    disc(100, 136, 13, ['#fff', TONES.purple.light], TONES.purple.dark),
};
