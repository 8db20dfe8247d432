import { readdirSync } from 'node:fs';
import { readFile } from 'node:fs/promises';
import type { ServerResponse } from 'node:http';
import { extname, join, normalize } from 'node:path';
import { fileURLToPath } from 'node:url';
import { isDrawn, picture } from '../../art/picture';
import { ConcurrencyLimit } from './ConcurrencyLimit';
import { digestOf, sendCompressed } from './compression';
import { type Visitor, visitorOf } from './routes';
import { rowsNamed } from './tables';
import type { World } from './World';

const SHIPPED = fileURLToPath(new URL('../../res/', import.meta.url));

const TYPES: Record<string, string> = {
  '.atlas': 'application/json',
  '.jpg': 'image/webp',
  '.json': 'application/json',
  '.mp3': 'application/json',
  '.ogg': 'application/json',
  '.png': 'image/webp',
  '.sk': 'application/json',
  '.txt': 'text/plain; charset=utf-8',
  '.woff2': 'font/woff2',
};

const SOUND = /^res\/(music|sound|battle\/sound)\/[^.]+\.(mp3|ogg)$/;

const liveTables = new Map<string, (world: World) => object[]>();

/** Registers a table whose rows depend on the world's time. To be called while the module loads. */
export function handOut(table: string, rowsOf: (world: World) => object[]): void {
  liveTables.set(table, rowsOf);
}

export type Painter = typeof picture;

/** Eight at once keep all painting workers busy; 5000 waiting are more than many clients ask for at once. */
const paintLimit = new ConcurrencyLimit(8, 5000);

/** Null also if too many wait. Nothing is drawn for a client that has disconnected by its turn. */
export const drawnFor = async ({ place, hasLeft }: Visitor, path: string, paint: Painter = picture) =>
  paintLimit.areManyWaiting(place)
    ? null
    : paintLimit.run(place, async () => (hasLeft() ? null : paint(path)));

/** Serves what ships under `res/` and makes every picture, sound and font that does not. */
export async function answerFiles(
  world: World,
  path: string,
  response: ServerResponse,
  paint: Painter = picture,
): Promise<void> {
  const content =
    (await shipped(world, path)) ??
    (isDrawn(path) ? await drawnFor(visitorOf(response.req), path, paint) : null);
  // A sound that nobody makes is silence, and no fault in the page's console.
  if (content) await send(path, content, response);
  else response.writeHead(SOUND.test(path) ? 204 : 404).end();
}

/** Pictures and fonts are small already. */
const COMPRESSIBLE = /^(application|text)\//;

/** Browsers cache the file, and ask by its ETag whether it is still valid. */
async function send(path: string, content: Buffer, response: ServerResponse): Promise<void> {
  const { headers } = response.req;
  const type = TYPES[extname(path)] ?? 'application/octet-stream';
  const etag = `"${digestOf(content)}"`;
  response.setHeader('etag', etag).setHeader('cache-control', 'no-cache');
  if (headers['if-none-match'] === etag) {
    response.writeHead(304).end();
    return;
  }
  response.setHeader('content-type', type);
  if (COMPRESSIBLE.test(type)) await sendCompressed(content, response);
  else response.end(content);
}

/** Errors that mean that there is no such file; all others are faults of the machine. */
const MISSING = ['ENOENT', 'EISDIR', 'ENOTDIR', 'ENAMETOOLONG', 'ERR_INVALID_ARG_VALUE'];

async function shipped(world: World, path: string): Promise<Buffer | null> {
  const table = /^res\/config\/xls\/(\w+)\.json$/.exec(path);
  if (table) return tableText(world, table[1]);
  // A few files are asked for by their name alone.
  const file = normalize(join(SHIPPED, path.replace(/^res\//, '')));
  if (!file.startsWith(SHIPPED)) return null;
  return readFile(file).catch((error) => {
    if (MISSING.includes(error.code)) return null;
    throw error;
  });
}

/** Some file systems also find a file by other spellings of its name, and each would be cached. */
const TABLES = new Set(readdirSync(join(SHIPPED, 'config/xls')).map((file) => file.replace(/\.json$/, '')));

/** Everybody asks for them, so each is made but once, or once a second if its rows follow the world's time. */
const tableTexts = new Map<string, { time: number; text: Buffer }>();

function tableText(world: World, name: string): Buffer | null {
  if (!TABLES.has(name)) return null;
  const rowsNow = liveTables.get(name);
  const time = rowsNow ? world.clock.now : 0;
  const known = tableTexts.get(name);
  if (known?.time === time) return known.text;
  const rows = rowsNow?.(world) ?? rowsNamed(name);
  const text = rows && Buffer.from(JSON.stringify(rows));
  if (text) tableTexts.set(name, { time, text });
  return text;
}
