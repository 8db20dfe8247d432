/**
 * State of the random number generator of a battle. It is saved, so that a wave simulated again gives the same
 * result.
 */
export interface RandomState {
  luck: number;
}

const RANGE = 2 ** 32;

export const freshSeed = (): number => Math.floor(Math.random() * RANGE);

/** Returns a random number from 0 up to 1, made by hashing a counter. */
export function roll(dice: RandomState): number {
  dice.luck = (dice.luck + 0x9e3779b9) >>> 0;
  let bits = dice.luck;
  for (const factor of [0x85ebca6b, 0xc2b2ae35]) bits = Math.imul(bits ^ (bits >>> 15), factor);
  return ((bits ^ (bits >>> 16)) >>> 0) / RANGE;
}

export const happens = (dice: RandomState, perCent: number): boolean => roll(dice) * 100 < perCent;
