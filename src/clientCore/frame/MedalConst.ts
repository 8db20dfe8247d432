import { SCIENCE_OPENED } from '#rules/scienceTree';

/** The ids of what `MedalManager` keeps. Those from 49800001 to 49899999 are free for the client. */
export const MedalConst = {
  /** Which entries of the garden's encyclopedia were looked at. */
  FLOWER_WIKI_1: 49800001,
  /** 1 once the science tree is open. */
  SCIENCE_OPEN_STATUS: SCIENCE_OPENED.id,
  RECHARGE_MONEY: 40000270,
} as const;
