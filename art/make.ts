import { pathsAhead } from './ahead';
import { pack } from './atlas';
import { catalogue } from './catalogue';
import { draw } from './draw';
import { paint } from './paint';
import { areaPlaces, mapGrids } from './places/areas';
import { mapData } from './places/ground';
import { skeleton, skeletonSheet } from './skeletons/skeleton';
import { skin, skinsOf, unpackedSkins } from './skin';
import { record } from './sound/record';
import { scoreOf } from './sound/scoreOf';

/** Data files that follow from what is drawn. */
const LISTS: [RegExp, (name: string) => unknown][] = [
  [/^unpack\.json$/, unpackedSkins],
  [/^ahead\.json$/, pathsAhead],
  [/^atlas\/([\w/]+)\.atlas$/, (name) => ({ image: `atlas/${name}.png`, frames: skinAtlas(name).frames })],
  [/^(.+\.sk)$/, skeleton],
  [/^res\/json\/clothItemInfo\.json$/, catalogue],
  [/^res\/json\/newClothItemInfo\.json$/, () => ({})],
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
  if (/\.(png|jpg)$/.test(path)) return picture(path);
  const score = scoreOf(path);
  return score ? record(score) : null;
}

/** All skins of a folder on one sheet. */
const skinAtlas = (folder: string) =>
  pack(Object.fromEntries(skinsOf(folder).map((path) => [path, skin(path)])));

function drawingOf(path: string) {
  const atlas = /^atlas\/([\w/]+)\.png$/.exec(path);
  if (atlas) return skinAtlas(atlas[1]).sheet;
  return path.endsWith('.sk.png') ? skeletonSheet(path.slice(0, -'.png'.length)) : draw(path);
}

function picture(path: string): Buffer {
  try {
    return paint(drawingOf(path));
  } catch (error) {
    console.error(`${path} could not be drawn:`, error);
    return paint(draw('friendly.png'));
  }
}
