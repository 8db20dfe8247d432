import type { World } from '../core/World';

const FREE_ATTEMPTS = 5;
/** Seconds to wait after the free attempts. Each further failure doubles the time. */
const FIRST_WAIT = 30;
const LONGEST_WAIT = 900;

interface Attempts {
  count: number;
  nextAt: number;
}

/**
 * For each account and guesser (a network address or a known browser): the number of sign-in attempts since the last
 * right password, and the time from which the next attempt is allowed.
 */
const attempts = new WeakMap<World, Map<string, Attempts>>();

function attemptsIn(world: World): Map<string, Attempts> {
  if (!attempts.has(world)) attempts.set(world, new Map());
  return attempts.get(world)!;
}

const keyOf = (uid: number, guesser: string) => `${uid} ${guesser}`;

/**
 * Counts an attempt to sign in. Call this before the password is checked, so that many guesses at the same time bring
 * no advantage. Returns the seconds that the guesser has to wait, or 0 if the password can be checked.
 */
export function countAttempt(world: World, uid: number, guesser: string): number {
  const { clock } = world;
  const known = attemptsIn(world);
  for (const [key, { nextAt }] of known) if (clock.now > nextAt + LONGEST_WAIT) known.delete(key);
  const key = keyOf(uid, guesser);
  const { count, nextAt } = known.get(key) ?? { count: 0, nextAt: 0 };
  const left = clock.secondsLeft(nextAt, LONGEST_WAIT);
  if (left > 0) return left;
  const beyond = count + 1 - FREE_ATTEMPTS;
  const wait = beyond < 0 ? 0 : Math.min(FIRST_WAIT * 2 ** beyond, LONGEST_WAIT);
  known.set(key, { count: count + 1, nextAt: clock.now + wait });
  return 0;
}

export function clearAttempts(world: World, uid: number, guesser: string): void {
  attemptsIn(world).delete(keyOf(uid, guesser));
}
