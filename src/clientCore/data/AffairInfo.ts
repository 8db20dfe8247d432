/** How far the player has come in one unlocked date. Records are reused: fetch it anew after every update. */
export class AffairInfo {
  private static readonly pool: AffairInfo[] = [];
  /** The date. */
  copyId = 0;
  /** 0 at the end. */
  currentStageId = 0;
  /** The stages that are passed. */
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

  /** Gives the record back for reuse. */
  clear(): void {
    this.passMap = [];
    AffairInfo.pool.push(this);
  }
}
