import { secondsOfText } from './eventWindow';
import type { Pair } from './Pair';
import type { Row } from './tables';

/** Prices of clothes and suits, and the times at which they are sold. */

/**
 * Values of the column `type`. `PRAYER` marks suits that belong to a prayer form (a form of the player's own figure),
 * and the pieces of these suits. Players can buy them once they have the form. `EXCHANGE` marks clothes that cost heart
 * petals.
 */
export const OFFER = { PIECE: 1, SUIT: 2, PRAYER: 3, EXCHANGE: 4 } as const;

export type ClothStoreRow = Row<'clothStore'>;

const [BY_ROLE, BY_LEVEL] = [1, 2];

/** Whether a player has the level and the roles that a row requires. */
export function meetsRequirements(
  { require }: ClothStoreRow,
  level: number,
  hasRole: (id: number) => boolean,
): boolean {
  return require.every(({ v1: kind, v2 }) =>
    kind === BY_ROLE ? hasRole(v2) : kind !== BY_LEVEL || level >= v2,
  );
}

/** Returns the start and end of a sale in Unix seconds. The text contains both as local times. */
export function sidesOf(window: string): number[] {
  return window.split(';').map(secondsOfText);
}

/** Whether a sale is running. Always false if its start or end is missing or cannot be read. */
export function isCurrent(window: string, seconds: number): boolean {
  const [start, end] = sidesOf(window);
  return start <= seconds && seconds <= end;
}

export function isOnSale({ timeLimit }: ClothStoreRow, seconds: number): boolean {
  return timeLimit === '' || timeLimit === '0' || isCurrent(timeLimit, seconds);
}

export function finalPrice({ cost, dicount, vipDicount }: ClothStoreRow, isVip: boolean): Pair[] {
  const reduced = (amount: number, factor: number) => Math.floor(amount * (factor || 1));
  return cost.map(({ v1, v2 }) => ({ v1, v2: reduced(reduced(v2, dicount), isVip ? vipDicount : 1) }));
}
