/** Numbers for maps and the items on them, as in tables and messages. */

export const MAP_TYPE = { HOME: 1, FAMILY: 2, WORLD: 5 } as const;

export const ITEM_KIND = {
  WORKSHOP: 1,
  FLOWER: 2,
  DECORATION: 3,
  SPIRIT_TREE: 4,
  FAMILY_BUILDING: 5,
  FAMILY_DECORATION: 6,
} as const;

/** Id of the area of a home that is open from the start. It does not count as an expansion. */
export const FIRST_AREA = 104;

/** Value of `whereIs` for an item that is in the player's package. */
export const IN_PACKAGE = 0;
/** Value of `whereIs` for an item that stands on the map. */
export const ON_MAP = 1;

/** Actions on an item of the map. The last four are for flowers. Workshops have `HARVEST` too. */
export const ITEM_OPT = { PLACE: 0, PACK: 1, MOVE: 2, WATER: 3, FERTILISE: 4, WEED: 5, HARVEST: 6 } as const;

/** Id in the table `map` that all homes share. */
export const HOME_MAP = 1;
/** Id in the table `map` that the maps of all families share. */
export const FAMILY_MAP = 2;

/** Id of the button on the world map that leads to the player's home. */
export const HOME_ENTRY = 9999;
