import { FAIRY_BEANS, LEAVES, SPIRIT_BEANS } from './item';

/** Ways to get a portrait or a frame. The way decides the meaning of the second number in its condition. */
export const HEAD_KIND = {
  /** From a level of the player on. */
  LEVEL: 1,
  /** With a complete suit. */
  SUIT: 2,
  /** For a price in fairy beans, leaves or spirit beans. */
  BEANS: 3,
  LEAVES: 4,
  SPIRIT_BEANS: 5,
  /** Only the server gives it. */
  GIVEN: 6,
  /** With a pet card of that rank or a higher one. */
  PET_CARD: 7,
} as const;

/** What each kind that is for sale is paid in. */
export const HEAD_CURRENCY: Record<number, number> = {
  [HEAD_KIND.BEANS]: FAIRY_BEANS,
  [HEAD_KIND.LEAVES]: LEAVES,
  [HEAD_KIND.SPIRIT_BEANS]: SPIRIT_BEANS,
};
