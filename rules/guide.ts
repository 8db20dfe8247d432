import type { Row } from './tables';

/** How the steps of the new-player guide hang together. */

type Step = Row<'newPlayerGuide'>;

export const STEP_TYPE = { MOVIE: 1, LAST: 4 } as const;

/** The position of a player whom nobody guides. */
export const IDLE = { mainID: 99, stepID: 1 } as const;

/** A lesson is the steps that follow each other without a rest. It may run through several guides. */
export function lessonsOf(rows: readonly Step[]): Step[][] {
  const lessons: Step[][] = [];
  for (const [index, row] of rows.entries()) {
    if (index === 0 || rows[index - 1].type === STEP_TYPE.LAST) lessons.push([]);
    lessons.at(-1)!.push(row);
  }
  return lessons;
}

/** The pick that guide 3 stages: its number among the guide's requests, what grows there, and on which map. */
export const STAGED_PICK = { opt: 1, posId: 6, mapId: 11 } as const;

/** The fairy sprite that guide 14 draws from the tree, and that guide 15 spends on a form with a prayer. */
export const GUIDED_KING = 2300001;

/** The suit that guide 11 puts on. */
export const GUIDED_SUIT = 2100009;

/** The hairstyles, one for each sex, that guide 5 has the player exchange for petals. */
export const GUIDED_HAIR: readonly number[] = [130913, 130921];

/** Stands for a stage id in `openLevel`: that lesson begins once the player has exchanged the hairstyle of guide 5. */
export const HAIR_EXCHANGED = 99999;
