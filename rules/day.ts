/** The number of the calendar day, local to whoever asks, at that time in seconds. */
export function dayOf(seconds: number): number {
  const date = new Date(seconds * 1000);
  return Math.round(Date.UTC(date.getFullYear(), date.getMonth(), date.getDate()) / 86400000);
}
