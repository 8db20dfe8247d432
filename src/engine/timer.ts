import { Ticker } from 'pixi.js';
import { runSafely } from './runSafely';

interface Entry {
  caller: unknown;
  method: (...args: any[]) => unknown;
  stop: () => void;
}

/**
 * Timers, identified by caller and method: setting one again replaces it. `once` and `loop` use real time and also
 * run in a hidden tab. `frameOnce` and `frameLoop` count frames of a sixtieth of a second, and pause in a hidden tab.
 */
class Timers {
  private entries: Entry[] = [];

  once(delay: number, caller: unknown, method: Entry['method'], args: readonly unknown[] = []): void {
    const clock = setTimeout(() => {
      this.clear(caller, method);
      method.call(caller, ...args);
    }, delay);
    this.add(caller, method, () => clearTimeout(clock));
  }

  loop(delay: number, caller: unknown, method: Entry['method'], args: readonly unknown[] = []): void {
    const clock = setInterval(() => method.call(caller, ...args), delay);
    this.add(caller, method, () => clearInterval(clock));
  }

  frameOnce(frames: number, caller: unknown, method: Entry['method'], args: readonly unknown[] = []): void {
    this.onFrames(frames, caller, method, () => {
      this.clear(caller, method);
      method.call(caller, ...args);
    });
  }

  frameLoop(frames: number, caller: unknown, method: Entry['method'], args: readonly unknown[] = []): void {
    this.onFrames(frames, caller, method, () => method.call(caller, ...args));
  }

  clear(caller: unknown, method: Entry['method']): void {
    this.stopWhere((entry) => entry.caller === caller && entry.method === method);
  }

  clearAll(caller: unknown): void {
    this.stopWhere((entry) => entry.caller === caller);
  }

  /** Number of running timers, to find leaks. */
  get count(): number {
    return this.entries.length;
  }

  private onFrames(frames: number, caller: unknown, method: Entry['method'], run: () => void): void {
    let passed = 0;
    let running = true;
    const step = (ticker: Ticker) => {
      // Counts a slow frame as ten frames at most, so that animations do not rush after the page was blocked.
      passed += Math.min(ticker.deltaTime, 10);
      while (running && passed >= frames) {
        passed -= frames;
        runSafely(run);
      }
    };
    Ticker.shared.add(step);
    this.add(caller, method, () => {
      running = false;
      Ticker.shared.remove(step);
    });
  }

  private add(caller: unknown, method: Entry['method'], stop: () => void): void {
    this.clear(caller, method);
    this.entries.push({ caller, method, stop });
  }

  private stopWhere(matches: (entry: Entry) => boolean): void {
    const stopped = this.entries.filter(matches);
    if (stopped.length === 0) return;
    this.entries = this.entries.filter((entry) => !stopped.includes(entry));
    for (const entry of stopped) entry.stop();
  }
}

export const timer = new Timers();
