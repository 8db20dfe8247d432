import { serverMilliseconds } from '#core/net/serverClock';
import type { pb } from '#pb';

export const TEAM_STATE = { WAIT_SET: 0, WORKING: 1, COMPLETE: 2 } as const;

const NAMES = 'ABCD';
const OPEN = 1;

/** One exploration team, with the time until it returns. */
export class TeamInfo {
  readonly teamName: string;
  private record!: pb.explore_team;
  private rest = 0;
  private deadline = 0;

  constructor(record: pb.explore_team, position: number) {
    this.teamName = NAMES.charAt(position);
    this.setSrvData(record);
  }

  get srvData(): pb.explore_team {
    return this.record;
  }

  /** Seconds until the team returns, as of the last `countDown` or server record. */
  get restTime(): number {
    return this.rest;
  }

  get useTime(): number {
    return this.record.lastTime - this.rest;
  }

  get unlocked(): boolean {
    return this.record.locked === OPEN;
  }

  get state(): number {
    if (!this.record.roleId.some(Boolean)) return TEAM_STATE.WAIT_SET;
    return this.rest === 0 ? TEAM_STATE.COMPLETE : TEAM_STATE.WORKING;
  }

  setSrvData(record: pb.explore_team): void {
    this.record = record;
    this.rest = record.restTime;
    this.deadline = serverMilliseconds() + record.restTime * 1000;
  }

  /**
   * Updates the remaining time from the clock, because timers do not run reliably while the page is hidden. Returns
   * true when the time has just run out.
   */
  countDown(): boolean {
    if (this.rest === 0) return false;
    const left = Math.ceil((this.deadline - serverMilliseconds()) / 1000);
    this.rest = Math.max(0, Math.min(this.rest, left));
    return this.rest === 0;
  }
}
