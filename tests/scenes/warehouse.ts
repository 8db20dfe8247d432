/*
 * Defines the scenes of the warehouse, three of them for a newcomer who has been given 300 petals.
 */
import type { Player, World } from '#server/core/World';
import { give } from '#server/item';
import { scenes } from '../Scene';

const PETAL = 1300001;

const full = (world: World, player: Player) => give(world, player, [{ id: PETAL, cnt: 300 }]);

export default scenes(
  { open: 'warehouse.WarehouseModule' },
  {
    tip: { taps: ['.itemList[6].icon'] },
    full: { as: 'newcomer', given: full },
    selling: { as: 'newcomer', given: full, taps: ['.itemList[0].sell'] },
    upgraded: {
      as: 'newcomer',
      given: full,
      taps: ['.btnUpgrade', 'dialog.btnSure'],
      // The text must end in /350 before the scene counts as reached, so it shows the state after
      // the upgrade.
      play: (player) => player.waitForText('.txtProgress', /\/350$/),
      once: true,
    },
  },
);
