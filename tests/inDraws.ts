import type { Player as Saved, World } from '#server/core/World';
import { arrangedPrizes } from '#server/spirittree/draw';

/** Settles what the player's next draws give: these rows of the table godTree, in order. */
export function arrangePrizes(world: World, player: Saved, ids: readonly number[]): void {
  world.change(() => {
    arrangedPrizes(player).ids = [...ids];
  });
}
