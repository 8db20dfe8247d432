/**
 * Replaces the placeholders "{0}" to "{9}" with the values, in order of appearance. The digits do not matter. Not in use
 * yet.
 */
export function getLang(pattern: string, ...values: unknown[]): string {
  let next = 0;
  return pattern.replace(/\{\d\}/g, (placeholder) =>
    next < values.length ? String(values[next++]) : placeholder,
  );
}
