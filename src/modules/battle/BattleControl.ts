import { RoleManager } from '#clientCore/data/RoleManager';
import { cleanUp } from '#core/base/lifetime';
import { EventManager } from '#core/event/EventManager';
import * as net from '#core/net/net';
import * as xls from '#core/xls/xls';
import { pb } from '#pb';
import { FINISH_STATE, NO_NEXT_TURN } from '#rules/battle';
import {
  type BattleAction,
  BattleAction_End,
  BattleAction_Entry,
  BattleAction_Move,
  BattleAction_Turn,
  changesOf,
  toChangeEntries,
} from './actions';
import { BattleEvent } from './BattleEvent';
import { type BattleEntryData, BattleModel } from './BattleModel';
import { BattleRes } from './BattleRes';
import { BattleSetting } from './BattleSetting';

const model = BattleModel.instance;

/** Turns the server's messages into actions, and hands them to the view one at a time. */
export class BattleControl {
  static readonly instance = new BattleControl();

  /** Set from `init` until `exit`. */
  private _entryData?: BattleEntryData;
  private _firstEntered = false;
  private _viewIdle = false;
  private _paused = false;
  private _gameOver = false;
  private _lastAct?: BattleAction;
  /**
   * Whether the server numbers the player's side first in the newest wave. The model may still be at an earlier wave.
   */
  private isOwnSideFirst = true;
  /** The player's choice of a skill, until the server sends its result. */
  private pendingPick?: pb.cs_battle_sync_attack;

  init(entry: BattleEntryData): void {
    this._entryData = entry;
    this._firstEntered = false;
    this._viewIdle = false;
    this._paused = false;
    this._gameOver = false;
    this._lastAct = undefined;
    this.pendingPick = undefined;
    BattleSetting.init();
    this.regListener();
  }

  async reqBattleInfo(): Promise<void> {
    const entry = this._entryData!;
    const wave = await net.sendAndWait(new pb.cs_battle_enter_level({ levelId: entry.stageId }));
    if (entry === this._entryData) model.initBySrv(wave);
  }

  /** Loads the files of all waves now, so that the battle never waits for a download. */
  loadAllFighterRes(): Promise<void> {
    const { wave1, wave2, wave3 } = xls.get('stageBase').get(model.stageId)!;
    const ids = [
      ...model.moveQueue.map(({ id }) => id),
      ...[...wave1, ...wave2, ...wave3].map(({ v1 }) => v1),
    ];
    return BattleRes.load([...ids.flatMap(BattleRes.getRoleAllRes), BattleRes.getBg(model.bgId)]);
  }

  start(): void {
    this._viewIdle = false;
    EventManager.event(BattleEvent.EV_RESET_VIEW);
  }

  /**
   * Called when the view has shown the opening or an action. `playerSkillId` is the player's choice for the fighter
   * whose turn it is.
   */
  completeAction(playerSkillId?: number): void {
    this._viewIdle = true;
    this.updateModel();
    // After a lost reply, the player chooses again. If actions are stored by now, the server has used the first choice.
    // Do not send the second one then: it would count for a later turn.
    if (playerSkillId && !model.haveStoredAction) this.sendPick(playerSkillId);
    this.dispatchNextAction();
  }

  /** The current action plays to its end; the next one waits for `resume`. */
  pause(): void {
    this._paused = true;
  }

  resume(): void {
    this._paused = false;
    this.dispatchNextAction();
  }

  async restart(): Promise<void> {
    const entry = this._entryData;
    if (!this._gameOver) await net.sendAndWait(new pb.cs_battle_close_attack());
    if (entry === this._entryData) EventManager.event(BattleEvent.EV_RESTART_BATTLE);
  }

  exit(): void {
    if (!this._entryData) return;
    this._entryData = undefined;
    this.pendingPick = undefined;
    if (!this._gameOver) net.send(new pb.cs_battle_level_finish());
    this.unRegListener();
    EventManager.event(BattleEvent.EV_EXIT_BATTLE);
    model.destroy();
  }

  // ---- the server

  private regListener(): void {
    this.unRegListener();
    net.listen(pb.sc_battle_enter_level, this, this.onSyncEnter);
    net.listen(pb.sc_battle_sync_attack, this, this.onSyncAttack);
    net.listen(pb.sc_battle_level_finish, this, this.onGameEnd);
  }

  private unRegListener(): void {
    cleanUp(this);
  }

  /** The result comes as a push, not in the reply. If the choice was refused or lost, the player gets the turn back. */
  private sendPick(skillId: number): void {
    const pick = new pb.cs_battle_sync_attack({ roleIdx: model.moveIndex, skillId });
    this.pendingPick = pick;
    net.sendAndWait(pick).catch(() => {
      if (this.pendingPick === pick)
        this.saveAction(new BattleAction_Turn(pick.roleIdx, model.movePoint, []));
    });
  }

  /** The first wave is also the reply to `reqBattleInfo`, which stores it. */
  private onSyncEnter(wave: pb.sc_battle_enter_level): void {
    this.isOwnSideFirst = wave.firstUid === model.playerId;
    if (this._firstEntered) this.saveAction(new BattleAction_Entry(wave));
    this._firstEntered = true;
  }

  private onSyncAttack(step: pb.sc_battle_sync_attack): void {
    const isMereReply = step.skillId === 0;
    if (isMereReply) return;
    this.pendingPick = undefined;
    const translated = (entries: pb.DiffRoleEntry[]) => toChangeEntries(entries, this.isOwnSideFirst);
    this.saveAction(
      new BattleAction_Move(step.roleIdx, step.skillId, translated(step.diffRoleList), step.star),
    );
    if (step.nextRoleIdx === NO_NEXT_TURN) return;
    this.saveAction(
      new BattleAction_Turn(step.nextRoleIdx, step.actionValue, translated(step.nextdiffRoleInfo)),
    );
  }

  private onGameEnd(finish: pb.sc_battle_level_finish): void {
    if (finish.state === FINISH_STATE.LEFT) return;
    this._gameOver = true;
    // Reload the partners, as they have gained experience.
    if (finish.state === FINISH_STATE.WON) void RoleManager.instance.reload();
    this.saveAction(new BattleAction_End(finish));
  }

  // ---- the queue of actions

  private saveAction(action: BattleAction): void {
    model.storeAction(action);
    this.dispatchNextAction();
  }

  private dispatchNextAction(): void {
    if (this._paused || !this._viewIdle || !model.haveStoredAction) return;
    const action = model.getNextAction();
    this._viewIdle = false;
    this._lastAct = action;
    model.setBloodBefore(changesOf(action));
    EventManager.event(BattleEvent.EV_START_ACTION, action);
  }

  private updateModel(): void {
    const action = this._lastAct;
    this._lastAct = undefined;
    if (!action) return;
    model.updateModelByDiffList(changesOf(action));
    if (action instanceof BattleAction_Entry) model.updateModelByEnterAction(action);
    if (action instanceof BattleAction_Turn) {
      model.movePoint = action.nextActionNum;
      model.moveIndex = action.nextTurnIdx;
    }
  }
}
