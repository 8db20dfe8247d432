import account from '#server/account';
import clothes from '#server/clothes';
import type { Feature } from '#server/core/feature';
import { GameError } from '#server/core/GameError';
import { World } from '#server/core/World';
import role from '#server/role';

type Tell = (uid: number, message: object) => unknown;

/**
 * Creates a world with these features. `tell` is called for each message to a player. With `before`, the data of that
 * world is copied, as after a restart of its server.
 */
export function worldOf(features: readonly Feature[], tell?: Tell, before?: World): World {
  const world = new World(before && structuredClone(before.toSave()));
  if (tell)
    world.sendMessage = (uids, message) => {
      for (const uid of uids) tell(uid, message);
    };
  for (const { newPlayer, start } of features) {
    if (newPlayer) world.onNewPlayer(newPlayer);
    start?.(world);
  }
  return world;
}

/** Creates a world with one new player. */
export function newcomer(tell?: Tell) {
  const world = worldOf([account, clothes, role], tell);
  return { world, player: world.playerOrNew(1) };
}

/** Returns the error id with which `act` is refused, or the error text if it has no id, or 0 if `act` succeeds. */
export function refusal(act: () => unknown): number | string {
  try {
    act();
  } catch (error) {
    if (error instanceof GameError) return error.id || error.desc;
    throw error;
  }
  return 0;
}
