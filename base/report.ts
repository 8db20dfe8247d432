const MAX_PER_HOUR = 10;
const HOUR_MS = 3_600_000;

/** How often each error has occurred, and since when. The key is the error's code with its last callers. */
const counts = new Map<string, { since: number; times: number }>();

/** The last three callers in a stack trace. The last one alone may be a helper that fails for many reasons. */
const LAST_CALLERS = /(\n *at .+){1,3}/;

function keyOf(error: unknown): string {
  const { stack, code } = Object(error) as NodeJS.ErrnoException;
  return `${code} ${LAST_CALLERS.exec(String(stack))?.[0] ?? Object(error).constructor?.name}`;
}

/**
 * Logs an error that does not stop the program. The same error is logged only a few times an hour. Otherwise the log of
 * a repeated error, such as a full disk, would use up any space that becomes free.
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
  if (count.times === MAX_PER_HOUR)
    console.error('If this error goes on, it is not logged again for an hour.');
}
