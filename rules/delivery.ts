/** The red point that is lit while a reward waits at the fairy post. */
export const REWARD_WAITS = 6401;

interface Trip {
  startTime: number;
  endTime: number;
}

export const isBack = ({ startTime, endTime }: Trip, now: number) =>
  startTime > 0 && (endTime < now || endTime === startTime);

export const isAway = (trip: Trip, now: number) => trip.startTime > 0 && !isBack(trip, now);

export const returnPrice = ({ startTime, endTime }: Trip, now: number, wholePrice: number) =>
  Math.ceil(((endTime - now) / (endTime - startTime)) * wholePrice);
