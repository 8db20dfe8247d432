import { AffairMgr } from '#clientCore/data/AffairMgr';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { RoleManager } from '#clientCore/data/RoleManager';
import type { Suitor } from '#rules/date';

/** Returns the player's data that decides whether they meet the conditions for a date with that role. */
export const suitorOf = (roleId: number): Suitor => ({
  favourLevel: RoleManager.instance.getRoleById(roleId)!.faverLv,
  count: (itemId) => ItemsInfo.getItemNum(itemId),
  hasRole: (id) => RoleManager.instance.getRoleById(id) !== null,
  hasPassed: (dateId, stageId) => AffairMgr.ins.checkStageComplete(roleId, dateId, stageId),
});
