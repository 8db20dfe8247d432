import type { pb } from '#pb';
import { Skill } from '../skill/Skill';
import { ActionBehavior } from './ActionBehavior';
import { PrayProcess } from './process/PrayProcess';

/** Shows prayers, which are cast by the player and not by a fighter. */
export class PrayBehavior extends ActionBehavior {
  startAttack(action: pb.attack_result): void {
    void this.show(() => new PrayProcess(new Skill(action.skillId), action));
  }
}
