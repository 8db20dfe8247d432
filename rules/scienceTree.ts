/** The level at which a player may open the tree. */
export const SCIENCE_LEVEL = 20;

/** The value that the client keeps on the server under this id once the player has opened the tree. */
export const SCIENCE_OPENED = { id: 49800002, value: 1 } as const;

/** The red point that is lit while a node can rise. */
export const READY_TO_GROW = 6301;

/** The values of a node's kinds of effect at its level, in the same order. */
interface NodeEffects {
  kinds: readonly number[];
  values: readonly number[];
}

/** What opened nodes of the science tree add to one kind of effect together. */
export function scienceBonus(nodes: readonly NodeEffects[], kind: number): number {
  return nodes.reduce((sum, { kinds, values }) => sum + (values[kinds.indexOf(kind)] ?? 0), 0);
}
