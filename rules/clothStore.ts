import { secondsOfText } from './eventWindow';
import type { Pair } from './Pair';
import type { Row } from './tables';

/** What clothes and suits cost, and when they are sold. */

/** The `type` of a row. Suits of prayer forms and their pieces are sold once the form is unlocked. */
export const OFFER = { PIECE: 1, SUIT: 2, PRAYER: 3, EXCHANGE: 4 } as const;

export type ClothStoreRow = Row<'clothStore'>;

const [BY_ROLE, BY_LEVEL] = [1, 2];

/** Whether a player of that level, with those roles, is offered the row. */
export function meetsRequirements(
  { require }: ClothStoreRow,
  level: number,
  hasRole: (id: number) => boolean,
): boolean {
  return require.every(({ v1: kind, v2 }) =>
    kind === BY_ROLE ? hasRole(v2) : kind !== BY_LEVEL || level >= v2,
  );
}

/** The seconds at which a window starts and ends, read as local time. */
export function sidesOf(window: string): number[] {
  return window.split(';').map(secondsOfText);
}

/** A window that lacks a side, or cannot be read, is never current. */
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
