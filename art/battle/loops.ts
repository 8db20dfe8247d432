/*
 * Describes the looping buff effects as lists of sprites, keyed by the name that remains when
 * `battleEffect` has removed `buff`. Small drawings drift past the fighter, large ones breathe in
 * place, and the ward and the stars turn. The entries are functions, so the sprites of a loop are
 * made when it is asked for. Heights are negative above the feet. Each loop lasts `LOOP` frames
 * and must end looking as it began, or the repeat would show.
 */
import { hueTone, TONES } from '../colour';
import { disc, oval, place, shape, stroke } from '../svg';
import { type Sprite, times } from './effectOfSprites';
import { around, FIRE, LIGHT, motif, sparkle } from './elements';
import { CHEST, CROSS } from './skills';

// Effects that loop on a fighter while a buff lasts. They are sparse, so that the fighter and other effects stay
// visible.

const LOOP = 48;
const OVER_HEAD = -180;
/** Horizontal positions beside the face, so that nothing covers it. */
const LANES = [-66, 52, -42, 72, -56];

/** Copies of a drawing that appear one after the other, drift from one height to another, and vanish. */
const drifting = (body: string, from: number, to: number, size = 1.4): Sprite[] =>
  times(5, (i) => {
    // The copies start at frames 0, 6, 12, 18 and 24 and take 24 frames each, so the last one
    // vanishes at 48, which is `LOOP`. More copies would need more `LANES` and a longer loop.
    const [x, start] = [LANES[i], i * 6];
    return [
      body,
      { frame: start, x, y: from, size, alpha: 0 },
      { frame: start + 4, x, y: from + (to - from) / 6, size },
      { frame: start + 18, x, y: from + (to - from) * 0.75, size },
      { frame: start + 24, x, y: to, size, alpha: 0 },
    ];
  });

/**
 * The first and last keyframes show the same alpha and size, so the clip can repeat without a
 * jump.
 */
const breathing = (body: string, y: number): Sprite => [
  body,
  { frame: 0, y, alpha: 0.75, ease: 'quadInOut' },
  { frame: LOOP / 2, y, size: 1.04, ease: 'quadInOut' },
  { frame: LOOP, y, alpha: 0.75 },
];

const arrow = (hue: number, rotate: number) =>
  place(shape('M0 -16 L13 0 H6 V14 H-6 V0 H-13 Z', [hueTone(hue).light, hueTone(hue).dark], '#fff', 2), {
    rotate,
  });

const BUBBLE =
  disc(0, 0, 96, '#9ADCFF33', '#8AD0F2', 3) + stroke('M-72 -36 Q-58 -66 -28 -76', '#fff', 6, 0.8);
/**
 * Six sides about 100 long, some 87 from the middle, which meet in a hexagon with a star at each
 * corner.
 */
const WARD = around(
  6,
  stroke('M-50 -87 H50', TONES.yellow.base, 5) + place(sparkle(TONES.yellow), { x: 50, y: -87, scale: 0.6 }),
);
const ICE =
  shape(
    'M-70 6 L-82 -70 L-52 -50 L-40 -130 L-10 -84 L16 -150 L42 -76 L76 -104 L70 6 Z',
    ['#FFFFFFAA', '#9ADCFF88'],
    '#fff',
    3,
  ) + stroke('M-40 -120 L-30 0 M16 -140 L20 0', '#fff', 2, 0.7);

export const LOOPS: Record<string, () => Sprite[]> = {
  Rise: () => drifting(arrow(40, 0), -20, -130),
  Fall: () => drifting(arrow(275, 180), -140, -30),
  Burn: () => drifting(motif(FIRE), -16, -110, 0.85),
  Mend: () => drifting(CROSS, -20, -130, 0.9),
  Poison: () => drifting(disc(0, 0, 11, '#B884E8CC', '#6C4EA3') + disc(-3, -4, 3, '#fff'), -60, -180),
  Mist: () =>
    drifting(oval(0, 0, 40, 15, '#E4DEF0', 0.75) + oval(8, -12, 22, 14, '#E4DEF0', 0.75), -40, -110),
  Shield: () => [breathing(BUBBLE, CHEST)],
  Frost: () => [breathing(ICE, 0)],
  // A turn of 60 degrees brings the hexagon back onto itself, so a sixth of a turn is enough for
  // an endless rotation.
  Barrier: () => [[WARD, { frame: 0, y: CHEST }, { frame: LOOP, y: CHEST, turn: 60 }]],
  Stun: () =>
    times(3, (i) => [
      motif(LIGHT),
      ...Array.from({ length: 13 }, (_, step) => {
        // The stars are a third of a circle apart. Thirteen keyframes, 4 frames apart, make twelve
        // steps, and the last repeats the first position.
        const angle = (step / 12 + i / 3) * 2 * Math.PI;
        // Positive on the lower, near half of the orbit. A star there is at y -167 with size 0.62,
        // and at the far side at -193 with size 0.38, which gives the flat circle depth.
        const near = Math.sin(angle);
        return {
          frame: (step * LOOP) / 12,
          x: Math.cos(angle) * 48,
          y: OVER_HEAD + near * 13,
          size: 0.5 + near * 0.12,
        };
      }),
    ]),
};
