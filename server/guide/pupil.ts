import { IDLE } from '#rules/guide';
import { type Player, playerData } from '../core/World';

/** How far the player has come in the guide for new players. */
export const guide = playerData('guide', () => ({
  /**
   * Whether the player gets the guide. Only players who create a role do, since the lessons need the garden and items
   * that come with it.
   */
  isPupil: false,
  main: 0,
  step: 0,
  /** Completed lessons, by the id of their first row. */
  finished: [] as number[],
  hasPicked: false,
  hasHurried: false,
}));

export const getsGuide = (player: Player) => guide(player).isPupil;

/** Whether a lesson of the guide is running now. */
export const isGuided = (player: Player) => guide(player).main > 0 && guide(player).main < IDLE.mainID;

export const isInGuide = (player: Player, main: number) => guide(player).main === main;

/** Whether a speed-up is free: the first one in the guide that the player cannot pay for. Calling this uses it up. */
export function takeFreeSpeedUp(player: Player): boolean {
  if (!isGuided(player) || guide(player).hasHurried) return false;
  guide(player).hasHurried = true;
  return true;
}
