/*
 * Defines the scenes of the world map, including a journey away from it.
 */
import { scenes } from '../Scene';

export default scenes(
  { open: 'worldMap.WorldMapModule' },
  {
    open: {},
    travelling: { taps: ['.map_11'], play: (player) => player.waitFor('main.btnWareHouse'), once: true },
    locked: { as: 'newcomer' },
  },
);
