/*
 * Composes the one-shot battle effects: skills in three shapes, close attacks, the prayer's seal
 * and the flash before an anger skill. Each exported builder gathers sprites from shared pieces
 * such as `burst`, `rise` and `groundRing`, and hands them to `effectOfSprites` with a label. The
 * label `hit` or `complete` marks a frame inside the clip, so the timing of the sprites and the
 * label have to be changed together. `FLIGHTS` and `STORMS` need an entry for each of the five
 * elements.
 */
import { hueTone, TONES } from '../colour';
import type { SkeletonDrawing } from '../skeletons/SkeletonDrawing';
import { disc, gradient, place, shape, stroke } from '../svg';
import { effectOfSprites, type Keyframe, type Sprite, scatter, times } from './effectOfSprites';
import {
  around,
  blade,
  DARK,
  FIRE,
  halo,
  LIGHT,
  motif,
  ring,
  sparkle,
  toneOf,
  WATER,
  WIND,
} from './elements';

// The origin of an effect is at the fighter's feet. Blows come from the right.

export const CHEST = -90;
/**
 * Frame at which a missile arrives, its burst starts and the `hit` label stands. `healing` uses it
 * for its label too.
 */
const HIT = 10;
/**
 * Storms strike later, as their columns, waves and orbs need time to build up.
 */
const STORM_HIT = 14;

const hitAt = (frame: number) => [{ frame, name: 'hit' }];

/** Light, a ring and the element's signs, flying apart. */
function burst(element: number, frame: number, reach: number, y = CHEST): Sprite[] {
  const tone = toneOf(element);
  // The halo is drawn with a radius of 100, so a reach of 95 means size 0.95. A burst lasts 14
  // frames: one that starts at 10 ends at 24.
  const [size, end] = [reach / 100, frame + 14];
  return [
    [
      halo(tone, 100),
      { frame, y, size: size * 0.5 },
      { frame: frame + 3, y, size },
      { frame: end, y, size, alpha: 0 },
    ],
    [
      ring(tone, 80),
      { frame, y, size: 0.2, ease: 'quadOut' },
      { frame: end - 3, y, size: size * 1.2, alpha: 0 },
    ],
    ...times(10, (i) => {
      // 0.628 is about a tenth of a full turn in radians, which spreads the ten signs evenly. The
      // 0.3 tilts the whole circle.
      const angle = i * 0.628 + 0.3;
      // A point at a share of the reach along the sign's direction. With a reach of 95, the signs
      // are 85.5 from the middle after 8 frames and 104.5 at the end, so they shoot out and then
      // slow down.
      const at = (share: number) => ({
        x: Math.cos(angle) * reach * share,
        y: y + Math.sin(angle) * reach * share,
      });
      return [
        i % 2 ? sparkle(tone) : motif(element),
        { frame, y, size: 0.3, ease: 'quadOut' },
        { frame: frame + 8, ...at(0.9), size: 0.75, turn: scatter(i) * 50 },
        { frame: end, ...at(1.1), size: 0.4, turn: scatter(i) * 90, alpha: 0 },
      ];
    }),
  ];
}

/** Path of each element's missile: straight, in an arc, as blades, from the sky, out of the ground. */
const FLIGHTS: Record<number, Omit<Keyframe, 'frame'>[]> = {
  [FIRE]: [
    { x: 260, y: CHEST, turn: 90 },
    { x: 140, y: CHEST, turn: 90 },
    { y: CHEST, turn: 90 },
  ],
  [WATER]: [
    { x: 240, y: -130, turn: 130 },
    { x: 120, y: -220, turn: 90 },
    { y: CHEST, turn: 30 },
  ],
  [WIND]: [
    { x: 260, y: CHEST },
    { x: 130, y: CHEST },
    { x: -10, y: CHEST },
  ],
  [LIGHT]: [
    { x: 170, y: -380 },
    { x: 90, y: -240, turn: -120 },
    { y: CHEST, turn: -240 },
  ],
  [DARK]: [
    { x: 90, y: 0 },
    { x: 80, y: -170, turn: -160 },
    { y: CHEST, turn: -340 },
  ],
};

export function missile(folder: string, element: number): SkeletonDrawing {
  // The blade is 156 high, hence the half scale beside signs of some 56.
  const body = element === WIND ? place(blade(toneOf(WIND)), { scale: 0.5 }) : motif(element);
  // Four copies fly the same path one frame apart. The last, `i` = 3, leads at full alpha and size
  // 1.65 with keyframes 0, 5 and 10, and so lands at `HIT`. The faintest follows at 3, 8 and 13.
  // This relies on three points in each flight, the third being the target.
  const trail = times(4, (i) => [
    body,
    ...FLIGHTS[element].map((at, step) => ({
      ...at,
      frame: 3 - i + (step * HIT) / 2,
      size: 0.6 + i * 0.35,
      alpha: 0.4 + i * 0.2,
    })),
  ]);
  return effectOfSprites(folder, [...trail, ...burst(element, HIT, 95)], hitAt(HIT));
}

function column(colour: string, width: number, height: number, density = 0.8): string {
  // The middle is a little thinner than the dense white end: a density of 0.8 gives 0.64 there.
  const light = gradient([
    [0, colour, 0],
    [0.5, colour, density * 0.8],
    [1, '#FFFFFF', density],
  ]);
  // The sides end at y 0 and the foot bulges slightly below it. As the origin is at the foot,
  // scaling by `tall` makes the column grow up from the ground.
  const half = width / 2;
  return (
    light.definition + shape(`M${-half} ${-height} H${half} V0 Q0 ${half * 0.6} ${-half} 0 Z`, light.url)
  );
}

/**
 * Grows for 6 frames, stands, and in the last 6 becomes a thin streak: 0.4 wide and 0.4 * 2.6 =
 * 1.04 high. `end` must be more than 12 frames after `frame`, so that the keyframes stay in order.
 */
const rise = (body: string, frame: number, end: number): Sprite => [
  body,
  { frame, tall: 0.05, ease: 'quadOut' },
  { frame: frame + 6 },
  { frame: end - 6 },
  { frame: end, size: 0.4, tall: 2.6, alpha: 0 },
];

/**
 * The crest curls to the left, the way the wave travels.
 */
const WAVE =
  'M120 0 C120 -120 50 -200 -30 -190 C-90 -182 -110 -130 -80 -104 C-70 -134 -20 -136 -6 -100 C6 -60 -30 -20 -90 0 Z';

/**
 * Functions, so that only the sprites of the wanted element are made. Their motion is timed round
 * `STORM_HIT`, when `storm` adds the burst.
 */
const STORMS: Record<number, () => Sprite[]> = {
  // Flames start one frame apart beside the column and draw together as they rise, since `x`
  // shrinks to a third. The last one goes out at frame 30, with the column.
  [FIRE]: () => [
    rise(column('#FF8A3C', 130, 300), 6, 30),
    ...times(12, (i) => {
      const x = scatter(i) * 75;
      return [
        motif(FIRE),
        { frame: 2 + i, x, y: -10, size: 0.5 },
        { frame: 9 + i, x, y: -80, size: 1.7 },
        { frame: 19 + i, x: x / 3, y: -250, size: 0.6, alpha: 0 },
      ];
    }),
  ],
  // The wave rolls over the fighter and collapses. The drops slow down on the way up and speed up
  // on the way down, as thrown water does.
  [WATER]: () => [
    [
      shape(WAVE, ['#E6F9FF', '#6CC4F5', '#3F9BE0'], '#fff', 5) +
        stroke('M84 -30 C80 -100 40 -156 -14 -162', '#fff', 6, 0.7),
      { frame: 0, x: 190, size: 0.3, alpha: 0 },
      { frame: 8, x: 90, size: 1.1 },
      { frame: 18, x: -10, size: 1.2 },
      { frame: 28, x: -70, size: 1.3, tall: 0.2, alpha: 0 },
    ],
    ...times(9, (i) => [
      motif(WATER),
      { frame: 12 + i, y: -110, size: 0.4, ease: 'quadOut' },
      { frame: 18 + i, x: scatter(i) * 90, y: -230, size: 0.8, ease: 'quadIn' },
      { frame: 26 + i, x: scatter(i) * 150, y: -20, size: 0.6, alpha: 0.2 },
    ]),
  ],
  // Six rings, wider towards the top, form a funnel that sways by 16 to either side. `step % 5` is
  // 0 at the first and last step, so each ring fades in and out. The signs climb in a zigzag that
  // widens from 36 to 116.
  [WIND]: () => [
    ...times(6, (i) => [
      ring(toneOf(WIND), 80, 20),
      ...[0, 1, 2, 3, 4, 5].map((step) => ({
        frame: i + step * 5,
        x: (step + i) % 2 ? 16 : -16,
        y: -12 - i * 42,
        size: 0.4 + i * 0.17,
        alpha: step % 5 ? 1 : 0,
        ease: 'quadInOut',
      })),
    ]),
    ...times(8, (i) => [
      motif(WIND),
      ...[0, 1, 2, 3, 4].map((step) => ({
        frame: 2 + i + step * 5,
        x: ((step + i) % 2 ? 1 : -1) * (36 + step * 20),
        y: -step * 58,
        turn: step * 140,
        size: 0.7,
        alpha: step < 4 ? 1 : 0,
        ease: 'quadInOut',
      })),
    ]),
  ],
  // Size 0.1 with `tall` 10 keeps the full height at a tenth of the width, so the beam opens from
  // a slit and closes to one. The stars fall from frame 1 on and land between frames 11 and 25.
  [LIGHT]: () => [
    [
      column('#FFE066', 120, 460),
      { frame: 4, size: 0.1, tall: 10 },
      { frame: 14 },
      { frame: 24 },
      { frame: 31, size: 0.1, tall: 10, alpha: 0 },
    ],
    ...times(8, (i) => [
      motif(LIGHT),
      { frame: 1 + i * 2, x: scatter(i) * 80 + 50, y: -400, ease: 'quadIn' },
      { frame: 11 + i * 2, x: scatter(i) * 80, y: -30, turn: -200, size: 1.2 },
    ]),
  ],
  // The orb swells, shrinks until frame 14 and then bursts, while the signs spiral in from 165 to
  // 33 away from its middle. Both turning points are at `STORM_HIT`.
  [DARK]: () => [
    [
      halo(toneOf(DARK), 130) + disc(0, 0, 72, ['#8A5BD0CC', '#35205FDD'], '#E6D8FC', 4),
      { frame: 0, y: CHEST, size: 0.1 },
      { frame: 10, y: CHEST, size: 1.2 },
      { frame: 14, y: CHEST, size: 0.6 },
      { frame: 26, y: CHEST, size: 1.6, alpha: 0 },
    ],
    [
      around(6, place(motif(DARK), { y: -110 })),
      { frame: 0, y: CHEST, size: 1.5, alpha: 0 },
      { frame: 7, y: CHEST, turn: 110 },
      { frame: 14, y: CHEST, turn: 260, size: 0.3 },
    ],
  ],
};

/**
 * Flattened to 90 by 26, so that it seems to lie on the ground round the feet.
 */
const groundRing = (element: number): Sprite => [
  ring(toneOf(element), 90, 26),
  { frame: 0, size: 0.2, ease: 'quadOut' },
  { frame: 8 },
  { frame: 22 },
  { frame: 30, size: 1.25, alpha: 0 },
];

/**
 * The burst and the label share one frame, so that the blow is seen when it is announced.
 */
export const storm = (folder: string, element: number): SkeletonDrawing =>
  effectOfSprites(
    folder,
    [groundRing(element), ...STORMS[element](), ...burst(element, STORM_HIT, 135)],
    hitAt(STORM_HIT),
  );

export const CROSS = shape(
  'M-6 -18 H6 V-6 H18 V6 H6 V18 H-6 V6 H-18 V-6 H-6 Z',
  ['#F2FFD9', TONES.green.base],
  TONES.green.line,
  2,
);

export function healing(folder: string, element: number): SkeletonDrawing {
  // Motes start one frame apart and each keeps its own `x` while it climbs 200 in 20 frames. The
  // signs are shown at 0.6 because they are larger than the cross.
  const motes = times(10, (i) => {
    const x = scatter(i) * 66;
    return [
      i % 2 ? motif(element) : CROSS,
      { frame: i + 2, x, y: -10, size: 0.2 },
      { frame: i + 12, x, y: -110, size: i % 2 ? 0.6 : 1 },
      { frame: i + 22, x, y: -210, size: 0.5, alpha: 0 },
    ];
  });
  return effectOfSprites(
    folder,
    [groundRing(element), rise(column(toneOf(element).light, 140, 220, 0.45), 2, 30), ...motes],
    hitAt(HIT),
  );
}

/** Effect of a close attack on its target: two cuts. */
export function slash(folder: string, element: number): SkeletonDrawing {
  // The second cut starts 2 frames after the first and leans the other way, so that the two cross.
  // Both sweep from right to left.
  const cuts = times(2, (i) => {
    const at = { y: CHEST, turn: i ? -40 : 40 };
    return [
      blade(toneOf(element)),
      { frame: i * 2, x: 30, ...at, size: 0.5 },
      { frame: i * 2 + 3, ...at, size: 1.1 },
      { frame: i * 2 + 11, x: -16, ...at, size: 1.2, alpha: 0 },
    ];
  });
  // A close attack has no flight, so its burst and label come at frame 1.
  return effectOfSprites(folder, [...burst(element, 1, 75), ...cuts], hitAt(1));
}

/** A prayer's flower seal in the middle of the stage. */
export function cast(folder: string, element: number): SkeletonDrawing {
  const tone = toneOf(element);
  const petals = around(
    8,
    shape(
      'M0 -40 C-44 -80 -30 -130 0 -152 C30 -130 44 -80 0 -40 Z',
      [`${tone.light}DD`, `${tone.base}99`],
      '#fff',
      3,
    ),
  );
  // Makes a layer spring open by frame 10, drift on until 24 and then grow and fade. A turn of 90
  // is spread as 45, 72 and 90 degrees.
  const opening = (body: string, turn: number, size = 1): Sprite => [
    body,
    { frame: 0, size: 0.1, ease: 'quadOut' },
    { frame: 10, size, turn: turn / 2 },
    { frame: 24, size: size * 1.05, turn: turn * 0.8 },
    { frame: 32, size: size * 1.6, turn, alpha: 0 },
  ];
  // Petals and signs turn in opposite directions. The halo and the middle get a turn of 0, which
  // keeps the large sign upright.
  const seal = [
    opening(halo(tone, 130), 0, 2.2),
    opening(petals + ring(tone, 162), 90),
    opening(around(10, place(motif(element), { y: -204, scale: 0.8 })), -120),
    opening(disc(0, 0, 66, ['#fff', tone.light], tone.dark, 4) + place(motif(element), { scale: 1.7 }), 0),
  ];
  // The burst is centred on the origin, like the seal, and not at chest height. The label comes at
  // frame 26, while the burst still runs until 34.
  return effectOfSprites(folder, [...seal, ...burst(element, 20, 260, 0)], [{ frame: 26, name: 'complete' }]);
}

/** Announces an anger skill on the darkened stage. */
export function flash(folder: string): SkeletonDrawing {
  const gold = hueTone(88);
  const rays = around(12, shape('M-9 -70 L0 -210 L9 -70 Z', ['#FFFFFF', `${gold.base}55`]));
  const y = CHEST;
  // The ring closes in on the rays until frame 11 and then flies apart with them. `complete` comes
  // at 18, two frames before the clip ends.
  return effectOfSprites(
    folder,
    [
      [
        rays,
        { frame: 0, y, size: 0.2, ease: 'quadOut' },
        { frame: 8, y, turn: 20 },
        { frame: 20, y, turn: 45, size: 1.3, alpha: 0 },
      ],
      [
        ring(gold, 110),
        { frame: 0, y, size: 2.2, alpha: 0 },
        { frame: 8, y },
        { frame: 11, y, size: 0.8 },
        { frame: 20, y, size: 2, alpha: 0 },
      ],
      ...times(8, (i) => [
        sparkle(gold),
        { frame: i, x: scatter(i) * 90, size: 0.5 },
        { frame: 12 + i, x: scatter(i) * 110, y: -260, size: 1.3, alpha: 0.2 },
      ]),
    ],
    [{ frame: 18, name: 'complete' }],
  );
}
