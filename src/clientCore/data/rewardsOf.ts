import type * as xls from '#core/xls/xls';
import type { RewardColumns } from '#rules/tables/recharge';
import { LocalInfo } from './LocalInfo';

export const isFemale = (): boolean => LocalInfo.sex === 1;

export const bySex = <Choice>(female: Choice, male: Choice): Choice => (isFemale() ? female : male);

/** In the form that item lists show. */
export const toItems = (pairs: readonly xls.pair[]) => pairs.map(({ v1, v2 }) => ({ id: v1, cnt: v2 }));

/** What the row gives this player. */
export const rewardsOf = (row: RewardColumns) => toItems(bySex(row.rewardFamale, row.rewardMale));
