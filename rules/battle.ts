import type { Pair } from './Pair';
import type { Row } from './tables';

/** Rules of battles with action points. */

/** Maximum number of fighters in each team. */
export const SIDE_SIZE = 4;
/** Maximum number of action points of a team. */
export const MOST_POINTS = 12;
/** Value of `nextRoleIdx` when the wave is over. */
export const NO_NEXT_TURN = -1;

export const BLOOD_STATE = { NORMAL: 0, MISS: 1, CRIT: 2 } as const;
export const FINISH_STATE = { LEFT: 0, WON: 1, LOST: 2 } as const;
export const STAR_KIND = { CLEARED: 1, WITHIN_ROUNDS: 2, FEWER_FALLEN: 3 } as const;

const ANGER_A_POINT = 20;
const ROUNDS_A_WAVE = 4;

/**
 * Returns how many action points a skill costs. Each skill costs one point. A skill that costs anger in wave battles
 * costs one more for each 20 points of anger, rounded up.
 */
export const pointsFor = ({ skillCost }: { skillCost: Pair }): number =>
  1 + Math.ceil(skillCost.v2 / ANGER_A_POINT);

export type StarredStage = Row<'stageBase'>;

/**
 * Returns the three conditions for the stars of a stage: {one of `STAR_KIND`, limit}. If the stage has no conditions of
 * its own, returns the default ones.
 */
export function starConditionsOf({ wave1, wave2, wave3, star }: StarredStage): Pair[] {
  const waves = [wave1, wave2, wave3].filter((wave) => wave.length > 0).length;
  return (
    star ?? [
      { v1: STAR_KIND.CLEARED, v2: 0 },
      { v1: STAR_KIND.WITHIN_ROUNDS, v2: waves * ROUNDS_A_WAVE },
      { v1: STAR_KIND.FEWER_FALLEN, v2: 1 },
    ]
  );
}
