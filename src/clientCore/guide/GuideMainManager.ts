import { LocalInfo } from '#clientCore/data/LocalInfo';
import { GlobalConfig } from '#clientCore/frame/GlobalConfig';
import { AnimateMovieManager } from '#clientCore/story/AnimateMovieManager';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as guide from '#core/guide/guide';
import * as net from '#core/net/net';
import * as xls from '#core/xls/xls';
import { pb } from '#pb';

declare module '#core/event/EventManager' {
  interface GlobalEvents {
    NEW_PLAYER_START_GUIDE: [];
  }
}

declare module '#core/xls/xls' {
  interface Tables {
    newPlayerGuide: {
      ID: number;
      mainID: number;
      stepID: number;
      /** The level or the stage that starts the guide at this row, 0 for none. */
      openLevel: number;
      /** 1 plays the story `data`, 4 is the last step. */
      type: number;
      data: string;
      npcID: number;
      npcShowFlag: number;
      npcTalk: string;
      /** The screen that shows what is to be touched, and its name there. */
      moduleName: string;
      objectName: string;
      /** What the player has to do. */
      operationBehavior: string;
      /** What has to be reached before the step shows; empty for nothing. */
      showMaskBehavior: string;
      blockAlpha: number;
      blockThrough: number;
      maskAlpha: number;
      /** Where a player who left at this step goes on. */
      skip: xls.pair;
      arrowHideFlag: number;
      arrowRotation: string;
    };
  }
}

type Step = xls.Row<'newPlayerGuide'>;

const MOVIE = 1;
const LAST = 4;
/** The position of a player whom nobody guides. */
const IDLE = { mainID: 99, stepID: 1 };

/** Where the new-player guide stands. It knows no screen: they take part through `guide`. */
export class GuideMainManager {
  static readonly instance = new GuideMainManager();
  /** A guide runs: screens hold back their own pop-ups. */
  isGuideAction = false;
  private _guideInfoArr: Step[] = [];
  private _mainStep = IDLE.mainID;
  private _subStep = IDLE.stepID;
  private _curGuideInfo?: Step;

  /** The current step. The idle position has no other columns, so that nothing equals them. */
  get curGuideInfo(): Partial<Step> & typeof IDLE {
    return this._curGuideInfo ?? { ...IDLE };
  }

  setUp(): void {
    this._guideInfoArr = xls.get('newPlayerGuide').getValues();
    guide.follow(
      () => this.curGuideInfo,
      () => this.isGuideAction,
    );
    EventManager.on('guide_level_reached', this, this.checkGuideByLevelUp);
    EventManager.on('guide_stage_completed', this, this.checkGuideByStageComplete);
    EventManager.on(globalEvent.NEW_PLAYER_GUIDE_STEP_COM, this, this.onOneStepCom);
  }

  /** Takes up the guide where the player left it, or at the step that this one names to go on from. */
  initGuideStep(mainStep: number, subStep: number): void {
    this.goTo(mainStep, subStep);
    const { v1, v2 } = this._curGuideInfo?.skip ?? { v1: 0, v2: 0 };
    if (v1 > 0 && v2 > 0) this.goTo(v1, v2);
  }

  skipStep(mainStep: number, subStep: number): void {
    this._mainStep = mainStep;
    this._subStep = subStep;
  }

  startGuide(): void {
    if (!GlobalConfig.isGuideOpen) {
      this.goTo(IDLE.mainID, IDLE.stepID);
      return;
    }
    this.goTo(this._mainStep, this._subStep);
    this.showGuide();
    if (this._curGuideInfo && this._mainStep < IDLE.mainID) this.isGuideAction = true;
    this.store();
    EventManager.event('NEW_PLAYER_START_GUIDE');
  }

  findCurGuideInfo(): Step | undefined {
    return this._guideInfoArr.find((step) => step.mainID === this._mainStep && step.stepID === this._subStep);
  }

  setPartGuideCompleteState(): void {
    this.goTo(IDLE.mainID, IDLE.stepID);
    this.store();
    this.isGuideAction = false;
  }

  checkGuideByLevelUp(): void {
    this.startAt(LocalInfo.userLv);
  }

  checkGuideByStageComplete(stageId: number): void {
    if (stageId > 0) this.startAt(stageId);
  }

  private startAt(openLevel: number): void {
    const start = this._guideInfoArr.find((step) => step.openLevel === openLevel);
    if (!start || !GlobalConfig.isGuideOpen) return;
    this.skipStep(start.mainID, start.stepID);
    this.startGuide();
  }

  private onOneStepCom(): void {
    if (this._curGuideInfo?.type === LAST) {
      this.setPartGuideCompleteState();
      return;
    }
    this.goTo(this._mainStep, this._subStep + 1);
    if (!this._curGuideInfo) this.goTo(this._mainStep + 1, 1);
    this.showGuide();
    this.store();
  }

  private showGuide(): void {
    const step = this._curGuideInfo;
    if (step?.type === MOVIE) {
      AnimateMovieManager.showAnimateMovie(step.data, this, () =>
        EventManager.event(globalEvent.NEW_PLAYER_GUIDE_STEP_COM),
      );
    }
    if (step?.showMaskBehavior === '') EventManager.event(globalEvent.NEW_PLAYER_GUIDE_SHOW_MASK_UI);
  }

  private goTo(mainStep: number, subStep: number): void {
    this.skipStep(mainStep, subStep);
    this._curGuideInfo = this.findCurGuideInfo();
  }

  private store(): void {
    net.send(
      new pb.cs_advance_new_player_guide({ guideMainStep: this._mainStep, guideSubStep: this._subStep }),
    );
  }
}
