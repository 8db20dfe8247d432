import { BATTLE_KIND } from '#clientCore/scene/battleStages';
import { SceneManager } from '#clientCore/scene/SceneManager';
import type { StageInfo } from './StageInfo';

/** The trials and the gold vault. */
export class AdventureActManager {
  static readonly instance = new AdventureActManager();

  /** Starts a trial's battle. No story comes before it. */
  gotoStage(stage: StageInfo): Promise<void> {
    return SceneManager.ins.enter(BATTLE_KIND.TRIAL, stage.id);
  }
}
