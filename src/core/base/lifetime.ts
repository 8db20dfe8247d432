import { attempt } from '#engine/attempt';

const endings = new WeakMap<object, Map<unknown, () => void>>();

/**
 * Notes how to give back what an owner has taken, for when the owner ends, as a screen does by closing. A later
 * note about the same thing replaces the earlier.
 */
export function onCleanup(owner: unknown, thing: unknown, giveBack: () => void): void {
  if (typeof owner !== 'object' || !owner) return;
  endings.set(owner, (endings.get(owner) ?? new Map()).set(thing, giveBack));
}

/** Gives back one thing ahead of the owner's end. */
export function cleanUpNow(owner: object, thing: unknown): void {
  const giveBack = endings.get(owner)?.get(thing);
  endings.get(owner)?.delete(thing);
  giveBack?.();
}

/** Gives back all that the owner has taken, the latest first. It may take things again afterwards. */
export function cleanUp(owner: object): void {
  const notes = [...(endings.get(owner)?.values() ?? [])];
  endings.delete(owner);
  for (const giveBack of notes.reverse()) attempt(giveBack);
}
