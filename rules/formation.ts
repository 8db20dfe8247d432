import type { GlobalRow } from './tables';

export const PARTNER_SLOTS = 5;
export const SEATS = 6;
export const PRAYER_SLOTS = 3;
/** Position of the first partner slot in messages. Position 1 belongs to the player's own figure. */
export const FIRST_POSITION = 2;
/** Role id of an empty slot or seat. */
export const EMPTY = 0;

/** Data that decides which roles may take the player's battle seats. */
export interface Seating {
  /** Role id of the player's own figure, which always has a seat. */
  lead: number;
  /** Maximum number of occupied seats. */
  capacity: number;
  /** Returns an id that all forms of one character share. Only one of them can have a seat. */
  groupOf(role: number): number;
}

export type SeatRefusal = 'same character' | 'lead' | 'full';

/** Returns the player level that opens each partner slot. */
export const slotLevels = (global: GlobalRow): number[] => [
  global.levelOfColumn1,
  global.levelOfColumn2,
  global.levelOfColumn3,
  global.levelOfColumn4,
  global.levelOfColumn5,
];

export const seated = (seats: readonly number[]): number[] => seats.filter((role) => role !== EMPTY);

/** Returns why a role that has no seat yet cannot take this one, or undefined if it can. Seats are counted from 0. */
export function seatRefusal(
  seats: readonly number[],
  seat: number,
  role: number,
  { lead, capacity, groupOf }: Seating,
): SeatRefusal | undefined {
  const others = seated(seats.with(seat, EMPTY));
  if (others.some((other) => groupOf(other) === groupOf(role))) return 'same character';
  if (seats[seat] === lead) return 'lead';
  if (seats[seat] === EMPTY && others.length >= capacity) return 'full';
  return undefined;
}

/**
 * Returns the battle seats after the partner in a slot has changed. The new partner takes the seat of the old one, or
 * the first empty seat if the slot was empty. If the new partner may not take it, the seat stays empty.
 */
export function seatsAfterPartnerChange(
  seats: readonly number[],
  leaving: number | undefined,
  coming: number,
  seating: Seating,
): number[] {
  const seat = leaving === undefined ? -1 : seats.indexOf(leaving);
  if (seat < 0) return [...seats];
  const sits = coming !== EMPTY && !seatRefusal(seats, seat, coming, seating);
  return seats.with(seat, sits ? coming : EMPTY);
}

export function isValidSeating(seats: readonly number[], { lead, capacity, groupOf }: Seating): boolean {
  const roles = seated(seats);
  const allApart = new Set(roles.map(groupOf)).size === roles.length;
  return seats.length === SEATS && roles.includes(lead) && roles.length <= capacity && allApart;
}

export function swapped(list: readonly number[], one: number, other: number): number[] {
  return list.with(one, list[other]).with(other, list[one]);
}
