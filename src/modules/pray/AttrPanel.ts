/*
 * Fills a dialog from two sources: the attribute rows come from the player's own record, whatever
 * form is passed, and only the skill slots depend on the form id. PrayModule keeps one panel and
 * calls `show` before each opening, so a slot without a skill must be blanked and not skipped.
 */
import { RoleManager } from '#clientCore/data/RoleManager';
import { EXT_ARRAY, ExtArrName } from '#clientCore/data/role/attributes';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import * as pathConfig from '#core/res/pathConfig';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import type { AttrItemUI } from '#ui/pray/AttrItemUI';
import { AttrUIUI, BARE_HEIGHT } from '#ui/pray/AttrUIUI';
import { formSkills } from './formSkills';

/**
 * Counts from 1 to match the numbered part names, such as `skillIco1`; the skills count from 0,
 * hence `slot - 1`.
 */
const SLOTS = [1, 2, 3] as const;

/**
 * Shows the attributes of the player's own figure, with the shares that come from stars and prayers, and the skills of
 * a prayer form.
 */
export class AttrPanel extends viewOf(AttrUIUI) {
  private readonly attributes = this.bindList(this.attrList, { render: this.renderItem });

  show(formId: number): void {
    this.attributes.array = EXT_ARRAY;
    const skills = formSkills(formId);
    for (const slot of SLOTS) {
      const skill = skills[slot - 1];
      this[`skillIco${slot}`].skin = skill ? pathConfig.getSkillIcon(skill.skillId) : '';
      this[`txSkill${slot}`].text = skill?.skillName ?? '';
      this[`txDesc${slot}`].text = skill?.skillDesc ?? '';
    }
    // Must follow the loop, as it measures the new descriptions. The tallest one counts, not the
    // sum: heights 40, 66 and 52 add 66.
    this.height = BARE_HEIGHT + Math.max(...SLOTS.map((slot) => this[`txDesc${slot}`].height));
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, () => DialogMgr.ins.close(this));
  }

  private renderItem(cell: ViewOf<typeof AttrItemUI>, attribute: number): void {
    const { total, starAdd, pray } = RoleManager.instance.getSelfInfo().getAttrInfo(attribute);
    cell.ico.skin = pathConfig.getRoleSmallAttrIco(attribute);
    cell.txName.text = ExtArrName[attribute];
    cell.all.text = total;
    cell.starAdd.text = `+(${starAdd})`;
    cell.prayAdd.text = `+(${pray})`;
  }
}
