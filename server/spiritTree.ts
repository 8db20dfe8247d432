import { describeEntry } from './account';
import { feature } from './core/feature';
import { row, table } from './core/tables';
import { type Player, playerData } from './core/World';
import { measure } from './task';

const TREE = 499999;
const TREE_LEVEL = 1600;
/** The level of the tree of a player who has come far. */
const GROWN = 20;

const tree = playerData('spiritTree', () => ({ level: 1 }));

export const treeLevelOf = (player: Player) => tree(player).level;

interface LevelRow {
  buildingTypeId: number;
  level: number;
  plantLimit: number;
}

/** How many flowers a player's tree lets grow in the home. */
export function plantsOfTree(player: Player): number {
  const { buildingType } = row('manageBuildingId', TREE)!;
  const levels = [...table<LevelRow>('manageBuildingUpdate').values()];
  return levels.find((each) => each.buildingTypeId === buildingType && each.level === tree(player).level)!
    .plantLimit;
}

measure(TREE_LEVEL, (_world, player) => tree(player).level);

describeEntry((_world, player) => ({ spiritTreeLvl: treeLevelOf(player) }));

export default feature({
  advanced(_world, player) {
    tree(player).level = GROWN;
  },
});
