import { HashMap } from './HashMap';

/** Groups elements by a key. Groups and elements keep their order. */
export function groupBy<Element>(
  elements: readonly Element[],
  keyOf: (element: Element) => number | string,
): HashMap<Element[]> {
  const groups = new HashMap<Element[]>();
  for (const element of elements) {
    const key = keyOf(element);
    const group = groups.get(key);
    if (group) group.push(element);
    else groups.add(key, [element]);
  }
  return groups;
}
