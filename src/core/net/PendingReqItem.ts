import { ErrorCode, type RequestError } from './ErrorCode';
import { startTimeout } from './timeouts';

/** In which a server answers that is there, however busy it is and however slow the line. */
const SIGN_TIME = 10000;

/** A request that waits for its reply. It is settled once; its clock runs also while the tab is hidden. */
export class PendingReqItem {
  static defaultTimeOut = 10000;

  finished = false;
  /** When it was asked, in milliseconds. */
  readonly since = Date.now();
  /** The connection broke before the reply came, or before the request could be sent. */
  isCutOff = false;
  /** It was not asked once more on the next connection, so nothing answers it any more. */
  isLost = false;
  /** Whether it is of use to ask once more on another connection. */
  isStillWanted = () => false;
  /** Does so, and gives the new number. */
  askAgain = () => Number.NaN;
  /** Its time is up. */
  onOverdue = () => this.onTimeOut();
  /** The number of a later question. The server answers in order: by that answer the reply has come, or is lost. */
  sign = Number.NaN;
  private stopClock = () => {};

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
    this.errorCode(ErrorCode.OUT_TIME);
  }

  /** Sends the request once more, if that is of use. */
  retry(): boolean {
    const seq = this.isStillWanted() && this.askAgain();
    if (!seq) return false;
    this.seq = seq;
    this.resume();
    return true;
  }

  clear(): void {
    this.pause();
    this.finished = true;
  }

  pause(): void {
    this.stopClock();
    this.sign = Number.NaN;
  }

  /** Waits on for as long as the server may be there, and then gives up the line, not the request. */
  waitForSign(sign: number, giveUpLine: () => void): void {
    this.pause();
    this.sign = sign;
    this.stopClock = startTimeout(SIGN_TIME, giveUpLine);
  }

  /** Starts the clock with the full time again. */
  resume(): void {
    this.pause();
    if (this.totalTimeOut > 0) this.stopClock = startTimeout(this.totalTimeOut, () => this.onOverdue());
  }
}
