/** Elf energy is stored in orbs, which fill by themselves over time. */

interface Orb {
  /** Energy in the orb at `updateTime`. */
  remain: number;
  total: number;
  /** Seconds of the server. */
  updateTime: number;
}

export const ORB_IDS = [1, 2, 3];

/** Item id of elf energy in lists of costs. */
export const ELF_ENERGY = 820001;

/** What unlocks an orb: a pet card of some level, tasks, or items held. */
export const UNLOCK_BY = { PET_CARD: 0, TASKS: 1, ITEM: 2 } as const;

/** A client's clock may lag behind the last update. */
const elapsed = ({ updateTime }: Orb, now: number) => Math.max(0, now - updateTime);

export function energyOf(orb: Orb, now: number, secondsAPoint: number): number {
  return Math.min(orb.remain + Math.floor(elapsed(orb, now) / secondsAPoint), orb.total);
}

/** From 1 to a whole step. It runs on when the orb is full. */
export function secondsToNextPoint(orb: Orb, now: number, secondsAPoint: number): number {
  return secondsAPoint - (elapsed(orb, now) % secondsAPoint);
}
