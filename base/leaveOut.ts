/** What is read again and again is named once. */
const logged = new Set<string>();

/**
 * Names a half-written part and lets everything else go on, since many features grow in one tree at once.
 * In CI nothing may be missing, and it throws.
 */
export function leaveOut(part: string, reason: unknown): void {
  const why = reason instanceof Error ? reason.message : String(reason);
  if (process.env.CI) throw new Error(`${part} is broken: ${why}`, { cause: reason });
  const message = `LEFT OUT ${part}: ${why}`;
  if (!logged.has(message)) console.error(message);
  logged.add(message);
}
