/*
 * Draws the science tree in its two states, the round icons of its nodes and a pointing hand. Both
 * states are built from the same `STEMS`, so the tree keeps its shape when it opens, while leaves,
 * colours and extras differ. They are drawn around the foot of the tree at 0, 0 and moved into the
 * picture at the end.
 */
import { TONES, type ToneName } from '../colour';
import { plated } from '../compositions';
import type { PathRule } from '../draw';
import { likeness } from '../likeness';
import { BLOSSOMS } from '../nature/blossoms';
import { type Curve, DRY, leaves, stem } from '../nature/vine';
import { type Drawing, oval, place, shape, sticker, stroke } from '../svg';

/** Emoji and tone of each node, by id from 1. */
const NODES: readonly [subject: string, tone: ToneName][] = [
  ['tulip', 'green'],
  ['cherry-blossom', 'purple'],
  ['butterfly', 'yellow'],
  ['hibiscus', 'blue'],
  ['four-leaf-clover', 'cream'],
  ['seedling', 'yellow'],
  ['lotus', 'blue'],
  ['sunflower', 'green'],
  ['crescent-moon', 'purple'],
  ['scroll', 'green'],
  ['bell', 'blue'],
];

/**
 * Expects eight numbers, the x and y of four points. The cast hides a wrong count from the
 * compiler, and the missing coordinates would be undefined.
 */
const curve = (...numbers: number[]) =>
  [0, 2, 4, 6].map((at) => ({ x: numbers[at], y: numbers[at + 1] })) as unknown as Curve;

/** The stems of the tree on the map with their widths, from its foot at 0, 0. */
const STEMS: readonly [Curve, number][] = [
  [curve(0, -80, -40, -130, -70, -70, -92, -112), 9],
  [curve(0, -90, 40, -140, 70, -80, 92, -124), 9],
  [curve(0, -130, -20, -190, -56, -140, -70, -190), 9],
  [curve(0, -130, 30, -190, 50, -150, 66, -198), 9],
  [curve(16, 0, -50, -60, 50, -130, -4, -200), 15],
  [curve(-14, 0, 54, -70, -48, -130, 2, -226), 18],
];
/**
 * Handed out in turn along the stems, so the fifth and sixth start again with pink and yellow.
 */
const FLOWER_TONES = [TONES.pink, TONES.yellow, TONES.blue, TONES.purple];

/**
 * The ground under the tree: a faint shadow with the hill over it.
 */
function mound(tone = TONES.leaf): string {
  return (
    oval(0, 8, 104, 20, '#5E8F3C', 0.3) +
    shape('M-84 6 C-70 -24 70 -24 84 6 C50 22 -50 22 -84 6 Z', [tone.light, tone.dark], tone.line)
  );
}

function inLeaf(): Drawing {
  const crown = oval(0, -150, 84, 70, TONES.leaf.line) + oval(0, -152, 80, 66, TONES.leaf.dark);
  // The numbers are positions along a stem, from its start at 0 to its tip at 1.
  const foliage = STEMS.map(([each]) => leaves(each, [0.3, 0.42, 0.56, 0.68, 0.84, 0.92], 0.82));
  const stems = STEMS.map(([each, width]) => stem(each, width, TONES.leaf));
  // A blossom sits on the last point of its stem. The fifth has scale 0 and doesn't show, so six
  // stems carry five flowers.
  const flowers = STEMS.map(([[, , , tip]], index) =>
    place(BLOSSOMS.round(FLOWER_TONES[index % FLOWER_TONES.length]), {
      ...tip,
      scale: index === 4 ? 0 : 0.56,
    }),
  );
  // The order is from back to front: stems cover leaves, and blossoms cover the stem tips.
  const body = mound() + crown + [...foliage, ...stems, ...flowers].join('');
  return { width: 260, height: 300, body: place(body, { x: 130, y: 268 }) };
}

/** The tree before it is opened. Its picture is 21 px wider on either side, for the brambles. */
function overgrown(): Drawing {
  const foliage = STEMS.map(([each]) => leaves(each, [0.7, 0.96], 0.66, DRY));
  const stems = STEMS.map(([each, width]) => stem(each, width, DRY));
  // The path spans 276 px, more than the 260 of the open tree's picture.
  const bramble =
    'M-138 8 C-130 -50 -80 -50 -70 0 C-60 -70 20 -60 10 6 C30 -64 90 -56 84 4 C96 -44 136 -36 138 8';
  const weeds = [-132, -84, 44, 88].map((x, index) =>
    likeness(index % 2 ? 'herb' : 'sheaf-of-rice', x, -36, 52),
  );
  // The bramble is stroked twice. The narrower stroke on top leaves 2 px of the darker line on
  // either side as an outline.
  const body =
    mound(DRY) +
    [...foliage, ...stems].join('') +
    stroke(bramble, DRY.line, 8) +
    stroke(bramble, DRY.dark, 4) +
    weeds.join('') +
    likeness('rock', -34, -26, 50);
  // The foot moves from 130 to 151, the same 21 px that the picture gains on the left.
  return { width: 302, height: 300, body: place(body, { x: 151, y: 268 }) };
}

const hand = (): Drawing => ({
  width: 84,
  height: 84,
  body: sticker(likeness('backhand-index-pointing-up', 8, 6, 68), 84, 84),
});

/**
 * Node ids must be 1 to 11, since the id less one is the index into `NODES`.
 */
export default [
  [
    /^res\/itemIcon\/scienceTree\/(\d+)\.png$/,
    (id) => plated(NODES[+id - 1][0], TONES[NODES[+id - 1][1]], 100),
  ],
  [/^res\/mapObj\/1003\.png$/, overgrown],
  [/^res\/mapObj\/1004\.png$/, inLeaf],
  [/^res\/animate\/guide\/hand\.png$/, hand],
] satisfies PathRule[];
