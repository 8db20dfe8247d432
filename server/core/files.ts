import { readdirSync } from 'node:fs';
import { readFile } from 'node:fs/promises';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { extname, join, normalize } from 'node:path';
import { fileURLToPath } from 'node:url';
import { TABLE_GROUPS, type TableGroup } from '#rules/tableGroups';
import { isDrawn, isStandIn, picture } from '../../art/picture';
import { ConcurrencyLimit } from './ConcurrencyLimit';
import { digestOf, sendCompressed } from './compression';
import { filesVersion } from './filesVersion';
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

/** Registers a table whose rows depend on the world's time. Must be called while the module loads. */
export function serveTable(table: string, rowsOf: (world: World) => object[]): void {
  liveTables.set(table, rowsOf);
}

export type Painter = typeof picture;

/**
 * Limits painting to eight jobs at once, which keep all painting workers busy, and to 5000 waiting jobs for each
 * address. Even many clients at one address need fewer.
 */
const paintLimit = new ConcurrencyLimit(8, 5000);

/** Generates a file for a client. Returns null if too many wait, or if the client disconnects before its turn. */
export const drawnFor = async ({ address, hasLeft }: Visitor, path: string, paint: Painter = picture) =>
  paintLimit.areManyWaiting(address)
    ? null
    : paintLimit.run(address, async () => (hasLeft() ? null : paint(path)));

/** Serves the files in `res/`, and generates pictures, sounds and fonts that are not there. */
export async function answerFiles(
  world: World,
  path: string,
  response: ServerResponse,
  paint: Painter = picture,
): Promise<void> {
  const content =
    (await shipped(world, path)) ??
    (isDrawn(path) ? await drawnFor(visitorOf(response.req), path, paint) : null);
  // For a missing sound, sends status 204. The browser would show a 404 as an error in its console.
  if (content) await send(path, content, response);
  else response.writeHead(SOUND.test(path) ? 204 : 404).end();
}

/** Types that are compressed. Pictures and fonts are small already. */
const COMPRESSIBLE = /^(application|text)\//;

/** Browsers keep a file for a year without asking, since its URL changes with each upgrade. */
const KEPT = 'max-age=31536000';

/** Whether the file stays the same as long as the URL has the present version. */
function isKept(path: string, { url = '' }: IncomingMessage): boolean {
  const [, version] = url.split('?v=');
  return version !== undefined && version === filesVersion() && !liveTables.has(tableIn(path) ?? '');
}

/** Sends a file. Browsers cache it. Without a version in the URL, they ask by its ETag whether it is still valid. */
async function send(path: string, content: Buffer, response: ServerResponse): Promise<void> {
  const { headers } = response.req;
  const type = TYPES[extname(path)] ?? 'application/octet-stream';
  const etag = `"${digestOf(content)}"`;
  const isLasting = isKept(path, response.req) && !isStandIn(content);
  response.setHeader('etag', etag).setHeader('cache-control', isLasting ? KEPT : 'no-cache');
  if (headers['if-none-match'] === etag) {
    response.writeHead(304).end();
    return;
  }
  response.setHeader('content-type', type);
  if (COMPRESSIBLE.test(type)) await sendCompressed(content, response);
  else response.end(content);
}

/** Error codes that mean that there is no such file. All other errors are reported. */
const MISSING = ['ENOENT', 'EISDIR', 'ENOTDIR', 'ENAMETOOLONG', 'ERR_INVALID_ARG_VALUE'];

const groupIn = (path: string) => /^res\/config\/tables\/(\w+)\.json$/.exec(path)?.[1];
const tableIn = (path: string) => /^res\/config\/xls\/(\w+)\.json$/.exec(path)?.[1];

async function shipped(world: World, path: string): Promise<Buffer | null> {
  const table = tableIn(path);
  if (table) return tableText(world, table);
  const group = groupIn(path);
  if (group) return groupText(world, group);
  // A few files are requested without `res/` in the path.
  const file = normalize(join(SHIPPED, path.replace(/^res\//, '')));
  if (!file.startsWith(SHIPPED)) return null;
  return readFile(file).catch((error) => {
    if (MISSING.includes(error.code)) return null;
    throw error;
  });
}

const groupTexts = new Map<string, Buffer>();

/** Returns the tables of a group by the paths of their own files, or null if there is no such group. */
function groupText(world: World, name: string): Buffer | null {
  if (!Object.hasOwn(TABLE_GROUPS, name)) return null;
  const known = groupTexts.get(name);
  if (known) return known;
  const lasting = TABLE_GROUPS[name as TableGroup].filter((table) => !liveTables.has(table));
  const parts = lasting.map((table) => `"res/config/xls/${table}.json":${tableText(world, table) ?? 'null'}`);
  const text = Buffer.from(`{${parts}}`);
  groupTexts.set(name, text);
  return text;
}

/** All table names. Some file systems ignore case: without this list, each spelling of a name would be cached. */
const TABLES = new Set(readdirSync(join(SHIPPED, 'config/xls')).map((file) => file.replace(/\.json$/, '')));

/**
 * Cache of the tables as JSON, because every client loads them. Tables that depend on the time are cached for a second.
 */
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
