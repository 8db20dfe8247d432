const MARK = 'FailedRequest';

/**
 * Marks an error as one that callers need not handle. The browser then does not report it as an unhandled rejection.
 */
export function allowUnhandled(failure: object): void {
  Object.defineProperty(failure, 'name', { value: MARK });
}

/**
 * Keeps the browser from reporting rejections that are allowed (see `allowUnhandled`) or whose reason is null. Null
 * means that nothing went wrong, for example because a second tap was ignored.
 */
window.onunhandledrejection = (event) => {
  if (event.reason === null || event.reason?.name === MARK) event.preventDefault();
};
