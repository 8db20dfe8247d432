/*
 * Runs the battle screen: it loads the tables and the first wave, then turns the events from
 * `BattleControl` into animations. After preloading, `start` sends `EV_RESET_VIEW`, which plays
 * the opening. The opening, a wave, a move and a turn all finish with `completeAction`, which
 * brings the model up to date and lets the next stored action come as `EV_START_ACTION`. While an
 * action plays, the model therefore still holds the state before it, and the handlers take the new
 * values from the action. A restart begins again at the request, without calling
 * `loadAllFighterRes`.
 */
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { RoleManager } from '#clientCore/data/RoleManager';
import { holds } from '#clientCore/frame/holds';
import * as res from '#core/res/res';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { stage } from '#engine/stage';
import { BattleModuleUI } from '#ui/battle/BattleModuleUI';
import {
  type BattleAction,
  type BattleAction_End,
  BattleAction_Entry,
  BattleAction_Move,
  BattleAction_Turn,
} from './actions';
import { BattleControl } from './BattleControl';
import { BattleEvent } from './BattleEvent';
import { type BattleEntryData, BattleModel } from './BattleModel';
import { BattleBg } from './comp/BattleBg';
import { BattleGround } from './comp/BattleGround';
import { BattleMovePoint } from './comp/BattleMovePoint';
import { BattleMoveSeq } from './comp/BattleMoveSeq';
import { BattleSet } from './comp/BattleSet';
import { BattleSkill } from './comp/BattleSkill';
import { BattleTarget } from './comp/BattleTarget';
import { BattleExtraPanelMgr } from './extraPanel/BattleExtraPanelMgr';
import type { FighterInfo } from './FighterInfo';
import { skillOf, TABLES } from './tables';

const PRACTICE_STAGE = 10111;

const control = BattleControl.instance;
const model = BattleModel.instance;
const panels = BattleExtraPanelMgr.instance;

/**
 * The battle by action points. It plays each action from `BattleControl`, then reports that it is done. Each step is
 * awaited through `wait`, so that a restart or an exit stops the sequence.
 */
export class BattleModule extends viewOf(BattleModuleUI) {
  private entry!: BattleEntryData;
  /**
   * Field initialisers run after the base constructor, so `targetComp` and the other UI parts must
   * exist by then.
   */
  private readonly target = new BattleTarget(this.targetComp);
  private readonly skills = new BattleSkill(this.skillComp);
  private readonly seq = new BattleMoveSeq(this.seqComp);
  private readonly ground = new BattleGround(this.fightGroundComp);
  private readonly points = new BattleMovePoint(this.movePointComp);
  private readonly bg = new BattleBg(this.boxBg);
  private readonly buttons = new BattleSet(this.setComp);
  private readonly components = [
    this.target,
    this.skills,
    this.seq,
    this.ground,
    this.points,
    this.bg,
    this.buttons,
  ];

  override init(entry?: Partial<BattleEntryData>): void {
    // Later spreads win: `{ stageId: 5 }` gives stage 5 with the local player's id, and no entry
    // at all gives `PRACTICE_STAGE`. A field passed as `undefined` would also replace its default.
    this.entry = { stageId: PRACTICE_STAGE, playerId: LocalInfo.uid, ...entry };
    for (const table of TABLES) this.addPreLoad(xls.load(table));
    this.addPreLoad(res.load('atlas/battle/battleResult.atlas'));
    this.addPreLoad(RoleManager.instance.initXml());
  }

  override fitStage(): void {
    this.width = stage.width;
  }

  override async seqPreLoad(): Promise<void> {
    // The order matters. `reqBattleInfo` reads the entry that `control.init` stores, and
    // `initBySrv` compares `firstUid` with the `playerId` that `initByEntry` sets, so both come
    // before the request. Loading the files comes last, because it takes the fighters' ids from
    // the reply.
    control.init(this.entry);
    model.init();
    model.initByEntry(this.entry);
    await this.wait(control.reqBattleInfo());
    await control.loadAllFighterRes();
  }

  override addEventListeners(): void {
    this.onEvent(BattleEvent.EV_RESET_VIEW, this.onResetView);
    this.onEvent(BattleEvent.EV_START_ACTION, this.onAction);
    this.onEvent(BattleEvent.EV_CHANGE_UI_VISIBLILY, this.onUIChange);
    this.onEvent(BattleEvent.EV_RESTART_BATTLE, this.onRestart);
    this.onEvent(BattleEvent.EV_EXIT_BATTLE, this.onExit);
  }

  override initOver(): void {
    this.initComp();
    panels.init(this);
    // `start` sends `EV_RESET_VIEW`, whose handler uses the components, so they are initialised
    // first.
    control.start();
  }

  /** Stops drawing the garden, which this screen now covers. */
  override popupOver(): void {
    holds.map.take(this);
  }

  /** Also called if the module was closed from outside or never opened. */
  protected override closeOver(): void {
    this.destroyComp();
    // `exit` returns at once if its entry data is already cleared, so closing twice does not send
    // `cs_battle_level_finish` twice.
    control.exit();
  }

  private initComp(): void {
    for (const component of this.components) component.init();
    this.onUIChange(true);
  }

  private destroyComp(): void {
    for (const component of this.components) component.destroy();
    panels.destory();
  }

  private onUIChange(isShown: boolean): void {
    for (const part of [this.targetComp, this.seqComp, this.movePointComp, this.skillComp, this.setComp])
      part.visible = isShown;
  }

  private async onRestart(): Promise<void> {
    // Otherwise a sequence of the old battle could still reach `completeAction` and advance the
    // new one.
    this.cancelWaits();
    panels.closeAll();
    // No taps until the new battle has begun.
    this.mouseEnabled = false;
    control.init(this.entry);
    model.init();
    // A failed request becomes `false` instead of a rejection, so the lines below run either way:
    // taps work again, and the menu opens in place of the battle.
    const hasBegun = await this.wait(
      control.reqBattleInfo().then(
        () => true,
        () => false,
      ),
    );
    this.mouseEnabled = true;
    if (!hasBegun) return panels.openMenuPanel();
    this.initComp();
    control.start();
  }

  private onExit(): void {
    this.destroyComp();
    holds.map.release(this);
    this.destroy();
  }

  // ---- playing the actions

  private async onResetView(): Promise<void> {
    const { moveQueue, moveIndex, movePoint, currMoveRole: mover } = model;
    this.bg.reset();
    this.ground.createRole(moveQueue);
    void this.ground.turnByInfo(mover);
    this.points.changeMovePoint(movePoint);
    this.skills.updateByMover(mover, movePoint);
    await this.wait(this.seq.playInitAni(moveQueue, moveIndex));
    await this.wait(this.ground.playStartAni(moveQueue));
    await this.wait(this.ground.showCornerAni(mover.id));
    await this.handBack(mover);
  }

  private async onAction(action: BattleAction): Promise<void> {
    console.log(action);
    if (action instanceof BattleAction_Entry) await this.onActionEntry(action);
    else if (action instanceof BattleAction_Move) await this.onActionMove(action);
    else if (action instanceof BattleAction_Turn) await this.onActionTurn(action);
    else this.onActionEnd(action);
  }

  private async onActionEntry(wave: BattleAction_Entry): Promise<void> {
    const { ground, seq, points } = this;
    // The model is still at the earlier wave, so the new order is built here for the view alone;
    // `completeAction` makes the model follow at the end.
    const order = model.getNewQueueByRoleList(wave.roleList, wave.firstUid);
    const [mover, enemies] = [order[wave.curIdx], order.filter(({ isEnemy }) => isEnemy)];
    this.target.updateWave(wave.curRound);
    this.skills.updateByMover(mover, wave.actionValue);
    // For the same reason, `model.moveQueue` still holds the enemies to remove.
    ground.removeOldEnemy(model.moveQueue.filter(({ isEnemy }) => isEnemy));
    await this.wait(Promise.all([seq.playRemoveAni(), points.playRemoveAni()]));

    ground.playMyRoleRunAni();
    await this.wait(this.bg.moveBg());
    ground.playMyRoleIdleAni();

    ground.createRole(enemies);
    points.changeMovePoint(wave.actionValue);
    await this.wait(Promise.all([seq.playInitAni(order, wave.curIdx), points.playInitAni()]));
    await this.wait(ground.playStartAni(enemies));
    await this.wait(Promise.all([ground.turnByInfo(mover), ground.showCornerAni(mover.id)]));
    await this.handBack(mover);
  }

  private async onActionMove({ attackerIdx, skillId, diffRoleList, star }: BattleAction_Move): Promise<void> {
    const { ground } = this;
    const { keyBuffId } = skillOf(skillId);
    // Only the first entry with the skill's `keyBuffId` gets the attack animations. With entries
    // for buffs 7, 9 and 9 and the key 9, entry 7 goes straight to its hit points, the first 9
    // plays the attack before them, and the second 9 skips it again. Without a match, no attack is
    // shown.
    const attack = diffRoleList.find(({ buffId }) => buffId === keyBuffId);
    for (const entry of diffRoleList) {
      if (entry === attack) {
        await this.wait(ground.showAttackerAni(attackerIdx, skillId));
        await this.wait(ground.showReciverAni(entry, skillId));
      }
      await this.wait(ground.playRoleHpAni(entry));
      this.seq.handleDeadAndReborn(entry);
      ground.showDropBox(entry);
      ground.updateRoleBuffs(entry);
    }
    this.target.updateStar(star);
    control.completeAction();
  }

  /**
   * Also played after a lost choice: `BattleControl` then stores a turn for the same fighter with
   * no changes, so the player is asked again.
   */
  private async onActionTurn({ nextTurnIdx, nextActionNum, nextDiffRole }: BattleAction_Turn): Promise<void> {
    const { ground } = this;
    const mover = model.getRoleByIdx(nextTurnIdx);
    this.points.changeMovePoint(nextActionNum);
    this.skills.updateByMover(mover, nextActionNum);
    await this.wait(Promise.all([this.seq.moveToRoleIdx(nextTurnIdx), ground.turnByInfo(mover)]));
    await this.wait(ground.showCornerAni(mover.id));
    for (const entry of nextDiffRole) {
      await this.wait(ground.playRoleHpAni(entry));
      ground.updateRoleBuffs(entry);
    }
    await this.handBack(mover);
  }

  /** Does not call `completeAction`: no action follows the end. */
  private onActionEnd(end: BattleAction_End): void {
    void this.seq.playRemoveAni();
    panels.openResultPanel(end);
  }

  /**
   * The action counts as unfinished while the player chooses, so whatever the server sends
   * meanwhile waits in the queue. For an enemy no choice is passed, and `completeAction` sends no
   * pick.
   */
  private async handBack({ isEnemy }: FighterInfo): Promise<void> {
    control.completeAction(isEnemy ? undefined : await this.wait(this.skills.waitSelectSkill()));
  }
}
