/** The currencies. They are kept like other items. */
export const FAIRY_BEANS = 9900001;
export const LEAVES = 9900002;
export const SPIRIT_BEANS = 9900003;
export const DECORATION_COINS = 9900004;
export const CLOTHES_COINS = 9900005;
/** Four-leaf clovers. */
export const STAMINA = 9900006;
export const EXPERIENCE = 9900007;
export const FAVOUR = 9900009;
export const FRIENDSHIP_COINS = 9900012;
export const LOVE = 9900013;
export const PET_EXPERIENCE = 9900016;
export const VIP_EXPERIENCE = 9900017;

/** What clothes that are won again turn into, and others are exchanged for. */
export const HEART_PETALS = 1540001;

/** The number of an element after this is its shard, with which its roles gain their first stars. */
export const ELEMENT_SHARDS = 1520000;

/** What hurries flowers and workshops. */
export const STAR_DUST = 1550001;

/** The kinds of items that more than their own feature knows. */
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

export const kindOf = (id: number) => Math.floor(id / 100000);

/** A single piece or a suit. */
export const isClothing = (id: number) => kindOf(id) === KIND.CLOTHING || kindOf(id) === KIND.SUIT;
