import { EventManager } from '../event/EventManager';

/** What the player has done and the server has not answered yet. */
const underWay = new Set<Promise<unknown>>();

// What was lost with a connection may never be answered, and everything is asked for anew on the next one.
EventManager.on('screens_lost', underWay, () => underWay.clear());

export function noteDeed<Result>(work: Promise<Result>): Promise<Result> {
  const forget = () => underWay.delete(work);
  underWay.add(work);
  work.then(forget, forget);
  return work;
}

/**
 * Resolves when each of them has been answered, refused or given up, and whoever waited for that has gone on. What that
 * leads to counts as well: the way to another map has several steps.
 */
export async function deedsAnswered(): Promise<void> {
  while (underWay.size > 0) {
    await Promise.allSettled(underWay);
    await new Promise((resolve) => setTimeout(resolve));
  }
}
