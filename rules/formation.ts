import type { GlobalRow } from './tables';

export const PARTNER_SLOTS = 5;
export const SEATS = 6;
export const PRAYER_SLOTS = 3;
/** The position of the first partner slot in messages: the one before it is the own figure's. */
export const FIRST_POSITION = 2;
/** Role id of an empty slot or seat. */
export const EMPTY = 0;

/** Data that decides which roles may take the player's battle seats. */
export interface Seating {
  /** The own figure, which always sits. */
  lead: number;
  /** How many may sit at once. */
  capacity: number;
  /** What all forms of one character share. */
  groupOf(role: number): number;
}

export type SeatRefusal = 'same character' | 'lead' | 'full';

/** The levels that open the partner slots, one after another. */
export const slotLevels = (global: GlobalRow): number[] => [
  global.levelOfColumn1,
  global.levelOfColumn2,
  global.levelOfColumn3,
  global.levelOfColumn4,
  global.levelOfColumn5,
];

export const seated = (seats: readonly number[]): number[] => seats.filter((role) => role !== EMPTY);

/** Why a role that comes from outside cannot take a seat, if it cannot. Seats count from 0. */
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
