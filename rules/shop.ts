/** Price of `count` items. Some prices are fractions, so the sum is rounded up. */
export function totalPrice(price: number, count: number): number {
  return Math.ceil(Math.round(price * count * 1000) / 1000);
}

/** Returns how many fairy beans are sold at a time. The number rises with the player's level. */
export function beanPack(unitNum: number, level: number): number {
  return unitNum * (1 + Math.floor(level / 10));
}

/**
 * Whether the item is a rare flower, which sometimes grows among common ones. The science tree has a price bonus just
 * for these.
 */
export const isRareFlower = (id: number) => id >= 1301001 && id <= 1301999;

/** Kinds of levels that a row of the table `shop` can require. Other kinds have no effect. */
export const UNLOCK_KIND = { PLAYER: 1, TREE: 3 } as const;

/** Whether the player's level or the tree's level is too low for a condition: {one of `UNLOCK_KIND`, level}. */
export function fallsShort(
  condition: { v1: number; v2: number },
  playerLevel: number,
  treeLevel: number,
): boolean {
  if (condition.v1 === UNLOCK_KIND.PLAYER) return playerLevel < condition.v2;
  return condition.v1 === UNLOCK_KIND.TREE && treeLevel < condition.v2;
}
