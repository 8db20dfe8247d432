/*
 * Runs a memory game against the clock on a `CardBoard`. `init` and `onPreloadOver` prepare the
 * frame, table row and board, and closing the start panel begins the first attempt. `gameStart`
 * resets the state of an attempt, and `finish` passes it on as the way to start another. During an
 * attempt clicks drive `onCardClick` and the timer drives `onTimer`; running out of cards leads to
 * `win` and running out of time to `lose`, which both end in `finish`.
 */
import { BoneMgr } from '#clientCore/bone/BoneMgr';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { LittleGameGuide } from '#clientCore/miniGame/LittleGameGuide';
import { MiniGameFrame } from '#clientCore/miniGame/MiniGameFrame';
import type { MiniGameStageInfo } from '#clientCore/miniGame/MiniGameStageInfo';
import { onCleanup } from '#core/base/lifetime';
import { BC } from '#core/event/BC';
import * as guide from '#core/guide/guide';
import { StringUtils } from '#core/util/StringUtils';
import { TimeUtil } from '#core/util/TimeUtil';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { Events } from '#engine/Events';
import type { SpriteEvent } from '#engine/PointerInput';
import { Rectangle } from '#engine/Rectangle';
import { timer } from '#engine/timer';
import { GAME_SOURCE } from '#rules/miniGame';
import { CardGameModuleUI } from '#ui/cardGame/CardGameModuleUI';
import { CardBoard } from './CardBoard';
import { CardRender } from './CardRender';
import { CardStartPanel } from './CardStartPanel';
import { Streaks } from './Streaks';

const FIRST_STAGE = { stageId: 10705, type: GAME_SOURCE.ADVENTURE };
const HOW_TO = 'res/animate/gameGuide/Demonstration.sk';
const HOW_TO_SCALE = 0.8;
const LIGHT = 'res/animate/cardGame/light.sk';
/** How long both cards of a pair stay face up. */
const LOOK_TIME = 100;
const TICK = 250;

/** Cards are turned two at a time, and all pairs must be found before the time is up. */
export class CardGameModule extends viewOf(CardGameModuleUI) {
  private frame!: MiniGameFrame;
  private _config!: xls.Row<'gameReveChapter'>;
  private board!: CardBoard;
  private runs = new Streaks();
  /** The first card of the pair that is being turned. */
  private _preClick?: CardRender;
  /**
   * False until the first attempt and while a second card is being resolved.
   */
  private _canClickFlg = false;
  private _endTime = 0;
  private readonly _startPanel = new CardStartPanel();

  override init(info: MiniGameStageInfo = FIRST_STAGE): void {
    this.frame = new MiniGameFrame(this, info);
    this.addPreLoad(xls.load('gameReveChapter'));
    this.addPreLoad(BoneMgr.ins.preload(LIGHT));
    // New cards are dealt just above the box, and clipping hides them until they fall in.
    this.boxCardCon.clipArea = new Rectangle(0, 0, this.boxCardCon.width, this.boxCardCon.height);
  }

  override onPreloadOver(): void {
    this._config = xls.get('gameReveChapter').get(this.frame.miniGameId)!;
    this.board = new CardBoard(this.boxCardCon, this._config);
    this.showTime(this._config.timeLimit);
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, this.destroy);
    this.boxCardCon.on(Events.CLICK, this, this.onCardClick);
    BC.addEvent(this, this.skHost, Events.STOPPED, this, () => this.skHost.play('static'));
    BC.addOnceEvent(this, this._startPanel, Events.CLOSE, this, this.gameStart);
  }

  override popupOver(): void {
    DialogMgr.ins.openOver(this, this._startPanel);
  }

  // ---- an attempt

  private gameStart(): void {
    void this.frame.beginOrLeave();
    // `createMap` disposes the old cards, so one left face up from the last attempt must be
    // forgotten.
    this._preClick = undefined;
    this.runs = new Streaks();
    this.board.createMap();
    this.txtNum.value = this.board.leftNum;
    this.showTime(this._config.timeLimit);
    this._canClickFlg = true;
    // On this stage the clock waits for the demonstration's callback, so the time limit is not
    // spent on it.
    if (this.frame.info.stageId === FIRST_STAGE.stageId) this.showHowTo();
    else this.startClock();
  }

  private showHowTo(): void {
    const howTo = new LittleGameGuide();
    onCleanup(this, LittleGameGuide, () => howTo.destroy());
    howTo.show(HOW_TO, HOW_TO_SCALE, () => this.startClock());
  }

  private startClock(): void {
    // A fixed end time keeps late or uneven ticks from adding up.
    this._endTime = Date.now() + this._config.timeLimit * 1000;
    timer.loop(TICK, this, this.onTimer);
  }

  private get secondsLeft(): number {
    // Rounds to the nearest second: 1400 ms left gives 1, and 400 ms gives 0, at which `onTimer`
    // already ends the attempt.
    return Math.max(0, Math.round((this._endTime - Date.now()) / 1000));
  }

  private onTimer(): void {
    const { secondsLeft } = this;
    this.showTime(secondsLeft);
    if (secondsLeft === 0) this.lose();
  }

  private showTime(seconds: number): void {
    // 125 seconds become [2, 5], shown as 02:05.
    const parts = [Math.floor(seconds / 60), seconds % 60];
    this.txtTime.value = parts.map((part) => StringUtils.fillZero(part, 2)).join(':');
  }

  private win(): void {
    guide.reportAction('cardGameSucc');
    this.finish(true, this.secondsLeft);
  }

  private lose(): void {
    this.finish(false, 0);
  }

  private finish(isWin: boolean, score: number): void {
    // Without this the timer would go on after a win and report a loss once the time ran out.
    timer.clear(this, this.onTimer);
    const result = { isWin, score, txtTitle: '本轮剩余时间', txtValue: this.txtTime.value };
    void this.frame.finish(result, () => this.gameStart());
  }

  // ---- a pair

  private async onCardClick({ target: card }: SpriteEvent): Promise<void> {
    const first = this._preClick;
    // Clicks on the first card are ignored as well, since it would match itself.
    if (!this._canClickFlg || !(card instanceof CardRender) || card === first) return;
    if (!first) {
      this._preClick = card;
      return card.flipCard();
    }
    // Set before the first `await`, so no third card can be turned while this pair is being
    // judged.
    this._canClickFlg = false;
    await this.wait(card.flipCard().then(() => TimeUtil.awaitTime(LOOK_TIME)));
    const isHit = card.id === first.id;
    if (isHit) await this.removeCards([first, card]);
    else await this.wait(Promise.all([first.flipCard(), card.flipCard()]));
    this._preClick = undefined;
    this._canClickFlg = true;
    this.showTalk(isHit);
  }

  private async removeCards(pair: CardRender[]): Promise<void> {
    await this.wait(Promise.all(pair.map((card) => card.tremble())));
    // The lights take their places from the cards, so they are set before `remove` disposes them.
    for (const { x, y, width, height } of pair)
      BoneMgr.ins.play(LIGHT, 0, false, this.boxLight).pos(x + width / 2, y + height / 2);
    this.board.remove(pair);
    this.txtNum.value = this.board.leftNum;
    // `leftNum` also counts the pool, so it is zero only when no card is on the board or still to
    // come.
    if (this.board.leftNum === 0) this.win();
  }

  private showTalk(isHit: boolean): void {
    // Hits and misses both go to `runs`, which may give no line; a match is celebrated either way.
    const line = this.runs.count(isHit);
    if (isHit) this.skHost.play('happy', false);
    if (!line) return;
    this.txtTalk.text = line;
    this.talk.play();
  }
}
