import account from '#server/account';
import clothes from '#server/clothes';
import type { Feature } from '#server/core/feature';
import { GameError } from '#server/core/GameError';
import { World } from '#server/core/World';
import role from '#server/role';

type Tell = (uid: number, message: object) => unknown;

/** A world in which these features live; `tell` hears what its players are told. Another one's server may go on with it. */
export function worldOf(features: readonly Feature[], tell?: Tell, before?: World): World {
  const world = new World(before && structuredClone(before.toSave()));
  if (tell)
    world.deliver = (uids, message) => {
      for (const uid of uids) tell(uid, message);
    };
  for (const { newPlayer, start } of features) {
    if (newPlayer) world.onNewPlayer(newPlayer);
    start?.(world);
  }
  return world;
}

/** Somebody with all that newcomers have, in a world of their own. */
export function newcomer(tell?: Tell) {
  const world = worldOf([account, clothes, role], tell);
  return { world, player: world.playerOrNew(1) };
}

/** The id that an act is refused with, or the text where that is all; 0 when it is not refused. */
export function refusal(act: () => unknown): number | string {
  try {
    act();
  } catch (error) {
    if (error instanceof GameError) return error.id || error.desc;
    throw error;
  }
  return 0;
}
