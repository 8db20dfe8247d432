/*
 * Draws a vine whose stem and branches lead to nodes, once bare as a whole and once in leaf,
 * branch by branch. `curveOf` and `thickness` derive both versions from the same layout that the
 * view uses, so a grown branch lies exactly on its bare one. `petals` is the shared flower head of
 * the single flowers and of the full bloom.
 */
import { branchArea, NODE_IDS, type NodeId, ROOT, startOf, VINE } from '#ui/scienceTree/vine';
import { TONES, type Tone } from '../colour';
import { BLOSSOMS, ring } from '../nature/blossoms';
import { type Curve, DRY, heartLeaf, leaves, stem } from '../nature/vine';
import { divider, icon, type Recipe, type SkinBook, size } from '../recipes';
import { disc, glow, place, rounded, shape } from '../svg';

/** Last node on the main stem. Later ones are on branches. */
const LAST_ON_STEM = 4;

/**
 * Returns the curve of a stem or branch. The main stem bends from side to side. Branches dip and then rise to their
 * flowers.
 */
function curveOf(id: NodeId): Curve {
  // `across` and `up` are signed differences, so `up` is negative when the end lies higher, as y
  // grows downwards.
  const [start, end] = [startOf(id), VINE[id]];
  const [across, up] = [end.x - start.x, end.y - start.y];
  // Odd and even nodes start to opposite sides, which makes the main stem wind from one section to
  // the next.
  const sway = id % 2 ? -34 : 34;
  // A point at a share of the straight way from start to end, then shifted by x and y.
  const handle = (share: number, x: number, y: number) => ({
    x: start.x + across * share + x,
    y: start.y + up * share + y,
  });
  // Stem sections push their two handles to opposite sides. On a branch the first handle is 50
  // higher and the second 60 lower than the straight line.
  return id <= LAST_ON_STEM
    ? [start, handle(0.35, sway, 0), handle(0.65, -sway, 0), end]
    : [start, handle(0.4, 0, -50), handle(0.6, 0, 60), end];
}

/**
 * The stem loses 4 with each node, down to 34 - 16 = 18 at node 4; branches stay at 13.
 */
const thickness = (id: NodeId) => (id <= LAST_ON_STEM ? 34 - 4 * id : 13);

const branch =
  (id: NodeId): Recipe =>
  () => {
    // The view is the branch's own area, so the curve can stay in the coordinates of the whole
    // vine and needs no shifting.
    const { x, y, width, height } = branchArea(id);
    const curve = curveOf(id);
    // Numbers in the list are places along the curve; branches carry more leaves, but smaller
    // ones.
    const foliage =
      id <= LAST_ON_STEM ? leaves(curve, [0.44, 0.48], 1.25) : leaves(curve, [0.3, 0.42, 0.55, 0.68], 0.9);
    return {
      width,
      height,
      view: [x, y, width, height],
      body: foliage + stem(curve, thickness(id), TONES.leaf),
    };
  };

/** All branches before their nodes are opened, on a mound. */
const bareVine: Recipe = () => {
  const light = glow(
    [
      [0, '#DFF7B8', 0.4],
      [1, '#DFF7B8', 0],
    ],
    { x: 0.5, y: 0.5, radius: 0.5 },
  );
  const { leaf } = TONES;
  // The ends lie at 756, below the 750 high picture, so the mound's corners are cut off. Its top
  // is halfway to the control point, at 710.
  const mound = `M${ROOT.x - 330} 756 Q${ROOT.x} 664 ${ROOT.x + 330} 756 Z`;
  // Flowers further from the root stand lower, following the slope: 104 gives y = 724.7 and -230
  // gives 735.2.
  const flowers = [-230, -150, -90, 104, 170, 244].map((x, index) =>
    place(BLOSSOMS.round(index % 2 ? TONES.pink : TONES.white), {
      x: ROOT.x + x,
      y: 716 + Math.abs(x) / 12,
      scale: 0.3,
    }),
  );
  // Stems come last, over mound and flowers. They are 5 thinner than the grown ones, so that those
  // cover them.
  const body =
    light.definition +
    `<rect width="840" height="750" fill="${light.url}"/>` +
    shape(mound, [leaf.light, leaf.base], leaf.line, 3) +
    flowers.join('') +
    NODE_IDS.map((id) => stem(curveOf(id), thickness(id) - 5, DRY)).join('');
  return { width: 840, height: 750, body };
};

/**
 * One petal pointing up, which begins 20 above the origin so that copies can be turned round it.
 */
const PETAL = 'M0 -20 C-30 -26 -22 -60 0 -58 C22 -60 30 -26 0 -20 Z';

/**
 * The back ring is turned by 22.5, half the 45 degrees between eight petals, so its darker petals
 * show in the gaps of the front ring.
 */
function petals(tone: Tone): string {
  return (
    ring(8, shape(PETAL, [tone.base, tone.dark], tone.line, 2.4), 22.5) +
    ring(8, place(shape(PETAL, [tone.light, tone.base], tone.line, 2.4), { scale: 0.9 }))
  );
}

const flower =
  (tone: Tone): Recipe =>
  () => ({ width: 123, height: 121, body: place(petals(tone), { x: 61.5, y: 60.5 }) });

/**
 * The first stop is at 0.6, so the light is even up to 48 of the radius of 80 and fades out from
 * there.
 */
const select: Recipe = () => {
  const light = glow(
    [
      [0.6, '#FFF3A8', 0.95],
      [1, '#FFF3A8', 0],
    ],
    { x: 0.5, y: 0.5, radius: 0.5 },
  );
  const body =
    light.definition + disc(80.5, 80.5, 80, light.url) + disc(80.5, 80.5, 68, 'none', '#FFFFFF', 4);
  return { width: 161, height: 161, body };
};

const capsule =
  (tone: Tone, colours: readonly string[]): Recipe =>
  ({ width = 100, height = 34 }) => ({
    width,
    height,
    body: rounded({ x: 2, y: 2, width: width - 4, height: height - 4, radius: height }, colours, tone.line),
  });

/**
 * The points are start, two handles and end. The middle of the curve is at x = (14 + 330 + 570 +
 * 286) / 8 = 150, where the blossom sits, and the leaves skip the stretch from 0.34 to 0.64 to
 * leave it room.
 */
const sprig: Recipe = () => {
  const curve: Curve = [
    { x: 14, y: 40 },
    { x: 110, y: 10 },
    { x: 190, y: 60 },
    { x: 286, y: 30 },
  ];
  const body =
    leaves(curve, [0.08, 0.2, 0.34, 0.64, 0.78, 0.9], 0.62) +
    stem(curve, 3, TONES.leaf) +
    place(BLOSSOMS.round(TONES.pink), { x: 150, y: 36, scale: 0.5 });
  return { width: 300, height: 70, body };
};

/**
 * Wreath, petals and heart are each built round the origin and moved to the middle together, so
 * they stay concentric.
 */
const inBloom: Recipe = () => {
  const wreath = ring(8, place(heartLeaf(), { y: -44, scale: 1.35 }));
  const heart = place(BLOSSOMS.daisy(TONES.yellow), { scale: 0.9 });
  return {
    width: 220,
    height: 220,
    body: place(wreath + place(petals(TONES.pink), { scale: 1.3 }) + heart, { x: 110, y: 110 }),
  };
};

export default {
  ...Object.fromEntries(NODE_IDS.map((id) => [`branch${id}`, branch(id)])),
  'unpack/vine': bareVine,
  flower: flower(TONES.pink),
  unOpenFlower: size(123, 121, flower(DRY)),
  select,
  level: capsule(TONES.cream, [TONES.cream.light, TONES.cream.base]),
  head: capsule(TONES.green, [TONES.green.dark, TONES.leaf.dark]),
  rule: divider(),
  leaf: icon('herb'),
  sprig,
  inBloom,
} satisfies SkinBook;
