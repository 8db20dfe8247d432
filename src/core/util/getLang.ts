/** Fills the placeholders "{0}" to "{9}" one after another with the values, whatever their digits. */
export function getLang(pattern: string, ...values: unknown[]): string {
  let next = 0;
  return pattern.replace(/\{\d\}/g, (placeholder) =>
    next < values.length ? String(values[next++]) : placeholder,
  );
}
