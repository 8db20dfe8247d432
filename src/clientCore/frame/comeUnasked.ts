import type { Sprite } from '#engine/Sprite';

/** How many milliseconds later than otherwise somebody in the middle of a game sees that it is over. */
const SURPRISE = 100;

/** A tap that was still meant for the game does not close its result unseen. */
export function comeUnasked(result: Sprite): void {
  result.isDeliberate = true;
  result.becomeNew({ at: performance.now() + SURPRISE });
}
