/** A countdown of whole seconds that calls back once or a number of times. */
export class TimerInfo {
  restTime: number;
  /** Set once the last call has happened. */
  stop = false;

  constructor(
    readonly totalTime: number,
    readonly caller: unknown,
    readonly callBackFun: (left: number) => unknown,
    /** The calls left. */
    public repeatNum: number,
  ) {
    this.restTime = totalTime;
  }

  /** One second passes. */
  run(): void {
    this.restTime--;
    if (this.restTime > 0) return;
    const left = this.repeatNum--;
    if (this.repeatNum > 0) this.restTime = this.totalTime;
    else this.stop = true;
    this.callBackFun.call(this.caller, left);
  }
}
