import type { Row } from './tables';

/** The kinds of things that the album collects. */
export const CO_TYPE = { BADGE: 1, CLOTH: 2, ROLE: 3, COLLECT: 4, CG: 5, GARDEN: 6, EVENT: 7 } as const;
export type CollectionKind = (typeof CO_TYPE)[keyof typeof CO_TYPE];

/** By the type of a badge: role, management, adventure. */
export const BADGE_RED_POINTS: Record<number, number> = { 1: 703, 2: 702, 3: 701 };
export const ALBUM_RED_POINT = { ROLE_SET: 704, PROGRESS: 705, SUIT: 706 } as const;

export type BadgeRow = Row<'collectAchievement'>;

export type ProgressRow = Row<'collectReward'>;

/** A series is remembered by the threshold that was claimed last, which is 0 before the first. */
export const stepsClaimed = (row: BadgeRow, rewardStep: number): number =>
  row.achievementNeeds.indexOf(rewardStep) + 1;

export const pointsEarned = (row: BadgeRow, rewardStep: number): number =>
  row.achievementPoint.slice(0, stepsClaimed(row, rewardStep)).reduce((sum, points) => sum + points, 0);

/** The reward that follows the one claimed last; none follows the last of all. */
export const nextProgressRow = <Row extends ProgressRow>(
  rows: readonly Row[],
  lastId: number,
): Row | undefined => rows[rows.findIndex(({ rewardId }) => rewardId === lastId) + 1];
