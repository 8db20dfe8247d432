import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { TimeUtil } from '#core/util/TimeUtil';
import { Events } from '#engine/Events';
import type { MiniGameStageInfo } from './MiniGameStageInfo';

export interface MiniGameResultData extends MiniGameStageInfo {
  /** What the game thinks; the server has the last word. */
  isWin: boolean;
  score: number;
  /** One more line for the panel of a win. */
  txtTitle?: string;
  txtValue?: string;
}

export const RESOLUTION = { EXIT: 0, AGAIN: 1, ERROR: -1 } as const;
export type Resolution = (typeof RESOLUTION)[keyof typeof RESOLUTION];

const RETRY_TIME = 50;

export class MiniGameResultMgr {
  /** Reports a round and shows the verdict. Resolves once that has closed, so that the next screen can open. */
  static async openResultPanel(data: MiniGameResultData): Promise<Resolution> {
    // An open that is refused would lose the round's score.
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
