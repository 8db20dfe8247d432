import type { pb } from '#pb';
import { OWN_TEAM } from './BattleConstant';

const NOBODY = -1;

/**
 * The actions of one wave, and how many of them have been shown. Turns and moments have the format of the server's
 * requests.
 */
export class WaveReplay {
  round = 1;
  /** The number of actions that have started. */
  taken = 0;
  private actions: pb.attack_result[] = [];
  private lastTurn = { actIdx: NOBODY, team: NOBODY };
  private lastOwnIndex = NOBODY;
  /** The number of prayers since the last turn of a fighter. */
  private showMagic = 0;

  /** Replaces the actions from index `from` on, after the server has calculated them again. */
  combBattleResults(from: number, actions: readonly pb.attack_result[]): void {
    this.actions = [...this.actions.slice(0, from), ...actions];
  }

  take(): pb.attack_result | undefined {
    const action = this.actions.at(this.taken);
    if (!action) return undefined;
    this.taken++;
    if (action.isMagic) {
      this.showMagic++;
      return action;
    }
    if (action.team === OWN_TEAM) {
      this.round = this.roundOf(action);
      this.lastOwnIndex = action.roleIdx;
    }
    this.lastTurn = { actIdx: action.roleIdx, team: action.team };
    this.showMagic = 0;
    return action;
  }

  /** The last turn that has been shown, and the number of prayers since then. */
  get moment() {
    return { ...this.lastTurn, curRound: this.round, showMagic: this.showMagic };
  }

  /** Returns the next turn of the player's side, before which a prayer is cast, or null if the wave ends first. */
  caculPray() {
    const from = this.actions.findIndex(({ team }, at) => at >= this.taken && team === OWN_TEAM);
    if (from < 0) return null;
    const next = this.actions[from];
    return { from, turn: { curRound: this.roundOf(next), actIdx: next.roleIdx, showMagic: this.showMagic } };
  }

  /**
   * Returns the round of an action of the player's side. That side begins each round, and its fighters act in the order
   * of their positions.
   */
  private roundOf(ownAction: pb.attack_result): number {
    return this.round + Number(ownAction.roleIdx <= this.lastOwnIndex);
  }
}
