/*
 * Shows the wardrobe's tabs for a player who owns a set of suits, then saves and renames a look.
 * The tabs are found by the number that ends their path.
 */
import type { Player, World } from '#server/core/World';
import { give } from '#server/item';
import { asMan } from '../asMan';
import { scenes } from '../Scene';

const SUITS = [2100011, 2100012, 2100017, 2100020, 2100033, 2100062, 2100066, 2100073, 2100147];
/**
 * Scenes append a tab's number, as in '.clothPanel.boxTabCon.1002'.
 */
const TABS = '.clothPanel.boxTabCon';

function collects(world: World, player: Player): void {
  give(
    world,
    player,
    SUITS.map((id) => ({ id, cnt: 1 })),
  );
}

export default scenes(
  { open: 'clothChange.ClothChangeModule', given: collects },
  {
    hair: { taps: ['.clothPanel.clothList[1]'] },
    jewellery: { taps: [`${TABS}.1001`, '.clothPanel.clothList[0]'] },
    suits: { taps: [`${TABS}.1002`, '.clothPanel.suitList[2]'] },
    looks: { taps: [`${TABS}.55555`, '.clothPanel.dapeiList[0]'] },
    saved: { taps: [`${TABS}.1002`, '.clothPanel.suitList[0]', '.clothPanel.imgOk'], once: true },
    rename: {
      taps: [`${TABS}.55555`, '.clothPanel.dapeiList[0]', '.clothPanel.dapeiList[0].btnEdit'],
      once: true,
    },
    man: {
      // This setup replaces the shared one, so it has to give the suits itself, and does so once
      // the player is a man.
      given(world, player) {
        asMan(world, player);
        collects(world, player);
      },
      taps: ['.clothPanel.clothList[0]', `${TABS}.1002`, '.clothPanel.suitList[3]'],
    },
  },
);
