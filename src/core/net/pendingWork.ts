import { EventManager } from '../event/EventManager';

/** On the way to another map each answer leads to the next request: the family's data, the map's files, the map itself. */
const MOST_STEPS = 3;

/** What a screen that opens waits for. */
const underWay = new Set<Promise<unknown>>();

// What was lost with a connection may never be answered, and everything is asked for anew on the next one.
EventManager.on('screens_lost', underWay, () => underWay.clear());

/** `net` notes each request that is not silent. This is for other work: what is silent, or goes on after a reply. */
export function trackPending<Result>(work: Promise<Result>): Promise<Result> {
  const forget = () => underWay.delete(work);
  underWay.add(work);
  work.then(forget, forget);
  return work;
}

/**
 * Resolves when each of them has been answered, refused or given up, and whoever waited for that has gone on. What that
 * leads to counts as well, but for so many steps only: somebody who asks without end holds nothing back.
 */
export async function pendingSettled(): Promise<void> {
  for (let step = 0; step < MOST_STEPS && underWay.size > 0; step++) {
    await Promise.allSettled(underWay);
    await new Promise((resolve) => setTimeout(resolve));
  }
}
