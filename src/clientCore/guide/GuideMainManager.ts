import * as alert from '#clientCore/alert/alert';
import { GlobalConfig } from '#clientCore/config/GlobalConfig';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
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
 * Time in seconds after which the guide starts a step again if its target (the node to tap) is not visible. Counts only
 * while the player is on a map, with no screen open and nothing else to do. Measured in drawn frames, because the
 * target can be a button that is still sliding into place. On a slow device, this takes longer.
 */
const MAX_SECONDS_WITHOUT_TARGET = 5;
const FRAMES_A_SECOND = 60;
/** Number of refused requests at the same step after which the guide ends. */
const MAX_REFUSALS = 3;
/** Interval in milliseconds between checks whether a new lesson (a series of steps) can start. */
const CHECK_INTERVAL = 250;
/** Screens that show a result. A new lesson waits until the player has closed them. */
const RESULT_SCREENS = ['miniGameResult', 'drawReward'] as const;

/**
 * Controls the guide for new players: which step is current, and when lessons (series of steps) start and end. This
 * class does not import the screens. They use `core/guide` to highlight their nodes and to report what the player has
 * done.
 */
export class GuideMainManager {
  static readonly instance = new GuideMainManager();
  /** Whether a guide is running. Screens then do not open pop-ups by themselves. */
  isGuideAction = false;
  private _guideInfoArr: GuideRow[] = [];
  private _mainStep: number = IDLE.mainID;
  private _subStep: number = IDLE.stepID;
  private _curGuideInfo?: GuideRow;
  private _ui?: GuideOverlay;
  /** Whether the current step waits until the player is at home and not busy, for example with a battle. */
  private waitsForHome = false;
  /** Lessons that start after the current one. Each is stored as its first step. */
  private readonly nextLessons = new Set<GuideRow>();
  private secondsWithoutTarget = 0;
  /**
   * Id of the step that was last started again because its target was not visible. Undefined when that step is done.
   */
  private restartedStep?: number;
  /** The last step at which the server refused a request, and how often that has happened there. */
  private refused = { at: 0, times: 0 };

  /**
   * The current step. While no guide is running, this contains only the two ids of `IDLE`. All other fields are
   * missing, so comparisons with them never match.
   */
  get curGuideInfo(): Partial<GuideRow> & Pick<GuideRow, 'mainID' | 'stepID'> {
    return this._curGuideInfo ?? { ...IDLE };
  }

  /** Prepares the guide. `nextLessons` has the ids of the first steps of lessons that start after the current one. */
  setUp(nextLessons: readonly number[] = []): void {
    this._guideInfoArr = xls.get('newPlayerGuide').getValues();
    for (const step of this._guideInfoArr) if (nextLessons.includes(step.ID)) this.nextLessons.add(step);
    this._ui ??= new GuideOverlay({
      tap: (meant) => this.onGuideUIClick(meant),
      skip: () => this.onForceSkip(),
      backHome: () => void this.onBackHomeClick(),
    });
    guide.setSource(
      () => this.curGuideInfo,
      () => this.isGuideAction,
    );
    EventManager.on('guide_level_reached', this, this.checkGuideByLevelUp);
    EventManager.on('guide_stage_completed', this, this.checkGuideByStageComplete);
    EventManager.on(globalEvent.NEW_PLAYER_GUIDE_STEP_COM, this, this.onOneStepCom);
    EventManager.on(globalEvent.NEW_PLAYER_GUIDE_DRAW_HOLE_INFO, this, this.onDrawHoleInfoBack);
    EventManager.on(globalEvent.ERROR_CODE, this, this.onRefusal);
    // Let the guide start the same step again once more. Its target may have been missing only because the connection
    // was lost.
    EventManager.on('reconnected', this, () => {
      this.restartedStep = undefined;
    });
  }

  // ---- from step to step

  /**
   * Continues the guide at the step where the player left it. Some steps cannot be continued. Their field `skip`
   * contains the step where the guide starts instead.
   */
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

  /**
   * If the current step asks for the action `behavior`, skips this step and the following ones, `steps` in total.
   * Called when the player can no longer do the action.
   */
  skipAction(behavior: string, steps: number): void {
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

  /** Returns the row that is this number of steps after the current one, or before it if the number is negative. */
  stepAhead(steps: number): GuideRow | undefined {
    const index = this._guideInfoArr.findIndex(({ ID }) => ID === this._curGuideInfo?.ID);
    return this._guideInfoArr[index + steps];
  }

  /** Lets another screen highlight the target of the current step. Applies only until the step is shown again. */
  changeTargetScreen(moduleName: string): void {
    this._curGuideInfo &&= { ...this._curGuideInfo, moduleName };
    EventManager.event(globalEvent.NEW_PLAYER_GUIDE_SHOW_MASK_UI);
  }

  setPartGuideCompleteState(): void {
    this.goTo(IDLE.mainID, IDLE.stepID);
    this.showGuide();
  }

  private onOneStepCom(): void {
    if (!this._curGuideInfo || this.waitsForHome) return;
    if (this._curGuideInfo.ID === this.restartedStep) this.restartedStep = undefined;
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
   * Shows the current step, and then tells the server which step the guide has reached. The order matters, because some
   * steps jump to another one at once. If the lesson is over, the next one starts.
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

  /**
   * Tells the server which step the guide has reached. The request is silent, so that the player sees no error if it
   * fails.
   */
  private storePosition(): void {
    const { mainID: guideMainStep, stepID: guideSubStep } = this.curGuideInfo;
    void net.sendAndWait(new pb.cs_advance_new_player_guide({ guideMainStep, guideSubStep }), true);
  }

  /**
   * Handles a refused request whose result the current step needs. Tries two earlier steps: first the step that sent
   * the request, then the step that opens the screen for it. Continues at the first one whose target is visible. If
   * neither target is visible, the next screen is already opening, so the guide stays at the current step. Ends the
   * guide after `MAX_REFUSALS` refusals, for example if the player cannot pay.
   */
  private onRefusal(error: RequestError): void {
    const step = this._curGuideInfo;
    const refused = this.stepAhead(-1);
    const isLost = error === ErrorCode.OUT_TIME;
    if (!step?.showMaskBehavior || isLost || this.waitsForHome || this._ui?.isBlocking) return;
    if (refused?.mainID !== step.mainID) return;
    this.refused = { at: step.ID, times: step.ID === this.refused.at ? this.refused.times + 1 : 1 };
    if (this.refused.times >= MAX_REFUSALS) {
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
      if (this._ui?.isTargetShown) return;
    }
    this.goTo(step.mainID, step.stepID);
    this.showGuide();
  }

  private leaveStep(): void {
    timer.clear(this, this.beginWhenFree);
    this.waitsForHome = false;
    this.secondsWithoutTarget = 0;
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

  // ---- start of a guide

  checkGuideByLevelUp(): void {
    this.startLesson(LocalInfo.userLv);
  }

  checkGuideByStageComplete(stageId: number): void {
    if (stageId > 0) this.startLesson(stageId);
  }

  private startLesson(openLevel: number): void {
    const start = this._guideInfoArr.find((step) => step.openLevel === openLevel);
    if (!start || !GlobalConfig.isGuideOpen || GuideStepControl.instance.isAlreadyDone(start)) return;
    if (!this.waitsForHome) this.prepare(start);
    else if (start !== this._curGuideInfo) this.nextLessons.add(start);
  }

  private prepare(start: GuideRow): void {
    this.nextLessons.delete(start);
    this.goTo(start.mainID, start.stepID);
    this._ui?.checkChangeNpc(start.npcID);
    this.checkShowBackHomeBtn();
  }

  /**
   * Starts the guide if the player is at home, with no screen open and nothing else to do. Otherwise the guide waits.
   * On other maps, it then shows a button that leads home.
   */
  private checkShowBackHomeBtn(): void {
    if (MapInfo.isSelfHome && !isScreenOpen() && !isPlayerBusy()) {
      this.startGuide();
      return;
    }
    this.leaveStep();
    this.setRunning(true);
    this.storePosition();
    this.waitsForHome = true;
    if (MapInfo.isSelfHome) timer.loop(CHECK_INTERVAL, this, this.beginWhenFree);
    else this._ui?.showBackBtn();
  }

  /**
   * Starts a waiting guide when the player is not busy any more. Waits until the player has closed all dialogs and
   * result screens. Closes all other screens itself.
   */
  private beginWhenFree(): void {
    if (!MapInfo.isSelfHome) {
      this.checkShowBackHomeBtn();
      return;
    }
    if (isPlayerBusy() || ModuleManager.opening) return;
    if (
      DialogMgr.ins.curShowPanelNum > 0 ||
      RESULT_SCREENS.some((name) => ModuleManager.checkModuleOpen(name))
    )
      return;
    ModuleManager.closeAllOpenModule();
    this.startGuide();
  }

  /** Brings the player home and starts the guide there. If that fails, shows the button that leads home again. */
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
   * Called about once a second. Starts the current step again if its target has been missing for too long, for example
   * because the player has closed a screen. If the same step was already started again before, ends the guide.
   */
  private watchPlayer(): void {
    const isOccupied = isScreenOpen() || holds.mapInput.held || isPlayerBusy();
    this.secondsWithoutTarget = this._ui?.isBlocking || isOccupied ? 0 : this.secondsWithoutTarget + 1;
    if (this.secondsWithoutTarget < MAX_SECONDS_WITHOUT_TARGET) return;
    const { ID, mainID, stepID } = this.curGuideInfo;
    const hasRestarted = ID === this.restartedStep;
    this.restartedStep = ID;
    this.initGuideStep(mainID, stepID);
    if (hasRestarted || !this._curGuideInfo) this.setPartGuideCompleteState();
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
    // Repeat the simulated tap, because the overlay ignores taps while it is transparent.
    if (step.operationBehavior === CLICK_BLANK) timer.loop(GlobalConfig.AUTO_PLAY, this, playStep, [_ui]);
    else if (target && step.blockThrough === 1) timer.once(GlobalConfig.AUTO_PLAY, this, playStep, [target]);
  }

  /**
   * Handles a tap in a step that only shows a text. The text often mentions the target of the next step. If the player
   * has tapped that target, the tap also counts for the next step.
   */
  private onGuideUIClick(meant?: Point): void {
    if (this.waitsForHome || this._curGuideInfo?.operationBehavior !== CLICK_BLANK) return;
    ignoreDoubleTap();
    this.onOneStepCom();
    EventManager.event('guide_click_blank');
    if (meant) this._ui?.tapAgain(meant);
  }

  private onForceSkip(): void {
    const callBack = { caller: this, funArr: [this.sureForceSkip] };
    alert.showSmall('是否跳过所有新手引导？\n以后有新功能时，还会再来教你~', {
      layer: LayerManager.systemLayer,
      callBack,
    });
  }

  private sureForceSkip(): void {
    // Store each waiting lesson as started. Otherwise, it would start at the next login.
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

/**
 * Whether something other than a screen keeps the player busy: a story, a battle, the map editor, a loading view or a
 * message box.
 */
function isPlayerBusy(): boolean {
  const { alertLayer, loadingLayer, systemLayer } = LayerManager;
  return (
    GlobalConfig.isStoryPlaying ||
    GlobalConfig.battleCopy ||
    MapInfo.mapEditState ||
    [alertLayer, loadingLayer, systemLayer].some(({ children }) => children.length > 0)
  );
}
