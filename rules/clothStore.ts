/** What clothes and suits cost, and when they are sold. */

import { secondsOfText } from './eventWindow';
import type { Pair } from './Pair';

/** The `type` of a row. Suits of prayer forms and their pieces are sold once the form is unlocked. */
export const OFFER = { PIECE: 1, SUIT: 2, PRAYER: 3, EXCHANGE: 4 } as const;

export interface ClothStoreRow {
  /** A piece or a suit. */
  clothId: number;
  type: number;
  priority: number;
  /** 1 for what is new. */
  label: number;
  /** "2026/1/1 10:00:00;2026/2/1 10:00:00"; "0" or empty for always. */
  timeLimit: string;
  /** Factors of the price, for everybody and further for VIPs; 0 counts as 1. */
  dicount: number;
  vipDicount: number;
  dicountTime: string;
  /** {currency, amount} */
  cost: Pair[];
  /** {1 a role that the player owns or 2 the player's level, which} */
  require: Pair[];
  /** 0 both, 1 female, 2 male */
  sex: number;
}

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
