import { Ticker, UPDATE_PRIORITY } from 'pixi.js';

/**
 * Reaction time of the player in milliseconds: the time from seeing something to touching it. A tap was aimed at what
 * the screen showed one reaction time earlier. The time is shorter when the stage runs at a higher speed.
 */
export const reaction = { time: 300 };

/** The time at which a change was first drawn. `at` is infinite until the next frame has been drawn. */
export interface DrawTime {
  at: number;
}

/** Draw time of something that was on the screen all along. */
export const DRAWN_LONG_AGO: DrawTime = { at: Number.NEGATIVE_INFINITY };

/**
 * Limit on a smooth movement, in pixels. A node that moves further in one step counts as changed, because the player
 * loses track of it.
 */
const JUMP_DISTANCE = 30;

let next: DrawTime = { at: Number.POSITIVE_INFINITY };
let isTapDelayOff = false;
let isMoving = false;

// All animations run between these two callbacks in every frame. Nodes that move then do not count as jumping, so they
// accept taps at once.
Ticker.shared.add(() => (isMoving = true), undefined, UPDATE_PRIORITY.INTERACTION);
Ticker.shared.add(
  () => {
    isMoving = false;
    next.at = performance.now();
    next = { at: Number.POSITIVE_INFINITY };
  },
  undefined,
  UPDATE_PRIORITY.UTILITY,
);

/**
 * Returns the time at which a change that is made now will be drawn. Inside `withoutTapDelay`, returns
 * `DRAWN_LONG_AGO`.
 */
export function nextDrawTime(): DrawTime {
  return isTapDelayOff ? DRAWN_LONG_AGO : next;
}

/** Makes a change after which taps count at once, such as showing rows that the player scrolls into view. */
export function withoutTapDelay(change: () => void): void {
  const before = isTapDelayOff;
  isTapDelayOff = true;
  try {
    change();
  } finally {
    isTapDelayOff = before;
  }
}

/**
 * Moves nodes as part of an animation or a drag. After a sudden jump, a node ignores taps until the player has had time
 * to see it. After a move in this function, it does not.
 */
export function asSmoothMove(move: () => void): void {
  const before = isMoving;
  isMoving = true;
  try {
    move();
  } finally {
    isMoving = before;
  }
}

/** Whether a node that moves by this distance seems to jump, so that the player cannot follow it. */
export function isJump(x: number, y: number): boolean {
  return !isMoving && Math.abs(x) + Math.abs(y) > JUMP_DISTANCE;
}

/**
 * Whether a change was drawn less than a reaction time before a tap, so that the player could not notice it. `time` is
 * when the tap began.
 */
export function isTooRecent({ at }: DrawTime, time: number): boolean {
  return at > time - reaction.time / Ticker.shared.speed;
}

/** Whether at least `times` reaction times have passed between two moments. */
export function hasTimeToReact(from: number, to: number, times: number): boolean {
  return to - from >= (times * reaction.time) / Ticker.shared.speed;
}

/** Milliseconds for which earlier states are kept. A tap and the reaction time before it are shorter than this. */
const MEMORY = 1000;

/** Keeps earlier states of something, to find out what the player saw when they aimed a tap. */
export class StateHistory<State> {
  private states: { state: State; end: DrawTime }[] = [];

  /** Stores the old state. Call this when the state changes. */
  addState(state: State): void {
    const since = performance.now() - MEMORY;
    this.states = [...this.states.filter(({ end }) => end.at > since), { state, end: nextDrawTime() }];
  }

  /**
   * Returns the state that the player saw when they aimed a tap, or undefined if that was the current one. `time` is
   * when the tap began.
   */
  stateSeenAt(time: number): State | undefined {
    return this.states.find(({ end }) => isTooRecent(end, time))?.state;
  }

  /** If the state that the player saw was shown for less than a reaction time, returns the state before it. */
  stateBeforeBriefChange(time: number): State | undefined {
    const index = this.states.findIndex(({ end }) => isTooRecent(end, time));
    const [before, seen] = [this.states[index - 1], this.states[index]];
    return before && !hasTimeToReact(before.end.at, seen.end.at, 1) ? before.state : undefined;
  }
}
