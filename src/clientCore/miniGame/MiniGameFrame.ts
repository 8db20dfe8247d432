import * as alert from '#clientCore/alert/alert';
import { LoadingManager } from '#clientCore/frame/LoadingManager';
import type { BaseModule } from '#core/base/BaseModule';
import * as net from '#core/net/net';
import * as res from '#core/res/res';
import { TimeUtil } from '#core/util/TimeUtil';
import * as xls from '#core/xls/xls';
import { pb } from '#pb';
import { GAME_SOURCE } from '#rules/miniGame';
import { type MiniGameResultData, MiniGameResultMgr, RESOLUTION } from './MiniGameResultMgr';
import { type MiniGameStageInfo, stageRowOf, stageTableOf } from './MiniGameStageInfo';

const DATES_TAB = 0;
/**
 * Delay in milliseconds before the result covers the game. The player can see the last move, and a late tap does not
 * hit the result.
 */
const RESULT_DELAY = 700;
/** Lowest score that is reported for a win. The server receives only the score, and may treat 0 as a loss. */
const MIN_WIN_SCORE = 1;

/**
 * Common part of all mini-games. Starts and reports rounds, and returns to the screen from which the game was opened.
 * Each game creates a `MiniGameFrame` in `init`. When a round begins or ends, everything that the game waits for with
 * `wait` is cancelled.
 */
export class MiniGameFrame {
  private isPlaying = false;

  constructor(
    private readonly game: BaseModule,
    readonly info: MiniGameStageInfo,
  ) {
    game.addPreLoad(xls.load(stageTableOf(info)));
    game.addPreLoad(res.load('atlas/miniGame.atlas'));
    if (info.type === GAME_SOURCE.ADVENTURE) game.openAfterClose('adventure.AdventureModule');
    else game.openAfterClose('roleChain2.RoleChainModule', DATES_TAB);
    game.onEvent('reconnect_closes_screens', () => {
      if (this.isPlaying)
        LoadingManager.whenUncovered(() => alert.showFWords('网络断开了，刚才那一局没能玩完~'));
    });
  }

  get miniGameId(): number {
    return stageRowOf(this.info).miniGameId;
  }

  /**
   * Asks the server for a new round. Resolves with the error if that fails, and with undefined if the round has begun.
   */
  begin(): Promise<unknown> {
    this.game.cancelWaits();
    const request = new pb.cs_mini_game_begin(this.info);
    return this.game.wait(
      net.sendAndWait(request).then(
        () => {
          this.isPlaying = true;
        },
        (failure) => failure,
      ),
    );
  }

  /**
   * Starts a round in a game that does not wait for the reply. If the server refuses, the round would not count, so the
   * game closes.
   */
  async beginOrLeave(): Promise<void> {
    const failure = await this.begin();
    if (failure) this.game.destroy();
  }

  /** Ends the round and shows the result screen. Then the game starts again or closes. */
  async finish(
    result: Omit<MiniGameResultData, keyof MiniGameStageInfo>,
    again: () => unknown,
  ): Promise<void> {
    const { game, info } = this;
    const score = result.isWin ? Math.max(MIN_WIN_SCORE, result.score) : result.score;
    game.cancelWaits();
    // Block taps, so that the player cannot close the game now. Closing it would open the previous screen, which is not
    // possible while the result screen is opening.
    game.mouseEnabled = false;
    await game.wait(TimeUtil.awaitTime(RESULT_DELAY));
    this.isPlaying = false;
    const resolution = await game.wait(MiniGameResultMgr.openResultPanel({ ...result, ...info, score }));
    game.mouseEnabled = true;
    if (resolution === RESOLUTION.AGAIN || (resolution === RESOLUTION.ERROR && !result.isWin)) again();
    else game.destroy();
  }
}
