import { startTimeout } from '#engine/timeouts';
import { ErrorCode, type RequestError } from './ErrorCode';

/**
 * Time limit in milliseconds for the reply to a test request, which checks that the connection still works. Even a busy
 * server on a slow connection replies sooner.
 */
const TEST_TIMEOUT = 10000;

/** A request that waits for its reply. It is settled only once. Its timeout also runs while the tab is hidden. */
export class PendingReqItem {
  static defaultTimeOut = 10000;

  finished = false;
  /** When the request was made, in milliseconds. */
  readonly since = Date.now();
  /** Whether the connection was lost before the reply came, or before the request could be sent. */
  wasDisconnected = false;
  /** Whether the request was not sent again on the next connection, so that no reply can come any more. */
  isGivenUp = false;
  /** Decides whether to send the request again on another connection. */
  shouldRetry = () => false;
  /** Sends the request again and returns its new sequence number. */
  sendAgain = () => Number.NaN;
  /** Called when the timeout has passed. */
  onOverdue = () => this.onTimeOut();
  /**
   * Sequence number of a later request. The server replies in order, so if the reply to the later request comes first,
   * this request has failed.
   */
  testSeq = Number.NaN;
  private stopTimeout = () => {};

  constructor(
    readonly cmdName: string,
    /** Sequence number of the request's frame. */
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

  /** Sends the request again if it is still needed. Returns whether it was sent. */
  retry(): boolean {
    const seq = this.shouldRetry() && this.sendAgain();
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
    this.stopTimeout();
    this.testSeq = Number.NaN;
  }

  /**
   * Waits for the reply to a test request, which was sent because this request has timed out. `testSeq` is the number
   * of the test request. If its reply does not come either, the connection is closed, and this request waits for the
   * next connection.
   */
  waitForTest(testSeq: number, closeConnection: () => void): void {
    this.pause();
    this.testSeq = testSeq;
    this.stopTimeout = startTimeout(TEST_TIMEOUT, closeConnection);
  }

  /** Restarts the timeout from the beginning. */
  resume(): void {
    this.pause();
    if (this.totalTimeOut > 0) this.stopTimeout = startTimeout(this.totalTimeOut, () => this.onOverdue());
  }
}
