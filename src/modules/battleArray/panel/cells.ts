/*
 * Fills the two kinds of drawer cell from an id. The mark for entries in use is left to the
 * caller, which sets it after these functions.
 */
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { RoleManager } from '#clientCore/data/RoleManager';
import * as pathConfig from '#core/res/pathConfig';
import type { ViewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import type { PartnerItemUI } from '#ui/battleArray/item/PartnerItemUI';
import type { SkillItemUI } from '#ui/battleArray/item/SkillItemUI';

export type PartnerCell = ViewOf<typeof PartnerItemUI>;
export type SkillCell = ViewOf<typeof SkillItemUI>;

export function showPartner(cell: PartnerCell, id: number): void {
  // The id has to belong to a role that `RoleManager` holds, because the result is used without a
  // check.
  const role = RoleManager.instance.getRoleById(id)!;
  cell.ico.skin = role.isLead ? LocalInfo.headImgUrl : pathConfig.getRoleIcon(id);
  cell.imgBg.skin = pathConfig.getRoleCircleBg(role.quality);
  cell.pro.skin = pathConfig.getRoleAttrIco(role.Identity);
  cell.battleType.skin = pathConfig.getRoleBattleTypeIcon(role.xlsId.battleType);
  cell.txName.text = role.name;
  cell.txLv.text = role.lv;
  cell.txtFight.text = role.fight;
}

export function showSkill(cell: SkillCell, id: number): void {
  cell.ico.skin = pathConfig.getPraySkillIcon(id);
  // A skill without a table row gets an empty name.
  cell.txName.text = xls.get('SkillBase').get(id)?.skillName ?? '';
}
