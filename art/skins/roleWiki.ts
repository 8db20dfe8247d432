/*
 * Lists the skins of a role wiki, among them a room scene, plates and a ring for the chosen entry.
 */
import { TONES } from '../colour';
import { caption, layers, plate, type Recipe, round, type SkinBook, scene, size } from '../recipes';
import { disc } from '../svg';

/**
 * The light line is half as wide as the darker one beneath it, so 2 units of the darker line show
 * on either side.
 */
const chosen: Recipe = () => ({
  width: 90,
  height: 90,
  body: disc(45, 45, 41, 'none', TONES.pink.line, 8) + disc(45, 45, 41, 'none', TONES.pink.light, 4),
});

export default {
  'unpack/bg': scene('room'),
  left: size(72, 72, round('left', 'yellow')),
  right: size(72, 72, round('right', 'yellow')),
  plate: plate('', 'cream'),
  all: layers(plate('', 'green'), caption('全部', 'green', 26)),
  chosen,
} satisfies SkinBook;
