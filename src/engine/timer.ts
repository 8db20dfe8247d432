import { Ticker } from 'pixi.js';
import { attempt } from './attempt';

interface Entry {
  caller: unknown;
  method: (...args: any[]) => unknown;
  stop: () => void;
}

/**
 * Timers known by caller and method; setting one again replaces it. `once` and `loop` follow the wall clock and
 * also run while the tab is hidden; `frameOnce` and `frameLoop` count sixtieths of a second of drawn time.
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

  /** How many timers run, for measurements. */
  get count(): number {
    return this.entries.length;
  }

  private onFrames(frames: number, caller: unknown, method: Entry['method'], run: () => void): void {
    let passed = 0;
    let running = true;
    const step = (ticker: Ticker) => {
      // A slow frame makes up for at most ten, so that a stalled page does not rush.
      passed += Math.min(ticker.deltaTime, 10);
      while (running && passed >= frames) {
        passed -= frames;
        attempt(run);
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
