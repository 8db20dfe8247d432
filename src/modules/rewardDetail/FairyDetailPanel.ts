/*
 * Shows what a fairy item awakens: the name, picture, icons, moving figure and up to three skills.
 * `show` opens the dialog, `formOf` finds the role or form for this player, and `showForm` fills
 * the view. The panel can be shown again for another item, so the figure is replaced each time and
 * disposed of when the panel closes.
 */
import type { Bone } from '#clientCore/bone/Bone';
import { BoneMgr } from '#clientCore/bone/BoneMgr';
import { RoleManager } from '#clientCore/data/RoleManager';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import * as pathConfig from '#core/res/pathConfig';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { FairyDetailPanelUI } from '#ui/rewardDetail/panel/FairyDetailPanelUI';
import type { FairySkillRenderUI } from '#ui/rewardDetail/render/FairySkillRenderUI';
import { awakeningsOf } from './awakeningsOf';

const SPRIG_GAP = 5;

interface Form {
  id: number;
  skills: readonly number[];
}

/** The role or form that a fairy item awakens, with its skills. */
export class FairyDetailPanel extends viewOf(FairyDetailPanelUI) {
  override sideClose = true;
  private bone?: Bone;

  show(itemId: number): void {
    void DialogMgr.ins.open(this);
    const form = formOf(itemId);
    if (form) {
      this.showForm(form);
    } else {
      console.warn(`item ${itemId} awakens nothing for this player`);
      // The dialog was opened before the lookup, so it would stay open and unfilled without this.
      this.hide();
    }
  }

  hide(): void {
    DialogMgr.ins.close(this);
  }

  protected override closeOver(): void {
    this.bone?.dispose(true);
  }

  private showForm({ id, skills }: Form): void {
    // Forms of fairy kings are looked up here too, so their `SkinId` must also be an id in
    // `characterId`.
    const { name, Identity, battleType } = xls.get('characterId').get(id)!;
    this.txtName.text = name;
    this.imgRole.skin = pathConfig.getRoleUI(id);
    this.imgAttr.skin = pathConfig.getRoleAttrIco(Identity);
    this.imgBattleType.skin = pathConfig.getRoleBattleTypeIcon(battleType);
    // Drops the figure of the item shown before, which would otherwise stay beside the new one.
    this.bone?.dispose(true);
    this.bone = BoneMgr.ins.play(pathConfig.getRoleBattleSk(id), 'idle', true, this);
    this.bone.pos(542, 348);
    // The first skill goes into `skill_2`, so with two skills it is `skill_0` that stays hidden.
    const fromTheBottom = [this.skill_2, this.skill_1, this.skill_0];
    for (const [index, cell] of fromTheBottom.entries()) showSkill(cell, skills[index]);
    // Centre the skills in their frame if there are fewer than three.
    const emptyCells = fromTheBottom.filter(({ visible }) => !visible).length;
    // If `skill_1` lies 100 below `skill_0`, one hidden cell gives 1 * -100 / 2, which moves the
    // box up by 50.
    this.boxSkills.y = (emptyCells * (this.skill_0.y - this.skill_1.y)) / 2;
  }
}

/**
 * A single awakening leads straight to a role. With several, the one whose `froleID` is the
 * player's own role decides the form. With none, or no match, the result is null.
 */
function formOf(itemId: number): Form | null {
  const awakenings = awakeningsOf(itemId);
  if (awakenings.length === 1) {
    const role = xls.get('characterId').get(awakenings[0].rroleID);
    return role && { id: role.characterId, skills: role.skillId };
  }
  const lead = RoleManager.instance.getSelfInfo().id;
  const own = awakenings.find(({ froleID }) => froleID === lead);
  const form = own ? xls.get('godprayBase').get(own.rroleID) : null;
  // The blessing skill goes last, so after two normal skills it takes the top cell.
  return form && { id: form.SkinId, skills: [...form.skillId, form.blessSkillId] };
}

/**
 * A place without a skill passes undefined, which becomes 0. The cell is hidden if the table has
 * no skill with that id.
 */
function showSkill(cell: ViewOf<typeof FairySkillRenderUI>, id = 0): void {
  const skill = xls.get('SkillBase').get(id);
  cell.visible = skill !== null;
  if (!skill) return;
  cell.txtName.text = skill.skillName;
  cell.txtDes.text = skill.skillDesc;
  // The name must be set before this, as its width decides where the ornament goes.
  cell.imgRight.x = cell.txtName.x + cell.txtName.width + SPRIG_GAP;
  cell.imgIcon.skin = pathConfig.getSkillIcon(id);
}
