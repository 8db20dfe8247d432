const MOST_AN_HOUR = 10;
const HOUR_MS = 3_600_000;

/** How often each fault was told since when, by its code and the calls that led to it. */
const told = new Map<string, { since: number; times: number }>();

/** The last one alone may be a helper that fails for many reasons. */
const LAST_CALLS = /(\n *at .+){1,3}/;

function placeOf(error: unknown): string {
  const { stack, code } = Object(error) as NodeJS.ErrnoException;
  return `${code} ${LAST_CALLS.exec(String(stack))?.[0] ?? Object(error).constructor?.name}`;
}

/**
 * Tells the log what went wrong while all else goes on. One fault is told but a few times an hour: where it comes again
 * and again, as on a full disk, the log would take all room that is freed.
 */
export function report(what: string, error: unknown): void {
  const place = placeOf(error);
  let known = told.get(place);
  if (!known || Date.now() - known.since > HOUR_MS) {
    known = { since: Date.now(), times: 0 };
    told.set(place, known);
  }
  known.times++;
  if (known.times <= MOST_AN_HOUR) console.error(`${what}:`, error);
  if (known.times === MOST_AN_HOUR) console.error('Should this go on, it is not told again for an hour.');
}
