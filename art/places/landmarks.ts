/*
 * Turns the name of a landmark into SVG text of a wanted size. The name is looked up in a table of
 * functions, so a drawing is built only when it is asked for, and a name without an entry goes to
 * likeness instead. The drawings made here share a space with its middle at x 100 and its ground
 * line near y 182, which the last step scales and moves so that the foot is at 0, 0. Within a
 * drawing, later strings cover earlier ones, so the order of the parts matters.
 */
import { TONES, type Tone } from '../colour';
import { likeness } from '../likeness';
import { rainbowIn } from '../nature/rainbow';
import { disc, oval, place, shape, stroke } from '../svg';
import { decoration } from './decoration';
import { lilyPad, puff } from './growth';
import { both, flowerAt, STONE } from './trimmings';
import { part, WOOD } from './wood';

const { pink, yellow, blue, purple, cream, white } = TONES;

/** A round tower with a pointed roof and a pennant. */
const turret = (x: number, foot: number, height: number, roof: Tone) =>
  stroke(`M${x} ${foot - height - 50} v-18`, WOOD.line, 3) +
  part(`M${x} ${foot - height - 68} l20 7 l-20 7 Z`, yellow, undefined, 2) +
  part(`M${x - 16} ${foot} V${foot - height} H${x + 16} V${foot} Z`, cream) +
  part(
    `M${x} ${foot - height - 54} C${x - 8} ${foot - height - 30} ${x - 18} ${foot - height - 10} ${x - 24} ${foot - height + 4} H${x + 24} C${x + 18} ${foot - height - 10} ${x + 8} ${foot - height - 30} ${x} ${foot - height - 54} Z`,
    roof,
  ) +
  part(`M${x - 5} ${foot - height + 34} v-10 a5 6 0 0 1 10 0 v10 Z`, yellow, undefined, 2);

/**
 * The two rear turrets stand at y 150 and come before the wall, which hides their feet. The middle
 * and outer turrets come after it and stand in front. The steps of the battlements add up to 96,
 * which takes the wall from x 52 to 148. If one step changes, another must make up for it, or the
 * right side moves.
 */
const castle = () =>
  turret(66, 150, 62, purple) +
  turret(134, 150, 62, purple) +
  part('M52 182 V108 h12 v10 h12 v-10 h12 v10 h24 v-10 h12 v10 h12 v-10 h12 V182 Z', cream) +
  turret(100, 128, 38, pink) +
  turret(34, 182, 60, pink) +
  turret(166, 182, 60, pink) +
  part('M80 182 V152 C80 124 120 124 120 152 V182 Z', WOOD) +
  both(flowerAt(64, 178, 1, pink));

/**
 * Here y is the foot of the wall and half sets the width on each side of x 100. For 168 and 70 the
 * wall runs from x 44 to 156 and the eaves from 18 to 182, with the roof's top at y 114.
 */
const storey = (y: number, half: number) =>
  part(`M${100 - half + 14} ${y} V${y - 32} H${100 + half - 14} V${y} Z`, cream) +
  part(
    `M${100 - half - 12} ${y - 26} C${100 - half} ${y - 32} ${100 - half + 14} ${y - 44} ${100 - half + 20} ${y - 54} H${100 + half - 20} C${100 + half - 14} ${y - 44} ${100 + half} ${y - 32} ${100 + half + 12} ${y - 26} Z`,
    pink,
  );

/**
 * Storeys go from the bottom up, so that each wall covers the top of the roof below it. The second
 * wall ends at y 116, just past the first roof's top at 114. Changing one height means moving the
 * storeys above it, the ball on top and the windows.
 */
const pagoda = () =>
  part('M26 182 V168 H174 V182 Z', STONE) +
  storey(168, 70) +
  storey(116, 56) +
  storey(66, 44) +
  disc(100, 8, 7, yellow.base, yellow.line) +
  part('M84 168 V146 C84 134 116 134 116 146 V168 Z', WOOD) +
  both(part('M52 162 V144 H68 V162 Z M76 108 V92 H90 V108 Z', yellow, undefined, 2));

/**
 * The snow follows the same summit points as the rock, from 96 30 to 116 38, so a change to the
 * summit must be made in both paths.
 */
const mountain = () =>
  shape(
    'M4 182 C40 140 66 70 96 30 C104 24 112 30 116 38 C140 84 162 140 196 182 Z',
    ['#C3CFE8', '#A9BDE0'],
    '#7C93BE',
  ) +
  shape(
    'M96 30 C104 24 112 30 116 38 L142 90 L126 82 L112 102 L96 84 L80 100 L64 88 C76 66 86 44 96 30 Z',
    '#fff',
    '#B9CBE6',
    2,
  );

/**
 * Legs and rim are each drawn twice, wide in a dark colour and then narrower in a lighter one,
 * which leaves an outline. The cabins come last, over the rim.
 */
const ferrisWheel = () =>
  stroke('M100 92 L58 182 M100 92 L142 182', WOOD.line, 11) +
  stroke('M100 92 L58 182 M100 92 L142 182', WOOD.base, 6) +
  disc(100, 92, 72, 'none', purple.line, 8) +
  disc(100, 92, 72, 'none', purple.base, 4) +
  stroke('M28 92 H172 M100 20 V164 M49 41 L151 143 M49 143 L151 41', purple.dark, 3) +
  disc(100, 92, 10, yellow.base, yellow.line) +
  Array.from({ length: 8 }, (_, i) => {
    // Angles start at the right and go clockwise, since y grows downwards. The steps of 45 degrees
    // match the ends of the spokes.
    const angle = (i * Math.PI) / 4;
    // With eight cabins and three colours the last is yellow and the first pink, so no neighbours
    // match. Seven or ten cabins would put two pink ones side by side.
    const cabin = part(
      'M-13 2 H13 V10 C13 20 -13 20 -13 10 Z M-15 2 C-12 -14 12 -14 15 2 Z',
      [pink, yellow, blue][i % 3],
      undefined,
      2,
    );
    // The cabin is moved but not turned, so it hangs upright all round the wheel. For i = 2 it
    // lands at 100, 166.
    return place(cabin, { x: 100 + 72 * Math.cos(angle), y: 94 + 72 * Math.sin(angle) });
  }).join('');

const sailboat = () =>
  oval(100, 172, 84, 12, '#3F92B4', 0.3) +
  stroke('M100 140 V14', WOOD.line, 6) +
  part('M108 20 C150 50 164 92 166 126 H108 Z', white) +
  part('M92 40 C66 66 48 98 42 126 H92 Z', pink) +
  part('M20 136 H184 C178 164 160 176 140 176 H62 C40 176 26 160 20 136 Z', WOOD);

const rainCloud = () =>
  [
    [52, 134],
    [84, 146],
    [116, 134],
    [146, 146],
  ]
    .map(([x, y]) =>
      shape(`M${x} ${y} c-9 13 -8 21 0 21 s9 -8 0 -21 Z`, ['#D6EEFB', '#8EC6EA'], '#6FA6CC', 1.8),
    )
    .join('') + place(puff(0, 0, 1, '#C3CDE8'), { x: 100, y: 100 });

/**
 * The hull hides the lower end of the paddle, so the paddle comes first. The wooden rim repeats
 * the hull's upper curve and must change with it.
 */
const canoe = () =>
  oval(100, 168, 90, 12, '#3F92B4', 0.3) +
  stroke('M120 150 L176 66', WOOD.line, 7) +
  stroke('M120 150 L176 66', WOOD.light, 3.5) +
  part('M168 78 C160 62 176 42 188 46 C196 56 186 76 174 82 Z', WOOD) +
  part('M8 120 C40 134 160 134 192 120 C186 154 164 172 138 172 H62 C36 172 14 154 8 120 Z', pink) +
  part('M8 120 C40 134 160 134 192 120 C186 128 160 142 100 142 C40 142 14 128 8 120 Z', WOOD);

/**
 * The pink canopy is drawn whole, and two white panels then cover its second and fourth sections.
 * They reuse its hem points at x 52, 98, 142 and 184, so the scallops line up only while these
 * stay equal.
 */
const parasol = () =>
  oval(104, 176, 92, 20, '#FBEBC6') +
  part('M112 166 L186 160 L194 178 L122 184 Z', blue, undefined, 2) +
  stroke('M70 178 L96 50', WOOD.line, 8) +
  stroke('M70 178 L96 50', WOOD.light, 4) +
  part(
    'M8 84 C18 14 152 -8 184 92 C168 82 152 84 142 94 C130 80 112 78 98 88 C84 72 64 72 52 84 C38 74 22 74 8 84 Z',
    pink,
  ) +
  part('M52 84 C56 52 76 32 98 28 C112 46 112 70 98 88 C84 72 64 72 52 84 Z', white) +
  part('M98 28 C128 40 142 66 142 94 C152 84 168 82 184 92 C172 52 136 26 98 28 Z', white);

const duck = () =>
  oval(96, 172, 76, 10, '#3F92B4', 0.3) +
  part(
    'M24 112 C20 150 50 174 100 174 C146 174 166 146 160 110 C142 124 116 122 100 106 C78 122 44 124 24 112 Z',
    white,
  ) +
  disc(132, 78, 36, [white.light, white.base], white.line, 2.6) +
  part('M160 76 C176 72 190 78 192 86 C184 94 168 94 158 92 Z', yellow) +
  disc(142, 70, 5.5, '#5A4034') +
  oval(126, 90, 8, 5, '#FFB3C0', 0.8) +
  stroke('M60 136 C74 148 94 148 106 138', white.line, 3);

const lotus = () => place(lilyPad(true), { x: 100, y: 150, scale: 4 });

/**
 * Returns a function, so decoration runs at lookup and not while the table is built. The name must
 * be one that decoration knows. Two entries may share a name, as tulip and sunflower do.
 */
const drawn = (name: string) => () => decoration(0, name);

/** Landmarks on maps, drawn in the same space as the decorations of gardens. */
const LANDMARKS: Record<string, (() => string) | undefined> = {
  castle,
  'japanese-castle': pagoda,
  'snow-capped-mountain': mountain,
  'ferris-wheel': ferrisWheel,
  sailboat,
  rainbow: () => rainbowIn(200),
  'cloud-with-rain': rainCloud,
  canoe,
  'beach-with-umbrella': parasol,
  duck,
  lotus,
  lamp: drawn('路灯'),
  'tea-table': drawn('茶会圆桌'),
  fountain: drawn('喷泉'),
  'carousel-horse': drawn('旋转木马'),
  'classical-building': drawn('花神殿'),
  camping: drawn('草莓帐篷'),
  fire: drawn('篝火营地'),
  mushroom: drawn('蘑菇小凳'),
  hut: drawn('小屋'),
  tulip: drawn('花坛'),
  sunflower: drawn('花坛'),
  'crystal-ball': drawn('精灵雕像'),
  kite: drawn('纸鸢'),
};

/** A landmark of the given size, with its foot at the point 0, 0. */
export function sight(name: string, size: number): string {
  const body = LANDMARKS[name]?.();
  // The fallback gets a box that is centred on x 0 and ends at y 0, so both kinds of landmark
  // stand on the same foot.
  if (!body) return likeness(name, -size / 2, -size, size);
  // A size of 176 gives scale 1. For 88 the scale is 0.5 and the shift -50, -91, so the point 100,
  // 182 lands on 0, 0. Parts drawn below y 182, such as the sand under the parasol, reach below
  // the foot.
  const scale = size / 176;
  return place(body, { x: -100 * scale, y: -182 * scale, scale });
}
