import { bindList } from '#core/component/bindList';
import type { ViewOf } from '#core/view/viewOf';
import type { SkillUI } from '#ui/battle/comp/SkillUI';
import { BattleModel } from '../BattleModel';
import { BattleRes } from '../BattleRes';
import type { FighterInfo } from '../FighterInfo';
import type { SkillInfo } from '../tables';
import { BattleBaseCompent } from './BattleBaseCompent';

/** The opacity of the skills while they cannot be tapped. */
const RESTING_ALPHA = 0.55;

/** The skills of the player's fighter whose turn it is. The player chooses one here. */
export class BattleSkill extends BattleBaseCompent<ViewOf<typeof SkillUI>> {
  private points = 0;
  private endWait?: (skillId: number) => void;
  private readonly list = bindList(this.view.list, {
    render: (cell, { id, name, needMovePoint }: SkillInfo) => {
      cell.img.skin = BattleRes.getSkillIcon(id);
      cell.imgMask.visible = this.points < needMovePoint;
      cell.txtNeed.text = needMovePoint;
      cell.txtName.text = name;
    },
    onTap: (skill) => this.pick(skill),
  });

  init(): void {
    this.points = BattleModel.instance.movePoint;
    this.list.array = [];
    this.offer(undefined);
  }

  /**
   * Shows the fighter's skills, or hides them in an enemy's turn. Hides only the list, as the end of a cut-in shows the
   * whole view again.
   */
  updateByMover({ isEnemy, skillInfos }: FighterInfo, points: number): void {
    this.points = points;
    this.list.visible = !isEnemy;
    if (!isEnemy) this.list.array = skillInfos;
  }

  waitSelectSkill(): Promise<number> {
    return new Promise((resolve) => this.offer(resolve));
  }

  private offer(endWait: BattleSkill['endWait']): void {
    this.endWait = endWait;
    this.list.mouseEnabled = endWait !== undefined;
    this.list.alpha = endWait ? 1 : RESTING_ALPHA;
  }

  private pick({ id, needMovePoint }: SkillInfo): void {
    if (this.points < needMovePoint) return;
    this.endWait?.(id);
    this.offer(undefined);
  }
}
