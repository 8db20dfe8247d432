import type * as xls from '#core/xls/xls';
import type { Item } from '#rules/owned';
import { FEMALE } from '#rules/sex';
import type { RewardColumns } from '#rules/tables/recharge';
import { LocalInfo } from './LocalInfo';

export type { Item };

export const isFemale = (): boolean => LocalInfo.sex === FEMALE;

export const bySex = <Choice>(female: Choice, male: Choice): Choice => (isFemale() ? female : male);

/** In the form that item lists show. */
export const toItems = (pairs: readonly xls.pair[]) => pairs.map(({ v1, v2 }) => ({ id: v1, cnt: v2 }));

/** What the row holds for this player. Before it is claimed, `dueRewards` tells what will come of that. */
export const rewardsOf = (row: RewardColumns) => toItems(bySex(row.rewardFamale, row.rewardMale));
