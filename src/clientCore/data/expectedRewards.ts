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
  RoleManager.instance.hasAwakened(id) ||
  Blueprints.isLearned(id);

const owner = {
  owns,
  partsOf: SuitsInfo.partsOf,
  row: <Name extends keyof xls.Tables>(table: Name, id: number) => xls.get(table)?.get(id),
};

/**
 * Returns the items that the player will really get for a reward that is not claimed yet. Items that can be owned only
 * once, and that the player already has, are replaced with others. Screens that show unclaimed rewards must use this.
 */
export const expectedRewards = (reward: readonly Item[]): Item[] => rewardFor(owner, reward);
