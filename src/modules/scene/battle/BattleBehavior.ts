/*
 * Hands each attack of one fighter to the inherited `show`, which plays it and reports its end,
 * and sets the fighter's state before and after.
 */
import type { pb } from '#pb';
import { Skill } from '../skill/Skill';
import type { BoneFighter } from '../unit/BoneFighter';
import { ActionBehavior } from './ActionBehavior';
import { MultipleProcess } from './process/MultipleProcess';
import { NormalProcess } from './process/NormalProcess';

/** Shows the attacks of one fighter. */
export class BattleBehavior extends ActionBehavior {
  constructor(private readonly owner: BoneFighter) {
    super();
  }

  startAttack(action: pb.attack_result): void {
    const { owner } = this;
    owner.setCircle(true);
    owner.maxHp = action.maxBlood;
    const makeProcess = () => {
      const skill = new Skill(action.skillId);
      const Process = skill.config.hitTimes > 1 ? MultipleProcess : NormalProcess;
      return new Process(skill, action, owner);
    };
    // Runs even if the animation failed, so `hp` still ends at the action's value, but not after
    // `dispose`.
    void this.show(makeProcess, () => {
      owner.setCircle(false);
      owner.hp = action.curBlood;
    });
  }
}
