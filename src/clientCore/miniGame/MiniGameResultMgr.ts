import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { TimeUtil } from '#core/util/TimeUtil';
import { Events } from '#engine/Events';
import type { MiniGameStageInfo } from './MiniGameStageInfo';

export interface MiniGameResultData extends MiniGameStageInfo {
  /** Result as computed by the game. The server decides in the end. */
  isWin: boolean;
  score: number;
  /** Title and value of an additional line, shown after a win. */
  txtTitle?: string;
  txtValue?: string;
}

export const RESOLUTION = { EXIT: 0, AGAIN: 1, ERROR: -1 } as const;
export type Resolution = (typeof RESOLUTION)[keyof typeof RESOLUTION];

const RETRY_TIME = 50;

export class MiniGameResultMgr {
  /**
   * Reports a round, and shows whether it was won. Resolves when the result screen has closed, so that the next screen
   * can open.
   */
  static async openResultPanel(data: MiniGameResultData): Promise<Resolution> {
    // Only one screen can open at a time. If this one were refused, the score would be lost.
    while (ModuleManager.opening) await TimeUtil.awaitTime(RETRY_TIME);
    const screen = await ModuleManager.open('miniGameResult.MiniGameResultModule', data).catch(() => null);
    if (!screen) return RESOLUTION.ERROR;
    return new Promise((resolve) => {
      let choice: Resolution = RESOLUTION.EXIT;
      screen.once('again', MiniGameResultMgr, () => {
        choice = RESOLUTION.AGAIN;
      });
      screen.once(Events.CLOSE, MiniGameResultMgr, () => resolve(choice));
    });
  }
}
