/** Id of the red point for deliveries whose reward can be claimed. */
export const REWARD_WAITS = 6401;

interface Trip {
  startTime: number;
  endTime: number;
}

/** Whether a delivery has come back. Both times are equal if the player has paid to end it at once. */
export const isBack = ({ startTime, endTime }: Trip, now: number) =>
  startTime > 0 && (endTime < now || endTime === startTime);

export const isAway = (trip: Trip, now: number) => trip.startTime > 0 && !isBack(trip, now);

/** Returns the price to end a delivery at once. It falls from `wholePrice` to 0 during the delivery. */
export const returnPrice = ({ startTime, endTime }: Trip, now: number, wholePrice: number) =>
  Math.ceil(((endTime - now) / (endTime - startTime)) * wholePrice);
