/*
 * Shows the newcomer packs after product 16 has been delivered.
 */
import { profile } from '#server/account';
import type { Player, World } from '#server/core/World';
import { deliver } from '#server/recharge';
import { scenes } from '../Scene';

function heHasOne(world: World, player: Player): void {
  // Set before the delivery, so that the delivery already sees this value.
  profile(player).sex = 2;
  deliver(world, player, 16);
}

export default scenes(
  { open: 'newbieGift.NewbieGiftModule', given: heHasOne },
  { packs: {}, fairy: { taps: ['.btnDetail_1'] } },
);
