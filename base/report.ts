const MAX_PER_HOUR = 10;
const HOUR_MS = 3_600_000;

/** How often each fault was told since when, by its code and the calls that led to it. */
const counts = new Map<string, { since: number; times: number }>();

/** The last one alone may be a helper that fails for many reasons. */
const LAST_CALLERS = /(\n *at .+){1,3}/;

function keyOf(error: unknown): string {
  const { stack, code } = Object(error) as NodeJS.ErrnoException;
  return `${code} ${LAST_CALLERS.exec(String(stack))?.[0] ?? Object(error).constructor?.name}`;
}

/**
 * Tells the log what went wrong while all else goes on. One fault is told but a few times an hour: where it comes again
 * and again, as on a full disk, the log would take all room that is freed.
 */
export function report(what: string, error: unknown): void {
  const key = keyOf(error);
  let count = counts.get(key);
  if (!count || Date.now() - count.since > HOUR_MS) {
    count = { since: Date.now(), times: 0 };
    counts.set(key, count);
  }
  count.times++;
  if (count.times <= MAX_PER_HOUR) console.error(`${what}:`, error);
  if (count.times === MAX_PER_HOUR) console.error('Should this go on, it is not told again for an hour.');
}
