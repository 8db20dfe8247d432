// Item ids of currencies and points. The game stores them like other items.
export const FAIRY_BEANS = 9900001;
export const LEAVES = 9900002;
export const SPIRIT_BEANS = 9900003;
export const DECORATION_COINS = 9900004;
export const CLOTHES_COINS = 9900005;
/** Players know it as four-leaf clovers. */
export const STAMINA = 9900006;
export const EXPERIENCE = 9900007;
export const FAVOUR = 9900009;
export const FRIENDSHIP_COINS = 9900012;
export const LOVE = 9900013;
export const PET_EXPERIENCE = 9900016;
export const VIP_EXPERIENCE = 9900017;

/**
 * Item id of the petals that replace clothes which the player already owns. Players exchange them for other clothes.
 */
export const HEART_PETALS = 1540001;

/**
 * This number plus the number of an element is the item id of the element's shards. Roles of the element need these
 * shards for their first stars.
 */
export const ELEMENT_SHARDS = 1520000;

/** Id of the item that speeds up flowers and workshops. */
export const STAR_DUST = 1550001;

/** Kinds of items, as far as several features need them. */
export const KIND = {
  CLOTHING: 1,
  PRODUCT: 7,
  FLOWER: 13,
  ROLE: 14,
  TOOL: 15,
  FRAGMENT: 17,
  BLUEPRINT: 18,
  GIFT_BOX: 19,
  SUIT: 21,
  FAIRY_SPRITE: 23,
  CURRENCY: 99,
} as const;

/** Returns the kind of an item. The first digits of each item id contain it. */
export const kindOf = (id: number) => Math.floor(id / 100000);

/** Whether the item is a piece of clothing or a suit. */
export const isClothing = (id: number) => kindOf(id) === KIND.CLOTHING || kindOf(id) === KIND.SUIT;
