import type { Player as Saved, World } from '#server/core/World';
import { arrangedPrizes } from '#server/spirittree/draw';

/** Sets the prizes of the player's next draws, as ids of the table godTree. */
export function arrangePrizes(world: World, player: Saved, ids: readonly number[]): void {
  world.runTransaction(() => {
    arrangedPrizes(player).ids = [...ids];
  });
}
