import * as xls from '#core/xls/xls';
import { rewardFor } from '#rules/clothes';
import { FEMALE } from '#rules/sex';
import type { RewardColumns } from '#rules/tables/recharge';
import { LocalInfo } from './LocalInfo';
import { SuitsInfo } from './SuitsInfo';

export interface Item {
  id: number;
  cnt: number;
}

export const isFemale = (): boolean => LocalInfo.sex === FEMALE;

export const bySex = <Choice>(female: Choice, male: Choice): Choice => (isFemale() ? female : male);

/** In the form that item lists show. */
export const toItems = (pairs: readonly xls.pair[]) => pairs.map(({ v1, v2 }) => ({ id: v1, cnt: v2 }));

/** What the row gives this player. */
export const rewardsOf = (row: RewardColumns) => toItems(bySex(row.rewardFamale, row.rewardMale));

/** What the player gets of a reward that is not claimed yet: clothes that they own come as heart petals. */
export function dueRewards(reward: readonly Item[]): Item[] {
  const piecesOf = (id: number) =>
    SuitsInfo.partsOf(id).flatMap((piece) => xls.get('itemCloth').get(piece) ?? []);
  return rewardFor({ piecesOf, owns: (id) => LocalInfo.checkHaveCloth(id) }, reward);
}
