/**
 * The player's progress in one date, a meeting with a role that has several stages. Objects are reused, so fetch the
 * record again after every update.
 */
export class AffairInfo {
  private static readonly pool: AffairInfo[] = [];
  /** Id of the date. */
  copyId = 0;
  /** The stage that comes next, or 0 if the date is finished. */
  currentStageId = 0;
  /** Ids of the passed stages. */
  passMap: number[] = [];

  static create(): AffairInfo {
    return AffairInfo.pool.pop() ?? new AffairInfo();
  }

  get isOver(): boolean {
    return this.currentStageId === 0;
  }

  checkPass(stageId: number): boolean {
    return this.passMap.includes(stageId);
  }

  /** Returns the object to the pool, for reuse. */
  clear(): void {
    this.passMap = [];
    AffairInfo.pool.push(this);
  }
}
