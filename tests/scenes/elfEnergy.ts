/*
 * Shows the elves' energy after some was spent, and full without that setup.
 */
import type { Player, World } from '#server/core/World';
import { takeWithEnergy } from '#server/elfEnergy';
import { scenes } from '../Scene';

/**
 * The empty list takes no goods, so the call spends 63 energy alone.
 */
const spent = (world: World, player: Player) => takeWithEnergy(world, player, [], 63);

export default scenes(
  { open: 'elfEnergy.ElfEnergyModule', as: 'newcomer', given: spent },
  {
    orbs: {},
    explained: { taps: ['.btnDetail'] },
    refill: { taps: ['.elf_0.btn'] },
    petCard: { taps: ['.elf_1.btn'] },
    tasks: { taps: ['.elf_2.btn'] },
    full: { given: undefined },
  },
);
