/*
 * Shows a paged list of prayer skills, of which at most one is marked, and writes the choice into
 * one slot of the lineup. A tap changes only `chosen`; the lineup is written when `onSure` runs,
 * so leaving by the back or cancel button drops the choice. `show` has to run first, as it sets
 * the slot, the mark and both lists.
 */
import { FormationControl } from '#clientCore/formation/FormationControl';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import * as guide from '#core/guide/guide';
import * as pathConfig from '#core/res/pathConfig';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import type { Clip } from '#engine/Clip';
import { EMPTY } from '#rules/formation';
import { PrayUI } from '#ui/formation/panel/PrayUI';
import type { PraySkillRenderUI } from '#ui/formation/render/PraySkillRenderUI';

const PER_PAGE = 9;

const lineup = FormationControl.instance;

/** Chooses the prayer for one slot, or none. */
export class PrayDialog extends viewOf(PrayUI) {
  private slot = 0;
  private chosen = EMPTY;
  private page = 0;
  private readonly skills = this.bindList(this.list, { render: this.onListRender, onTap: this.onListMouse });
  private readonly pages = this.bindList(this.listPage, {
    render: this.onPageRender,
    onTap: this.onPageSelect,
  });

  show(skill: number, slot: number): void {
    const skills = lineup.getPraySkillArrBySelectId(skill);
    this.slot = slot;
    // Set before the lists are filled, because `onListRender` compares each skill with it.
    this.chosen = skill;
    this.skills.array = skills;
    this.pages.array = Array.from({ length: Math.ceil(skills.length / PER_PAGE) }, (_, page) => page);
    this.pages.visible = this.pages.length > 1;
    // Opens the page that holds the current skill: index 10 gives floor(10 / 9) = 1, the second
    // page. A skill that is not in the list has index -1, which becomes 0, so the first page
    // opens.
    this.onPageSelect(Math.floor(Math.max(0, skills.indexOf(skill)) / PER_PAGE));
  }

  override addEventListeners(): void {
    this.onClick(this.btnBack, this.hide);
    this.onClick(this.btnCancle, this.hide);
    this.onClick(this.btnSure, this.onSure);
    guide.provideTargets(this, 'praySkillPanel', (name) =>
      name === 'listCell_0' ? this.skills.getCell(0) : undefined,
    );
  }

  override popupOver(): void {
    guide.reportState('waitSkillPanelOpen');
  }

  private hide(): void {
    DialogMgr.ins.close(this);
  }

  private onListRender(cell: ViewOf<typeof PraySkillRenderUI>, skill: number): void {
    const { skillName, skillCost, skillDesc } = xls.get('SkillBase').get(skill)!;
    cell.imgIcon.skin = pathConfig.getPraySkillIcon(skill);
    cell.txtName.text = skillName;
    cell.txtCost.text = skillCost.v2;
    cell.txtDes.text = skillDesc;
    cell.imgSelect.visible = skill === this.chosen;
  }

  private onListMouse(skill: number): void {
    // A second tap on the marked skill clears the mark, so confirming then empties the slot.
    this.chosen = skill === this.chosen ? EMPTY : skill;
    this.skills.refresh();
    guide.reportAction('clickSelectSkill');
  }

  private onPageRender(dot: Clip, page: number): void {
    dot.index = page === this.page ? 0 : 1;
  }

  private onPageSelect(page: number): void {
    this.page = page;
    this.pages.refresh();
    this.skills.tweenTo(page * PER_PAGE);
  }

  private onSure(): void {
    // `with` returns a copy, so the array behind `wantedSkills` is not altered here.
    lineup.setSkillArray(lineup.wantedSkills.with(this.slot, this.chosen));
    this.hide();
    guide.reportAction('clickSkillPanelSureIcon');
  }
}
