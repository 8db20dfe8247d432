import { EventManager } from '../event/EventManager';

/**
 * Limit on requests in a row, each of which follows from the reply to the one before. A move to another map needs
 * three: for the family's data, the map's files and the map itself.
 */
const MOST_STEPS = 3;

/** The work that a screen waits for before it opens. */
const underWay = new Set<Promise<unknown>>();

// Replies to requests of a lost connection may never come, and the client requests all data again on the new one.
EventManager.on('screens_lost', underWay, () => underWay.clear());

/**
 * Makes screens wait for this work before they open. `net` already calls this for all requests that are not silent.
 * Call it for silent ones, and for work that goes on after a reply.
 */
export function trackPending<Result>(work: Promise<Result>): Promise<Result> {
  const forget = () => underWay.delete(work);
  underWay.add(work);
  work.then(forget, forget);
  return work;
}

/**
 * Resolves when all pending work has ended, successfully or not. Work that follows from it is awaited too, but only a
 * few times, so that code that sends requests endlessly does not block screens.
 */
export async function pendingSettled(): Promise<void> {
  for (let step = 0; step < MOST_STEPS && underWay.size > 0; step++) {
    await Promise.allSettled(underWay);
    await new Promise((resolve) => setTimeout(resolve));
  }
}
