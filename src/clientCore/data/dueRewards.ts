import * as xls from '#core/xls/xls';
import { rewardFor } from '#rules/owned';
import { Blueprints } from './Blueprints';
import { ItemBagManager } from './ItemBagManager';
import { LocalInfo } from './LocalInfo';
import { RoleManager } from './RoleManager';
import type { Item } from './rewardsOf';
import { SuitsInfo } from './SuitsInfo';

const owns = (id: number): boolean =>
  LocalInfo.checkHaveCloth(id) ||
  ItemBagManager.getItemNum(id) > 0 ||
  RoleManager.instance.getRoleById(id) !== null ||
  RoleManager.instance.hasWoken(id) ||
  Blueprints.isLearned(id);

const owner = {
  owns,
  partsOf: SuitsInfo.partsOf,
  row: <Name extends keyof xls.Tables>(table: Name, id: number) => xls.get(table)?.get(id),
};

/**
 * What the player gets of a reward that is not claimed yet: something else in place of what they own once and for good.
 * Whatever shows a reward beforehand shows this.
 */
export const dueRewards = (reward: readonly Item[]): Item[] => rewardFor(owner, reward);
