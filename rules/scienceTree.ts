/** The values of a node's kinds of effect at its level, in the same order. */
export interface NodeEffects {
  kinds: readonly number[];
  values: readonly number[];
}

/** What opened nodes of the science tree add to one kind of effect together. */
export function scienceBonus(nodes: readonly NodeEffects[], kind: number): number {
  return nodes.reduce((sum, { kinds, values }) => sum + (values[kinds.indexOf(kind)] ?? 0), 0);
}
