/** Messages that were logged before. Broken files may be read many times, but are logged once. */
const logged = new Set<string>();

/**
 * Logs that a broken part is skipped. The rest of the game still runs, so that developers can work while another
 * feature is half-written. In CI it throws instead.
 */
export function leaveOut(part: string, reason: unknown): void {
  const why = reason instanceof Error ? reason.message : String(reason);
  if (process.env.CI) throw new Error(`${part} is broken: ${why}`, { cause: reason });
  const message = `LEFT OUT ${part}: ${why}`;
  if (!logged.has(message)) console.error(message);
  logged.add(message);
}
