import type { Row } from './tables';

/** Structure of the new-player guide. */

type Step = Row<'newPlayerGuide'>;

export const STEP_TYPE = { MOVIE: 1, LAST: 4 } as const;

/** Position in the guide of a player who is in no lesson. */
export const IDLE = { mainID: 99, stepID: 1 } as const;

/**
 * Groups the steps of the guide into lessons. Each lesson ends with a step of the type `LAST`. It can contain the steps
 * of several guides (`mainID`).
 */
export function lessonsOf(rows: readonly Step[]): Step[][] {
  const lessons: Step[][] = [];
  for (const [index, row] of rows.entries()) {
    if (index === 0 || rows[index - 1].type === STEP_TYPE.LAST) lessons.push([]);
    lessons.at(-1)!.push(row);
  }
  return lessons;
}

/**
 * The pick in guide 3, which the guide simulates: its code in the request (`opt`), the picked thing in `mapObject`
 * (`posId`), and the map.
 */
export const STAGED_PICK = { opt: 1, posId: 6, mapId: 11 } as const;

/**
 * Id of the fairy sprite that the player gets from the tree in guide 14. In guide 15, the player uses it to unlock a
 * prayer form.
 */
export const GUIDED_KING = 2300001;

/** Id of the suit that the player puts on in guide 11. */
export const GUIDED_SUIT = 2100009;

/** Ids of the hairstyles, one for each sex, that the player gets in exchange for petals in guide 5. */
export const GUIDED_HAIR: readonly number[] = [130913, 130921];

/** Special value of the column `openLevel`. Its lesson begins after the player has got the hairstyle in guide 5. */
export const HAIR_EXCHANGED = 99999;
