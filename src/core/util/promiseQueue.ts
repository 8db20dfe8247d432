/** A function call in a queue. */
export interface FunObj {
  fun: (...args: any[]) => unknown;
  caller: unknown;
  args?: readonly unknown[];
}

/**
 * Runs the steps one after another. Steps in an inner list run at the same time. The first failure ends the queue. Not in
 * use yet.
 */
export async function promiseQueue(steps: readonly (FunObj | readonly FunObj[])[]): Promise<void> {
  for (const step of steps) {
    await Promise.all([step].flat().map(({ fun, caller, args = [] }) => fun.apply(caller, [...args])));
  }
}
