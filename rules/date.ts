import type { Triple } from './Pair';
import type { Row } from './tables';

export const DATE_STAGE = { BATTLE: 1, STORY: 2, BOSS: 3, GAME: 4, BOX: 5 } as const;
export const DATE_CONDITION = { FAVOUR: 1, ITEM: 2, ROLE: 3, STAGE: 4 } as const;

export type DateRow = Row<'date'>;

export type DateStageRow = Row<'dateStage'>;

/** Data of a player that is needed to check the conditions for a date. */
export interface Suitor {
  /** Favour level of the role whom the player dates. */
  favourLevel: number;
  count(itemId: number): number;
  hasRole(roleId: number): boolean;
  hasPassed(dateId: number, stageId: number): boolean;
}

export const isBranch = ({ branchStage }: DateStageRow): boolean => branchStage === 1;

/** Whether the player meets a condition. Unknown kinds of conditions always count as met. */
export function meetsCondition(suitor: Suitor, { v1: kind, v2: subject, v3: value }: Triple): boolean {
  if (kind === DATE_CONDITION.FAVOUR) return suitor.favourLevel >= value;
  if (kind === DATE_CONDITION.ITEM) return suitor.count(subject) >= value;
  if (kind === DATE_CONDITION.ROLE) return suitor.hasRole(subject);
  return kind !== DATE_CONDITION.STAGE || suitor.hasPassed(subject, value);
}

/**
 * Returns the ids of the passed stages, from the last one back to the first. Stages of branches that the player did not
 * choose are not included.
 */
export function wayBack(lastId: number, stageOf: (id: number) => DateStageRow | null | undefined): number[] {
  const way: number[] = [];
  for (let id = lastId; id !== 0; id = stageOf(id)?.require ?? 0) way.push(id);
  return way;
}
