/** Production in workshops, and the prices to speed it up. */

/** The item id of a rare flower is the id of the common flower's material plus this number. */
export const RARE_KIND = 1000;

interface Queue {
  /** Number of ordered products. */
  total: number;
  /** Seconds for one product. */
  oneTime: number;
  /** Server time at which the queue started, in Unix seconds. */
  beginTime: number;
}

export interface QueueState {
  /** Number of finished products. */
  done: number;
  /** Seconds until all products are finished. */
  restTime: number;
}

export function queueState({ total, oneTime, beginTime }: Queue, now: number): QueueState {
  // A client's clock may lag behind the start.
  const done = total > 0 ? Math.min(total, Math.max(0, Math.floor((now - beginTime) / oneTime))) : 0;
  return { done, restTime: done < total ? beginTime + total * oneTime - now : 0 };
}

/** Returns the seconds that one product takes. Both savings are percentages of `recipeTime`. */
export function productTime(recipeTime: number, levelSaving: number, scienceSaving: number): number {
  return Math.round((recipeTime * (100 - levelSaving - scienceSaving)) / 100);
}

/** Returns the amount of star dust that saves this many seconds. */
export function speedUpCost(seconds: number, secondsOfOneDust: number): number {
  return Math.ceil(seconds / secondsOfOneDust);
}

/** Returns the seconds until the current product is finished. `restTime` is the time for the whole queue. */
export function restOfProduct(restTime: number, oneTime: number): number {
  return restTime % oneTime || oneTime;
}

/** Price in leaves for the materials that are missing. */
export function leavesForMissing(needs: readonly { needed: number; held: number; price: number }[]): number {
  return needs.reduce((sum, { needed, held, price }) => sum + price * Math.max(0, needed - held), 0);
}

/** Kinds of levels that an upgrade can require. Any kind other than `PLAYER` is the level of the spirit tree. */
export const LIMIT_KIND = { PLAYER: 1 } as const;

/** Whether the level that an upgrade requires is reached. `limit` is {one of `LIMIT_KIND`, level}. */
export function meetsLimit(
  limit: { v1: number; v2: number },
  playerLevel: number,
  treeLevel: number,
): boolean {
  return (limit.v1 === LIMIT_KIND.PLAYER ? playerLevel : treeLevel) >= limit.v2;
}
