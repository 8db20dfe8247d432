import * as xls from '#core/xls/xls';
import type { pb } from '#pb';
import {
  type BattleAction,
  type BattleAction_Entry,
  type ChangeEntry,
  realPosOf,
  type TargetChange,
} from './actions';
import { FighterInfo } from './FighterInfo';

export interface BattleEntryData {
  /** A key of `stageBase`. */
  stageId: number;
  playerId: number;
}

/**
 * The state of the battle before the action that the view is playing. Only `BattleControl` changes it, and
 * `BattleModule` when a battle begins.
 */
export class BattleModel {
  static readonly instance = new BattleModel();

  /** The fighters in the order of their turns. */
  moveQueue: FighterInfo[] = [];
  /** Actions from the server that the view has not received yet, oldest first. */
  actionQueue: BattleAction[] = [];
  movePoint = 0;
  moveIndex = 0;
  playerId = 0;
  stageId = 0;
  bgId = 0;

  /** Resets the battle. Keeps the player, the stage and the background, for a restart. */
  init(): void {
    this.movePoint = 0;
    this.moveIndex = 0;
    this.destroy();
  }

  initByEntry({ playerId, stageId }: BattleEntryData): void {
    this.playerId = playerId;
    this.stageId = stageId;
    this.bgId = xls.get('stageBase').get(stageId)?.bgid ?? 0;
  }

  initBySrv({ roleList, firstUid, curIdx, actionValue }: pb.sc_battle_enter_level): void {
    this.moveQueue = this.getNewQueueByRoleList(roleList, firstUid);
    this.moveIndex = curIdx;
    this.movePoint = actionValue;
  }

  destroy(): void {
    this.moveQueue = [];
    this.actionQueue = [];
  }

  // ---- fighters

  get currMoveRole(): FighterInfo {
    return this.getRoleByIdx(this.moveIndex);
  }

  getRoleByIdx(idx: number): FighterInfo {
    return this.moveQueue[idx];
  }

  getRoleByPos(realPos: number): FighterInfo | undefined {
    return this.moveQueue.find((each) => each.realPos === realPos);
  }

  getNewQueueByRoleList(roleList: pb.BattleRoleInfo[], firstUid: number): FighterInfo[] {
    return roleList.map((role, idx) => this.roleInfo2FighterInfo(idx, firstUid, role));
  }

  roleInfo2FighterInfo(idx: number, firstUid: number, role: pb.BattleRoleInfo): FighterInfo {
    return new FighterInfo(idx, realPosOf(role.rolePos, firstUid === this.playerId), role);
  }

  /**
   * Begins the next wave. The player's fighters keep their hit points; only their index in the order of turns changes.
   */
  updateModelByEnterAction({ roleList, firstUid, curIdx, actionValue }: BattleAction_Entry): void {
    this.moveQueue = this.getNewQueueByRoleList(roleList, firstUid).map((told) => {
      const kept = told.isEnemy ? undefined : this.getRoleByPos(told.realPos);
      return kept ? Object.assign(kept, { idx: told.idx }) : told;
    });
    this.moveIndex = curIdx;
    this.movePoint = actionValue;
  }

  // ---- hit points

  /**
   * Fills in `bloodBefore`, a fighter's hit points before each change. One action may change a fighter twice, for
   * example by a blow and by poison. The second change then starts where the first ends.
   */
  setBloodBefore(entries: ChangeEntry[]): void {
    const blood = new Map(this.moveQueue.map((each) => [each.realPos, each.blood]));
    for (const change of entries.flatMap(({ diffRoleInfo }) => diffRoleInfo)) {
      change.bloodBefore = blood.get(change.realPos) ?? 0;
      blood.set(change.realPos, bloodAfter(change));
    }
  }

  updateModelByDiffList(entries: ChangeEntry[]): void {
    for (const { realPos, diffRoleAttr } of entries.flatMap(({ diffRoleInfo }) => diffRoleInfo)) {
      const target = this.getRoleByPos(realPos);
      if (target) target.blood += diffRoleAttr?.diffBlood ?? 0;
    }
  }

  calDeadAndReborn(change: TargetChange): { dead: boolean; reborn: boolean } {
    const [wasAlive, isAlive] = [change.bloodBefore > 0, bloodAfter(change) > 0];
    return { dead: wasAlive && !isAlive, reborn: !wasAlive && isAlive };
  }

  // ---- actions

  get haveStoredAction(): boolean {
    return this.actionQueue.length > 0;
  }

  storeAction(action: BattleAction): void {
    this.actionQueue.push(action);
  }

  getNextAction(): BattleAction {
    return this.actionQueue.shift()!;
  }
}

export const bloodAfter = ({ bloodBefore, diffRoleAttr }: TargetChange): number =>
  Math.max(0, bloodBefore + (diffRoleAttr?.diffBlood ?? 0));
