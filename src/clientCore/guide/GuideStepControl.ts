import { stageProgress } from '#clientCore/adventure/stageProgress';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { RoleManager } from '#clientCore/data/RoleManager';
import { SeedFlowerRelateConf } from '#clientCore/data/SeedFlowerRelateConf';
import { FormationControl } from '#clientCore/formation/FormationControl';
import { LayerManager } from '#clientCore/frame/LayerManager';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { UIManager } from '#clientCore/main/UIManager';
import { MapInfo } from '#clientCore/map/MapInfo';
import { MapItemInfo } from '#clientCore/map/MapItemInfo';
import { MapItemsInfoManager } from '#clientCore/map/MapItemsInfoManager';
import { MapManager } from '#clientCore/map/MapManager';
import { EditorTab } from '#clientCore/mapEditor/EditorTab';
import { MapEditorManager } from '#clientCore/mapEditor/MapEditorManager';
import { findNextPutPos } from '#clientCore/mapEditor/startCell';
import { PeopleManager } from '#clientCore/person/PeopleManager';
import { ScienceTreeManager } from '#clientCore/scienceTree/ScienceTreeManager';
import { TASK_STATE, TaskManager } from '#clientCore/task/TaskManager';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as guide from '#core/guide/guide';
import { timer } from '#engine/timer';
import { GUIDED_KING, IDLE, STAGED_PICK, STEP_TYPE } from '#rules/guide';
import type { Cell } from '#rules/hexGrid';
import { ON_MAP } from '#rules/map';
import { GuideMainManager } from './GuideMainManager';
import type { GuideRow } from './GuideRow';
import { StagedPick } from './StagedPick';

type Position = readonly [main: number, step: number];
type Name = `${number}-${number}`;

const END: Position = [IDLE.mainID, IDLE.stepID];
const TEA_HOUSE = 400001;
const LILY = 900001;
const DAISY = 900002;
const FIRST_AREA = 105;
/** Id of the role (a battle character) that the player gets by awakening in the guide's steps 19-1 to 19-6. */
const AWAKENED = 1420001;
/** Number of frames after which the map has moved to a new camera position. */
const CAMERA_FRAMES = 2;
/** Buttons at home that are hidden while the buttons for adventures are shown. */
const HOME_SET = ['btnWorldMap', 'btnProduce', 'btnOrder', 'btnEdit'];

const manager = () => GuideMainManager.instance;
const teaHouse = () => MapItemsInfoManager.instance.getBuildingInfoByID(TEA_HOUSE);
const areaButton = () => MapManager.curMap?.mapExpend?.findLoakBtnById(FIRST_AREA);
const stateOf = (taskId: number) => TaskManager.getTaskById(taskId)?.state;
const isReached = (taskId: number) => stateOf(taskId) === TASK_STATE.COMPLETE;
const hasPrayerForm = () => RoleManager.instance.getSelfInfo().srvData.allPray.length > 1;
const isBrewing = () => (teaHouse()?.produceTotalNum ?? 0) > 0;
const isExpansionEarned = () => TaskManager.getExpandTaskInfo().length === 0;
const showsAdventureSet = () => UIManager.getHomeBtnState() === 0;
/** Whether the screen is open. Also true while any module is opening. */
const isShown = (screen: 'foster' | 'scienceTree') =>
  ModuleManager.opening || ModuleManager.checkModuleOpen(screen);

const requestHighlight = () => EventManager.event(globalEvent.NEW_PLAYER_GUIDE_SHOW_MASK_UI);
const complete = () => EventManager.event(globalEvent.NEW_PLAYER_GUIDE_STEP_COM);

function jump([main, step]: Position): void {
  manager().skipStep(main, step);
  manager().startGuide();
}

/** Steps that the player may have done before the guide reaches them, and the step where the guide then continues. */
const SHORTCUTS: Record<Name, readonly [isDone: () => boolean, next: Position]> = {
  '1-3': [() => stateOf(1) !== TASK_STATE.INIT, [2, 1]],
  '2-1': [() => isReached(1), [2, 12]],
  '3-1': [() => isReached(2), [3, 5]],
  '4-1': [() => isReached(3), [4, 10]],
  '5-1': [() => MapInfo.isSelfHome, [5, 3]],
  '5-3': [() => isReached(1046), [5, 15]],
  // Skip the steps in which the player exchanges petals for a hairstyle, if the player has done this before.
  '5-18': [isExpansionEarned, [5, 25]],
  // End the guide if the player has not done all tasks that the expansion of the home needs. This happens if the player
  // has skipped the last lesson.
  '5-25': [() => !isExpansionEarned(), END],
  '6-1': [() => teaHouse()?.putState === ON_MAP, [8, 1]],
  '8-1': [() => isReached(5), [8, 11]],
  '8-3': [isBrewing, [8, 7]],
  '8-4': [isBrewing, [8, 7]],
  '8-7': [() => (teaHouse()?.produceCompleteNum ?? 0) > 0, [8, 9]],
  '9-1': [() => isReached(6), [9, 12]],
  '10-1': [() => isReached(1024), [10, 10]],
  '11-1': [() => isReached(7), END],
  '12-1': [() => stageProgress.isPassed(10101), [13, 1]],
  '13-1': [() => stageProgress.isPassed(10102), [13, 8]],
  '14-1': [() => ItemsInfo.getItemNum(GUIDED_KING) > 0 || hasPrayerForm(), [15, 1]],
  '14-8': [() => (MapItemsInfoManager.instance.getFlowerInfoByID(DAISY)?.produceRestTime ?? 1) < 1, [14, 10]],
  '15-1': [hasPrayerForm, [16, 1]],
  '16-1': [() => FormationControl.instance.praySkillArr.some(Boolean), [17, 1]],
  '18-1': [() => stageProgress.isPassed(10103), [18, 11]],
  // End the guide if the stage of this lesson is still locked. This can be so after earlier lessons were skipped.
  '18-2': [() => !stageProgress.isPassed(10102), END],
  '19-1': [() => Boolean(RoleManager.instance.getRoleById(AWAKENED)), [19, 7]],
  // The next two entries skip the steps that open a screen, if that screen is already open.
  '19-7': [() => isShown('foster'), [20, 1]],
  '21-1': [() => isShown('scienceTree'), [21, 2]],
  '22-1': [() => ScienceTreeManager.ins.isOpen, [22, 4]],
};

/**
 * Does what some steps need in addition to a highlighted target, for example moves the player or opens the map editor.
 * Also skips steps that the player has already done.
 */
export class GuideStepControl {
  static readonly instance = new GuideStepControl();
  private pick?: StagedPick;

  private readonly rules: Record<Name, (() => void) | undefined> = {
    '1-1': () => guide.highlight(LayerManager.joyLayer.getChildByName('JoyStickUI')),
    '2-1': () => {
      MapManager.setSelfBodyPos(1196, 1282);
      PeopleManager.getInstance().player.pos(1496, 1282);
      plantRest(LILY, [2, 7]);
    },
    '3-3': () => this.whenOnMap(() => MapInfo.checkIsInWorldMap(STAGED_PICK.mapId), this.stagePick),
    '3-5': highlightHomeButtons,
    '4-1': highlightHomeButtons,
    '4-10': highlightHomeButtons,
    '5-3': () =>
      this.whenOnMap(
        () => MapInfo.isSelfHome,
        () => plantRest(DAISY, [5, 11]) || this.pointAtFlag(),
      ),
    '5-4': pointAtExpand,
    '5-10': () => MapManager.setSelfBodyPos(1296, 1282),
    '5-18': this.pointAtFlag,
    '5-19': pointAtExpand,
    '5-25': this.pointAtFlag,
    '5-26': pointAtExpand,
    '6-1': placeTeaHouse,
    '8-7': requestHighlight,
    '12-1': completeIfSwapped,
    '13-1': () => continueIfOpen('adventure', [13, 3]),
    '14-11': () => LocalInfo.rainbowInfo.duration <= 0 && complete(),
    '15-1': completeIfSwapped,
    '16-1': () => continueIfOpen('formation', [16, 3]),
    '17-1': () => continueIfOpen('formation', [17, 3]),
    '18-1': completeIfSwapped,
    '19-1': completeIfSwapped,
    '19-7': completeIfSwapped,
    '20-1': standByTheTree,
    '21-1': standByTheTree,
    // If the screen is already open, ask it to highlight the target. Otherwise, the screen does so when it opens.
    '21-2': () => ModuleManager.checkModuleOpen('scienceTree') && requestHighlight(),
    '22-1': standByTheTree,
    '22-4': standByTheTree,
  };

  showUIByStep(main: number, step: number): void {
    const [isDone, next] = SHORTCUTS[`${main}-${step}`] ?? [];
    const shortCut = isDone?.() ? next : stepAfterClaim();
    if (shortCut) {
      jump(shortCut);
      return;
    }
    const { moduleName, objectName = '' } = guide.currentStep();
    if (moduleName === 'selfHomeUI' && HOME_SET.includes(objectName) && showsAdventureSet())
      EventManager.event(UIManager.CHANGE_HOME_BTN);
    if (this.checkShowMaskUI()) requestHighlight();
    this.rules[`${main}-${step}`]?.call(this);
  }

  /** Whether the lesson that starts with this step would end at once. */
  isAlreadyDone({ mainID, stepID }: GuideRow): boolean {
    const [isDone, next] = SHORTCUTS[`${mainID}-${stepID}`] ?? [];
    return next === END && isDone!();
  }

  checkShowMaskUI(): boolean {
    return guide.currentStep().showMaskBehavior === '';
  }

  /**
   * Stops everything that the last step has waited for. Only `StagedPick` continues, because it lasts for two steps.
   */
  leaveStep(): void {
    EventManager.offAllCaller(this);
    timer.clearAll(this);
    const { mainID, stepID } = manager().curGuideInfo;
    if (mainID === 3 && stepID === 4) return;
    this.pick?.dispose();
    this.pick = undefined;
  }

  /** Runs a function when the player is on the right map: at once, or after the player has arrived there. */
  private whenOnMap(isThere: () => boolean, act: () => void): void {
    if (isThere()) act.call(this);
    else EventManager.once(globalEvent.ENTER_MAP_SUCC, this, () => this.whenOnMap(isThere, act));
  }

  private stagePick(): void {
    this.pick = new StagedPick(() => jump([3, 3]));
  }

  /** Highlights the flag of the first locked area. If that area is already open, the guide ends. */
  private pointAtFlag(): void {
    const button = areaButton();
    if (!button) {
      jump(END);
      return;
    }
    MapManager.setSelfBodyPos(650, 1282);
    timer.frameOnce(CAMERA_FRAMES, this, () =>
      button.currFocus ? complete() : guide.highlight(button.imgFlg),
    );
  }
}

function pointAtExpand(): void {
  const button = areaButton()!;
  // Disable the flag, because a tap on it would hide the button again.
  button.imgFlg.disabled = true;
  guide.highlight(button.imgExpand);
}

/**
 * Highlights the button on the home screen if the player is at home. The guide's table names only the same button on
 * the world maps.
 */
function highlightHomeButtons(): void {
  if (MapInfo.isSelfHome) manager().changeTargetScreen('selfHomeUI');
}

/**
 * Opens the map editor with an item that the player has bought but not placed. Otherwise, the guide would ask the
 * player to buy it again.
 */
function placeBought(item: MapItemInfo, tab: number, at: Position, cell?: Cell): void {
  jump(at);
  const editor = MapEditorManager.getInstance();
  editor.showUI(tab, 'produce');
  editor.showOperateMapItem(item, cell);
  requestHighlight();
}

function placeTeaHouse(): void {
  const house = teaHouse();
  if (house) placeBought(house, EditorTab.WORKSHOPS, [7, 6]);
}

/**
 * Lets the player plant a seed that was bought earlier. Returns false if there is none. The guide asks for two flowers
 * of this kind: the first at the given step, the second at the next step.
 */
function plantRest(flowerId: number, [main, step]: Position): boolean {
  const { instance: store } = MapItemsInfoManager;
  if (store.getPackageSeedNum(SeedFlowerRelateConf.getRelateID(flowerId)!) === 0) return false;
  const flower = MapItemInfo.createMapItemInfoByID(flowerId);
  const first = store.getFlowerInfoByID(flowerId);
  if (first) placeBought(flower, EditorTab.SEEDS, [main, step + 1], findNextPutPos(flower, first));
  else placeBought(flower, EditorTab.SEEDS, [main, step]);
  return true;
}

function completeIfSwapped(): void {
  if (showsAdventureSet()) complete();
}

/**
 * If the screen is already open, continues at the step `inside` and asks the screen to highlight the target. Otherwise,
 * the player first has to open the screen with the buttons at home.
 */
function continueIfOpen(screen: 'adventure' | 'formation', inside: Position): void {
  if (!ModuleManager.checkModuleOpen(screen)) {
    completeIfSwapped();
    return;
  }
  jump(inside);
  requestHighlight();
}

function standByTheTree(): void {
  MapManager.setSelfBodyPos(942, 544);
}

/**
 * Returns the step where the guide continues if the player cannot claim the next task reward. Returns undefined if the
 * player can claim it, or if the guide does not ask for a claim now.
 * Players who have skipped an earlier guide may not have the task, or not have completed it. A claim has three steps:
 * open the task screen, take the reward, close the screen. The last one is missing if the guide ends with the reward.
 */
function stepAfterClaim(): Position | undefined {
  const ahead = [0, 1].find((steps) => manager().stepAhead(steps)?.operationBehavior === 'getTaskReward');
  if (ahead === undefined) return undefined;
  const claim = manager().stepAhead(ahead)!;
  const state = stateOf(Number(claim.data));
  // Also accept a task that is not completed if the task screen still has to be opened. The request that completes the
  // task may still be running.
  if (state === TASK_STATE.COMPLETE || (state === TASK_STATE.ACCEPT && ahead > 0)) return undefined;
  if (claim.type === STEP_TYPE.LAST) return END;
  const { mainID, stepID } = manager().stepAhead(ahead + 2)!;
  return [mainID, stepID];
}
