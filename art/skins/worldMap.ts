import { TONES } from '../colour';
import { house } from '../emblems';
import { region } from '../places/ground';
import { puff } from '../places/growth';
import { caption, icon, panel, type Recipe, type SkinBook } from '../recipes';
import { clipped, nested, shape, sticker } from '../svg';
import { nameOf } from '../tables';

const COTTAGE = { width: 260, height: 300 };
const COTTAGE_ID = 400001;
const HOME = { entry: 9999, map: 1 };
/** What each place is known for: the part of its map that is seen from afar. */
const VIEWS: Record<number, readonly [x: number, y: number, width: number]> = {
  11: [0, 250, 1500],
  12: [560, 330, 1300],
  13: [640, 150, 1400],
  14: [1130, 0, 1470],
  15: [700, 140, 1300],
  16: [880, 10, 1500],
  17: [700, 140, 1400],
  18: [760, 100, 1400],
  9999: [1100, 500, 1500],
};
const WIDTH = 250;
const HEIGHT = 190;
const LAND =
  'M22 88 C22 36 70 12 125 12 C180 12 228 36 228 88 C228 122 182 140 125 140 C68 140 22 122 22 88 Z';
const ROCK =
  'M24 94 C40 128 74 146 92 172 C100 184 112 180 122 186 C136 180 150 186 158 168 C176 142 214 126 226 94 Z';

/** An island in the sky, with a part of a map on it. */
const island =
  (entry: number): Recipe =>
  () => {
    const [x, y, width] = VIEWS[entry];
    const land = region(entry === HOME.entry ? HOME.map : entry, [x, y, width, width * 0.62], 206, 128);
    const body =
      shape(ROCK, [TONES.wood.base, TONES.wood.line], TONES.wood.line, 3) +
      clipped(nested(land, 22, 12), `<path d="${LAND}"/>`) +
      shape(LAND, 'none', '#FFFFFF', 5);
    const cottage =
      entry === HOME.entry ? nested({ ...COTTAGE, body: house(COTTAGE_ID, 4) }, 78, 4, 98, 113) : '';
    const clouds = puff(40, 158, 0.34) + puff(212, 152, 0.28);
    return { width: WIDTH, height: HEIGHT, body: sticker(body, WIDTH, HEIGHT) + cottage + clouds };
  };

const places = Object.keys(VIEWS).map(Number);

export default {
  ...Object.fromEntries(places.map((id) => [`place_${id}`, island(id)])),
  ...Object.fromEntries(
    places.map((id) => [
      `name_${id}`,
      caption(id === HOME.entry ? '我的家园' : nameOf('map', id), 'ink', 25),
    ]),
  ),
  namePlate: panel('capsule'),
  lockPlate: panel('dark'),
  lock: icon('locked'),
} satisfies SkinBook;
