import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { TimeUtil } from '#core/util/TimeUtil';
import { Events } from '#engine/Events';
import type { MiniGameStageInfo } from './MiniGameStageInfo';

export interface MiniGameResultData extends MiniGameStageInfo {
  /** Whether the game itself counts the round as won. The server makes the final decision. */
  isWin: boolean;
  score: number;
  /** Title of an additional line that is shown after a win, such as the remaining time. */
  txtTitle?: string;
  /** Value in the additional line. */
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
    // Wait until no other screen is opening. Otherwise the result screen could not open, and the score would be lost.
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
