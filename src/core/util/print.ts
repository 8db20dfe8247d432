/**
 * Logs one string joined by spaces; null and undefined become empty.
 */
export function print(tag: string, ...values: unknown[]): void {
  console.log([tag, ...values].join(' '));
}
