import type * as xls from '#core/xls/xls';
import type { Item } from '#rules/owned';
import { FEMALE } from '#rules/sex';
import type { RewardColumns } from '#rules/tables/recharge';
import { LocalInfo } from './LocalInfo';

export type { Item };

export const isFemale = (): boolean => LocalInfo.sex === FEMALE;

export const bySex = <Choice>(female: Choice, male: Choice): Choice => (isFemale() ? female : male);

/** Converts pairs from a table to the form that item lists use. */
export const toItems = (pairs: readonly xls.pair[]) => pairs.map(({ v1, v2 }) => ({ id: v1, cnt: v2 }));

/**
 * Returns the rewards of a table row for the player's sex. To show them before they are claimed, pass them to
 * `expectedRewards`.
 */
export const rewardsOf = (row: RewardColumns) => toItems(bySex(row.rewardFamale, row.rewardMale));
