/*
 * Fills a dialog with the picture of one role and the icon, name and description of two of its
 * skills, taken from the xls tables. The constructor sets up the mask and the closing tap once;
 * showNpc replaces the rest and does not open the dialog itself.
 */
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import * as pathConfig from '#core/res/pathConfig';
import { DisplayUtil } from '#core/util/DisplayUtil';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { stage } from '#engine/stage';
import { SHOWN_ROLES } from '#rules/luckyDrawActivity';
import { NpcDetailPanelUI } from '#ui/luckyDrawActivity/panel/NpcDetailPanelUI';

const DARKNESS = 0.8;

/** Shows a role of the showcase with its skills. Any tap closes the panel. */
export class NpcDetailPanel extends viewOf(NpcDetailPanelUI) {
  override sideClose = true;

  constructor() {
    super();
    // Index 0 puts the mask behind the children the panel already has.
    this.addChildAt(DisplayUtil.createMask(stage.width, stage.height, DARKNESS), 0);
    this.onClick(this, () => DialogMgr.ins.close(this));
  }

  /** `which` is the role's number in the showcase, from 1. */
  showNpc(which: number): void {
    // Role 1 is at SHOWN_ROLES[0].
    const { skillId } = xls.get('characterId').get(SHOWN_ROLES[which - 1])!;
    this.imgNpc.skin = `unpack/luckyDrawActivity/role${which}.png`;
    for (const place of [1, 2] as const) {
      const id = skillId[place - 1];
      const { skillName, skillDesc } = xls.get('SkillBase').get(id)!;
      this[`imgSkill${place}`].skin = pathConfig.getSkillIcon(id);
      this[`txtSkillName${place}`].text = skillName;
      this[`txtSkillIntro${place}`].text = skillDesc;
    }
  }
}
