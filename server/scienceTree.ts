/*
 * Lets a player open the nodes of the science tree and raise their levels for materials. The two
 * requests meet in `grow`, and the red point uses the same nextCost, so hint and request agree on
 * whether a node can grow. Levels are kept in the record that scienceLevels returns, which `grow`
 * changes in place.
 */
import { pb } from '#pb';
import { READY_TO_GROW, SCIENCE_LEVEL, SCIENCE_OPENED } from '#rules/scienceTree';
import type { Row } from '#rules/tables';
import { clientData, levelOf } from './account';
import { feature } from './core/feature';
import { GameError, REFUSED } from './core/GameError';
import { type Pair, row, table } from './core/tables';
import type { Player, World } from './core/World';
import { growthSaving } from './gardens/progress';
import { resendFlowers } from './home';
import { count, take, toItems } from './item';
import { pushRedPoint, redPoint } from './redPoint';
import { scienceLevelRow, scienceLevels } from './scienceTree/levels';

/**
 * Gaining one of these items updates the red point. A cost in some other item would still be
 * checked, but gaining that item would not trigger the update.
 */
const MATERIALS = [1534001, 1534002, 1534003];

type NodeRow = Row<'scienceTreeUnlock'>;

/**
 * Whether the player has opened the science tree. The client sets the flag and could do so too early, so the level is
 * checked as well.
 */
const isTreeOpen = (player: Player) =>
  clientData(player).values[SCIENCE_OPENED.id] === SCIENCE_OPENED.value && levelOf(player) >= SCIENCE_LEVEL;

/** Cost of a node's next level, or an empty list if the node cannot grow now. */
function nextCost(player: Player, { sciId, itemNeed, exSciLimit }: NodeRow): Pair[] {
  const levels = scienceLevels(player);
  // An opened node finds the price of its next level in the row of its present one: node 2 at
  // level 3 reads row 12003.
  if (sciId in levels) return scienceLevelRow(sciId, levels[sciId]).itemNeed;
  // A closed node needs every listed node at its level or higher, and a node that is not open
  // counts as 0. An empty list sets no condition.
  return exSciLimit.every(({ v1, v2 }) => (levels[v1] ?? 0) >= v2) ? itemNeed : [];
}

redPoint(
  READY_TO_GROW,
  (_world, player) =>
    isTreeOpen(player) &&
    [...table('scienceTreeUnlock').values()].some((node) => {
      const cost = nextCost(player, node);
      // The length is checked first because `every` is true for an empty list, which here means
      // that the node cannot grow.
      return cost.length > 0 && cost.every(({ v1, v2 }) => count(player, v1) >= v2);
    }),
);

/** Raises a node by one level. The first level opens it. */
function grow(world: World, player: Player, sciId: number, isOpened: boolean): void {
  if (!isTreeOpen(player)) throw new GameError(REFUSED.AS_TOLD, '家园绿萝藤还没有开启~');
  const levels = scienceLevels(player);
  const node = row('scienceTreeUnlock', sciId);
  // `in` binds more tightly than `===`, so this compares "is open" with what the request expects.
  // Opening an open node, upgrading a closed one and an unknown id all end with an empty cost and
  // are refused.
  const cost = node && sciId in levels === isOpened ? nextCost(player, node) : [];
  if (cost.length === 0) throw new GameError(REFUSED.AS_TOLD, '这朵花现在还不能生长~');
  take(world, player, toItems(cost));
  // Read before the level changes, to compare afterwards. Flowers are sent again only if this
  // level altered the saving in growing time.
  const saving = growthSaving(player);
  levels[sciId] = (levels[sciId] ?? 0) + 1;
  if (growthSaving(player) !== saving) resendFlowers(world, player);
}

export default feature({
  handlers: {
    get_science_tree_info: (_world, player) => ({
      infos: Object.entries(scienceLevels(player)).map(
        ([id, sciLevel]) => new pb.treeInfo({ sciId: Number(id), sciLevel }),
      ),
    }),
    open_science_tree(world, player, { sciId }) {
      grow(world, player, sciId, false);
      return {};
    },
    upgrade_science_tree(world, player, { sciId }) {
      grow(world, player, sciId, true);
      return {};
    },
  },
  advanced(_world, player) {
    // Sets only the flag. isTreeOpen still asks for the level as well.
    clientData(player).values[SCIENCE_OPENED.id] = SCIENCE_OPENED.value;
  },
  start(world) {
    world.onPlayerAction(({ player, kind, target }) => {
      if (kind === 'gain' && MATERIALS.includes(target)) pushRedPoint(world, player, READY_TO_GROW);
    });
  },
});
