/** Whether two lists have the same length and contain the same elements. Order and repetitions do not count. */
export function arraysAreEqual<Element>(a: readonly Element[], b: readonly Element[]): boolean {
  return a.length === b.length && a.every((each) => b.includes(each)) && b.every((each) => a.includes(each));
}
