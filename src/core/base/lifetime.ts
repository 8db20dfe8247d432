import { attempt } from '#engine/attempt';

const endings = new WeakMap<object, Map<unknown, () => void>>();

/**
 * Registers a function that cleans up when the owner ends, as a screen does when it closes. If there is already one
 * for the same `thing`, it is replaced.
 */
export function onCleanup(owner: unknown, thing: unknown, giveBack: () => void): void {
  if (typeof owner !== 'object' || !owner) return;
  endings.set(owner, (endings.get(owner) ?? new Map()).set(thing, giveBack));
}

/** Runs the cleanup function of one thing now, before the owner ends. */
export function cleanUpNow(owner: object, thing: unknown): void {
  const giveBack = endings.get(owner)?.get(thing);
  endings.get(owner)?.delete(thing);
  giveBack?.();
}

/** Runs all cleanup functions of an owner, the latest first. New ones can be registered afterwards. */
export function cleanUp(owner: object): void {
  const notes = [...(endings.get(owner)?.values() ?? [])];
  endings.delete(owner);
  for (const giveBack of notes.reverse()) attempt(giveBack);
}
