/*
 * Keeps a player's named outfits, one per numbered slot, and lists, saves, renames and deletes
 * them. A save must pass the checks of slot, name and outfit before anything is stored, and it
 * replaces what the slot held. Renaming and deleting need a filled slot, but do not test its
 * condition again.
 */
import { pb } from '#pb';
import { cutLookName, isSlotOpen } from '#rules/clothSave';
import { levelOf, vipLevelOf } from './account';
import { hasPassed } from './adventure';
import { checkOutfit } from './clothes';
import { feature } from './core/feature';
import { GameError } from './core/GameError';
import { isLegible } from './core/names';
import { row } from './core/tables';
import { visible } from './core/visible';
import { type Player, playerData, type World } from './core/World';
import { friendCount } from './friends';
import { count } from './item';

const BAD_NAME = 1200011;
const SLOT_CLOSED = 1200013;
const NOTHING_TO_RENAME = 1200021;
const NOTHING_TO_DELETE = 1200022;

interface Look {
  clothesid: number[];
  name: string;
  gettime: number;
}

const looks = playerData('looks', () => ({ bySlot: {} as Record<number, Look> }));

function checkSlot(world: World, player: Player, posId: number): void {
  const slot = row('clothSave', posId);
  const standing = {
    level: levelOf(player),
    vipLevel: vipLevelOf(player),
    friends: friendCount(world, player),
    owns: (id: number) => count(player, id) > 0,
    hasPassed: (id: number) => hasPassed(player, id),
  };
  // A slot without a row gets the same refusal as one whose condition is not met.
  if (!slot || !isSlotOpen(slot.condition, standing)) throw new GameError(SLOT_CLOSED);
}

/**
 * Throws if a name is too long or has no readable text. Invisible characters are allowed: the client cuts long names,
 * and an emoji of several characters may then end in an invisible one.
 */
function checkName(name: string): void {
  // Comparing the name with its cut form leaves the length limit to `cutLookName`, so it is not
  // repeated here.
  if (!isLegible(visible(name)) || name !== cutLookName(name)) throw new GameError(BAD_NAME);
}

/** The outfits that players save under a name. */
export default feature({
  handlers: {
    get_user_image: (_world, player) => ({
      userImage: Object.entries(looks(player).bySlot).map(
        ([posId, look]) => new pb.User_image({ posId: Number(posId), ...look }),
      ),
    }),

    save_user_image(world, player, { posId, clothesid, name }) {
      checkSlot(world, player, posId);
      checkName(name);
      checkOutfit(player, clothesid);
      // The time is kept in whole seconds, and the reply carries the same value that the list of
      // looks shows later.
      const gettime = Math.floor(world.clock.now);
      looks(player).bySlot[posId] = { clothesid, name, gettime };
      return { gettime };
    },

    modify_user_image_name(_world, player, { posId, name }) {
      const look = looks(player).bySlot[posId];
      if (!look) throw new GameError(NOTHING_TO_RENAME);
      checkName(name);
      // This changes the stored object itself, so the pieces and the save time stay as they were.
      look.name = name;
      return {};
    },

    delete_user_image(_world, player, { posId }) {
      const { bySlot } = looks(player);
      if (!bySlot[posId]) throw new GameError(NOTHING_TO_DELETE);
      delete bySlot[posId];
      return {};
    },
  },
});
