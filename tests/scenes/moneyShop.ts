/*
 * Shows the money shop and its privilege pages for a player who has already received one large
 * pack, delivered on the server without any payment dialog.
 */
import type { Player, World } from '#server/core/World';
import { deliver } from '#server/recharge';
import { scenes } from '../Scene';

const PACK_OF_648_YUAN = 9;

function toppedUp(world: World, player: Player): void {
  deliver(world, player, PACK_OF_648_YUAN);
}

export default scenes(
  { open: 'moneyShop.MoneyShopModule', given: toppedUp },
  {
    products: {},
    privileges: { taps: ['.btnTab'] },
    nextLevel: { taps: ['.btnTab', '.btnNext'] },
  },
);
