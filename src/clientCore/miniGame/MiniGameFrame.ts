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
/** Lets the last move be seen, and the last hasty tap go by, before the result covers the game. */
const LAST_LOOK = 700;
/** A report carries no verdict, so a win with nothing to spare must not look like a loss. */
const LEAST_WIN = 1;

/**
 * What all mini-games do alike: they begin and report rounds, and lead back to where their stage is. A game makes its
 * frame in `init`. What the game waits for with `wait` is dropped when a round begins or ends.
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
    game.onEvent('screens_lost', () => {
      if (this.isPlaying)
        LoadingManager.afterwards(() => alert.showFWords('网络断开了，刚才那一局没能玩完~'));
    });
  }

  get miniGameId(): number {
    return stageRowOf(this.info).miniGameId;
  }

  /** Asks for a round. Gives what that failed with, or nothing when it has begun. */
  begin(): Promise<unknown> {
    this.game.dropWaits();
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

  /** For a game that plays on while it asks. A refused round would be played for nothing, so it leads back. */
  async beginOrLeave(): Promise<void> {
    const failure = await this.begin();
    if (failure) this.game.destroy();
  }

  /** Ends the round with the result screen; after that the game plays again or closes. */
  async finish(
    result: Omit<MiniGameResultData, keyof MiniGameStageInfo>,
    again: () => unknown,
  ): Promise<void> {
    const { game, info } = this;
    const score = result.isWin ? Math.max(LEAST_WIN, result.score) : result.score;
    game.dropWaits();
    // While the result opens no other screen can, so leaving now would lead nowhere.
    game.mouseEnabled = false;
    await game.wait(TimeUtil.awaitTime(LAST_LOOK));
    this.isPlaying = false;
    const resolution = await game.wait(MiniGameResultMgr.openResultPanel({ ...result, ...info, score }));
    game.mouseEnabled = true;
    if (resolution === RESOLUTION.AGAIN || (resolution === RESOLUTION.ERROR && !result.isWin)) again();
    else game.destroy();
  }
}
