import type { Sprite } from '#engine/Sprite';

/** Milliseconds that a player needs in addition to the usual reaction time, because the end of a game is a surprise. */
const EXTRA_REACTION_TIME = 100;

/**
 * Protects the result screen of a game from taps that were still meant for the game. Such a tap would close the result
 * before the player has seen it.
 */
export function ignoreLateTaps(result: Sprite): void {
  result.isDeliberate = true;
  result.markChanged({ at: performance.now() + EXTRA_REACTION_TIME });
}
