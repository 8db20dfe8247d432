import { type World, worldRecords } from '../core/World';

const FREE_ATTEMPTS = 5;
/** Seconds; each further failure doubles the wait. */
const FIRST_WAIT = 30;
const LONGEST_WAIT = 900;

/** By account: the attempts since the last that fitted, and when the next may come. */
const attempts = worldRecords<{ count: number; nextAt: number }>('signInAttempts');

/**
 * Counts an attempt at an account's password as failed until it is forgiven, so that guesses sent at once gain
 * nothing. Gives the seconds that the account still has to wait, 0 when the password may be tried.
 */
export function attempt(world: World, uid: number): number {
  const { now } = world.clock;
  const { count, nextAt } = attempts(world).get(uid) ?? { count: 0, nextAt: 0 };
  if (now < nextAt) return nextAt - now;
  const beyond = count + 1 - FREE_ATTEMPTS;
  const wait = beyond < 0 ? 0 : Math.min(FIRST_WAIT * 2 ** beyond, LONGEST_WAIT);
  world.change(() => attempts(world).set(uid, { count: count + 1, nextAt: now + wait }));
  return 0;
}

export function forgive(world: World, uid: number): void {
  world.change(() => attempts(world).delete(uid));
}
