export type Side = 'left' | 'right';

export const BRANCH = { NONE: 0, RIGHT: 1, LEFT: 2 } as const;
export type Branch = (typeof BRANCH)[keyof typeof BRANCH];

export const MAX_TREE_NUM = 15;
/** The segment that a tap cuts, from 0 at the bottom. */
export const CUT_INDEX = 3;
const PLAIN_AT_BOTTOM = 6;

/** Branches become more frequent as the time runs out. */
const branchOdds = (restTime: number) => (restTime > 40 ? 0.2 : restTime > 20 ? 0.4 : 0.6);

/**
 * Chooses the branch of the next segment at random. Neighbours never have branches on opposite sides, so that one side
 * is always safe.
 */
export function nextBranch(stack: readonly Branch[], restTime: number): Branch {
  if (stack.length < PLAIN_AT_BOTTOM || Math.random() >= branchOdds(restTime)) return BRANCH.NONE;
  const branch = Math.random() < 0.5 ? BRANCH.LEFT : BRANCH.RIGHT;
  const below = stack.at(-1);
  return below === BRANCH.NONE || below === branch ? branch : BRANCH.NONE;
}
