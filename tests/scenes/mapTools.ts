/*
 * Opens the two map tools, loads one footprint by its number and switches on the expansion display
 * for the first map.
 */
import { scenes } from '../Scene';

const GRID_TOOL = 'mapDrawLine.MapDrawLineModule';
const FOOTPRINT_TOOL = 'mapItemsEdit.MapItemsEditModule';

export default scenes(
  { as: 'newcomer' },
  {
    footprint: {
      open: FOOTPRINT_TOOL,
      async play(player) {
        await player.write(`${FOOTPRINT_TOOL}.txtInputID`, '400001');
        await player.tap(`${FOOTPRINT_TOOL}.btnChange`);
      },
    },
    maps: { open: GRID_TOOL },
    grid: {
      open: GRID_TOOL,
      taps: ['.mapList[0]'],
      // The path is written out in full with the tool's name, unlike the short ones in taps.
      play: (player) => player.tap(`${GRID_TOOL}.mcShowMapExpand`),
    },
  },
);
