import { ErrorCode, type RequestError } from './ErrorCode';

/** A request that waits for its reply. It is settled once; its clock runs also while the tab is hidden. */
export class PendingReqItem {
  static defaultTimeOut = 10000;

  finished = false;
  /** When it was asked, in milliseconds. */
  readonly since = Date.now();
  /** Runs when no reply has come in time. */
  onLost = () => {};
  /** Sends the request once more if that is of use, and gives its new number. */
  askAgain: () => number | false = () => false;
  private clock?: ReturnType<typeof setTimeout>;

  constructor(
    readonly cmdName: string,
    /** The number its frame carries. */
    public seq: number,
    readonly silent: boolean,
    private readonly totalTimeOut: number,
    private readonly resolve: (reply: any) => void,
    private readonly reject: (error: RequestError) => void,
  ) {
    this.resume();
  }

  complete(reply: unknown): void {
    this.resolve(reply);
    this.clear();
  }

  errorCode(error: RequestError): void {
    this.reject(error);
    this.clear();
  }

  onTimeOut(): void {
    const seq = this.askAgain();
    this.askAgain = () => false;
    if (seq) {
      this.seq = seq;
      this.resume();
      return;
    }
    this.errorCode(ErrorCode.OUT_TIME);
    this.onLost();
  }

  clear(): void {
    this.pause();
    this.finished = true;
  }

  pause(): void {
    clearTimeout(this.clock);
  }

  /** Starts the clock with the full time again. */
  resume(): void {
    this.pause();
    if (this.totalTimeOut > 0) this.clock = setTimeout(() => this.onTimeOut(), this.totalTimeOut);
  }
}
