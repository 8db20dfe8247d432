import { IDLE } from '#rules/guide';
import { type Player, playerData } from '../core/World';

/** Where the new-player guide left off; a newcomer has not begun. */
export const guide = playerData('guide', () => ({
  /** Only who came through role creation is guided: the lessons count on the garden and the bag that they get. */
  isPupil: false,
  main: 0,
  step: 0,
  /** The lessons that the player has left behind, by the id of their first rows. */
  finished: [] as number[],
  hasPicked: false,
  hasHurried: false,
}));

export const isPupil = (player: Player) => guide(player).isPupil;

/** Whether the guide leads the player by the hand right now. */
export const isGuided = (player: Player) => guide(player).main > 0 && guide(player).main < IDLE.mainID;

export const isInGuide = (player: Player, main: number) => guide(player).main === main;

/** True for the first speed-up in a guide that the player cannot pay for. */
export function takeFreeSpeedUp(player: Player): boolean {
  if (!isGuided(player) || guide(player).hasHurried) return false;
  guide(player).hasHurried = true;
  return true;
}
