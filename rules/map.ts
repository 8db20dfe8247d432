/** Codes for maps and the items on them, as in tables and messages. */

export const MAP_TYPE = { HOME: 1, FAMILY: 2, WORLD: 5 } as const;

export const ITEM_KIND = {
  WORKSHOP: 1,
  FLOWER: 2,
  DECORATION: 3,
  SPIRIT_TREE: 4,
  FAMILY_BUILDING: 5,
  FAMILY_DECORATION: 6,
} as const;

/** The area of a home where newcomers learn to build. It is open from the start, and counts as no expansion. */
export const FIRST_AREA = 104;

/** Where an item is. */
export const IN_PACKAGE = 0;
export const ON_MAP = 1;

/** What can be done to an item. The last four concern what grows or is made there. */
export const ITEM_OPT = { PLACE: 0, PACK: 1, MOVE: 2, WATER: 3, FERTILISE: 4, WEED: 5, HARVEST: 6 } as const;

/** The maps of all homes and of all families, by their ids in `map`. */
export const HOME_MAP = 1;
export const FAMILY_MAP = 2;

/** Where the map of the world leads home. */
export const HOME_ENTRY = 9999;
