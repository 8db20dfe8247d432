/** Effects of using an item. The column `event` of `itemBag` contains them. */
export const ITEM_USE = {
  NONE: 0,
  POTION: 1,
  GIFT_BOX: 2,
  RAINBOW_WATCH: 3,
  BOND_GIFT: 11,
  CHAT_FLOWER: 21,
} as const;
