import { Easing, Group, Tween as Motion } from '@tweenjs/tween.js';
import { Ticker } from 'pixi.js';
import { runSafely } from './runSafely';

const { Linear, Quadratic, Cubic, Quintic, Sinusoidal, Back, Elastic } = Easing;

/** Easing functions, by the names that view descriptions use. */
export const Ease = {
  linearNone: Linear.None,
  linearIn: Linear.None,
  quadIn: Quadratic.In,
  quadOut: Quadratic.Out,
  quadInOut: Quadratic.InOut,
  cubicIn: Cubic.In,
  cubicOut: Cubic.Out,
  cubicInOut: Cubic.InOut,
  strongOut: Quintic.Out,
  sineInOut: Sinusoidal.InOut,
  backIn: Back.In,
  backOut: Back.Out,
  backInOut: Back.InOut,
  elasticInOut: Elastic.InOut,
} as const;

type Numbers<Target> = { [Key in keyof Target as Target[Key] extends number ? Key : never]?: number };

const group = new Group();
const running = new Map<object, Set<Tween>>();
let time = 0;
Ticker.shared.add((ticker) => {
  time += ticker.deltaMS;
  runSafely(() => group.update(time));
});

/** Animates numbers of an object. Its time advances only when frames are drawn, so it pauses in a hidden tab. */
export class Tween {
  private readonly motion: Motion<any>;

  private constructor(
    readonly target: object,
    to: object,
    duration: number,
    ease: (amount: number) => number,
    complete: (() => void) | undefined,
    delay: number,
  ) {
    this.motion = new Motion(target, group)
      .to(to, duration)
      .easing(ease)
      .delay(delay)
      .onComplete(() => {
        this.stop();
        if (complete) runSafely(complete);
      })
      .start(time);
    const others = running.get(target);
    if (others) others.add(this);
    else running.set(target, new Set([this]));
  }

  static to<Target extends object>(
    target: Target,
    to: Numbers<Target>,
    duration: number,
    ease: (amount: number) => number = Ease.linearNone,
    complete?: () => void,
    delay = 0,
  ): Tween {
    return new Tween(target, to, duration, ease, complete, delay);
  }

  /** Returns a promise that resolves at the end. If the tween is stopped before, the promise never resolves. */
  static run<Target extends object>(
    target: Target,
    to: Numbers<Target>,
    duration: number,
    ease?: (amount: number) => number,
    delay = 0,
  ): Promise<void> {
    return new Promise((resolve) => Tween.to(target, to, duration, ease, resolve, delay));
  }

  /** Stops all tweens of an object at their current values. Completion callbacks do not run. */
  static clearAll(target: object): void {
    for (const tween of [...(running.get(target) ?? [])]) tween.stop();
  }

  static isMoving(target: object): boolean {
    return running.has(target);
  }

  /** Number of running tweens, to find leaks. */
  static get count(): number {
    return [...running.values()].reduce((sum, tweens) => sum + tweens.size, 0);
  }

  stop(): void {
    this.motion.stop();
    group.remove(this.motion);
    const tweens = running.get(this.target);
    tweens?.delete(this);
    if (tweens?.size === 0) running.delete(this.target);
  }
}
