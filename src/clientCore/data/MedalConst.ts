import { SCIENCE_OPENED } from '#rules/scienceTree';

/** Ids of the values that `MedalManager` stores. The client may use any id from 49800001 to 49899999. */
export const MedalConst = {
  /** Flags for the entries of the garden's encyclopedia that the player has looked at. */
  FLOWER_WIKI_1: 49800001,
  /** 1 once the science tree is open. */
  SCIENCE_OPEN_STATUS: SCIENCE_OPENED.id,
  RECHARGE_MONEY: 40000270,
} as const;
