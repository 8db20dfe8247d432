/*
 * Runs a chopping game against the clock. The start button asks `MiniGameFrame` to begin, and
 * `initGame` then resets the trunk, lives, count and deadline. Each tap moves the character, cuts
 * and regrows the trunk and lets it drop, with a check for a branch before and after the fall. Two
 * flags guard the taps: `_treeFallFlag` while the trunk falls, and `_isGameOverFlag` while no game
 * runs. Time or lost lives lead to `gameOver`, which reports the count and may start another
 * round.
 */
import * as alert from '#clientCore/alert/alert';
import { BoneMgr } from '#clientCore/bone/BoneMgr';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { GuideMainManager } from '#clientCore/guide/GuideMainManager';
import { MiniGameFrame } from '#clientCore/miniGame/MiniGameFrame';
import type { MiniGameStageInfo } from '#clientCore/miniGame/MiniGameStageInfo';
import { BC } from '#core/event/BC';
import * as guide from '#core/guide/guide';
import * as net from '#core/net/net';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { Events } from '#engine/Events';
import { Ease, Tween } from '#engine/Tween';
import { timer } from '#engine/timer';
import { pb } from '#pb';
import { CHOPPING_SECONDS, GAME_SOURCE } from '#rules/miniGame';
import { GAUGE_HEIGHT, secretTrainingGameUI } from '#ui/secretTrainingGame/secretTrainingGameUI';
import { TrainStartPanel } from './TrainStartPanel';
import { Trunk } from './Trunk';
import type { Side } from './treeRules';

/**
 * The stage that is played when the module is opened without one.
 */
const DEFAULT_STAGE = { stageId: 10102, type: GAME_SOURCE.ADVENTURE };
const GUIDE_NAME = 'secretTrainingGameModule';
const TRAINING_GUIDE = 17;
const CHARACTER = 'res/game/secretTrain/role1.sk';
const TAP_HINT = 'res/game/secretTrain/dianji.sk';
const CHIPS = 'res/game/secretTrain/chips.sk';
const LIVES = 3;
/**
 * Milliseconds between two looks at the clock. The rest is computed from the deadline, so late
 * ticks do not make a game longer.
 */
const TICK = 100;
const JOLT = { pixels: 16, time: 260 };
/** For each side: the character's x and direction, and the place where the axe hits the trunk. */
const STANCE = {
  left: { x: 409, scaleX: -1, strike: [-90, -176] },
  right: { x: 925, scaleX: 1, strike: [90, -176] },
} as const;

/**
 * The player cuts down a trunk segment by segment, from the side without a branch. A game ends after one minute, or
 * when the player has lost three lives.
 */
export class SecretTrainingGameModule extends viewOf(secretTrainingGameUI) {
  private frame!: MiniGameFrame;
  private readonly trunk = new Trunk(this.mcTreeCon);
  private readonly _mcStartPanel = new TrainStartPanel();
  private _life = 0;
  private _cutTreeCount = 0;
  /**
   * The side where the character stands. A branch on this side costs a life.
   */
  private _npcStandSide: Side = 'left';
  /**
   * Set from a tap until the trunk has come down. Taps in between are ignored.
   */
  private _treeFallFlag = false;
  /**
   * True before the first game as well, so the cut buttons do nothing until `initGame` has run.
   */
  private _isGameOverFlag = true;
  private endTime = 0;

  override init(info: MiniGameStageInfo = DEFAULT_STAGE): void {
    this.frame = new MiniGameFrame(this, info);
    this.addPreLoad(xls.load('miniGameBase'));
    this.addPreLoad(this._skNpc.load(CHARACTER));
    this.addPreLoad(BoneMgr.ins.preload(CHIPS));
  }

  override addEventListeners(): void {
    this.onDeliberateClick(this._mcStartPanel.btnStart, this.startGameClick);
    this.onClick(this._mcStartPanel.btnClose, this.onCloseClick);
    this.onClick(this.btnClose, this.onMainCloseBtnClick);
    this.onClick(this.btnLeft, () => this.onTreeCutClick('left'));
    this.onClick(this.btnRight, () => this.onTreeCutClick('right'));
    // The strike and hit clips are played once. When one stops, the character returns to its idle
    // clip.
    BC.addEvent(this, this._skNpc, Events.STOPPED, this, () => this._skNpc.play('idle'));
    guide.provideTargets(this, GUIDE_NAME, (name) => this.findGuideHoleInfo(name));
  }

  override initOver(): void {
    this._skTouch.url = TAP_HINT;
    this._skTouch.play('ianji');
    this.txtPassCondition.text = xls.get('miniGameBase').get(this.frame.miniGameId)!.miniGameFaile;
    this.txtTime.value = CHOPPING_SECONDS;
    this.txtTrainingNum.value = 0;
  }

  override popupOver(): void {
    this.showStartPanel();
  }

  private showStartPanel(): void {
    // The panel may still be open when a start is refused, and it must not be opened twice.
    if (!this._mcStartPanel.displayed) DialogMgr.ins.openOver(this, this._mcStartPanel);
  }

  // ---- a game

  private async startGameClick(): Promise<void> {
    const begun = this.frame.begin();
    guide.reportAction('clickTrainGameStartBtn');
    // A truthy result means that no game begins. The start panel then stays or, after a finished
    // round, comes back.
    if (await begun) {
      this.showStartPanel();
      return;
    }
    if (this._mcStartPanel.displayed) DialogMgr.ins.close(this._mcStartPanel);
    this.initGame();
  }

  private initGame(): void {
    this.endTime = Date.now() + CHOPPING_SECONDS * 1000;
    this.trunk.grow(CHOPPING_SECONDS);
    this.imgLevel.visible = true;
    this._treeFallFlag = this._isGameOverFlag = false;
    this.setCount(0);
    this.setLife(LIVES);
    // Shows the full time at once. The loop below would do so only after its first interval.
    this.timeCountDown();
    timer.loop(TICK, this, this.timeCountDown);
  }

  private get _restTime(): number {
    // Rounds up, so 300 ms still show as 1 and 0 appears only when the deadline is reached. A late
    // tick cannot give a negative number.
    return Math.max(0, Math.ceil((this.endTime - Date.now()) / 1000));
  }

  private timeCountDown(): void {
    const { _restTime } = this;
    this.txtTime.value = _restTime;
    if (_restTime === 0) void this.gameOver();
  }

  private setCount(count: number): void {
    this._cutTreeCount = count;
    this.txtTrainingNum.value = count;
  }

  private setLife(life: number): void {
    this._life = life;
    // Each lost life moves the mask by half the gauge's height: 0 with three lives, half with two,
    // the full height with one.
    this.mcMask.y = (GAUGE_HEIGHT * (LIVES - life)) / 2;
    // Hearts go grey from the right end of the list: with two lives left, only index 2 is grey.
    for (const [index, heart] of [this.imgLife1, this.imgLife2, this.imgLife3].entries())
      heart.gray = index >= life;
  }

  /** Reports the number of cuts. Only the server decides whether it is enough, so `isWin` is always false. */
  private async gameOver(): Promise<void> {
    // Set before the wait below, so that taps and a trunk still falling have no effect on a
    // finished game.
    this._isGameOverFlag = true;
    this.imgLevel.visible = false;
    // Without this, the loop would end the game again at each tick once the time is up.
    timer.clear(this, this.timeCountDown);
    const result = {
      isWin: false,
      score: this._cutTreeCount,
      txtTitle: '本轮剩余时间',
      txtValue: this.txtTime.value,
    };
    await this.frame.finish(result, () => this.onPlayAgainClick());
    moveGuideOn();
  }

  private onPlayAgainClick(): void {
    this.trunk.clear();
    void this.startGameClick();
  }

  // ---- a cut

  /** Cuts a segment. `direction` is the side to which it flies. The character strikes from the other side. */
  private onTreeCutClick(direction: Side): void {
    // After a fatal cut the fall flag stays set, until `initGame` clears both flags for the next
    // game.
    if (this._isGameOverFlag || this._treeFallFlag) return;
    this._treeFallFlag = true;
    this._skTouch.visible = false;
    this._skTouch.stop();
    this.strikeFrom(direction === 'left' ? 'right' : 'left');
    if (direction === 'right') guide.reportAction('clickTrainGameRightBtn');
    // Read before the cut, which changes the trunk. The check below is about the segment that is
    // being struck.
    const { branchSide } = this.trunk;
    this.trunk.cut(direction);
    this.trunk.grow(this._restTime);
    // The character has already changed sides here, so this is a branch on the side that it has
    // just moved to.
    if (branchSide === this._npcStandSide) this.takeHit();
    // The hit may have taken the last life. That final cut is not counted, and nothing drops. A
    // cut that costs a life but not the game still counts.
    if (this._isGameOverFlag) return;
    this.trunk.drop(() => this.treeFallDownCom());
    this.setCount(this._cutTreeCount + 1);
  }

  private strikeFrom(side: Side): void {
    const { x, scaleX, strike } = STANCE[side];
    this._npcStandSide = side;
    // The strike is played once, and the negative `scaleX` on the left mirrors the figure.
    Object.assign(this._skNpc, { x, scaleX }).play('attack1', false);
    BoneMgr.ins.play(CHIPS, 0, false, this.mcTreeCon).pos(strike[0], strike[1]);
  }

  private treeFallDownCom(): void {
    this._treeFallFlag = false;
    // The fall can bring a branch down on the character, so one tap can cost two lives. If the
    // time ran out during the fall, no life is taken.
    if (!this._isGameOverFlag && this.trunk.branchSide === this._npcStandSide) this.takeHit();
  }

  private takeHit(): void {
    this._skNpc.play('dead', false);
    // Shifts the trunk at once, then lets it swing back to 0. The pivot is used, so the
    // container's own position stays untouched.
    this.mcTreeCon.pivotX = JOLT.pixels;
    Tween.to(this.mcTreeCon, { pivotX: 0 }, JOLT.time, Ease.elasticInOut);
    this.setLife(this._life - 1);
    if (this._life === 0) void this.gameOver();
  }

  // ---- guide and closing

  private findGuideHoleInfo(name: string): guide.GuideTarget | undefined {
    if (name === 'btnStart') return this._mcStartPanel.btnStart;
    return name === 'btnSure' ? null : undefined;
  }

  private onMainCloseBtnClick(): void {
    const { mainID, moduleName } = guide.currentStep();
    // During the guide's training step in this module, the close button only shows a message.
    if (mainID === TRAINING_GUIDE && moduleName === GUIDE_NAME) alert.showFWords('新手引导中，不能关闭游戏');
    else this.onCloseClick();
  }

  private onCloseClick(): void {
    guide.reportAction('clientTrainGameSureBtn');
    // Leaving a running game reports a score of 0, whatever was cut. After a finished game nothing
    // is sent, as `gameOver` has reported it.
    if (!this._isGameOverFlag) net.send(new pb.cs_mini_game_over({ ...this.frame.info, score: 0 }));
    this.destroy();
  }
}

/** If the player never made the cut that the guide waits for, skips the guide's steps in this game. */
function moveGuideOn(): void {
  const manager = GuideMainManager.instance;
  // Taken before the report below, which may move the guide on, so the check is about the step at
  // the end of the game.
  const { operationBehavior, stepID } = manager.curGuideInfo;
  guide.reportAction('completeCutTreeGame');
  if (operationBehavior !== 'clickTrainGameRightBtn') return;
  manager.skipStep(TRAINING_GUIDE, stepID + 2);
  manager.startGuide();
}
