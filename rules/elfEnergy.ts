/** Elf energy is stored in orbs, which refill with time. */

interface Orb {
  /** Energy in the orb at `updateTime`. */
  remain: number;
  /** Maximum energy of the orb. */
  total: number;
  /** Server time in Unix seconds. */
  updateTime: number;
}

export const ORB_IDS = [1, 2, 3];

/** Item id of elf energy in lists of costs. */
export const ELF_ENERGY = 820001;

/** Kinds of conditions that unlock an orb: a pet card, finished tasks, or items that the player has. */
export const UNLOCK_BY = { PET_CARD: 0, TASKS: 1, ITEM: 2 } as const;

/** Returns the seconds since the last update. A client's clock may be slow, so a negative result counts as 0. */
const elapsed = ({ updateTime }: Orb, now: number) => Math.max(0, now - updateTime);

export function energyOf(orb: Orb, now: number, secondsAPoint: number): number {
  return Math.min(orb.remain + Math.floor(elapsed(orb, now) / secondsAPoint), orb.total);
}

/**
 * Returns the seconds until the next point of energy, from 1 to `secondsAPoint`. Does not check whether the orb is
 * full.
 */
export function secondsToNextPoint(orb: Orb, now: number, secondsAPoint: number): number {
  return secondsAPoint - (elapsed(orb, now) % secondsAPoint);
}
