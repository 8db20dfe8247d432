import type { Pair } from './Pair';
import type { Row } from './tables';

/** What client and server agree on about battles that are fought by action points. */

/** Fighters of one side. */
export const SIDE_SIZE = 4;
export const MOST_POINTS = 12;
export const NO_NEXT_TURN = -1;

export const BLOOD_STATE = { NORMAL: 0, MISS: 1, CRIT: 2 } as const;
export const FINISH_STATE = { LEFT: 0, WON: 1, LOST: 2 } as const;
export const STAR_KIND = { CLEARED: 1, WITHIN_ROUNDS: 2, FEWER_FALLEN: 3 } as const;

const ANGER_A_POINT = 20;
const ROUNDS_A_WAVE = 4;

/** Every skill costs a point, and more for the anger that it takes in a battle of waves. */
export const pointsFor = ({ skillCost }: { skillCost: Pair }): number =>
  1 + Math.ceil(skillCost.v2 / ANGER_A_POINT);

export type StarredStage = Row<'stageBase'>;

/** A stage's three conditions: its own, or the usual ones. */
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
