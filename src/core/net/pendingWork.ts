import { EventManager } from '../event/EventManager';

/**
 * Limit on requests in a row, each of which follows from the reply to the one before. A move to another map needs
 * three: for the family's data, the map's files and the map itself.
 */
const MAX_STEPS = 3;

/** The work that a screen waits for before it opens. */
const pending = new Set<Promise<unknown>>();

// Replies to requests of a lost connection may never come, and the client requests all data again on the new one.
EventManager.on('reconnect_closes_screens', pending, () => pending.clear());

/**
 * Makes screens wait for this work before they open. `net` already calls this for all requests that are not silent.
 * Call this yourself for silent requests, and for work that goes on after a reply.
 */
export function trackPending<Result>(work: Promise<Result>): Promise<Result> {
  const remove = () => pending.delete(work);
  pending.add(work);
  work.then(remove, remove);
  return work;
}

/**
 * Resolves when all pending work has ended, successfully or not. Work that follows from it is awaited too, but only a
 * few times, so that code that sends requests endlessly does not block screens.
 */
export async function pendingSettled(): Promise<void> {
  for (let step = 0; step < MAX_STEPS && pending.size > 0; step++) {
    await Promise.allSettled(pending);
    await new Promise((resolve) => setTimeout(resolve));
  }
}
