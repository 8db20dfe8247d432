/** All of a battle's luck is this one number, so that a wave played again from its start goes the same way. */
export interface Dice {
  luck: number;
}

const RANGE = 2 ** 32;

export const freshSeed = (): number => Math.floor(Math.random() * RANGE);

/** From 0 up to 1: a counter, stirred until neighbours have nothing in common. */
export function roll(dice: Dice): number {
  dice.luck = (dice.luck + 0x9e3779b9) >>> 0;
  let bits = dice.luck;
  for (const factor of [0x85ebca6b, 0xc2b2ae35]) bits = Math.imul(bits ^ (bits >>> 15), factor);
  return ((bits ^ (bits >>> 16)) >>> 0) / RANGE;
}

export const happens = (dice: Dice, perCent: number): boolean => roll(dice) * 100 < perCent;
