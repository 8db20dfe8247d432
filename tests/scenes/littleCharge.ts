/*
 * Shows limited small offers, reached from the main button or opened directly by number.
 */
import { pb } from '#pb';
import type { Player, World } from '#server/core/World';
import smallOffer from '#server/smallOffer';
import { scenes } from '../Scene';

function threeCountDown(world: World, player: Player): void {
  // Number 2 must stay in this list, because the named scene opens the window with it.
  for (const limitID of [1, 2, 4])
    smallOffer.handlers!.happen_little_pay_limit!(
      world,
      player,
      new pb.cs_happen_little_pay_limit({ limitID }),
    );
}

export default scenes(
  { given: threeCountDown },
  { first: { taps: ['main.btnLimit'] }, named: { open: 'littleCharge.LittleChargeModule', datum: 2 } },
);
