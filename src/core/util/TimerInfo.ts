/** A countdown in whole seconds. It can start again after it has ended, for a given number of times. */
export class TimerInfo {
  restTime: number;
  /** Whether the countdown has ended for good. Already true during the last call of `callBackFun`. */
  stop = false;

  constructor(
    readonly totalTime: number,
    readonly caller: unknown,
    readonly callBackFun: (left: number) => unknown,
    /** Number of calls of `callBackFun` that are left. */
    public repeatNum: number,
  ) {
    this.restTime = totalTime;
  }

  /** Called once a second. */
  run(): void {
    this.restTime--;
    if (this.restTime > 0) return;
    const left = this.repeatNum--;
    if (this.repeatNum > 0) this.restTime = this.totalTime;
    else this.stop = true;
    this.callBackFun.call(this.caller, left);
  }
}
