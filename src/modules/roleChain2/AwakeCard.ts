/*
 * Fills a two-sided card for one form, whether or not the player owns it. An owned form takes its
 * level, stars, attributes and skills from `RoleManager`; another form takes its attributes and
 * skills from its `characterId` row, is darkened, and also shows the sprite it needs. `fill` can
 * be called again on the same card, so it sets or clears what an earlier form left behind.
 */
import { ItemBagManager } from '#clientCore/data/ItemBagManager';
import { RoleManager } from '#clientCore/data/RoleManager';
import { EXT_ARRAY, ExtArrName } from '#clientCore/data/role/attributes';
import { showStars } from '#clientCore/data/role/showStars';
import { bindList } from '#core/component/bindList';
import * as pathConfig from '#core/res/pathConfig';
import { DisplayUtil } from '#core/util/DisplayUtil';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { CardUI } from '#ui/roleChain2/CardUI';
import { awakeningOf } from './awakeningOf';

/** The columns for the attributes of a role that the player does not own yet, in the order of `EXT_ARRAY`. */
const FIRST_VALUES = [
  'hpBasicAdd',
  'atkBasicAdd',
  'defBasicAdd',
  'hitBasicAdd',
  'dodBasicAdd',
  'critBasicAdd',
  'resiBasicAdd',
] as const;

/** One form of a role, with its attributes and skills on the back. */
export class AwakeCard extends viewOf(CardUI) {
  private readonly attributes = bindList(this.boxNum, {
    render: (cell, value: number, index) => {
      cell.icon.skin = pathConfig.getRoleSmallAttrIco(EXT_ARRAY[index]);
      cell.txtName.text = ExtArrName[EXT_ARRAY[index]];
      cell.txtValue.text = value;
    },
  });

  fill(formId: number): void {
    const row = xls.get('characterId').get(formId)!;
    const role = RoleManager.instance.getRoleById(formId);
    this.imgRoleRect.skin = pathConfig.getRoleRectImg(formId);
    this.imgFrame.skin = pathConfig.getRoleQuality(row.quality);
    this.imgFrameBg.skin = pathConfig.getRoleQualityBG(row.quality);
    this.imgDeco_0.skin = this.imgDeco_1.skin = pathConfig.getRoleQualityDeco(row.quality);
    this.imgAttr.skin = pathConfig.getRoleAttrIco(row.Identity);
    this.imgBattleType.skin = pathConfig.getRoleBattleTypeIcon(row.battleType);
    this.boxArt.filters = role ? [] : DisplayUtil.darkFilter;
    this.txtName.text = row.name;
    this.txtLv.text = role ? `Lv.${role.lv}` : '';
    this.txtFight.text = role ? `战斗力${role.fight}` : '';
    this.listStar.visible = role !== null;
    showStars(this.listStar, role?.star ?? 0);
    // Index `i` must mean the same attribute in both arrays: `EXT_ARRAY[i]` reads an owned role's
    // total, and `FIRST_VALUES[i]` names the column used for a form without a role.
    this.attributes.array = EXT_ARRAY.map(
      (id, index) => role?.getAttrInfo(id).total ?? row[FIRST_VALUES[index]].v2,
    );
    const skills = role?.skillInfos.map(({ skillId }) => skillId) ?? row.skillId;
    for (const [index, icon] of [this.imgIcon_0, this.imgIcon_1].entries()) {
      // A form with fewer than two skills gets an empty skin, which clears the icon of the form
      // shown before.
      icon.skin = skills[index] ? pathConfig.getSkillIcon(skills[index]) : '';
    }
    // One fulfilled condition is enough for the red dot, while the awaken button in
    // `RoleAwakePanel` needs every condition it lists.
    this.imgRed.visible = !role && RoleManager.instance.getAwakeConditions(formId).some(({ ok }) => ok);
    this.boxFairy.visible = !role;
    // Owned forms stop here, so the lookup below, which expects an awakening row, is not made for
    // them.
    if (role) return;
    const sprite = awakeningOf(formId)!.needCurrency;
    this.imgFairy.skin = pathConfig.getFairyIconPath(sprite);
    this.imgNotHave.visible = ItemBagManager.getItemNum(sprite) === 0;
  }

  turnOver(): void {
    if (this.flip.playing) return;
    // With the back in view the timeline runs in reverse, to the front. A tap during a turn is
    // ignored, so the direction is chosen from a card at rest.
    this.flip.reversed = this.boxDetail.visible;
    this.flip.play();
  }

  showFront(): void {
    this.flip.gotoAndStop(0);
  }
}
