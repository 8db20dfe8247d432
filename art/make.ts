import { pack } from './atlas';
import { draw } from './draw';
import { paint } from './paint';
import { areaPlaces, mapData, mapGrids } from './places/ground';
import { unpackedSkins } from './skin';

/** Data files that follow from what is drawn. */
const LISTS: [RegExp, (name: string) => unknown][] = [
  [/^unpack\.json$/, unpackedSkins],
  [/^atlas\/(\w+)\.atlas$/, (name) => ({ image: `atlas/${name}.png`, frames: pack(name).frames })],
  [/^res\/map\/map_(\d+)\/data\.json$/, (id) => mapData(Number(id))],
  [/^res\/json\/mapGrid\.json$/, mapGrids],
  [/^res\/map\/expandUI\/mapExpand\.json$/, areaPlaces],
];

/** The content of a file that is made here, or null for a path that is none of them. */
export function make(path: string): Buffer | null {
  for (const [pattern, list] of LISTS) {
    const match = pattern.exec(path);
    if (match) return Buffer.from(JSON.stringify(list(match[1])));
  }
  const atlas = /^atlas\/(\w+)\.png$/.exec(path);
  if (atlas) return paint(pack(atlas[1]).sheet);
  return /\.(png|jpg)$/.test(path) ? picture(path) : null;
}

function picture(path: string): Buffer {
  try {
    return paint(draw(path));
  } catch (error) {
    console.error(`${path} could not be drawn:`, error);
    return paint(draw('friendly.png'));
  }
}
