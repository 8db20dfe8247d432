import type { World } from '../core/World';

const FREE_ATTEMPTS = 5;
/** Seconds; each further failure doubles the wait. */
const FIRST_WAIT = 30;
const LONGEST_WAIT = 900;

interface Attempts {
  count: number;
  nextAt: number;
}

/** By account and guesser: the attempts since the last that fitted, and when the next may come. */
const attempts = new WeakMap<World, Map<string, Attempts>>();

function attemptsIn(world: World): Map<string, Attempts> {
  if (!attempts.has(world)) attempts.set(world, new Map());
  return attempts.get(world)!;
}

const keyOf = (uid: number, guesser: string) => `${uid} ${guesser}`;

/**
 * Counts an attempt at an account's password as failed until it is forgiven, so that guesses sent at once gain
 * nothing. Gives the seconds that the guesser still has to wait, and nobody else, or 0 when the password may be tried.
 */
export function attempt(world: World, uid: number, guesser: string): number {
  const { clock } = world;
  const known = attemptsIn(world);
  for (const [key, { nextAt }] of known) if (clock.now > nextAt + LONGEST_WAIT) known.delete(key);
  const key = keyOf(uid, guesser);
  const { count, nextAt } = known.get(key) ?? { count: 0, nextAt: 0 };
  const left = clock.left(nextAt, LONGEST_WAIT);
  if (left > 0) return left;
  const beyond = count + 1 - FREE_ATTEMPTS;
  const wait = beyond < 0 ? 0 : Math.min(FIRST_WAIT * 2 ** beyond, LONGEST_WAIT);
  known.set(key, { count: count + 1, nextAt: clock.now + wait });
  return 0;
}

export function forgive(world: World, uid: number, guesser: string): void {
  attemptsIn(world).delete(keyOf(uid, guesser));
}
