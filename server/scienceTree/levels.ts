import { scienceBonus } from '#rules/scienceTree';
import { row } from '../core/tables';
import { type Player, playerData } from '../core/World';

const tree = playerData('scienceTree', () => ({ levels: {} as Record<number, number> }));

/** The level of each node that the player has opened. */
export const scienceLevels = (player: Player): Record<number, number> => tree(player).levels;

export const scienceLevelRow = (id: number, level: number) => row('scienceTree', (10 + id) * 1000 + level)!;

/** Bonus that the player's science tree gives for one kind of effect. The client shows the same number. */
export function scienceEffect(player: Player, kind: number): number {
  const nodes = Object.entries(scienceLevels(player)).map(([id, level]) => ({
    kinds: row('scienceTreeUnlock', id)!.sciType,
    values: scienceLevelRow(Number(id), level).sciEffect,
  }));
  return scienceBonus(nodes, kind);
}
