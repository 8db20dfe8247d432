import type { Row } from './tables';

export type PetLevelRow = Row<'babyFree'>;

export function petLevel(rows: readonly PetLevelRow[], exp: number): number {
  const firstAbove = rows.findIndex((row) => row.exp > exp);
  return rows[(firstAbove < 0 ? rows.length : firstAbove) - 1]?.id ?? 0;
}

const FREE_FORMS = 3;

/**
 * Form of the pet, which decides its look and gifts: 1 to 3 for the free pet by its level, 4 to 6 for a pet with a
 * card.
 */
export const petForm = (card: number, level: number) => (card === 0 ? level : card + FREE_FORMS);

/** When a pet brings something, as its table and the requests number it. */
export const PetOccasion = { FEED: 1, TOUCH: 2, GIVE_COOKIE: 3, DAILY_CHEST: 4 } as const;

export const COOKIE = 1560001;
/** The red point of the daily chest. */
export const CHEST_WAITS = 5201;

export const PetCard = { NONE: 0, MONTH: 1, SEASON: 2, YEAR: 3 } as const;

export const CARDS = [PetCard.MONTH, PetCard.SEASON, PetCard.YEAR];

/** How long each card lasts. */
export const CARD_DAYS: Record<number, number> = { 1: 30, 2: 90, 3: 360 };

/** Cards are sold one after the other, and the last one again and again. */
export const nextCard = (held: number) => Math.min(held + 1, PetCard.YEAR);

/** The product that a card is sold as. */
export const productOfCard = (card: number) => card + 25;

/** What cards bring besides, by kind. */
export const PRIVILEGE = { SKIP_BATTLES: 2, MORE_FRIENDS: 3, MORE_PLANTS: 4 } as const;
