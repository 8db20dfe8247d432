/** How workshops work through their queue, and what hurrying costs. */

/** The materials of rare flowers are numbered like those of the common ones. */
export const RARE_KIND = 1000;

interface Queue {
  /** How many products were ordered. */
  total: number;
  /** Seconds a product. */
  oneTime: number;
  /** When the queue started, in seconds of the server. */
  beginTime: number;
}

export interface QueueState {
  done: number;
  /** Seconds until all is done. */
  restTime: number;
}

export function queueState({ total, oneTime, beginTime }: Queue, now: number): QueueState {
  // A client's clock may lag behind the start.
  const done = total > 0 ? Math.min(total, Math.max(0, Math.floor((now - beginTime) / oneTime))) : 0;
  return { done, restTime: done < total ? beginTime + total * oneTime - now : 0 };
}

/** Seconds that a product takes, with both savings in per cent. */
export function productTime(recipeTime: number, levelSaving: number, scienceSaving: number): number {
  return Math.round((recipeTime * (100 - levelSaving - scienceSaving)) / 100);
}

/** Star dust to finish that many seconds at once. */
export function speedUpCost(seconds: number, secondsOfOneDust: number): number {
  return Math.ceil(seconds / secondsOfOneDust);
}

/** Seconds until the product in work is finished: a whole one when it has just begun. */
export function restOfProduct(restTime: number, oneTime: number): number {
  return restTime % oneTime || oneTime;
}

/** Price in leaves for the materials that are missing. */
export function leavesForMissing(needs: readonly { needed: number; held: number; price: number }[]): number {
  return needs.reduce((sum, { needed, held, price }) => sum + price * Math.max(0, needed - held), 0);
}

/** Whose level an upgrade asks for: the player's, or else the spirit tree's. */
export const LIMIT_KIND = { PLAYER: 1 } as const;

/** Whether the levels reach what an upgrade asks for: {kind, level}. */
export function meetsLimit(
  limit: { v1: number; v2: number },
  playerLevel: number,
  treeLevel: number,
): boolean {
  return (limit.v1 === LIMIT_KIND.PLAYER ? playerLevel : treeLevel) >= limit.v2;
}
