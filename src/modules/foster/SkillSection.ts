/*
 * Fills the skill area of the level panel for one role: two skill icons with names, a tip box, and
 * an animated figure. The constructor sets up the listeners once. After that, each call of show
 * replaces the skills and the figure, and a tip reads the skills that the latest show has stored.
 * The owner must call dispose at the end, as the last figure is otherwise not released.
 */
import type { RoleInfo } from '#clientCore/data/role/RoleInfo';
import { BC } from '#core/event/BC';
import * as pathConfig from '#core/res/pathConfig';
import type { ViewOf } from '#core/view/viewOf';
import type * as xls from '#core/xls/xls';
import { Events } from '#engine/Events';
import { SkeletonPlayer } from '#engine/skeleton/SkeletonPlayer';
import { stage } from '#engine/stage';
import type { LevelPanelUI } from '#ui/foster/LevelPanelUI';

const FIGHTER_SCALE = 0.7;

/** A role's two skills with their tips, and its fighter, which plays all its clips in turn. */
export class SkillSection {
  private skills: xls.Row<'SkillBase'>[] = [];
  private fighter?: SkeletonPlayer;
  private readonly slots;

  constructor(private readonly view: ViewOf<typeof LevelPanelUI>) {
    const { imgIcon_1, imgIcon_2, txtName_1, txtName_2 } = view.skill;
    this.slots = [
      { icon: imgIcon_1, name: txtName_1 },
      { icon: imgIcon_2, name: txtName_2 },
    ];
    for (const [index, { icon }] of this.slots.entries()) view.onClick(icon, () => this.showTip(index));
    // A press on the stage hides the tip. A click on an icon comes after its press, so the tip
    // that it opens stays.
    BC.addEvent(view, stage, Events.MOUSE_DOWN, this, this.hideTip);
  }

  show(role: RoleInfo): void {
    this.hideTip();
    this.skills = role.skillInfos;
    for (const [index, { icon, name }] of this.slots.entries()) {
      // With a single skill, at(1) is undefined and the second icon is hidden. That also protects
      // showTip, which reads the skill at the icon's index without a check.
      const skill = this.skills.at(index);
      icon.visible = skill !== undefined;
      icon.skin = skill ? pathConfig.getSkillIcon(skill.skillId) : '';
      name.text = skill?.skillName ?? '';
    }
    this.showFighter(role.skinId);
  }

  dispose(): void {
    this.fighter?.dispose();
  }

  private showFighter(skinId: number): void {
    this.fighter?.dispose();
    const fighter = this.view.skill.boxSk.addChild(new SkeletonPlayer().scale(FIGHTER_SCALE));
    let turn = 0;
    // The counter keeps growing and the remainder picks the clip: three clips play as 0, 1, 2, 0.
    // Each clip must end, as its COMPLETE event starts the next.
    const playNext = () => fighter.play(turn++ % fighter.clips.length, false);
    // The number of clips is known only after loading. Listen before the url is set, so that the
    // event cannot be missed.
    fighter.once(Events.LOADED, this, () => {
      fighter.on(Events.COMPLETE, this, playNext);
      playNext();
    });
    fighter.url = pathConfig.getRoleBattleSk(skinId);
    this.fighter = fighter;
  }

  private showTip(index: number): void {
    const { boxTips, txtSkillType, txtDes, skill } = this.view;
    const { icon } = this.slots[index];
    txtSkillType.text = this.skills[index].skillName;
    txtDes.text = this.skills[index].skillDesc;
    // The icon's position is relative to the skill box, so both are added: a box at 100 and an
    // icon at 20 put the tip at 120.
    boxTips.pos(skill.x + icon.x, skill.y + icon.y).visible = true;
  }

  private hideTip(): void {
    this.view.boxTips.visible = false;
  }
}
