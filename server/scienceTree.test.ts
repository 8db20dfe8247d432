/*
 * Checks when a node of the science tree can be opened, and what each node changes in the rest of
 * the game. The second part measures by comparison: a probe plays a small piece of the game and
 * returns one number, once for a player without nodes and once for a player with a single node at
 * level 15. Math.random is fixed during both runs, so the node is the intended difference between
 * them.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { pb } from '#pb';
import { update } from '#proto/fields';
import { EXPERIENCE, LEAVES } from '#rules/item';
import { ITEM_OPT, ON_MAP } from '#rules/map';
import { READY_TO_GROW } from '#rules/scienceTree';
import { treeOpened } from '../tests/inScience';
import { newcomer, refusal } from '../tests/inServer';
import type { Player, World } from './core/World';
import { harvest } from './gardens/harvest';
import { addItem, home } from './gardens/homeData';
import { secondsUntilReady } from './gardens/progress';
import gm from './gm';
import { count, give } from './item';
import mapEditor from './mapEditor';
import mapItem from './mapItem';
import order, { orderBoard } from './orderSystem';
import { litPoints } from './redPoint';
import scienceTree from './scienceTree';
import { plantsOfTree } from './spirittree';

const WATER = 1534001;
const LILY = 900001;
const LILY_SEED = 2000001;
const WATER_LILY = 900007;
const TEA_HOUSE = 400001;
const TEA = 700001;
const PETAL = 1300001;
const DAY = 86400;

afterEach(() => vi.restoreAllMocks());

// `left` is the amount of WATER that remains of the 5 given: 0 if the node was opened, 5 if the
// request was refused. The last case has the client's flag but is one level short, so the flag
// alone must not be enough.
test.each([
  { level: 20, isOpen: true, left: 0 },
  { level: 20, isOpen: false, left: 5 },
  { level: 19, isOpen: true, left: 5 },
])(
  'a node can be opened only if the tree is open and the player has level 20: %o',
  ({ level, isOpen, left }) => {
    const { world, player } = newcomer();
    world.isInternal = true;
    gm.handlers!.adjust_user_level!(world, player, new pb.cs_adjust_user_level({ level }));
    update(player.data, treeOpened(isOpen));
    give(world, player, [{ id: WATER, cnt: 5 }]);
    // The red point must be lit in exactly the case where the request below succeeds.
    expect(litPoints(world, player).includes(READY_TO_GROW)).toBe(left === 0);
    // The outcome of the request is not compared here; the materials that remain show whether it
    // went through.
    refusal(() =>
      scienceTree.handlers!.open_science_tree!(world, player, new pb.cs_open_science_tree({ sciId: 1 })),
    );
    // The red point is dark in all cases afterwards: either the materials are spent, or it was not
    // lit before.
    expect([count(player, WATER), litPoints(world, player).includes(READY_TO_GROW)]).toEqual([left, false]);
  },
);

type Probe = (world: World, player: Player) => number;

/**
 * Adds the flower to the map directly, without the map editor's request that plantOne sends. Its
 * growth starts at the current time of the world's clock.
 */
const sow = (world: World, player: Player, id = LILY) =>
  addItem(player, id, {
    whereIs: ON_MAP,
    flower: { beginTime: world.clock.now, weedStages: 0, needWater: 0, needFertillzer: 0 },
  });

function reap(world: World, player: Player, id: number) {
  const flower = sow(world, player, id);
  world.clock.advance(DAY);
  return harvest(world, player, flower);
}

/**
 * Plants through the real request and returns the refusal, which is 0 if the flower was accepted.
 */
function plantOne(world: World, player: Player): number | string {
  give(world, player, [{ id: LILY_SEED, cnt: 1 }]);
  const itemInfo = [
    new pb.mapItem({ buildId: LILY, pos: new pb.Point({ x: 25, y: 30 }), opt: ITEM_OPT.PLACE }),
  ];
  return refusal(() =>
    mapEditor.handlers!.map_build_opt!(world, player, new pb.cs_map_build_opt({ itemInfo })),
  );
}

function brew(world: World, player: Player) {
  const house = addItem(player, TEA_HOUSE, { whereIs: ON_MAP });
  give(world, player, [{ id: PETAL, cnt: 10 }]);
  const request = new pb.cs_add_product_in_build({ getTime: house.getTime, addNum: 1 });
  mapItem.handlers!.add_product_in_build!(world, player, request);
  return house;
}

/**
 * Each probe reduces its result to one number, so that a single comparison fits all nodes.
 * `satisfies` checks the functions but keeps the exact names, which the table below uses as a
 * type.
 */
const probes = {
  'flowers beyond the limit': (world, player) => {
    // Fills the garden up to the spirit tree's number and then plants one more. The result is 0 if
    // that is refused and 1 if the node makes room for it.
    for (let planted = 0; planted < plantsOfTree(player); planted++) sow(world, player);
    return plantOne(world, player) ? 0 : 1;
  },
  'petals on land': (world, player) => reap(world, player, LILY).items[0].cnt,
  'petals on water': (world, player) => reap(world, player, WATER_LILY).items[0].cnt,
  'rare flowers': (world, player) => reap(world, player, LILY).rareItems.length,
  weeds: (world, player) => {
    plantOne(world, player);
    // Math.sign drops the size of the number, so an effect on weeds shows as a step of one however
    // many stages were drawn.
    return Math.sign(home(player).items[0].flower!.weedStages);
  },
  'growing time': (world, player) => secondsUntilReady(world, player, sow(world, player)),
  'working time': (world, player) => brew(world, player).workshop!.oneTime,
  products: (world, player) => {
    const house = brew(world, player);
    // Products are counted only after the clock has moved on and the house has been harvested;
    // brewing alone just starts the work.
    world.clock.advance(DAY);
    harvest(world, player, house);
    return count(player, TEA);
  },
  'experience of an order': (world, player) => {
    give(world, player, [{ id: LEAVES, cnt: 1000 }]);
    // The client's request for the orders comes before the board is read, as the probe needs an
    // order at index 0.
    order.handlers!.get_user_order_info!(world, player, new pb.cs_get_user_order_info());
    const { getTime } = orderBoard(player).orders[0];
    order.handlers!.god_leaves_submit_order!(world, player, new pb.cs_god_leaves_submit_order({ getTime }));
    return count(player, EXPERIENCE);
  },
} satisfies Record<string, Probe>;

/**
 * Builds the expected change from a factor and rounds to a whole number: a plain value of 20 with
 * 1.95 gives 39.
 */
const times = (share: number) => (plain: number) => Math.round(plain * share);

// The effect on selling is tested in trade.test.ts.
test.each<[node: number, probe: keyof typeof probes, chance: number, changed: (plain: number) => number]>([
  [1, 'flowers beyond the limit', 0.99, (plain) => plain + 1],
  [2, 'petals on land', 0.99, times(1.95)],
  [3, 'products', 0.5, (plain) => plain + 1],
  [4, 'rare flowers', 0.1, (plain) => plain + 1],
  [5, 'weeds', 0.2, (plain) => plain - 1],
  [6, 'growing time', 0.99, times(0.65)],
  [7, 'petals on water', 0.99, times(1.5)],
  [8, 'petals on land', 0.99, times(1.5)],
  [9, 'working time', 0.99, times(0.78)],
  [10, 'experience of an order', 0.99, times(1.22)],
])('node %i at its top level changes the %s', (node, probe, chance, changed) => {
  // For effects that depend on luck, the fixed value has to separate the two runs. At 0.1, for
  // instance, node 4 is expected to give one rare flower more than a player without it gets.
  vi.spyOn(Math, 'random').mockReturnValue(chance);
  // Both runs start with a newcomer of their own, so nothing that the first probe planted or
  // earned reaches the second.
  const [plain, withNode] = [{}, { [node]: 15 }].map((levels) => {
    const { world, player } = newcomer();
    update(player.data, { scienceTree: { levels }, home: {} });
    return probes[probe](world, player);
  });
  // Needed besides the next check: if the plain value were 0, multiplying it would give 0 again,
  // and a node without effect would pass.
  expect(withNode).not.toBe(plain);
  expect(withNode).toBe(changed(plain));
});
