/** Runs what belongs to others: when it fails, that is reported and everything else goes on. */
export function attempt(work: () => unknown): void {
  try {
    work();
  } catch (error) {
    reportError(error);
  }
}
