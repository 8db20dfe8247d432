import type { Row } from './tables';

export type PetLevelRow = Row<'babyFree'>;

export function petLevel(rows: readonly PetLevelRow[], exp: number): number {
  const firstAbove = rows.findIndex((row) => row.exp > exp);
  return rows[(firstAbove < 0 ? rows.length : firstAbove) - 1]?.id ?? 0;
}

const FREE_FORMS = 3;

/**
 * Returns the form of the pet, which decides its look and its gifts. Without a card, the form is the pet's level, from
 * 1 to 3. With a card, it is 4 to 6.
 */
export const petForm = (card: number, level: number) => (card === 0 ? level : card + FREE_FORMS);

/** Occasions on which the pet gives a reward. Requests and the column `content` of `babyReward` contain them. */
export const PetOccasion = { FEED: 1, TOUCH: 2, GIVE_COOKIE: 3, DAILY_CHEST: 4 } as const;

export const COOKIE = 1560001;
/** Id of the red point for the pet's daily chest. */
export const CHEST_WAITS = 5201;

export const PetCard = { NONE: 0, MONTH: 1, SEASON: 2, YEAR: 3 } as const;

export const CARDS = [PetCard.MONTH, PetCard.SEASON, PetCard.YEAR];

/** Number of days for which each card is valid. */
export const CARD_DAYS: Record<number, number> = { 1: 30, 2: 90, 3: 360 };

/** Returns the card that the player can buy next. Cards are sold in order. The last one can be bought again. */
export const nextCard = (held: number) => Math.min(held + 1, PetCard.YEAR);

/** Returns the product id of a card. */
export const productOfCard = (card: number) => card + 25;

/** Kinds of privileges that come with a card. */
export const PRIVILEGE = { SKIP_BATTLES: 2, MORE_FRIENDS: 3, MORE_PLANTS: 4 } as const;
