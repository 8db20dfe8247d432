const MARK = 'FailedRequest';

/** Marks what a request failed with: its callers may leave it alone, and whatever they have chained to it. */
export function mayBeIgnored(failure: object): void {
  Object.defineProperty(failure, 'name', { value: MARK });
}

/** Null stands for a refusal that means nothing went wrong, such as that of a second tap. */
window.onunhandledrejection = (event) => {
  if (event.reason === null || event.reason?.name === MARK) event.preventDefault();
};
