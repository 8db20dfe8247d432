/*
 * Leads one battle through its life. `enterCopy` hides the garden, builds the scene and enters the
 * room; from then on each FIGHT_FINISH event drives `next`. That event leads to another wave, to
 * the result panel or straight to `close`. Waiting steps run as tweens on this object, so `close`
 * can cancel them together. `close` undoes what `enterCopy` set up, and it must run for the holds
 * on the map, the joystick and the restart to be released.
 */
import { GlobalConfig } from '#clientCore/config/GlobalConfig';
import { holds } from '#clientCore/frame/holds';
import { LayerManager } from '#clientCore/frame/LayerManager';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { MapManager } from '#clientCore/map/MapManager';
import type { BattleStage } from '#clientCore/scene/battleStages';
import { AnimateMovieManager } from '#clientCore/story/AnimateMovieManager';
import { SystemOpenManager } from '#clientCore/unlock/SystemOpenManager';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as guide from '#core/guide/guide';
import { getBgmUrl } from '#core/res/pathConfig';
import { SoundManager } from '#core/sound/SoundManager';
import * as xls from '#core/xls/xls';
import { Tween } from '#engine/Tween';
import type { pb } from '#pb';
import { FinishResult } from '#rules/scene';
import { BattleConfig } from '../battle/BattleConfig';
import { BattleConstant } from '../battle/BattleConstant';
import { BattleRoom } from '../battle/BattleRoom';
import { ResultFailPanel } from '../battle/result/ResultFailPanel';
import { ResultSucPanel } from '../battle/result/ResultSucPanel';
import { FightUI } from '../battle/view/FightUI';
import { MapScene } from '../map/MapScene';
import { ActionEnum, CampEnum } from '../unit/enums';
import { UnitManager } from '../unit/UnitManager';
import { COPY_KINDS, type CopyKind, type NextScreen } from './kinds';

const REST_TIME = 2000;
const WALK_TIME = 1500;
const AFTER_WIN = 2;

/** A dungeon: one battle, from the moment when the garden is hidden until it shows again. */
export class CopyBase {
  /** The screen to open after the dungeon. */
  openMod: NextScreen | null;
  /**
   * Also read from outside: the node finder of the scene module returns it as the root of the
   * battle's interface.
   */
  readonly ui: FightUI;
  private readonly kind: CopyKind;
  private readonly room = new BattleRoom();
  private readonly team = UnitManager.ins.getTeam(CampEnum.MY);
  private isWon = false;
  private isLeft = false;

  constructor(
    readonly stage: BattleStage,
    private readonly onLeft: () => void,
  ) {
    this.kind = COPY_KINDS[stage.kind];
    this.openMod = this.kind.openMod;
    this.ui = new FightUI(this.room, stage);
  }

  enterCopy({ roleLists, anima }: pb.sc_battle_role_pos): void {
    GlobalConfig.battleCopy = true;
    holds.restart.take(this);
    MapManager.showGarden(false);
    // Hide the map and the joystick. They stay hidden even if the map is built again after a lost connection.
    for (const hold of [holds.map, holds.joystick]) hold.take(this);
    EventManager.on(BattleConstant.FIGHT_FINISH, this, this.next);

    BattleConfig.readRate();
    MapScene.ins.changeMap(this.stage.background);
    // The promise is not awaited, so the interface is shown and the room entered without waiting
    // for the fighters to be added.
    void MapScene.ins.addWaves(CampEnum.MY, roleLists);
    SoundManager.instance.playBgm(getBgmUrl('fight'));
    this.pauseMusicIfOff();

    this.ui.addEventListeners();
    this.ui.initView(anima);
    LayerManager.battleUILayer.addChild(this.ui);
    this.room.enter();
  }

  /** Leaves the dungeon, and cancels everything that it still waits for. */
  close(): void {
    // A second call does nothing, so `onLeft` and the opening of the next screen happen only once.
    if (this.isLeft) return;
    this.isLeft = true;
    // This stops the steps started by `after`, such as a rest between waves or a delayed result
    // panel.
    Tween.clearAll(this);
    EventManager.offAllCaller(this);
    this.room.dispose();
    this.ui.closeMod();
    this.ui.dispose();
    MapScene.ins.dispose();
    BattleConfig.autoFight = false;
    GlobalConfig.battleCopy = false;
    // `CopyManager` drops its reference here, before the garden shows and the next screen opens,
    // so these no longer find a current dungeon.
    this.onLeft();

    for (const hold of [holds.map, holds.joystick]) hold.release(this);
    MapManager.showGarden(true);
    SoundManager.instance.playBgm(getBgmUrl('home'));
    holds.restart.release(this);
    // `openMod` is read only now, so a value set during the battle still counts, and null opens
    // nothing.
    if (this.openMod) void ModuleManager.openUnchecked(this.openMod.moduleName, this.openMod.data);
    if (this.kind.isAdventure) this.announceStage();
  }

  /**
   * Announces that the battle of the stage is over. `fightSuccFlag` is set only during this event. Otherwise a stage
   * that the player loses later would count as won.
   */
  private announceStage(): void {
    // `isWon` becomes true only in `openFinish`, so a battle that was left or given up is
    // announced as not won.
    SystemOpenManager.fightSuccFlag = this.isWon;
    EventManager.event(globalEvent.ADVENTURE_STAGE_INFO_UPDATE, this.stage.id);
    SystemOpenManager.fightSuccFlag = false;
  }

  /**
   * A lost or cleared battle does not close the dungeon here: the result panel receives this
   * object, and the scene stays behind it.
   */
  private next(finish: pb.sc_battle_finish): void {
    const { result } = finish;
    if (result === FinishResult.NEXT_WAVE) this.rest();
    if (result === FinishResult.LOST || result === FinishResult.CLEARED) this.openFinish(finish);
    if (result === FinishResult.LEFT || result === FinishResult.GIVEN_UP) this.close();
  }

  private rest(): void {
    this.team.teamAction(ActionEnum.CHEER);
    // The team cheers for 2000 ms, then walks for 1500 ms, and only then is the room entered for
    // the next wave.
    this.after(REST_TIME, () => this.move());
  }

  private move(): void {
    this.team.teamAction(ActionEnum.MOVE);
    MapScene.ins.mapMove(WALK_TIME, () => {
      this.team.teamAction(ActionEnum.IDLE);
      this.room.enter();
    });
  }

  private openFinish(finish: pb.sc_battle_finish): void {
    const { isAdventure, hasStories, waitWon, waitLost } = this.kind;
    this.isWon = finish.result === FinishResult.CLEARED;
    this.ui.disableAll();
    if (isAdventure) guide.reportAction('battleFightComplete');

    const Panel = this.isWon ? ResultSucPanel : ResultFailPanel;
    const show = () => {
      // `close` makes no call to stop a story, so this check keeps a dungeon that was already left
      // from opening a panel.
      if (this.isLeft) return;
      this.pauseMusicIfOff();
      new Panel(this, finish).show();
    };
    // The table is read only for a won battle of a kind with stories. Such a stage must have a row
    // in `stageBase`, or this throws.
    const movies = this.isWon && hasStories ? xls.get('stageBase').get(this.stage.id)!.movie : [];
    const story = movies.find(({ v1 }) => v1 === AFTER_WIN);
    // A story takes the place of the wait. Without one, a won STORY battle waits 0 ms and a lost
    // one 1000 ms.
    if (story) AnimateMovieManager.showAnimateMovie(String(story.v2), this, show);
    else this.after(this.isWon ? waitWon : waitLost, show);
  }

  /**
   * Pauses the music if the player has switched it off. Called each time the music starts: with the battle, and after a
   * story.
   */
  private pauseMusicIfOff(): void {
    if (!BattleConfig.playMusic) SoundManager.instance.pauseBgm();
  }

  private after(time: number, act: () => void): void {
    // The empty tween changes nothing and serves as a timer. Its target must be this object,
    // because `close` clears tweens by target.
    Tween.to<object>(this, {}, time, undefined, act);
  }
}
