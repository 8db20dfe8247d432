import type { Pair } from './Pair';

/** The red point that is lit while a reward waits at the fairy post. */
export const REWARD_WAITS = 6401;

export interface DeliveryRow {
  deliveryId: number;
  /** The goods that may be asked, and for each how many and the experience for it. */
  foundationContent: number[];
  itemVolume: Pair[];
  foundationReward: number[];
  kindNumLimit: Pair;
  itemReward: Pair[];
  /** The lowest and highest level that it is dealt at; the least and most minutes that it is away. */
  deliveryLevel: [number, number];
  cdTime: [number, number];
  cdConsume: number;
  deliveryWeight: number;
}

interface Trip {
  startTime: number;
  endTime: number;
}

export const isBack = ({ startTime, endTime }: Trip, now: number) =>
  startTime > 0 && (endTime < now || endTime === startTime);

export const isAway = (trip: Trip, now: number) => trip.startTime > 0 && !isBack(trip, now);

export const returnPrice = ({ startTime, endTime }: Trip, now: number, wholePrice: number) =>
  Math.ceil(((endTime - now) / (endTime - startTime)) * wholePrice);
