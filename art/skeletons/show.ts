/*
 * Builds the four parts of an opening story from one fixed set of figures. Each act holds only key
 * frames, voices and a background number, while `actors` draws the figures and `openingShow` joins
 * both by name. The acts follow on from each other: the poses that end one act begin the next,
 * such as fog at scale 1.15 after the first. The third act ends under a full flash and the fourth
 * starts under it, which hides the change of background and places.
 */
import type { AnimationData, PoseKey, SlotKey } from '#engine/skeleton/SkeletonData';
import { monsterEmblem } from '../emblems';
import { role } from '../people/cast';
import { assemble } from '../people/slots';
import { HEIGHT, WIDTH } from '../scenes';
import { disc, glow, oval } from '../svg';
import { clip, keys, swing } from './clips';
import { cut, type SkeletonDrawing } from './SkeletonDrawing';

/**
 * This number both picks the figure through `role` and begins the names of her voices, such as
 * `1410002_cry1`. The messenger's number is used in the same two ways.
 */
const LAMPLIGHTER = 1410002;
/** Number of a calm expression. The lamplighter keeps it while she faces a monster. */
const CALM = 0;
const MESSENGER = 1410001;
const FOG = 1700004;
/**
 * Scene numbers are file names of backgrounds, so 6 leads to `res/bg/animateMovie/6.png`.
 */
const VALLEY = 6;
const GARDEN = 1;
/** Length of a part, in frames. */
const LONG = 96;

interface Act {
  scene: number;
  /** Voices to play, each with the frame where it starts. */
  labels: AnimationData['labels'];
  /**
   * Keys are bone names from `openingShow`. An act lists only the bones it moves; the first one
   * leaves out the glow, for example.
   */
  bones: Record<string, PoseKey[]>;
  /**
   * Keys are slot names, the same as those of the figures. Each act sets veil, light and flash,
   * since these come and go during the story.
   */
  slots: Record<string, SlotKey[]>;
}

const always = (alpha: number): SlotKey[] => [{ frame: 0, alpha }];
/**
 * Holds no frame or place, so it can be spread into a pose without changing these.
 */
const size = (scale: number) => ({ scaleX: scale, scaleY: scale });
/**
 * Begins and ends with an empty pose, so the shaking starts from rest and returns to it. Both
 * people share it in the first act and shake in step.
 */
const tremble = swing(LONG, {}, { x: -5 }, { x: 4 }, { x: -5 }, { x: 4 }, { x: -5 }, { x: 4 }, {});

/**
 * The parts of the opening story: the fog rises, the lamplighter resists it, a small light helps her, and all make
 * friends.
 */
const ACTS: Act[] = [
  {
    scene: VALLEY,
    labels: [{ frame: 56, name: `${MESSENGER}_cry1` }],
    bones: {
      fog: keys(
        { frame: 0, y: 260, ...size(0.2) },
        { frame: 50, ...size(0.9) },
        { frame: 74, ...size(1.2) },
        { frame: LONG, ...size(1.15) },
      ),
      veil: swing(LONG, size(0.5), size(1.1), size(1.3)),
      lamplighter: tremble,
      messenger: tremble,
    },
    slots: {
      veil: [
        { frame: 0, alpha: 0 },
        { frame: 60, alpha: 0.9 },
      ],
      light: always(0),
      flash: always(0),
    },
  },
  {
    scene: VALLEY,
    labels: [
      { frame: 12, name: `${LAMPLIGHTER}_cry1` },
      { frame: 68, name: `${LAMPLIGHTER}_sigh1` },
    ],
    bones: {
      fog: keys(
        { frame: 0, ...size(1.15) },
        { frame: 30, x: 60, rotation: 6, ...size(1.1) },
        { frame: 60, x: -120, rotation: -8, ...size(1.3) },
        { frame: LONG, x: -90, ...size(1.3) },
      ),
      veil: keys(
        { frame: 0, ...size(1.3) },
        { frame: 30, x: 60, ...size(1.1) },
        { frame: 60, x: -180, ...size(1.6) },
        { frame: LONG, x: -160, ...size(1.6) },
      ),
      lamplighter: keys(
        { frame: 0 },
        { frame: 24, x: 120, rotation: 4 },
        { frame: 50, x: 110 },
        { frame: 66, x: -60, rotation: -8 },
        { frame: LONG, x: -70, rotation: -4 },
      ),
      messenger: keys(
        { frame: 0 },
        { frame: 50 },
        { frame: 70, x: -50, rotation: -8 },
        { frame: LONG, x: -50 },
      ),
      glow: keys(
        { frame: 0, ...size(0.6) },
        { frame: 30, ...size(2) },
        { frame: 50, ...size(1.8) },
        { frame: 70, ...size(0.5) },
        { frame: LONG, ...size(0.4) },
      ),
    },
    slots: { veil: always(0.9), light: always(0), flash: always(0) },
  },
  {
    scene: VALLEY,
    labels: [{ frame: 30, name: `${MESSENGER}_ask1` }],
    bones: {
      fog: keys(
        { frame: 0, x: -90, ...size(1.3) },
        { frame: 50, x: -90, ...size(1.3) },
        { frame: 74, rotation: 10, ...size(0.8) },
        { frame: LONG, ...size(0.5) },
      ),
      veil: keys(
        { frame: 0, x: -160, ...size(1.6) },
        { frame: 50, x: -160, ...size(1.6) },
        { frame: 80, ...size(2.4) },
      ),
      lamplighter: keys({ frame: 0, x: -70, rotation: -4 }, { frame: 60, x: -70 }),
      messenger: keys({ frame: 0, x: -50 }),
      glow: keys({ frame: 0, ...size(0.4) }),
      light: keys(
        { frame: 0, x: -380, y: 190, ...size(0.4) },
        { frame: 24, x: -260, y: -60, ...size(0.6) },
        { frame: 50, x: 60, y: -130, ...size(0.9) },
        { frame: 80, x: 120, y: -60, ...size(3) },
        { frame: LONG, x: 120, y: -60, ...size(4.4) },
      ),
    },
    slots: {
      veil: [
        { frame: 0, alpha: 0.9 },
        { frame: 52, alpha: 0.9 },
        { frame: 80, alpha: 0 },
      ],
      light: always(1),
      flash: [
        { frame: 0, alpha: 0 },
        { frame: 62, alpha: 0 },
        { frame: 86, alpha: 1 },
      ],
    },
  },
  {
    scene: GARDEN,
    labels: [
      { frame: 30, name: `${LAMPLIGHTER}_friendly1` },
      { frame: 62, name: `${MESSENGER}_gift1` },
    ],
    bones: {
      fog: keys(
        { frame: 0, ...size(0.42) },
        { frame: 40, ...size(0.42) },
        { frame: 52, y: -46, ...size(0.42) },
        { frame: 62, ...size(0.42) },
        { frame: 74, y: -34, ...size(0.42) },
        { frame: 84, ...size(0.42) },
      ),
      lamplighter: keys(
        { frame: 0 },
        { frame: 30 },
        { frame: 42, y: -56 },
        { frame: 54 },
        { frame: 66, y: -40 },
        { frame: 78 },
      ),
      messenger: keys(
        { frame: 0 },
        { frame: 38 },
        { frame: 50, y: -56 },
        { frame: 62 },
        { frame: 74, y: -40 },
        { frame: 86 },
      ),
      light: swing(
        LONG,
        { y: -120, ...size(0.7) },
        { x: 40, y: -160, ...size(0.8) },
        { x: -30, y: -110, ...size(0.7) },
        { y: -130, ...size(0.8) },
      ),
    },
    slots: {
      veil: always(0),
      light: always(1),
      flash: [
        { frame: 0, alpha: 1 },
        { frame: 26, alpha: 0 },
      ],
    },
  },
];

/** A soft round light that fades outwards. */
function halo(radius: number, colour: string, strength: number): string {
  // With strength 0.9, the centre is white at 0.9, the colour has 0.63 at 0.4 of the way out, and
  // the rim has 0. The last stop must stay at 0, or the edge of the oval would show.
  const light = glow(
    [
      [0, '#FFFFFF', strength],
      [0.4, colour, strength * 0.7],
      [1, colour, 0],
    ],
    { x: 0.5, y: 0.5, radius: 0.5 },
  );
  // The definition has to go along with the oval, whose fill refers to it by `light.url`.
  return light.definition + oval(0, 0, radius, radius, light.url);
}

/**
 * Each row is x, y and half the width. The height is 0.62 of the width, so a radius of 150 gives
 * 93 upwards and downwards. The ovals overlap and form one bank of fog round the origin.
 */
const puffs = () =>
  [
    [-150, 20, 150],
    [130, 30, 160],
    [0, -70, 170],
    [-60, 90, 150],
    [90, 110, 140],
  ]
    .map(([x, y, radius]) => oval(x, y, radius, radius * 0.62, '#EFEAF8', 0.5))
    .join('');

const FEET = [200, 550] as const;
/**
 * Fits drawings made round the origin, like `halo` and `puffs`. The flash is drawn from its corner
 * instead, so it passes half of its own size.
 */
const MIDDLE = [0, 0] as const;

/** Figures in order from back to front. */
const actors = () => ({
  messenger: cut(assemble(role(MESSENGER)), FEET, 0.8),
  glow: cut(halo(120, '#FFE08A', 0.9), MIDDLE, 1),
  lamplighter: cut(assemble(role(LAMPLIGHTER, CALM)), FEET, 0.9),
  fog: cut(monsterEmblem(FOG).body, [120, 214], 2.2),
  veil: cut(puffs(), MIDDLE, 1),
  light: cut(halo(110, '#FFF0A0', 1) + disc(0, 0, 26, '#FFFFFF'), MIDDLE, 1),
  flash: cut(
    `<rect width="${WIDTH / 16}" height="${HEIGHT / 16}" fill="#FFFDF2"/>`,
    [WIDTH / 32, HEIGHT / 32],
    1,
  ),
});

/** One part of the opening story, from 1. It covers the whole stage, with the origin in the middle. */
export function openingShow(folder: string, part: number): SkeletonDrawing {
  // Parts count from 1 and start again after the last act: 4 gives index 3, 5 gives index 0. A
  // part of 0 is raised to 1, which keeps the index from becoming negative.
  const { scene, labels, bones, slots } = ACTS[(Math.max(1, part) - 1) % ACTS.length];
  // The order of `actors` carries over to the slots, and each name serves as bone, slot and
  // picture alike. A new figure therefore also needs a bone below. All figures are drawn whatever
  // the act, which lets every part name the sheet of part 01.
  const shown = Object.entries(actors());
  const pathOf = (name: string) => `${folder}/${name}.png`;
  // The offset by half the stage puts the middle of the background on the origin. It is not among
  // `pictures`, so it stays a file of its own outside the sheet.
  const background = { path: `res/bg/animateMovie/${scene}.png`, x: -WIDTH / 2, y: -HEIGHT / 2 };
  // The glow hangs on the lamplighter's bone and moves along with her. The flash is drawn at a
  // sixteenth of the stage to save room on the sheet, and its bone scales it up by 16; both
  // numbers must change together. The scene slot comes first, behind all figures, and has no bone
  // that an act could move.
  return {
    bones: [
      { name: 'messenger', x: -540, y: 318 },
      { name: 'lamplighter', x: -300, y: 322 },
      { name: 'glow', parent: 'lamplighter', x: 127, y: -215 },
      { name: 'fog', x: 330, y: 310 },
      { name: 'veil', x: 330, y: 150 },
      { name: 'light' },
      { name: 'flash', scaleX: 16, scaleY: 16 },
    ],
    slots: [{ name: 'scene', bone: '' }, ...shown.map(([name]) => ({ name, bone: name }))],
    skins: {
      default: {
        scene: background,
        ...Object.fromEntries(shown.map(([name, { x, y }]) => [name, { path: pathOf(name), x, y }])),
      },
    },
    animations: [clip('play', LONG, bones, { slots, labels })],
    pictures: Object.fromEntries(shown.map(([name, { drawing }]) => [pathOf(name), drawing])),
    sheetOf: `${folder.replace(/\d+$/, '01')}.sk`,
  };
}
