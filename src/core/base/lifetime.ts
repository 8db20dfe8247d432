import { runSafely } from '#engine/runSafely';

const cleanups = new WeakMap<object, Map<unknown, () => void>>();

/**
 * Registers a function that cleans up when the owner ends, for example when a screen closes. Replaces an earlier
 * function for the same owner and `thing`.
 */
export function onCleanup(owner: unknown, thing: unknown, clean: () => void): void {
  if (typeof owner !== 'object' || !owner) return;
  cleanups.set(owner, (cleanups.get(owner) ?? new Map()).set(thing, clean));
}

/** Runs the cleanup function of one thing now, before the owner ends. */
export function cleanUpNow(owner: object, thing: unknown): void {
  const clean = cleanups.get(owner)?.get(thing);
  cleanups.get(owner)?.delete(thing);
  clean?.();
}

/** Runs all cleanup functions of an owner, the latest first. New ones can be registered afterwards. */
export function cleanUp(owner: object): void {
  const functions = [...(cleanups.get(owner)?.values() ?? [])];
  cleanups.delete(owner);
  for (const clean of functions.reverse()) runSafely(clean);
}
