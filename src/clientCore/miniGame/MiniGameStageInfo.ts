import * as xls from '#core/xls/xls';
import { GAME_SOURCE } from '#rules/miniGame';

/** The stage for which a mini-game is opened. */
export interface MiniGameStageInfo {
  stageId: number;
  /** One of `GAME_SOURCE`. */
  type: number;
}

export const stageTableOf = ({ type }: MiniGameStageInfo) =>
  type === GAME_SOURCE.ADVENTURE ? 'stageBase' : 'dateStage';

export function stageRowOf(info: MiniGameStageInfo): { miniGameId: number; vim: number } {
  return xls.get(stageTableOf(info)).get(info.stageId)!;
}
