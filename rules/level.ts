import type { Row } from './tables';

/** Level of a player or a role, and the progress towards the next level. */
export interface LevelInfo {
  lv: number;
  /** Experience gained since the level began. */
  currExp: number;
  /** Experience that is missing for the next level, 0 at the highest level. */
  nextLvNeed: number;
  /** Progress towards the next level, from 0 to 1. */
  expPercent: number;
}

export type LevelRow = Row<'characterLevel'>;

export type VipRow = Pick<Row<'vipLevel'>, 'level' | 'cost'>;

export function levelByExp(rows: readonly LevelRow[], exp: number): LevelInfo {
  let start = 0;
  for (const { characterLevel, expneed } of rows) {
    if (exp < start + expneed) return progress(characterLevel, exp - start, start + expneed - exp);
    start += expneed;
  }
  const top = rows[rows.length - 1];
  return progress(top.characterLevel, top.expneed, 0);
}

/** Returns the highest experience that still belongs to a level. */
export function lastExpOfLevel(rows: readonly LevelRow[], lv: number): number {
  const reached = rows.filter((row) => row.characterLevel <= lv);
  return reached.reduce((sum, row) => sum + row.expneed, 0) - 1;
}

export function vipByExp(rows: readonly VipRow[], exp: number): LevelInfo {
  const firstAbove = rows.findIndex((row) => row.cost > exp);
  const next = firstAbove < 0 ? rows.length : firstAbove;
  const reached = rows[next - 1] ?? { level: 0, cost: 0 };
  const need = next < rows.length ? rows[next].cost - exp : 0;
  return progress(reached.level, exp - reached.cost, need);
}

function progress(lv: number, currExp: number, nextLvNeed: number): LevelInfo {
  return { lv, currExp, nextLvNeed, expPercent: nextLvNeed === 0 ? 1 : currExp / (currExp + nextLvNeed) };
}
