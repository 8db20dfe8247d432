/*
 * Shows the flower pet window without a card, and again for a player whose season card and first
 * interaction were set up directly on the server.
 */
import { pb } from '#pb';
import { PetCard } from '#rules/flowerPet';
import type { Player, World } from '#server/core/World';
import flowerPet, { givePetCard } from '#server/flowerPet';
import { scenes } from '../Scene';

function fedWithSeasonCard(world: World, player: Player): void {
  givePetCard(world, player, PetCard.SEASON);
  // Goes straight to the server handler, after the card is given, so the interaction runs with the
  // card already held.
  flowerPet.handlers!.flower_baby_interaction!(world, player, new pb.cs_flower_baby_interaction({ type: 1 }));
}

export default scenes(
  { open: 'flowerPet.FlowerPetModule' },
  {
    talking: { taps: ['.petView.imgBG'] },
    monthCard: { taps: ['.btnShow'] },
    withCard: { given: fedWithSeasonCard },
    yearCard: { given: fedWithSeasonCard, datum: 'show' },
  },
);
