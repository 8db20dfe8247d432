import { HUES, hueTone, TONES, type Tone } from '../colour';
import { BLOSSOMS } from '../nature/blossoms';
import { disc, mirrored, oval, place, shape, stroke } from '../svg';
import { act, keys, swing } from './clips';
import { cut, pairOfBones, type SkeletonDrawing } from './SkeletonDrawing';

/**
 * Forms of the flower pet: a seed that grows up, then the forms of the three cards. Each has its own hue and blossom.
 */
const FORMS: { hue: number; blossom: keyof typeof BLOSSOMS; wings: boolean }[] = [
  { hue: HUES[4], blossom: 'tulip', wings: false },
  { hue: HUES[11], blossom: 'round', wings: false },
  { hue: HUES[8], blossom: 'daisy', wings: true },
  { hue: HUES[3], blossom: 'sunflower', wings: true },
  { hue: HUES[0], blossom: 'rose', wings: true },
  { hue: HUES[9], blossom: 'star', wings: true },
];

const INK = '#4A2C26';

/** Parts of the pet, in a space of 200 × 200 with its middle at 100, 110. */
function parts(form: (typeof FORMS)[number], tone: Tone) {
  const wing =
    shape('M62 112 C34 60 -6 62 4 92 C10 118 40 124 62 118 Z', ['#fff', tone.light], tone.base, 2.4) +
    shape('M62 118 C30 124 14 146 28 156 C44 160 58 140 64 126 Z', ['#fff', tone.light], tone.base, 2.4);
  const ear = shape(
    'M70 66 C52 40 56 14 72 16 C88 20 94 46 92 62 Z',
    [tone.light, tone.base],
    tone.line,
    2.6,
  );
  const body =
    shape(
      'M100 54 C146 54 162 92 160 124 C158 156 132 166 100 166 C68 166 42 156 40 124 C38 92 54 54 100 54 Z',
      [tone.light, tone.base, tone.base],
      tone.line,
      2.8,
    ) +
    oval(100, 138, 36, 24, '#fff', 0.6) +
    stroke('M60 90 C66 74 78 66 88 65', '#fff', 7, 0.65) +
    oval(62, 122, 10, 6, '#FF8FA3', 0.6) +
    oval(138, 122, 10, 6, '#FF8FA3', 0.6);
  const eye = (x: number) =>
    oval(x, 108, 9, 12, INK) + oval(x - 3, 103, 3.4, 4.4, '#fff') + oval(x + 3, 113, 1.8, 1.8, '#fff');
  return {
    wing: form.wings ? wing : '',
    ear,
    foot: shape(
      'M70 158 C60 160 58 176 74 176 C90 176 94 166 90 160 Z',
      [tone.base, tone.dark],
      tone.line,
      2.6,
    ),
    hand: shape(
      'M46 124 C30 120 24 134 32 142 C40 148 50 142 54 134 Z',
      [tone.light, tone.base],
      tone.line,
      2.6,
    ),
    body,
    eyes: eye(78) + eye(122),
    mouth: stroke('M92 122 C95 128 99 128 100 122 C101 128 105 128 108 122', INK, 2.6),
    flower:
      stroke('M100 58 C99 48 100 42 102 36', TONES.leaf.line, 6) +
      stroke('M100 58 C99 48 100 42 102 36', TONES.leaf.base, 3) +
      place(BLOSSOMS[form.blossom](form.blossom === 'sunflower' ? hueTone(88) : hueTone(form.hue + 40)), {
        x: 102,
        y: 24,
        scale: 0.5,
      }),
    heart: shape('M170 40 C150 24 156 6 170 16 C184 6 190 24 170 40 Z', '#FF7B9C', '#C94E70', 2.4),
    note: disc(30, 40, 6, '#FFD257', '#B56C14', 2) + stroke('M36 40 V14 L50 20', '#B56C14', 4),
  };
}

const BONES: Record<string, readonly [parent: string | undefined, x: number, y: number]> = {
  root: [undefined, 100, 110],
  body: ['root', 100, 164],
  foot: ['root', 76, 164],
  wing: ['body', 62, 116],
  ear: ['body', 80, 62],
  hand: ['body', 52, 130],
  eyes: ['body', 100, 108],
  mouth: ['body', 100, 122],
  flower: ['body', 100, 58],
  heart: ['root', 170, 30],
  note: ['root', 34, 40],
};
const PAIRS = ['wing', 'ear', 'foot', 'hand'];
const ORDER = ['wing', 'ear', 'foot', 'body', 'hand', 'mouth', 'eyes', 'flower', 'heart', 'note'];
const MIDDLE = 100;

const still = {};
const flutter = (duration: number, times: number) =>
  swing(
    duration,
    ...Array.from({ length: 2 * times + 1 }, (_, index) =>
      index % 2 ? { scaleX: 0.55, rotation: 10 } : still,
    ),
  );
const both = (name: string, pose: ReturnType<typeof swing>) => ({
  [`${name}Left`]: pose,
  [`${name}Right`]: pose,
});
const blink = (at: number) =>
  keys({ frame: 0 }, { frame: at }, { frame: at + 3, scaleY: 0.08 }, { frame: at + 7 });
const hidden = { heart: [{ frame: 0, alpha: 0 }], note: [{ frame: 0, alpha: 0 }] };
const rising = (duration: number) => [
  { frame: 0, alpha: 0 },
  { frame: 8, alpha: 1 },
  { frame: duration - 12, alpha: 1 },
  { frame: duration, alpha: 0 },
];
const floating = (duration: number) =>
  swing(duration, { y: 30, scaleX: 0.6, scaleY: 0.6 }, { y: -6 }, { y: -16 });
const chewing = swing(60, still, { scaleY: 1.7 }, still, { scaleY: 1.7 }, still, { scaleY: 1.7 }, still);

const CLIPS = [
  act(
    'idle',
    90,
    {
      body: swing(90, still, { scaleY: 1.04, scaleX: 0.98 }, still),
      flower: swing(90, { rotation: -4 }, { rotation: 5 }, { rotation: -4 }),
      ...both('wing', flutter(90, 3)),
      eyes: blink(60),
    },
    { slots: hidden },
  ),
  act(
    'idle2',
    60,
    {
      root: keys(
        { frame: 0 },
        { frame: 10, y: -26, rotation: -8 },
        { frame: 20 },
        { frame: 30, y: -26, rotation: 8 },
        { frame: 40 },
        { frame: 60 },
      ),
      ...both('ear', swing(60, still, { rotation: -14 }, still, { rotation: -14 }, still)),
      ...both('hand', swing(60, still, { rotation: 60 }, { rotation: 30 }, { rotation: 60 }, still)),
      ...both('wing', flutter(60, 4)),
      eyes: blink(44),
    },
    { slots: hidden },
  ),
  act(
    'fly',
    24,
    {
      root: swing(24, { y: -4, rotation: 6 }, { y: -12, rotation: 8 }, { y: -4, rotation: 6 }),
      ...both('wing', flutter(24, 3)),
      ...both('ear', swing(24, { rotation: -12 }, { rotation: -20 }, { rotation: -12 })),
      ...both('foot', swing(24, { rotation: 14 }, { rotation: 22 }, { rotation: 14 })),
    },
    { slots: hidden },
  ),
  act(
    'talk',
    60,
    {
      mouth: chewing,
      body: swing(60, still, { rotation: 3 }, { rotation: -3 }, still),
      ...both('hand', swing(60, still, { rotation: 40 }, still, { rotation: 40 }, still)),
      note: floating(60),
    },
    { slots: { heart: hidden.heart, note: rising(60) } },
  ),
  ...['feed', 'eat'].map((name) =>
    act(
      name,
      60,
      {
        mouth: chewing,
        body: swing(60, still, { scaleY: 0.94, scaleX: 1.04 }, still, { scaleY: 0.94, scaleX: 1.04 }, still),
        heart: floating(60),
      },
      {
        slots: { note: hidden.note, heart: rising(60) },
      },
    ),
  ),
  ...['touch', 'gift'].map((name) =>
    act(
      name,
      50,
      {
        root: keys(
          { frame: 0 },
          { frame: 8, y: -34 },
          { frame: 16 },
          { frame: 24, y: -20 },
          { frame: 32 },
          { frame: 50 },
        ),
        ...both('hand', swing(50, still, { rotation: 90 }, { rotation: 70 }, still)),
        eyes: keys({ frame: 0 }, { frame: 6, scaleY: 0.12 }, { frame: 38, scaleY: 0.12 }, { frame: 44 }),
        heart: floating(50),
      },
      { slots: { note: hidden.note, heart: rising(50) } },
    ),
  ),
];

const ORIGIN = [undefined, MIDDLE, 110] as const;

function draw(number: number): Record<string, string> {
  const form = FORMS[(Math.max(1, number) - 1) % FORMS.length];
  return parts(form, hueTone(form.hue, { lightness: 0.86 }));
}

/** The flower pet without motion, in a space of 200 × 200. */
export function petPicture(number: number): string {
  const { heart, note, ...drawn } = draw(number);
  return ORDER.map((name) => {
    const part = drawn[name] ?? '';
    return PAIRS.includes(name) ? part + mirrored(part, 2 * MIDDLE) : part;
  }).join('');
}

/** The flower pet in one of its forms, from 1. The skeleton's origin is the middle of the pet. */
export function pet(folder: string, number: number, scale = 0.9): SkeletonDrawing {
  const drawn = draw(number);
  const puppet: SkeletonDrawing = {
    bones: [],
    slots: [],
    skins: { default: {} },
    animations: CLIPS,
    pictures: {},
  };
  for (const [name, [parent, x, y]] of Object.entries(BONES)) {
    const [, fromX, fromY] = parent ? BONES[parent] : ORIGIN;
    const [dx, dy] = [(x - fromX) * scale, (y - fromY) * scale];
    const single = [{ name, parent, x: dx, y: dy }];
    puppet.bones.push(...(PAIRS.includes(name) ? pairOfBones(name, parent, dx, dy) : single));
  }
  for (const name of ORDER.filter((each) => drawn[each])) {
    const path = `${folder}/${name}.png`;
    const { drawing, x, y } = cut(drawn[name], [BONES[name][1], BONES[name][2]], scale);
    puppet.pictures[path] = drawing;
    for (const slot of PAIRS.includes(name) ? [`${name}Left`, `${name}Right`] : [name]) {
      puppet.slots.push({ name: slot, bone: slot });
      puppet.skins['default'][slot] = { path, x, y };
    }
  }
  return puppet;
}
