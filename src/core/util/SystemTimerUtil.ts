/*
 * Keeps a list of countdowns and moves them on as the device's clock passes whole seconds since
 * `setUp`. `setUp` has to run before countdowns are added, because it empties the list and starts
 * the polling that drives them.
 */
import { timer } from '#engine/timer';
import { TimerInfo } from './TimerInfo';

const POLL_MS = 100;

/** Runs countdowns in whole seconds of the device's clock. */
export class SystemTimerUtil {
  private static _timerCallbackList: TimerInfo[] = [];
  private static _startSysTime = 0;
  private static _preTime = 0;

  static setUp(): void {
    SystemTimerUtil._timerCallbackList = [];
    SystemTimerUtil._preTime = 0;
    SystemTimerUtil._startSysTime = Date.now();
    timer.loop(POLL_MS, SystemTimerUtil, SystemTimerUtil.poll);
  }

  static add(seconds: number, caller: unknown, callBack: (left: number) => unknown, repeatNum = 1): void {
    SystemTimerUtil._timerCallbackList.push(new TimerInfo(seconds, caller, callBack, repeatNum));
  }

  static remove(caller: unknown, callBack: (left: number) => unknown): void {
    SystemTimerUtil._timerCallbackList = SystemTimerUtil._timerCallbackList.filter(
      (info) => info.caller !== caller || info.callBackFun !== callBack,
    );
  }

  /** Updates the countdowns. Counts one second at most, even if more have passed since the last call. */
  private static poll(): void {
    const elapsed = Math.floor((Date.now() - SystemTimerUtil._startSysTime) / 1000);
    if (elapsed <= SystemTimerUtil._preTime) return;
    SystemTimerUtil._preTime = elapsed;
    SystemTimerUtil._timerCallbackList = SystemTimerUtil._timerCallbackList.filter((info) => !info.stop);
    // Goes through a reversed copy, so the countdown added last runs first and callbacks may add
    // or remove countdowns meanwhile. One that a callback has just removed is missing from the
    // current list and is skipped.
    for (const info of SystemTimerUtil._timerCallbackList.toReversed()) {
      if (SystemTimerUtil._timerCallbackList.includes(info)) info.run();
    }
  }
}
