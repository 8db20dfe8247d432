import { motif, toneOf } from '../battle/elements';
import { TONES, type Tone } from '../colour';
import type { PathRule } from '../draw';
import { disc, place, rounded, shape, sticker, stroke } from '../svg';

/** Bottles from the weakest potion to the strongest: a tube, a flask, a round bottle, a heart. */
const BOTTLES: readonly { tone: Tone; glass: string; liquid: string }[] = [
  {
    tone: TONES.green,
    glass: 'M40 24 H60 V32 Q66 36 66 44 V78 Q66 90 50 90 Q34 90 34 78 V44 Q34 36 40 32 Z',
    liquid: 'M38 54 H62 V78 Q62 86 50 86 Q38 86 38 78 Z',
  },
  {
    tone: TONES.blue,
    glass: 'M40 24 H60 V40 L79 78 Q84 90 70 90 H30 Q16 90 21 78 L40 40 Z',
    liquid: 'M37 55 H63 L75 79 Q78 86 70 86 H30 Q22 86 25 79 Z',
  },
  {
    tone: TONES.purple,
    glass: 'M40 24 H60 V34 A29 29 0 1 1 40 34 Z',
    liquid: 'M27.5 50 H72.5 A25 25 0 1 1 27.5 50 Z',
  },
  {
    tone: TONES.pink,
    glass: 'M40 24 H60 V34 C92 24 100 66 50 92 C0 66 8 24 40 34 Z',
    liquid: 'M19.5 46 H80.5 C84 60 72 75 50 87 C28 75 16 60 19.5 46 Z',
  },
];

function potion(grade: number): string {
  const { tone, glass, liquid } = BOTTLES[grade - 1];
  return [
    rounded({ x: 42, y: 9, width: 16, height: 16, radius: 4 }, ['#E8BC85', '#C98F52'], '#8A5A2E'),
    shape(glass, ['#FFFFFF', '#E8F4FA'], tone.line),
    shape(liquid, [tone.light, tone.dark]),
    rounded({ x: 36, y: 20, width: 28, height: 8, radius: 4 }, '#FFFFFF', tone.line),
    disc(55, 66, 3.5, '#ffffffaa') + disc(50, 76, 2.2, '#ffffffaa'),
    stroke('M43 60 Q41 66 43 72', '#fff', 3, 0.8),
  ].join('');
}

/** A splinter with its element's sign, and a chip beside it. */
function fragment(element: number): string {
  const { light, base, dark, line } = toneOf(element);
  return [
    shape('M54 6 L86 76 L70 74 L62 92 L44 80 L28 90 L24 76 L10 72 Z', ['#FFFFFF', light, base], line),
    place(motif(element), { x: 50, y: 56, scale: 0.66 }),
    shape('M82 14 L92 26 L86 42 L76 28 Z', [light, dark], line),
  ].join('');
}

/** A whole crystal, so that players can tell a core from a fragment. */
function core(element: number): string {
  const { light, base, dark, line } = toneOf(element);
  return [
    shape('M50 5 L88 27 V73 L50 95 L12 73 V27 Z', [base, dark], line),
    shape('M50 16 L78 33 V67 L50 84 L22 67 V33 Z', ['#FFFFFF', light]),
    stroke('M50 5 V16 M88 27 L78 33 M88 73 L78 67 M50 95 V84 M12 73 L22 67 M12 27 L22 33', light, 2),
    place(motif(element), { x: 50, y: 51, scale: 0.82 }),
  ].join('');
}

/** Rules for the small and the large picture of the items with these ids. `draw` gets the last digit of the id. */
const items = (ids: string, draw: (digit: number) => string): PathRule[] =>
  Object.entries({ itemIcon: 100, itemUI: 220 }).map(([folder, side]) => [
    new RegExp(`^res/${folder}/\\w+/${ids}\\.png$`),
    (digit) => ({ width: side, height: side, view: [0, 0, 100, 100], body: sticker(draw(+digit), 100, 100) }),
  ]);

export default [
  ...items('150000([1-4])', potion),
  ...items('152000([1-5])', fragment),
  ...items('152001([1-5])', core),
] satisfies PathRule[];
