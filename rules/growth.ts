import type { Row } from './tables';

/** How flowers grow, level up and are harvested. */

export type FlowerLevelRow = Pick<Row<'flowerGrow'>, 'plantNum' | 'stackLimit' | 'efficiency'>;

export const RIPE_STAGE = 4;

/** Returns the flower's level, from 1. It rises with harvests. */
export function flowerLevel(rows: readonly FlowerLevelRow[], harvests: number): number {
  const firstAbove = rows.findIndex((row) => row.plantNum > harvests);
  return firstAbove < 0 ? rows.length : firstAbove;
}

/** Returns the row of a level. Above the highest level, returns the row of the highest one. */
export function levelRow<Row>(rows: readonly Row[], level: number): Row {
  return rows[Math.min(level, rows.length) - 1];
}

/** Returns the amount of a harvest. Weeds that the player did not remove reduce it by a tenth. */
export function harvestCount(cap: number, weeds: boolean): number {
  return weeds ? Math.floor((cap * 9) / 10) : cap;
}

const FASTER_FLOWERS = 9;

/** Percentage by which a VIP level shortens each growth stage. `privileges` are pairs of {kind, value}. */
export function vipGrowthSpeed(privileges: readonly { v1: number; v2: number }[]): number {
  return privileges.find(({ v1: kind }) => kind === FASTER_FLOWERS)?.v2 ?? 0;
}

export interface Growth {
  /** Seconds that the flower takes to grow. */
  totalTime: number;
  /** Seconds until the flower is ripe. Negative once it has been ripe for some time. */
  restTime: number;
  /** Growth stage, from 1 to `RIPE_STAGE`. */
  growStage: number;
}

/**
 * Growth of a flower after `elapsed` seconds. Each speed is a percentage that is taken off the time of each stage.
 */
export function growth(
  stageTimes: readonly number[],
  elapsed: number,
  levelSpeed: number,
  vipSpeed: number,
  scienceSpeed: number,
): Growth {
  const share = 1 - levelSpeed / 100 - vipSpeed / 100 - scienceSpeed / 100;
  let totalTime = 0;
  let growStage = 1;
  for (const stageTime of stageTimes) {
    totalTime += Math.floor(stageTime * share);
    if (elapsed >= totalTime) growStage++;
  }
  return { totalTime, restTime: totalTime - elapsed, growStage };
}
