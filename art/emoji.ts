import { closeSync, openSync, readFileSync, readSync, statSync } from 'node:fs';
import { createRequire } from 'node:module';
import { fileURLToPath } from 'node:url';
import { hash } from '#rules/random';
import { oklch, toOklch } from './colour';
import { DiskCache } from './DiskCache';

const FILE = createRequire(import.meta.url).resolve('@iconify-json/fluent-emoji/icons.json');
const cache = new DiskCache(fileURLToPath(new URL('../.cache/emoji/', import.meta.url)), 1_000_000);

/** Start and end of each illustration in the package's file, which is too large to keep in memory. */
let places: Record<string, [start: number, end: number]> | undefined;

function findPlaces(): Record<string, [number, number]> {
  const index = `${statSync(FILE).size}.json`;
  const kept = cache.find(index);
  if (kept) return JSON.parse(String(kept));
  const found = scan(readFileSync(FILE));
  cache.keep(index, Buffer.from(JSON.stringify(found)));
  return found;
}

/**
 * Finds the start and end of each entry. An entry begins on a line with two tabs and a quotation mark, and ends before
 * the next such line.
 */
function scan(content: Buffer): Record<string, [number, number]> {
  const found: Record<string, [number, number]> = {};
  const entry = '\n\t\t"';
  const end = content.indexOf('\n\t}');
  for (let start = content.indexOf(entry); start !== -1 && start < end; ) {
    const next = content.indexOf(entry, start + 1);
    const stop = next === -1 || next > end ? end : next;
    const name = content.toString('utf8', start + entry.length, content.indexOf('"', start + entry.length));
    found[name] = [start, stop];
    start = next;
  }
  return found;
}

const bodies = new Map<string, string>();

function load(name: string): string {
  let body = bodies.get(name);
  if (body === undefined) {
    const place = hasEmoji(name) && places?.[name];
    if (!place) throw new Error(`There is no emoji "${name}".`);
    const bytes = Buffer.alloc(place[1] - place[0]);
    const file = openSync(FILE, 'r');
    readSync(file, bytes, 0, bytes.length, place[0]);
    closeSync(file);
    const entry = JSON.parse(`{${bytes.toString('utf8').trim().replace(/,$/, '')}}`);
    body = String(entry[name].body);
    bodies.set(name, body);
  }
  return body;
}

export function hasEmoji(name: string): boolean {
  places ??= findPlaces();
  return Object.hasOwn(places, name);
}

/** An illustration of the emoji set in a square. `turn` shifts the hue of all its colours, in degrees. */
export function emoji(name: string, x: number, y: number, size: number, turn = 0): string {
  const prefix = `e${hash(name + turn).toString(36)}`;
  // The set's inner shadows multiply their opacity by 127, which makes hard edges. Here, the edges stay smooth.
  const body = load(name)
    .replaceAll('0 0 0 127 0', '0 0 0 1 0')
    .replace(/#([0-9a-fA-F]{6}|[0-9a-fA-F]{3})\b/g, (colour) => (turn ? turned(colour, turn) : colour))
    .replace(/id="([^"]+)"/g, `id="${prefix}$1"`)
    .replace(/url\(#([^)]+)\)/g, `url(#${prefix}$1)`)
    .replace(/href="#([^"]+)"/g, `href="#${prefix}$1"`);
  return `<svg x="${x}" y="${y}" width="${size}" height="${size}" viewBox="0 0 32 32">${body}</svg>`;
}

function turned(colour: string, turn: number): string {
  const full = colour.length === 4 ? `#${[...colour.slice(1)].map((each) => each + each).join('')}` : colour;
  const [lightness, chroma, hue] = toOklch(full);
  return chroma < 0.02 ? colour : oklch(lightness, chroma, (hue + turn + 360) % 360);
}
