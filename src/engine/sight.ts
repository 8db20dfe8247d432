import { Ticker, UPDATE_PRIORITY } from 'pixi.js';

/**
 * Milliseconds from seeing a thing to touching it. A tap is meant for what was to be seen there that long before.
 * They pass at the speed at which the page moves.
 */
export const reaction = { time: 300 };

/** When a change came to be seen: not yet, until the next frame has been drawn. */
export interface Sight {
  at: number;
}

export const SEEN_BEFORE: Sight = { at: Number.NEGATIVE_INFINITY };

/** What goes further at once, in pixels, has not moved but is somewhere else. */
const LEAP = 30;

let next: Sight = { at: Number.POSITIVE_INFINITY };
let isExpected = false;
let isMoving = false;

// Tweens, timelines and whatever else the eye follows run between these two.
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

/** That of a change which is made now. */
export function nextSight(): Sight {
  return isExpected ? SEEN_BEFORE : next;
}

/** Makes changes that surprise nobody, such as what comes into view as the player scrolls. */
export function inPlainSight(change: () => void): void {
  const before = isExpected;
  isExpected = true;
  try {
    change();
  } finally {
    isExpected = before;
  }
}

/** Moves things in a way that the eye follows, however far they go. */
export function inMotion(move: () => void): void {
  const before = isMoving;
  isMoving = true;
  try {
    move();
  } finally {
    isMoving = before;
  }
}

/** Whether a thing that is moved that far is lost to the eye. */
export function isLeap(x: number, y: number): boolean {
  return !isMoving && Math.abs(x) + Math.abs(y) > LEAP;
}

/** Whether somebody whose tap began at that time had set out before the change was to be seen. */
export function cameTooLate({ at }: Sight, time: number): boolean {
  return at > time - reaction.time / Ticker.shared.speed;
}

/** Whether somebody could have reacted that many times, one after the other, between the two moments. */
export function haveReacted(from: number, to: number, times: number): boolean {
  return to - from >= (times * reaction.time) / Ticker.shared.speed;
}

/** Milliseconds for which it is known how something was. A press that lasts longer is none that means that. */
const MEMORY = 1000;

/** How something was before each of its last changes. */
export class Past<State> {
  private states: { state: State; end: Sight }[] = [];

  /** Keeps how it was before a change that is made now. */
  keep(state: State): void {
    const since = performance.now() - MEMORY;
    this.states = [...this.states.filter(({ end }) => end.at > since), { state, end: nextSight() }];
  }

  /** How somebody saw it whose tap began at that time; nothing where it was as it is now. */
  seenFor(time: number): State | undefined {
    return this.states.find(({ end }) => cameTooLate(end, time))?.state;
  }

  /** How it was before that, where it then became otherwise for too short a time to react. */
  seenBeforeBlink(time: number): State | undefined {
    const index = this.states.findIndex(({ end }) => cameTooLate(end, time));
    const [before, blink] = [this.states[index - 1], this.states[index]];
    return before && !haveReacted(before.end.at, blink.end.at, 1) ? before.state : undefined;
  }
}
