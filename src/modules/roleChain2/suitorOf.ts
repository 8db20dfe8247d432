import { AffairMgr } from '#clientCore/data/AffairMgr';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { RoleManager } from '#clientCore/data/RoleManager';
import type { Suitor } from '#rules/date';

/** The player's data that the conditions for a date with that role check. */
export const suitorOf = (roleId: number): Suitor => ({
  favourLevel: RoleManager.instance.getRoleById(roleId)!.faverLv,
  count: (itemId) => ItemsInfo.getItemNum(itemId),
  hasRole: (id) => RoleManager.instance.getRoleById(id) !== null,
  hasPassed: (dateId, stageId) => AffairMgr.ins.checkStageComplete(roleId, dateId, stageId),
});
