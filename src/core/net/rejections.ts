const failures = new WeakSet<object>();

/** Marks what a request failed with: its callers may leave it alone, and whatever they have chained to it. */
export function mayBeIgnored(failure: object): void {
  failures.add(failure);
}

window.onunhandledrejection = (event) => {
  if (failures.has(event.reason)) event.preventDefault();
};
