/** Whether two lists of one length hold the same elements; their order and repetitions don't count. */
export function arraysAreEqual<Element>(a: readonly Element[], b: readonly Element[]): boolean {
  return a.length === b.length && a.every((each) => b.includes(each)) && b.every((each) => a.includes(each));
}
