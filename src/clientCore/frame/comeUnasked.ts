import type { Sprite } from '#engine/Sprite';
import { timer } from '#engine/timer';
import { holds } from './holds';

/** How many frames a player in the middle of a game takes to see that it is over. */
const SURPRISE = 24;

/** A tap that was still meant for the game neither closes its result unseen nor reaches what lies below. */
export function comeUnasked(result: Sprite): void {
  result.isDeliberate = true;
  holds.input.take(result);
  timer.frameOnce(SURPRISE, result, () => holds.input.release(result));
}
