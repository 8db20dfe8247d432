import type { pb } from '#pb';
import { FINISH_STATE, MOST_POINTS, SIDE_SIZE } from '#rules/battle';

/** The effects on one fighter. */
export interface TargetChange {
  /** The fighter's position. 1 to 4 are the player's, even if the server numbers the enemies first. */
  realPos: number;
  /** The fighter's hit points before this change. Set when the view receives the action. */
  bloodBefore: number;
  diffRoleAttr?: pb.DiffRoleAttr | null;
  diffBuffInfo: pb.BattleBuffInfo[];
  delBuffIds: number[];
}

/** The effects of one blow or buff on its targets. */
export interface ChangeEntry {
  buffId: number;
  diffRoleInfo: TargetChange[];
}

export function realPosOf(rolePos: number, isOwnSideFirst: boolean): number {
  if (isOwnSideFirst) return rolePos;
  return rolePos > SIDE_SIZE ? rolePos - SIDE_SIZE : rolePos + SIDE_SIZE;
}

export const toChangeEntries = (entries: pb.DiffRoleEntry[], isOwnSideFirst: boolean): ChangeEntry[] =>
  entries.map(({ buffId, diffRoleInfo }) => ({
    buffId,
    diffRoleInfo: diffRoleInfo.map(({ rolePos, diffRoleAttr, diffBuffInfo, delBuffIds }) => ({
      realPos: realPosOf(rolePos, isOwnSideFirst),
      bloodBefore: 0,
      diffRoleAttr,
      diffBuffInfo,
      delBuffIds,
    })),
  }));

/** The next wave begins. */
export class BattleAction_Entry {
  readonly type = 'BATTLE_ACTION:Entry';
  readonly roleList: pb.BattleRoleInfo[];
  readonly actionValue: number;
  readonly curIdx: number;
  /** The wave's number. */
  readonly curRound: number;
  readonly firstUid: number;

  constructor(wave: pb.sc_battle_enter_level) {
    this.roleList = wave.roleList;
    this.actionValue = wave.actionValue;
    this.curIdx = wave.curIdx;
    this.curRound = wave.curRound;
    this.firstUid = wave.firstUid;
  }
}

/** A fighter uses a skill. */
export class BattleAction_Move {
  readonly type = 'BATTLE_ACTION:Move';

  constructor(
    readonly attackerIdx: number,
    readonly skillId: number,
    readonly diffRoleList: ChangeEntry[],
    readonly star: number,
  ) {}
}

/** The next fighter's turn begins. */
export class BattleAction_Turn {
  readonly type = 'BATTLE_ACTION:Turn';
  readonly nextActionNum: number;

  constructor(
    readonly nextTurnIdx: number,
    actionValue: number,
    readonly nextDiffRole: ChangeEntry[],
  ) {
    this.nextActionNum = Math.min(MOST_POINTS, actionValue);
  }
}

export class BattleAction_End {
  readonly type = 'BATTLE_ACTION:End';
  readonly star: number;
  readonly win: boolean;
  readonly roleChangeList: pb.RoleFinishInfo[];
  readonly reward: pb.Item[];

  constructor(finish: pb.sc_battle_level_finish) {
    this.star = finish.star;
    this.win = finish.state === FINISH_STATE.WON;
    this.roleChangeList = finish.roleFinishInfo;
    this.reward = finish.addItems;
  }
}

export type BattleAction = BattleAction_Entry | BattleAction_Move | BattleAction_Turn | BattleAction_End;

export function changesOf(action: BattleAction): ChangeEntry[] {
  if (action instanceof BattleAction_Move) return action.diffRoleList;
  return action instanceof BattleAction_Turn ? action.nextDiffRole : [];
}
