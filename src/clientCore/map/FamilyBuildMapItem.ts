import * as alert from '#clientCore/alert/alert';
import { FamilyMgr } from '#clientCore/family/FamilyMgr';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import * as pathConfig from '#core/res/pathConfig';
import { BaseBuild } from '#rules/family';
import { MapItemBase } from './MapItemBase';

export const FAMILY_TREE = BaseBuild.TREE;
const { GARDEN, SHOP: MYSTERY_SHOP, TAILOR } = BaseBuild;
const GARDEN_MESSAGES = {
  closed: '仙游花园达到1级后开启家族活动',
  open: '家族活动快开始时，家族频道里会有公告哦~',
};

/** Opens the tailor or the mystery shop of the family. At level 0, tells the player that the shop is still closed. */
export function openFamilyShop(id: number): void {
  const lv = FamilyMgr.ins.getBuildLevel(id);
  if (lv === 0) alert.showFWords(`${id === TAILOR ? '裁缝小屋' : '神秘商店'}达到1级后开始营业`);
  else if (id === TAILOR) void ModuleManager.open('familyTailor.FamilyTailorModule', { type: 0, lv });
  else void ModuleManager.open('commonShop.CommonShopModule', 4);
}

/** A building on the family map. A tap opens its screen or shows a message. */
export class FamilyBuildMapItem extends MapItemBase {
  override getImgPath(): string {
    return pathConfig.getBuildingPath(this.mapItemInfo.id);
  }

  openModule(): void {
    const { id } = this.mapItemInfo;
    if (id === FAMILY_TREE) void ModuleManager.open('family.FamilyModule', { panel: 'info', type: 1 });
    if (id === GARDEN)
      alert.showFWords(FamilyMgr.ins.getBuildLevel(id) > 0 ? GARDEN_MESSAGES.open : GARDEN_MESSAGES.closed);
    if (id === MYSTERY_SHOP || id === TAILOR) openFamilyShop(id);
  }
}
