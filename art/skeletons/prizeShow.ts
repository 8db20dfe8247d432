// Animations for picking a crystal and revealing a prize.

import type { Pose, PoseKey } from '#engine/skeleton/SkeletonData';
import { SeededRandom } from '#rules/random';
import { TONES, type Tone } from '../colour';
import { lettering } from '../lettering';
import { BLOSSOMS, ring } from '../nature/blossoms';
import { beams, crystal, halo, leaf, twinkle } from '../spiritTree';
import { disc, place, round, shape, stroke } from '../svg';
import { clip } from './clips';
import { SkeletonBuilder } from './SkeletonBuilder';
import type { SkeletonDrawing } from './SkeletonDrawing';

/** State of a part at one frame. Values that are left out stay as drawn. */
interface Key extends Omit<PoseKey, 'frame'> {
  scale?: number;
  alpha?: number;
}
type Moves = Record<number, Key>;

/** A picture round its joint, and its keys by clip and frame. It is invisible in clips without keys. */
interface Actor {
  picture: string;
  at?: Pose;
  moves: Record<string, Moves>;
}

/**
 * Drawings with their resolution, in pixels for one pixel of the stage. Soft lights need few, and pictures that grow
 * need more.
 */
type Pictures = Record<string, readonly [body: string, sharpness: number]>;

const GONE = { alpha: 0 };
const LINEAR = { ease: 'linearNone' };
const { yellow: GOLD, pink: PINK, purple: LILAC } = TONES;

const many = <Thing>(count: number, make: (index: number) => Thing) =>
  Array.from({ length: count }, (_, index) => make(index));

const around = (degrees: number, radius: number) => ({
  x: round(Math.cos((degrees * Math.PI) / 180) * radius),
  y: round(Math.sin((degrees * Math.PI) / 180) * radius),
});

/** Builds the skeleton. `actors` are in order from back to front, and `durations` has the length of each clip. */
function perform(
  folder: string,
  durations: Record<string, number>,
  pictures: Pictures,
  actors: Actor[],
): SkeletonDrawing {
  const troupe = new SkeletonBuilder(folder);
  const names = actors.map(({ picture, at }) =>
    troupe.addPart(troupe.addPicture(...pictures[picture]), { bone: at }),
  );
  const clips = Object.entries(durations).map(([name, duration]) => {
    const ways = actors.map(({ moves }) =>
      Object.entries(moves[name] ?? { 0: GONE }).map(([frame, key]) => ({ frame: +frame, ...key })),
    );
    const byName = <Keys>(keysOf: (way: (typeof ways)[number]) => Keys) =>
      Object.fromEntries(names.map((actor, index) => [actor, keysOf(ways[index])]));
    const bones = byName((way) =>
      way.map(({ scale = 1, alpha: _, ...pose }) => ({
        ease: 'quadInOut',
        scaleX: scale,
        scaleY: scale,
        ...pose,
      })),
    );
    const slots = byName((way) => way.map(({ frame, alpha = 1 }) => ({ frame, alpha })));
    return clip(name, duration, bones, { slots });
  });
  return troupe.buildWithClips(clips);
}

/** Keys of a part that grows and vanishes again, once in a clip. */
const blink = (from: number, frames = 24): Moves => ({
  0: { scale: 0 },
  [from]: { scale: 0 },
  [from + frames / 2]: { rotation: 45 },
  [from + frames]: { scale: 0, rotation: 90 },
});

/** Keys of a part that flies from the middle to a point, and fades on the last part of its way. */
function scatter(from: number, until: number, degrees: number, reach: number, scale = 1): Moves {
  const fading = Math.round(from + (until - from) * 0.55);
  return {
    0: { ...GONE, scale: 0 },
    [from]: { scale: 0, ease: 'quadOut' },
    [fading]: { ...around(degrees, reach * 0.85), scale, rotation: degrees, ...LINEAR },
    [until]: { ...around(degrees, reach), ...GONE, scale: scale * 0.7, rotation: degrees + 60 },
  };
}

const loosePetal = ({ light, base, dark }: Tone) =>
  shape('M0 16 C-18 6 -16 -14 0 -18 C16 -14 18 6 0 16Z', [light, base], dark, 1.6);

/** A crystal of the tree: it swells out of a spark, sways and glitters, and bursts when it is picked. */
export function treeCrystal(folder: string): SkeletonDrawing {
  const pictures: Pictures = {
    light: [halo(62, '#FFE9F2', 1), 1],
    gem: [place(crystal(), { scale: 1.12 }), 2],
    spark: [twinkle(11, '#FFFDE0'), 2],
    petal: [place(loosePetal(PINK), { scale: 0.6 }), 1.5],
  };
  return perform(folder, { loop: 96, create: 18, harvest: 28 }, pictures, [
    {
      picture: 'light',
      moves: {
        loop: { 0: { alpha: 0.8 }, 48: { scale: 1.16 }, 96: { alpha: 0.8 } },
        create: { 0: { scale: 0 }, 7: { scale: 1.8 }, 18: { alpha: 0.8 } },
        harvest: {
          0: {},
          10: { y: -22, scale: 1.2 },
          16: { y: -22, scale: 2.6 },
          28: { ...GONE, y: -22, scale: 3 },
        },
      },
    },
    {
      picture: 'gem',
      moves: {
        loop: { 0: {}, 24: { y: -3, rotation: 5 }, 72: { y: 3, rotation: -5 }, 96: {} },
        create: { 0: { scale: 0, rotation: -40, ease: 'backOut' }, 18: {} },
        harvest: {
          0: {},
          4: { y: 6, scaleX: 1.15, scaleY: 0.85 },
          11: { y: -26, scale: 1.45 },
          15: { ...GONE, y: -22, scale: 1.9 },
        },
      },
    },
    ...many(3, (index) => ({
      picture: 'spark',
      at: around(index * 120 - 40, 32),
      moves: { loop: blink(4 + index * 32), create: blink(2 + index * 2, 12) },
    })),
    ...many(12, (index) => ({
      picture: index % 2 ? 'spark' : 'petal',
      at: { y: -22 },
      moves: { harvest: scatter(12, 28, index * 30, index % 2 ? 120 : 84, 1.2) },
    })),
  ]);
}

/** Frames at which the flower opens, the prize appears, and the clip ends. */
const [BLOOM, FLASH, END] = [70, 120, 145];
/** Height at which the flower's petals meet. */
const CALYX = 130;

/** A crystal sinks into a bud and rises again when the bud opens. Then its light grows until it covers everything. */
export function entrance(folder: string): SkeletonDrawing {
  const random = new SeededRandom(folder);
  const petal = ({ light, base, dark }: Tone) =>
    shape('M0 0 C-78 -40 -72 -150 0 -218 C72 -150 78 -40 0 0Z', ['#FFFFFF', light, base], dark, 3.5) +
    stroke('M0 -24 V-130 M-8 -30 Q-32 -70 -28 -116 M8 -30 Q32 -70 28 -116', '#FFFFFF', 3, 0.6);
  const circle =
    disc(0, 0, 300, 'none', GOLD.light, 4) +
    disc(0, 0, 252, 'none', GOLD.light, 2) +
    ring(12, place(twinkle(17, GOLD.light), { y: -276 })) +
    ring(12, disc(0, -276, 4, '#FFFFFF'), 15) +
    ring(8, stroke('M0 -252 Q96 -150 0 -60 Q-96 -150 0 -252', GOLD.light, 2, 0.55));
  const pictures: Pictures = {
    circle: [circle, 1],
    beams: [beams(640, GOLD.light, 16), 0.4],
    light: [halo(200, '#FFE6F0', 1), 0.6],
    back: [petal(LILAC), 1],
    front: [petal(PINK), 1],
    leaf: [place(leaf(), { scale: 6 }), 1],
    gem: [place(crystal(GOLD), { scale: 2.2 }), 1.3],
    spark: [halo(24, GOLD.light) + twinkle(17), 1],
    petal: [loosePetal(PINK), 1.3],
  };
  const play = (picture: string, moves: Moves, at?: Pose): Actor => ({ picture, at, moves: { play: moves } });
  const opening = (picture: string, degrees: number, scale: number) => {
    const shut = { rotation: degrees * 0.14, scale: scale * 0.85 };
    const open = { rotation: degrees, scale };
    const tremble = many(5, (index) => [
      48 + index * 4,
      { ...shut, rotation: shut.rotation + (index % 2 ? 4 : -4) },
    ]);
    const moves = {
      0: { scale: 0, ease: 'backOut' },
      20: shut,
      44: shut,
      ...Object.fromEntries(tremble),
      [BLOOM]: { ...shut, ease: 'backOut' },
      [BLOOM + 22]: open,
      [FLASH - 4]: open,
      [FLASH]: { ...open, ...GONE },
    };
    return play(picture, moves, { y: CALYX });
  };
  const gathered = (index: number) => {
    const from = 8 + index * 2;
    const far = around(index * 97, random.between(380, 600));
    return play('spark', {
      0: { ...far, ...GONE },
      [from]: { ...far, ...GONE },
      [from + 6]: { ...far, scale: random.between(0.7, 1.4), ease: 'quadIn' },
      [from + 26]: { y: 30, scale: 0.3, alpha: 0.8 },
      [from + 27]: { y: 30, ...GONE },
    });
  };
  return perform(folder, { play: END }, pictures, [
    play('beams', {
      0: { scale: 0 },
      [BLOOM]: { scale: 0, ease: 'quadOut' },
      [BLOOM + 14]: { rotation: 14, ...LINEAR },
      [FLASH]: { rotation: 44, scale: 1.3, ...LINEAR },
      [FLASH + 8]: { ...GONE, rotation: 50, scale: 1.4 },
    }),
    play('circle', {
      0: { ...GONE, scale: 0.3, ease: 'quadOut' },
      26: { rotation: 50, ...LINEAR },
      [FLASH - 6]: { rotation: 150, scale: 1.08 },
      [FLASH + 6]: { ...GONE, rotation: 180, scale: 1.9 },
    }),
    play('light', {
      0: { scale: 0 },
      44: {},
      [BLOOM]: { scale: 1.7 },
      [FLASH - 1]: { scale: 1.7 },
      [FLASH]: GONE,
    }),
    ...many(18, gathered),
    ...[-104, 104].map((degrees) => opening('leaf', degrees, 1.05)),
    ...[-66, 66, -22, 22].map((degrees) => opening('back', degrees, 1.08)),
    opening('front', 0, 0.95),
    play('gem', {
      0: { y: -460 },
      12: { y: -460, ease: 'quadOut' },
      32: { y: -190, ease: 'backIn' },
      46: { y: 30, scale: 0.4 },
      [BLOOM + 2]: { y: 30, scale: 0.4, ease: 'backOut' },
      [BLOOM + 30]: { y: -110, scale: 1.3 },
      [FLASH - 4]: { y: -60, scale: 1.7 },
      [FLASH]: { y: -20, scale: 2.4, ...GONE },
    }),
    ...[-84, 84, -44, 44].map((degrees) => opening('front', degrees, 0.92)),
    ...many(14, (index) =>
      play(
        'petal',
        scatter(BLOOM + 2, FLASH, index * 26 + 8, random.between(360, 620), random.between(1, 1.6)),
      ),
    ),
    play('light', {
      0: { scale: 0 },
      [FLASH - 14]: { scale: 0, ease: 'quadIn' },
      [FLASH]: { scale: 9 },
      [FLASH + 14]: { ...GONE, scale: 10 },
    }),
    ...many(16, (index) =>
      play('spark', scatter(FLASH - 2, END, index * 22.5, random.between(420, 700), 1.8)),
    ),
  ]);
}

/** Rays and a wreath that turn behind a fairy's card. */
export function glory(folder: string): SkeletonDrawing {
  const duration = 240;
  const wreath =
    disc(0, 0, 322, 'none', GOLD.light, 4) +
    ring(
      12,
      [-60, 60].map((rotate) => place(leaf(), { y: -322, rotate: rotate * 1.5, scale: 1.3 })).join(''),
    ) +
    ring(12, place(BLOSSOMS.round(PINK), { y: -322, scale: 0.5 })) +
    ring(12, place(twinkle(14, GOLD.light), { y: -322 }), 15);
  const pictures: Pictures = {
    beams: [beams(640, GOLD.light, 12), 0.4],
    wreath: [wreath, 1],
    spark: [halo(24, GOLD.light) + twinkle(17), 1],
  };
  const turning = (rotation: number) => ({ play: { 0: LINEAR, [duration]: { rotation } } });
  return perform(folder, { play: duration }, pictures, [
    { picture: 'beams', moves: turning(60) },
    { picture: 'wreath', moves: turning(-30) },
    ...many(14, (index) => ({
      picture: 'spark',
      at: around(index * 103, 380 + (index % 3) * 60),
      moves: { play: blink(1 + index * 14, 56) },
    })),
  ]);
}

/** Two wings that spread from behind the title of several prizes, and stay. */
export function wings(folder: string): SkeletonDrawing {
  const feather = (rotate: number, scale: number, colours: string[]) =>
    place(shape('M0 0 C40 -30 130 -34 190 -14 C150 22 50 26 0 0Z', colours, GOLD.dark, 2.6 / scale), {
      rotate,
      scale,
    });
  const wing = [
    ...many(5, (index) => feather(16 - index * 11, 0.66 + index * 0.1, ['#FFFFFF', GOLD.light])),
    ...many(4, (index) => feather(14 - index * 14, 0.4 + index * 0.05, ['#FFFFFF', PINK.light])),
  ].join('');
  const pictures: Pictures = {
    light: [`<g transform="translate(0 -16) scale(4 1)">${halo(80, GOLD.light, 0.8)}</g>`, 0.5],
    wing: [wing, 1],
  };
  const spread = (side: number): Actor => ({
    picture: 'wing',
    at: { x: side * 118, y: 16, scaleX: side },
    moves: {
      play: {
        0: { x: side * -90, scale: 0, rotation: side * -60, ease: 'backOut' },
        14: {},
        22: { rotation: side * -12 },
        32: {},
      },
    },
  });
  return perform(folder, { play: 32 }, pictures, [
    { picture: 'light', moves: { play: { 0: { scale: 0 }, 10: { scale: 1.3 }, 32: {} } } },
    spread(-1),
    spread(1),
  ]);
}

/** The title of several prizes. Its letters drop in one after another. */
export function congratulation(folder: string): SkeletonDrawing {
  const letters = [...'恭喜获得'];
  const look = { size: 72, fill: ['#FFFFFF', '#FFFFFF', GOLD.light], line: PINK.line, lineWidth: 6 };
  const pictures: Pictures = Object.fromEntries(
    letters.map((letter, index) => [`letter${index}`, [lettering(letter, 0, 24, look), 1.3]]),
  );
  const actors = letters.map((_, index) => {
    const high = { ...GONE, y: -50, scale: 2 };
    return {
      picture: `letter${index}`,
      at: { x: (index - 1.5) * 72 },
      moves: { play: { 0: high, [1 + index * 3]: { ...high, ease: 'backOut' }, [11 + index * 3]: {} } },
    };
  });
  return perform(folder, { play: 20 }, pictures, actors);
}
