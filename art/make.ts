import { pathsAhead } from './ahead';
import { pack } from './atlas';
import { catalogue } from './catalogue';
import { draw } from './draw';
import { font } from './fonts';
import { CAPTION_COMPRESSION, PHOTO_COMPRESSION, paint } from './paint';
import { areaPlaces, mapGrids } from './places/areas';
import { mapData } from './places/ground';
import { skeleton, skeletonSheet } from './skeletons/skeleton';
import { skin, skinsOf, unpackedSkins } from './skin';
import { scoreOf } from './sound/scoreOf';

/** Data files that are generated from the drawings. */
const DATA_FILES: [RegExp, (name: string) => unknown][] = [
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

/**
 * Returns the content of a generated file, or null if the path is not one of them. Good compression is slow, so only a
 * patient caller causes it. Other callers get a well-compressed picture only from the cache.
 */
export async function make(path: string, patient = false): Promise<Buffer | null> {
  for (const [pattern, list] of DATA_FILES) {
    const match = pattern.exec(path);
    if (match) return Buffer.from(JSON.stringify(list(match[1])));
  }
  if (/\.(png|jpg)$/.test(path)) return paintPath(path, patient);
  const face = /^fonts\/(\w+)\.woff2$/.exec(path);
  if (face) return font(face[1]);
  const score = scoreOf(path);
  return score ? Buffer.from(JSON.stringify(score, shorten)) : null;
}

/** Shortens the numbers in scores to five decimals. The difference is inaudible. */
const shorten = (_: string, value: unknown) => (typeof value === 'number' ? Number(value.toFixed(5)) : value);

/** Larger skins would take up most of a sheet, so clients load them alone. */
const MAX_SIDE = 1024;
const MAX_AREA = 400_000;

/** The skins of a folder on one sheet. */
function skinAtlas(folder: string) {
  const skins = skinsOf(folder).map((path) => [path, skin(path)] as const);
  const small = skins.filter(
    ([, { width, height }]) => Math.max(width, height) <= MAX_SIDE && width * height <= MAX_AREA,
  );
  return pack(Object.fromEntries(small));
}

function paintPath(path: string, patient: boolean): Promise<Buffer> {
  const atlas = /^atlas\/([\w/]+)\.png$/.exec(path);
  if (atlas) return paint(skinAtlas(atlas[1]).sheet, CAPTION_COMPRESSION, patient);
  const drawing = path.endsWith('.sk.png') ? skeletonSheet(path.slice(0, -'.png'.length)) : draw(path);
  return paint(drawing, PHOTO_COMPRESSION, patient);
}
