/** Runs a callback. An error is reported instead of thrown, so that it does not stop the calling code. */
export function runSafely(work: () => unknown): void {
  try {
    work();
  } catch (error) {
    reportError(error);
  }
}
