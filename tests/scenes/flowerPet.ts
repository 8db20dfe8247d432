import { PetCard } from '#rules/flowerPet';
import type { Player, World } from '#server/core/World';
import { holdPetCard } from '#server/flowerPet';
import { scenes } from '../Scene';

const seasonCard = (world: World, player: Player) => holdPetCard(world, player, PetCard.SEASON);

export default scenes(
  { open: 'flowerPet.FlowerPetModule' },
  {
    talking: { taps: ['.petView.imgBG'] },
    monthCard: { taps: ['.btnShow'] },
    withCard: { given: seasonCard },
    yearCard: { given: seasonCard, datum: 'show' },
  },
);
