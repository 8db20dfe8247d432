import type { PoseKey, SlotKey } from '#engine/skeleton/SkeletonData';
import { SeededRandom } from '#rules/random';
import { HUES, hueTone, TONES, type Tone } from '../colour';
import { likeness } from '../likeness';
import { disc, glow, oval, place, round, shape, stroke } from '../svg';
import { keys } from './clips';
import { SkeletonBuilder, sized } from './SkeletonBuilder';
import type { SkeletonDrawing } from './SkeletonDrawing';

/** Particles of effects, drawn round the point 0, 0. */
const PARTICLES = {
  star: (tone: Tone) =>
    shape(
      'M0 -22 L6 -7 L21 -6 L10 4 L13 19 L0 11 L-13 19 L-10 4 L-21 -6 L-6 -7 Z',
      [tone.light, tone.base],
      tone.line,
      2,
    ),
  sparkle: (tone: Tone) =>
    shape(
      'M0 -24 C3 -6 6 -3 24 0 C6 3 3 6 0 24 C-3 6 -6 3 -24 0 C-6 -3 -3 -6 0 -24 Z',
      ['#fff', tone.light],
      tone.base,
      1.6,
    ),
  petal: (tone: Tone) =>
    shape('M0 16 C-18 6 -16 -14 0 -18 C16 -14 18 6 0 16 Z', [tone.light, tone.base], tone.dark, 1.8),
  drop: () =>
    shape(
      'M0 -18 C12 -2 14 6 11 12 C7 19 -7 19 -11 12 C-14 6 -12 -2 0 -18 Z',
      ['#E6F9FF', '#7CC8F2'],
      '#3F92C4',
      2,
    ) + stroke('M-5 8 C-5 11 -3 12 -1 13', '#fff', 2.4),
  leaf: () =>
    shape(
      'M0 20 C-18 8 -16 -14 4 -22 C18 -8 16 12 0 20 Z',
      [TONES.leaf.light, TONES.leaf.base],
      TONES.leaf.line,
      2,
    ),
  cloud: () => disc(-12, 4, 13, '#fff') + disc(12, 4, 13, '#fff') + disc(0, -4, 16, '#fff'),
  dust: () => oval(0, 0, 18, 14, '#F3E3C8', 0.85) + oval(-4, -3, 9, 7, '#fff', 0.6),
  heart: () => shape('M0 16 C-24 -2 -14 -20 0 -9 C14 -20 24 -2 0 16 Z', ['#FFB3C6', '#FF6F91'], '#C94E70', 2),
};
type ParticleName = keyof typeof PARTICLES;

const halo = (tone: Tone, radius: number) => {
  const light = glow(
    [
      [0, '#FFFFFF', 0.95],
      [0.35, tone.light, 0.75],
      [1, tone.light, 0],
    ],
    { x: 0.5, y: 0.5, radius: 0.5 },
  );
  return light.definition + oval(0, 0, radius, radius, light.url);
};

const rays = (tone: Tone) =>
  halo(tone, 90) +
  Array.from({ length: 8 }, (_, index) =>
    place(shape('M-7 -44 L0 -104 L7 -44 Z', `${tone.light}AA`), { rotate: index * 45 }),
  ).join('');

interface Look {
  particles: ParticleName[];
  /** Hue of the usual skin. Without it, the path selects one. */
  hue?: number;
  /** Particles rise, or burst from the middle. */
  way: 'burst' | 'rise';
  /** Emoji in the middle. */
  subject?: string;
}

const LOOKS: [RegExp, Look][] = [
  [/changeOk/, { particles: ['petal', 'heart', 'sparkle'], way: 'burst', hue: 5, subject: 'ribbon' }],
  [/rainbow/i, { particles: ['star', 'sparkle'], way: 'burst', subject: 'rainbow' }],
  [/drawReward\/parts|buffLast|wing/, { particles: ['sparkle'], way: 'burst' }],
  [/favo|heart|xin/i, { particles: ['heart'], way: 'rise', hue: 5 }],
  [/flowerBreak|hua/, { particles: ['petal'], way: 'burst' }],
  [/dust|yan/, { particles: ['dust'], way: 'burst' }],
  [/expand_1/, { particles: ['leaf', 'petal'], way: 'burst' }],
  [/expand_2/, { particles: ['drop', 'sparkle'], way: 'burst' }],
  [/expand_3/, { particles: ['cloud', 'star'], way: 'burst' }],
  [/reward|gift/i, { particles: ['star', 'petal'], way: 'burst', subject: 'wrapped-gift' }],
  [/awake/, { particles: ['star', 'sparkle', 'petal'], way: 'burst', subject: 'glowing-star' }],
];

/** Additional skins that features request, and their hues. */
const SKINS: Record<string, number> = { purple: 300, bule: 240, white: 60, yellow: 88 };

/** Names of the clips that features play. All have the same content. */
const CLIP_NAMES = ['play', 'idle', 'stren1', 'stren2', 'stren3', 'ianji'];
const COUNT = 12;
const DURATION = 40;

function flight(way: Look['way'], random: SeededRandom, index: number): PoseKey[] {
  const start = Math.round(random.between(0, 10));
  const size = round(random.between(0.6, 1.1));
  const turn = Math.round(random.between(-160, 160));
  const small = { scaleX: 0.2, scaleY: 0.2 };
  const full = { scaleX: size, scaleY: size };
  if (way === 'burst') {
    const angle = (index / COUNT) * Math.PI * 2 + random.between(-0.2, 0.2);
    const reach = random.between(70, 130);
    return keys(
      { frame: 0, ...small },
      { frame: start, ...small, ease: 'quadOut' },
      {
        frame: DURATION,
        x: Math.round(Math.cos(angle) * reach),
        y: Math.round(Math.sin(angle) * reach * 0.8),
        rotation: turn,
        ...full,
      },
    );
  }
  const x = Math.round(random.between(-70, 70));
  return keys(
    { frame: 0, x, y: 40, ...full },
    { frame: start, x, y: 40, ...full },
    { frame: DURATION, x: Math.round(x * 1.15), y: -100, rotation: Math.round(turn / 4), ...full },
  );
}

const shining = (start: number, peak = 1): SlotKey[] => [
  { frame: 0, alpha: 0 },
  { frame: start, alpha: 0 },
  { frame: start + 5, alpha: peak },
  { frame: DURATION - 12, alpha: peak },
  { frame: DURATION, alpha: 0 },
];

/** An effect of about 260 px. The words in its path select particles, motion and colour. */
export function effect(path: string): SkeletonDrawing {
  const random = new SeededRandom(path);
  const look = LOOKS.find(([word]) => word.test(path))?.[1] ?? {
    particles: ['star', 'sparkle'],
    way: 'burst' as const,
  };
  const ownHue = look.hue ?? random.pick(HUES);
  const folder = path.replace(/\.sk$/, '');
  const troupe = new SkeletonBuilder(folder);
  const add = (draw: (tone: Tone) => string, poses: PoseKey[], alphas: SlotKey[]) => {
    const actor = troupe.addPart(troupe.addPicture(draw(hueTone(ownHue))), { poses, alphas });
    for (const [skin, hue] of Object.entries(SKINS))
      troupe.setPicture(actor, troupe.addPicture(draw(hueTone(hue))), skin);
  };
  add(
    rays,
    keys(sized(0, 0.3), { ...sized(14, 1.1), rotation: 20 }, { ...sized(DURATION, 0.9), rotation: 60 }),
    shining(0, 0.9),
  );
  const { subject, particles, way } = look;
  if (subject)
    add(
      () => likeness(subject, -45, -45, 90),
      keys({ ...sized(0, 0.3), y: 20 }, { ...sized(12, 1.15), y: -14 }, sized(20, 1), {
        frame: DURATION,
        y: -8,
      }),
      shining(0),
    );
  for (let index = 0; index < COUNT; index++)
    add(PARTICLES[particles[index % particles.length]], flight(way, random, index), shining(index % 5));

  const labels = [
    { frame: 14, name: 'hit' },
    { frame: 15, name: 'start' },
    { frame: 28, name: 'complete' },
  ];
  const { animations, ...puppet } = troupe.build(DURATION, labels);
  return { ...puppet, animations: CLIP_NAMES.map((name) => ({ ...animations[0], name })) };
}
