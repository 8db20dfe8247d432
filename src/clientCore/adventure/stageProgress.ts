import type { StageProgress } from '#clientCore/unlock/SystemOpenManager';
import { AdventureManager } from './AdventureManager';
import { STAGE_STATU } from './StageInfo';

const stateOf = (stageId: number) =>
  AdventureManager.instance.getOneStageInfo(stageId)?.state ?? STAGE_STATU.NO_COMPLETE;

/** The player's progress in the main story. Used to unlock features that require certain stages. */
export const stageProgress: StageProgress = {
  isPassed: (stageId) => stateOf(stageId) !== STAGE_STATU.NO_COMPLETE,
  isRewarded: (stageId) => stateOf(stageId) === STAGE_STATU.REWARDED,
};
