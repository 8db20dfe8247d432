import type { Row } from './tables';

/** Kinds of collections in the album. */
export const CO_TYPE = { BADGE: 1, CLOTH: 2, ROLE: 3, COLLECT: 4, CG: 5, GARDEN: 6, EVENT: 7 } as const;
export type CollectionKind = (typeof CO_TYPE)[keyof typeof CO_TYPE];

/** Ids of the red points for badges, by type of badge: 1 role, 2 management, 3 adventure. */
export const BADGE_RED_POINTS: Record<number, number> = { 1: 703, 2: 702, 3: 701 };
export const ALBUM_RED_POINT = { ROLE_SET: 704, PROGRESS: 705, SUIT: 706 } as const;

export type BadgeRow = Row<'collectAchievement'>;

export type ProgressRow = Row<'collectReward'>;

/**
 * Returns how many badges of a series the player has claimed. `rewardStep` is the threshold of the badge claimed last,
 * or 0 if there is none.
 */
export const stepsClaimed = (row: BadgeRow, rewardStep: number): number =>
  row.achievementNeeds.indexOf(rewardStep) + 1;

export const pointsEarned = (row: BadgeRow, rewardStep: number): number =>
  row.achievementPoint.slice(0, stepsClaimed(row, rewardStep)).reduce((sum, points) => sum + points, 0);

/**
 * Returns the reward that the player can get next, or undefined after the last one. `lastId` is the id of the reward
 * claimed last, or 0 if there is none.
 */
export const nextProgressRow = <Row extends ProgressRow>(
  rows: readonly Row[],
  lastId: number,
): Row | undefined => rows[rows.findIndex(({ rewardId }) => rewardId === lastId) + 1];
