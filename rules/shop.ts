/** What so many of a thing cost. Some prices are fractions; nothing is given away for the rest of one. */
export function totalPrice(price: number, count: number): number {
  return Math.ceil(Math.round(price * count * 1000) / 1000);
}

/** How many fairy beans are sold at a time: the further the player, the more. */
export function beanPack(unitNum: number, level: number): number {
  return unitNum * (1 + Math.floor(level / 10));
}

/** Flowers that grow now and then among the common ones; science raises their price by itself. */
export const isRareFlower = (id: number) => id >= 1301001 && id <= 1301999;
