import { FAIRY_BEANS, LEAVES, SPIRIT_BEANS } from './item';

/** Ways to get a portrait or a frame. They are the first number in the column `require`. */
export const HEAD_KIND = {
  /** Reach a player level. The second number is the level. */
  LEVEL: 1,
  /** Complete a suit. The second number is the id of the suit. */
  SUIT: 2,
  /** Buy it for fairy beans. The second number is the price. */
  BEANS: 3,
  /** Buy it for leaves. The second number is the price. */
  LEAVES: 4,
  /** Buy it for spirit beans. The second number is the price. */
  SPIRIT_BEANS: 5,
  /** Players cannot get it themselves. */
  GIVEN: 6,
  /** Have a pet card. The second number is the lowest card that counts. */
  PET_CARD: 7,
} as const;

/** Item id of the currency for each kind that is for sale. */
export const HEAD_CURRENCY: Record<number, number> = {
  [HEAD_KIND.BEANS]: FAIRY_BEANS,
  [HEAD_KIND.LEAVES]: LEAVES,
  [HEAD_KIND.SPIRIT_BEANS]: SPIRIT_BEANS,
};
