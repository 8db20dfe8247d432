import { IDLE } from '#rules/guide';
import { type Player, playerData } from '../core/World';

/** How far the player has come in the guide for new players. */
export const guide = playerData('guide', () => ({
  /**
   * Whether the player gets the guide. This is set when the player creates a role. The player then also gets the garden
   * and the items that the lessons need.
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

/**
 * Whether a player who has too little star dust can still use a speed-up. This works once during the guide, and calling
 * this function uses it up.
 */
export function takeFreeSpeedUp(player: Player): boolean {
  if (!isGuided(player) || guide(player).hasHurried) return false;
  guide(player).hasHurried = true;
  return true;
}
