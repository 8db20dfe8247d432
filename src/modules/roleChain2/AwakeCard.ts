import { ItemBagManager } from '#clientCore/data/ItemBagManager';
import { RoleManager } from '#clientCore/data/RoleManager';
import { showStars } from '#clientCore/data/role/showStars';
import * as pathConfig from '#core/res/pathConfig';
import { DisplayUtil } from '#core/util/DisplayUtil';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { Tween } from '#engine/Tween';
import { CardUI } from '#ui/roleChain2/CardUI';
import { awakeningOf } from './awakeningOf';

const HALF_TURN = 83;
const ATTRIBUTES = [
  [1, '血量', 'hpBasicAdd'],
  [2, '攻击', 'atkBasicAdd'],
  [3, '防御', 'defBasicAdd'],
  [11, '命中', 'hitBasicAdd'],
  [12, '闪避', 'dodBasicAdd'],
  [13, '暴击', 'critBasicAdd'],
  [14, '抗暴', 'resiBasicAdd'],
] as const;

/** One form of a role, with its attributes and skills on the back. */
export class AwakeCard extends viewOf(CardUI) {
  fill(formId: number): void {
    const row = xls.get('characterId').get(formId)!;
    const role = RoleManager.instance.getRoleById(formId);
    this.imgRoleRect.skin = pathConfig.getRoleRectImg(formId);
    this.imgFrame.skin = pathConfig.getRoleQuality(row.quality);
    this.imgFrameBg.skin = pathConfig.getRoleQualityBG(row.quality);
    this.imgAttr.skin = pathConfig.getRoleAttrIco(row.Identity);
    this.imgBattleType.skin = pathConfig.getRoleBattleTypeIcon(row.battleType);
    this.boxArt.filters = role ? [] : DisplayUtil.darkFilter;
    this.txtName.text = row.name;
    this.txtLv.text = role ? `Lv.${role.lv}` : '';
    this.txtFight.text = role ? `战斗力${role.fight}` : '';
    this.listStar.visible = role !== null;
    showStars(this.listStar, role?.star ?? 0);
    this.boxNum.text = ATTRIBUTES.map(
      ([id, name, column]) => `${name} ${role?.getAttrInfo(id).total ?? row[column].v2}`,
    ).join('\n');
    for (const [index, icon] of [this.imgIcon_0, this.imgIcon_1].entries()) {
      icon.skin = row.skillId[index] ? pathConfig.getSkillIcon(row.skillId[index]) : '';
    }
    this.imgRed.visible = !role && RoleManager.instance.getAwakeConditions(formId).some(({ ok }) => ok);
    this.boxFairy.visible = !role;
    if (role) return;
    const sprite = awakeningOf(formId)!.needCurrency;
    this.imgFairy.skin = pathConfig.getFairyIconPath(sprite);
    this.imgNotHave.visible = ItemBagManager.getItemNum(sprite) === 0;
  }

  async flip(): Promise<void> {
    if (Tween.isMoving(this)) return;
    await Tween.run<AwakeCard>(this, { scaleX: 0 }, HALF_TURN);
    this.boxDetail.visible = this.boxView.visible;
    this.boxView.visible = !this.boxDetail.visible;
    await Tween.run<AwakeCard>(this, { scaleX: 1 }, HALF_TURN);
  }

  showFront(): void {
    Tween.clearAll(this);
    this.boxView.visible = true;
    this.boxDetail.visible = false;
  }
}
