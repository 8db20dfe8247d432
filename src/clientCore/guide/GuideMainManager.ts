import * as alert from '#clientCore/alert/alert';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { GlobalConfig } from '#clientCore/frame/GlobalConfig';
import { holds } from '#clientCore/frame/holds';
import { LayerManager } from '#clientCore/frame/LayerManager';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { MapInfo } from '#clientCore/map/MapInfo';
import { MapManager } from '#clientCore/map/MapManager';
import { UserPickManager } from '#clientCore/map/UserPickManager';
import { AnimateMovieManager } from '#clientCore/story/AnimateMovieManager';
import { ignoreDoubleTap } from '#core/component/busy';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as guide from '#core/guide/guide';
import { ErrorCode, type RequestError } from '#core/net/ErrorCode';
import * as net from '#core/net/net';
import * as xls from '#core/xls/xls';
import type { Point } from '#engine/Point';
import { Sprite } from '#engine/Sprite';
import { timer } from '#engine/timer';
import { pb } from '#pb';
import { IDLE, STEP_TYPE } from '#rules/guide';
import { GuideOverlay } from './GuideOverlay';
import { CLICK_BLANK, type GuideRow } from './GuideRow';
import { GuideStepControl } from './GuideStepControl';
import { playStep } from './playStep';

declare module '#core/event/EventManager' {
  interface GlobalEvents {
    NEW_PLAYER_START_GUIDE: [];
  }
}

/**
 * Seconds for which the player may stand on a map with nothing to follow, before the guide fetches them. They are drawn
 * ones: in a hidden tab no button slides into its place, and on a busy device it takes longer.
 */
const PATIENCE = 5;
const FRAMES_A_SECOND = 60;
/** How often the player is asked for what the server refuses, before the guide gives up. */
const TRIES = 3;
/** In milliseconds, how often the guide looks whether the player is free for a new lesson. */
const LOOK_AGAIN = 250;
/** Screens that tell how something went, which the player leaves when they have read it. */
const RESULTS = ['miniGameResult', 'drawReward'] as const;

/** Where the new-player guide stands. It knows no screen: they take part through `guide`. */
export class GuideMainManager {
  static readonly instance = new GuideMainManager();
  /** A guide runs: screens hold back their own pop-ups. */
  isGuideAction = false;
  private _guideInfoArr: GuideRow[] = [];
  private _mainStep: number = IDLE.mainID;
  private _subStep: number = IDLE.stepID;
  private _curGuideInfo?: GuideRow;
  private _ui?: GuideOverlay;
  /** The step is chosen, but begins only once the player is at home. */
  private waitsForHome = false;
  /** The first steps of the lessons that begin after the one at hand. */
  private readonly nextLessons = new Set<GuideRow>();
  private secondsLost = 0;
  /** The step at which the player was last fetched, until it is done. */
  private lostAt?: number;
  /** The last step that waited for something refused, and how often that was so. */
  private refused = { at: 0, times: 0 };

  /** The current step. The idle position has no other columns, so that nothing equals them. */
  get curGuideInfo(): Partial<GuideRow> & Pick<GuideRow, 'mainID' | 'stepID'> {
    return this._curGuideInfo ?? { ...IDLE };
  }

  /** Lessons are named by the ids of their first steps. */
  setUp(nextLessons: readonly number[] = []): void {
    this._guideInfoArr = xls.get('newPlayerGuide').getValues();
    for (const step of this._guideInfoArr) if (nextLessons.includes(step.ID)) this.nextLessons.add(step);
    this._ui ??= new GuideOverlay({
      tap: (meant) => this.onGuideUIClick(meant),
      skip: () => this.onForceSkip(),
      backHome: () => void this.onBackHomeClick(),
    });
    guide.follow(
      () => this.curGuideInfo,
      () => this.isGuideAction,
    );
    EventManager.on('guide_level_reached', this, this.checkGuideByLevelUp);
    EventManager.on('guide_stage_completed', this, this.checkGuideByStageComplete);
    EventManager.on(globalEvent.NEW_PLAYER_GUIDE_STEP_COM, this, this.onOneStepCom);
    EventManager.on(globalEvent.NEW_PLAYER_GUIDE_DRAW_HOLE_INFO, this, this.onDrawHoleInfoBack);
    EventManager.on(globalEvent.ERROR_CODE, this, this.onRefusal);
    // What was lost with a connection is no sign that the step cannot be done.
    EventManager.on('news_missed', this, () => {
      this.lostAt = undefined;
    });
  }

  // ---- from step to step

  /** Takes up the guide where the player left it, or at the step that this one names to go on from. */
  initGuideStep(mainStep: number, subStep: number): void {
    this.goTo(mainStep, subStep);
    const { v1, v2 } = this._curGuideInfo?.skip ?? { v1: 0, v2: 0 };
    if (v1 > 0 && v2 > 0) this.goTo(v1, v2);
    this._ui?.checkChangeNpc(this._curGuideInfo?.npcID);
  }

  skipStep(mainStep: number, subStep: number): void {
    this._mainStep = mainStep;
    this._subStep = subStep;
  }

  /** Skips an action that the player can no longer do, with the steps that depend on it: `steps` in all. */
  passOver(behavior: string, steps: number): void {
    const { operationBehavior, mainID, stepID } = this.curGuideInfo;
    if (operationBehavior !== behavior) return;
    this.skipStep(mainID, stepID + steps);
    this.startGuide();
  }

  startGuide(): void {
    if (!GlobalConfig.isGuideOpen) {
      this.goTo(IDLE.mainID, IDLE.stepID);
      return;
    }
    this.goTo(this._mainStep, this._subStep);
    this.showGuide();
    EventManager.event('NEW_PLAYER_START_GUIDE');
  }

  findCurGuideInfo(): GuideRow | undefined {
    return this._guideInfoArr.find((step) => step.mainID === this._mainStep && step.stepID === this._subStep);
  }

  /** The row that lies so many steps further on. */
  stepAhead(steps: number): GuideRow | undefined {
    const index = this._guideInfoArr.findIndex(({ ID }) => ID === this._curGuideInfo?.ID);
    return this._guideInfoArr[index + steps];
  }

  /** Lets another screen show the target, for this showing of the step alone. */
  askOf(moduleName: string): void {
    this._curGuideInfo &&= { ...this._curGuideInfo, moduleName };
    EventManager.event(globalEvent.NEW_PLAYER_GUIDE_SHOW_MASK_UI);
  }

  setPartGuideCompleteState(): void {
    this.goTo(IDLE.mainID, IDLE.stepID);
    this.showGuide();
  }

  private onOneStepCom(): void {
    if (!this._curGuideInfo || this.waitsForHome) return;
    if (this._curGuideInfo.ID === this.lostAt) this.lostAt = undefined;
    if (this._curGuideInfo.type === STEP_TYPE.LAST) {
      this.setPartGuideCompleteState();
      return;
    }
    this.goTo(this._mainStep, this._subStep + 1);
    if (!this.findCurGuideInfo()) {
      this.goTo(this._mainStep + 1, 1);
      this._ui?.checkChangeNpc(this.curGuideInfo.npcID);
    }
    this.showGuide();
  }

  private goTo(mainStep: number, subStep: number): void {
    this.skipStep(mainStep, subStep);
    this._curGuideInfo = this.findCurGuideInfo();
  }

  /**
   * A step may lead on to another at once, so the server hears of the position as it stands after that. Where a lesson
   * has ended, the next one begins.
   */
  private showGuide(): void {
    const step = this._curGuideInfo;
    this.leaveStep();
    this.setRunning(step !== undefined);
    if (step?.type === STEP_TYPE.MOVIE) {
      const onOver = () => step === this._curGuideInfo && this.onOneStepCom();
      AnimateMovieManager.showAnimateMovie(step.data, this, onOver);
    }
    if (step) GuideStepControl.instance.showUIByStep(step.mainID, step.stepID);
    this.storePosition();
    const [next] = this.nextLessons;
    if (!step && next) this.prepare(next);
  }

  /** Silent, so that a refusal shows the player no error. */
  private storePosition(): void {
    const { mainID: guideMainStep, stepID: guideSubStep } = this.curGuideInfo;
    void net.sendAndWait(new pb.cs_advance_new_player_guide({ guideMainStep, guideSubStep }), true);
  }

  /**
   * What the step waits for does not come, so the player is asked once more for the action that was refused, or for the one
   * that opens its window. Where both are gone, the next screen is on its way. Who cannot pay for it is let go.
   */
  private onRefusal(error: RequestError): void {
    const step = this._curGuideInfo;
    const refused = this.stepAhead(-1);
    const isLost = error === ErrorCode.OUT_TIME;
    if (!step?.showMaskBehavior || isLost || this.waitsForHome || this._ui?.isLeading) return;
    if (refused?.mainID !== step.mainID) return;
    this.refused = { at: step.ID, times: step.ID === this.refused.at ? this.refused.times + 1 : 1 };
    if (this.refused.times >= TRIES) {
      this.setPartGuideCompleteState();
      return;
    }
    const before = this._guideInfoArr.slice(0, this._guideInfoArr.indexOf(refused));
    const opener = before.findLast(({ moduleName }) => moduleName !== refused.moduleName);
    for (const asked of [refused, opener]) {
      if (asked?.mainID !== step.mainID) continue;
      this.goTo(asked.mainID, asked.stepID);
      this.showGuide();
      EventManager.event(globalEvent.NEW_PLAYER_GUIDE_SHOW_MASK_UI);
      if (this._ui?.isPointing) return;
    }
    this.goTo(step.mainID, step.stepID);
    this.showGuide();
  }

  private leaveStep(): void {
    timer.clear(this, this.beginWhenFree);
    this.waitsForHome = false;
    this.secondsLost = 0;
    this.hideGuidUI();
    GuideStepControl.instance.leaveStep();
  }

  private setRunning(isRunning: boolean): void {
    this.isGuideAction = isRunning;
    if (isRunning) {
      timer.frameLoop(FRAMES_A_SECOND, this, this.watchPlayer);
      return;
    }
    timer.clear(this, this.watchPlayer);
    EventManager.event('guide_ended');
  }

  // ---- what starts a guide

  checkGuideByLevelUp(): void {
    this.startAt(LocalInfo.userLv);
  }

  checkGuideByStageComplete(stageId: number): void {
    if (stageId > 0) this.startAt(stageId);
  }

  private startAt(openLevel: number): void {
    const start = this._guideInfoArr.find((step) => step.openLevel === openLevel);
    if (!start || !GlobalConfig.isGuideOpen || GuideStepControl.instance.isNeedless(start)) return;
    if (!this.waitsForHome) this.prepare(start);
    else if (start !== this._curGuideInfo) this.nextLessons.add(start);
  }

  private prepare(start: GuideRow): void {
    this.nextLessons.delete(start);
    this.goTo(start.mainID, start.stepID);
    this._ui?.checkChangeNpc(start.npcID);
    this.checkShowBackHomeBtn();
  }

  /** Who is away is asked to come home. */
  private checkShowBackHomeBtn(): void {
    if (MapInfo.isSelfHome && !isScreenOpen() && !isHeld()) {
      this.startGuide();
      return;
    }
    this.leaveStep();
    this.setRunning(true);
    this.storePosition();
    this.waitsForHome = true;
    if (MapInfo.isSelfHome) timer.loop(LOOK_AGAIN, this, this.beginWhenFree);
    else this._ui?.showBackBtn();
  }

  /** The screens that are still open go, but not before the player has seen what they got. */
  private beginWhenFree(): void {
    if (!MapInfo.isSelfHome) {
      this.checkShowBackHomeBtn();
      return;
    }
    if (isHeld() || ModuleManager.opening) return;
    if (DialogMgr.ins.curShowPanelNum > 0 || RESULTS.some((name) => ModuleManager.checkModuleOpen(name)))
      return;
    ModuleManager.closeAllOpenModule();
    this.startGuide();
  }

  /** Who did not get home is asked again. */
  private async onBackHomeClick(): Promise<void> {
    const step = this._curGuideInfo;
    this.hideGuidUI();
    ModuleManager.closeAllOpenModule();
    DialogMgr.ins.closeAllDialog();
    if (!MapInfo.isSelfHome) {
      UserPickManager.ins.stopPick();
      await MapManager.enterHome(LocalInfo.uid).catch(() => false);
    }
    if (step !== this._curGuideInfo || !this.waitsForHome) return;
    if (MapInfo.isSelfHome) this.startGuide();
    else this._ui?.showBackBtn();
  }

  /**
   * A refused request or a closed screen may leave a step without its target. Then the guide goes on as it would
   * at the next login, and gives up where that has not helped before.
   */
  private watchPlayer(): void {
    const isOccupied = isScreenOpen() || holds.mapInput.held || isHeld();
    this.secondsLost = this._ui?.isLeading || isOccupied ? 0 : this.secondsLost + 1;
    if (this.secondsLost < PATIENCE) return;
    const { ID, mainID, stepID } = this.curGuideInfo;
    const isHopeless = ID === this.lostAt;
    this.lostAt = ID;
    this.initGuideStep(mainID, stepID);
    if (isHopeless || !this._curGuideInfo) this.setPartGuideCompleteState();
    else this.checkShowBackHomeBtn();
  }

  // ---- the overlay

  hideGuidUI(): void {
    this._ui?.hide();
    timer.clear(this, playStep);
  }

  private onDrawHoleInfoBack(target?: guide.GuideTarget): void {
    const { _curGuideInfo: step, _ui } = this;
    if (!step || !_ui || this.waitsForHome) return;
    const shown = target instanceof Sprite ? target : target?.guideRealTarget;
    _ui.showGuideCoverUI(step, shown, step === this._guideInfoArr[0]);
    if (!GlobalConfig.guideAutoPlay) return;
    // A loop, since the overlay ignores taps while it is transparent.
    if (step.operationBehavior === CLICK_BLANK) timer.loop(GlobalConfig.AUTO_PLAY, this, playStep, [_ui]);
    else if (target && step.blockThrough === 1) timer.once(GlobalConfig.AUTO_PLAY, this, playStep, [target]);
  }

  /** A talk often speaks of what the next step asks for: who has tapped that need not tap it again. */
  private onGuideUIClick(meant?: Point): void {
    if (this.waitsForHome || this._curGuideInfo?.operationBehavior !== CLICK_BLANK) return;
    ignoreDoubleTap();
    this.onOneStepCom();
    EventManager.event('guide_click_blank');
    if (meant) this._ui?.passOn(meant);
  }

  private onForceSkip(): void {
    const callBack = { caller: this, funArr: [this.sureForceSkip] };
    alert.showSmall('是否跳过所有新手引导？\n以后有新功能时，还会再来教你~', {
      layer: LayerManager.systemLayer,
      callBack,
    });
  }

  private sureForceSkip(): void {
    // The next login would bring those again that were never begun.
    for (const { mainID, stepID } of this.nextLessons) {
      this.goTo(mainID, stepID);
      this.storePosition();
    }
    this.nextLessons.clear();
    this.setPartGuideCompleteState();
  }
}

function isScreenOpen(): boolean {
  return DialogMgr.ins.curShowPanelNum > 0 || ModuleManager.curShowModuleNum > 0 || ModuleManager.opening;
}

/** Whether something has the player that will end by itself, or that they can close, screens aside. */
function isHeld(): boolean {
  const { alertLayer, loadingLayer, systemLayer } = LayerManager;
  return (
    GlobalConfig.isStoryTold ||
    GlobalConfig.battleCopy ||
    MapInfo.mapEditState ||
    [alertLayer, loadingLayer, systemLayer].some(({ children }) => children.length > 0)
  );
}
