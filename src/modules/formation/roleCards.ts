/*
 * Fills role cards: `showLead` for the player's own figure, `showSlot` for a partner slot that may
 * be locked, empty or taken. Both pass the role to `showRole` for the parts that the two card
 * types share, and set the rest themselves. Nothing is stored here; each call reads the current
 * role and level data again.
 */
import { GlobalConfig } from '#clientCore/config/GlobalConfig';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { RoleManager } from '#clientCore/data/RoleManager';
import type { RoleInfo } from '#clientCore/data/role/RoleInfo';
import { showStars } from '#clientCore/data/role/showStars';
import type { PartnerSlot } from '#clientCore/formation/FormationControl';
import * as pathConfig from '#core/res/pathConfig';
import type { ViewOf } from '#core/view/viewOf';
import { EMPTY } from '#rules/formation';
import type { RoleRenderUI } from '#ui/formation/render/RoleRenderUI';
import type { RoleSelfRenderUI } from '#ui/formation/render/RoleSelfRenderUI';

type SlotCard = ViewOf<typeof RoleRenderUI>;
type LeadCard = ViewOf<typeof RoleSelfRenderUI>;

const NO_QUALITY = 0;

/**
 * The comparison is strict: a slot that needs level 20 is open to a player at exactly 20.
 */
export const isLocked = (slot: number): boolean => GlobalConfig.slotLevels[slot] > LocalInfo.userLv;

export function showLead(card: LeadCard): void {
  const lead = RoleManager.instance.getSelfInfo();
  showRole(card, lead);
  card.txtFight.text = lead.fight;
}

export function showSlot(card: SlotCard, entry: PartnerSlot, slot: number): void {
  const role = RoleManager.instance.getRoleById(entry ?? EMPTY);
  const locked = isLocked(slot);
  card.boxInfo.visible = card.imgRoleRect.visible = card.imgFrameBg.visible = !!role;
  // Only an entry that equals `EMPTY` gets the add sign. A null or undefined one does not, though
  // it too is looked up as `EMPTY`.
  card.imgAdd.visible = entry === EMPTY && !locked;
  card.boxLock.visible = locked;
  card.txtUnlock.text = `等级达到 ${GlobalConfig.slotLevels[slot]}`;
  const quality = role && !role.isLead ? role.quality : NO_QUALITY;
  card.imgFrame.skin = pathConfig.getRoleQuality(locked ? NO_QUALITY : quality);
  // Without a role, the parts below keep whatever an earlier call gave them, which is why
  // visibility is set before this return.
  if (!role) return;
  showRole(card, role);
  card.imgFrameBg.skin = pathConfig.getRoleQualityBG(quality);
  card.imgDeco_0.skin = card.imgDeco_1.skin = pathConfig.getRoleQualityDeco(quality);
  card.imgArrtBg.skin = pathConfig.getRoleAttrBg(role.xlsId.Identity);
  card.txtFight.text = `战斗力 ${role.fight}`;
  card.txtLv.color = role.isLead ? '#ff0000' : '#ffffff';
}

function showRole(card: SlotCard | LeadCard, role: RoleInfo): void {
  card.imgRoleRect.skin = pathConfig.getRoleRectImg(role.skinId);
  card.imgAttr.skin = pathConfig.getRoleAttrIco(role.Identity);
  card.imgBattleType.skin = pathConfig.getRoleBattleTypeIcon(role.xlsId.battleType);
  card.txtName.text = role.name;
  card.txtLv.text = `LV${role.lv}`;
  showStars(card.listStar, role.star);
}
