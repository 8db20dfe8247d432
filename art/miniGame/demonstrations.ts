/*
 * Builds animations in which a hand shows how to play: one links flowers, one turns cards over,
 * and one just taps. Each function lays out a timetable in frames, derives the poses and visible
 * spans of its props from it, and hands them to `show`, with things further back earlier in the
 * list. The hand and what it touches share the same frame numbers, so a change of the timetable
 * moves both.
 */
import type { PoseKey } from '#engine/skeleton/SkeletonData';
import { emoji } from '../emoji';
import { woodPanel } from '../interface/panels';
import { lettering } from '../lettering';
import { keys } from '../skeletons/clips';
import type { SkeletonDrawing } from '../skeletons/SkeletonDrawing';
import { disc, nested, place, rounded } from '../svg';
import { cardBack, cardFace, centred } from './cards';
import { flower, halo, link } from './flowers';
import { type Prop, seen, show } from './show';

/** A pointing hand, with its fingertip at the point 0, 0. */
export const HAND = emoji('backhand-index-pointing-up', -38, -6, 96);

/**
 * The board is centred on 0, 0 and its text sits near the lower edge: at a height of 520 the
 * baseline is at about y = 216.
 */
const board = (width: number, height: number, text: string): Prop => ({
  body:
    nested(woodPanel({ width, height, corner: 40 }), -width / 2, -height / 2) +
    lettering(text, 0, height / 2 - height * 0.085, { size: height * 0.054 }),
});

const SMALL = { scaleX: 0.1, scaleY: 0.1 };

/**
 * The tiles are 118 wide, which leaves gaps of 6.
 */
const PITCH = 124;
/**
 * The numbers are flowers. All five cells of CHAIN must hold the same one, here 1, and follow each
 * other as neighbours, also diagonally.
 */
const FIELD = [
  [1, 1, 2, 3],
  [2, 3, 1, 2],
  [3, 2, 1, 1],
];
/** The rows and columns of the chain. */
const CHAIN = [
  [0, 0],
  [0, 1],
  [1, 2],
  [2, 2],
  [2, 3],
];
/**
 * Centres four columns and three rows, then raises them by 34 to leave room for the text. Row 0,
 * column 0 lands at -186, -158.
 */
const spotOf = (row: number, col: number) => ({ x: (col - 1.5) * PITCH, y: (row - 1) * PITCH - 34 });

/** A hand draws a chain through five flowers. They vanish when the hand lets go. */
export function linkDemonstration(folder: string): SkeletonDrawing {
  const [DURATION, RELEASE] = [96, 66];
  // The five flowers are reached at frames 14, 25, 36, 47 and 58. The last has to come before
  // RELEASE with its growth of two frames.
  const reachedAt = (step: number) => 14 + step * 11;
  const spots = CHAIN.map(([row, col]) => spotOf(row, col));
  const tile = rounded({ x: -59, y: -59, width: 118, height: 118, radius: 18 }, '#E4F4CB');
  const cells = FIELD.flatMap((ids, row) => ids.map((id, col) => ({ id, ...spotOf(row, col) })));
  // Without the first spot, `step` is the index of the start of a line and `step + 1` that of its
  // end. The line appears 4 frames before the hand arrives.
  const lines = spots.slice(1).map((to, step): Prop => {
    const from = spots[step];
    return {
      ...from,
      body: link(`M0 0 L${to.x - from.x} ${to.y - from.y}`),
      alphas: seen(reachedAt(step + 1) - 4, RELEASE + 3),
    };
  });
  const flowers = cells.map(({ id, x, y }): Prop => {
    // Exact comparison works, since both positions come from `spotOf` with the same row and
    // column. Flowers outside the chain get -1 and stay still.
    const step = spots.findIndex((spot) => spot.x === x && spot.y === y);
    const body = place(flower(id), { scale: 0.78 });
    if (step < 0) return { body, x, y };
    const large = { scaleX: 1.18, scaleY: 1.18 };
    // The last keys let the flower grow back to its first state, so a repetition starts without a
    // jump.
    const poses = keys(
      { frame: 0 },
      { frame: reachedAt(step) - 2 },
      { frame: reachedAt(step) + 2, ...large },
      { frame: RELEASE, ...large },
      { frame: RELEASE + 8, ...SMALL, rotation: 120 },
      { frame: DURATION - 10, ...SMALL },
      { frame: DURATION },
    );
    return { body, x, y, poses };
  });
  const hand = keys(
    { frame: 0, x: spots[0].x + 50, y: spots[0].y + 70 },
    ...spots.map((spot, step) => ({ frame: reachedAt(step), ...spot, scaleX: 0.9, scaleY: 0.9 })),
    { frame: RELEASE, ...spots.at(-1), scaleX: 1.1, scaleY: 1.1 },
  );
  return show(folder, 'play', DURATION, [
    board(580, 520, '按住花朵，连起同色的花再松手'),
    ...cells.map(({ x, y }) => ({ body: tile, x, y })),
    ...spots.map((spot, step) => ({
      ...spot,
      body: halo(66),
      alphas: seen(reachedAt(step) - 2, RELEASE + 10),
    })),
    ...lines,
    ...flowers,
    { body: HAND, poses: hand, alphas: seen(0, RELEASE + 12) },
  ]);
}

/** A hand turns over two different cards, then two equal ones, which vanish. */
export function cardDemonstration(folder: string): SkeletonDrawing {
  const [DURATION, BACK_AGAIN, MATCHED, HALF_TURN] = [132, 48, 108, 4];
  // Turns with an even index show the face and those with an odd index hide it again. The two
  // cards that go must have the same face and end face up.
  const cards = [
    { face: 1, x: -216, turns: [12, BACK_AGAIN, 68], goes: true },
    { face: 2, x: 0, turns: [28, BACK_AGAIN], goes: false },
    { face: 1, x: 216, turns: [88], goes: true },
  ];
  const y = -44;
  /**
   * Poses of one side of a card. It has the card's full width while it is visible, and no width while the other side
   * is.
   */
  const side = (turns: number[], isFace: boolean): PoseKey[] => [
    { frame: 0, scaleX: isFace ? 0 : 1 },
    ...turns.flatMap((frame, count) => {
      // The face comes on even turns and the back on odd ones.
      const comes = (count % 2 === 0) === isFace;
      // The coming side waits until the other has closed. For a turn at frame 12, the back narrows
      // from 12 to 16 and the face widens from 16 to 20.
      const start = comes ? frame + HALF_TURN : frame;
      return [
        { frame: start, scaleX: comes ? 0 : 1 },
        { frame: start + HALF_TURN, scaleX: comes ? 1 : 0 },
      ];
    }),
  ];
  const large = (card: string) => place(card, { scale: 1.8 });
  // The hand causes the turns that show a face, at 12, 28, 68 and 88; the cards turn back by
  // themselves at 48. Sorting is needed because the list runs card by card and would give 12, 68,
  // 28, 88.
  const taps = cards
    .flatMap(({ x, turns }) => turns.filter((_, count) => count % 2 === 0).map((frame) => ({ frame, x })))
    .sort((one, other) => one.frame - other.frame);
  const hand = keys(
    { frame: 0, x: -120, y: 130 },
    ...taps.flatMap(({ frame, x }) => [
      { frame: frame - 4, x, y: 40 },
      { frame, x, y: 30, scaleX: 0.8, scaleY: 0.8 },
      { frame: frame + 4, x, y: 60 },
    ]),
  );
  // Backs need no fading: when the pair vanishes, theirs have no width.
  return show(folder, 'play', DURATION, [
    board(760, 520, '翻开两张一样的魔物，它们就会消失'),
    ...cards.flatMap(({ face, x, turns, goes }): Prop[] => [
      { body: large(centred(cardBack())), x, y, poses: side(turns, false) },
      {
        body: large(centred(cardFace(face))),
        x,
        y,
        poses: side(turns, true),
        alphas: goes ? seen(0, MATCHED + 8) : undefined,
      },
      ...(goes ? [{ body: halo(130), x, y, alphas: seen(MATCHED, MATCHED + 16, 6) }] : []),
    ]),
    { body: place(HAND, { scale: 1.3 }), poses: hand, alphas: seen(0, MATCHED) },
  ]);
}

/** A hand that taps, 200 pixels to the right of the skeleton's origin and 190 above it. */
export function tapHint(folder: string): SkeletonDrawing {
  const DURATION = 24;
  const spot = { x: 200, y: -190 };
  // The ring starts at frame 8, just before the hand is smallest at 9. The hand ends in the pose
  // it began with, so it can repeat smoothly.
  return show(folder, 'ianji', DURATION, [
    {
      ...spot,
      body: disc(0, 0, 70, 'none', '#FFFFFF', 7),
      poses: keys({ frame: 8, scaleX: 0.5, scaleY: 0.5 }, { frame: DURATION, scaleX: 1.5, scaleY: 1.5 }),
      alphas: seen(8, DURATION, 6),
    },
    {
      ...spot,
      body: HAND,
      poses: keys(
        { frame: 0, x: 56, y: 30 },
        { frame: 9, x: 40, y: 6, scaleX: 0.88, scaleY: 0.88 },
        { frame: DURATION, x: 56, y: 30 },
      ),
    },
  ]);
}
