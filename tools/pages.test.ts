/*
 * Checks what a build for players contains and how a built folder is served: the choice of
 * compression, the cache headers and a failed compression. Only the first test runs a real build.
 * The others write one file into a temporary folder and ask a real `GameServer` for it over HTTP.
 */
import { mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { brotliCompress } from 'node:zlib';
import { expect, onTestFinished, test, vi } from 'vitest';
import { GameServer } from '#server/core/GameServer';
import { buildPages, builtPages } from './pages';

test("a build for players has neither the script for tests nor the gallery's sample modules", async () => {
  const folder = await buildPages(`players-${process.pid}`, false);
  onTestFinished(() => rmSync(folder, { recursive: true }));
  const scripts = readdirSync(join(folder, 'assets')).filter((name) => name.endsWith('.js'));
  const code = scripts.map((name) => readFileSync(join(folder, 'assets', name), 'utf8')).join('');
  // `FriendMainModule` must be found. Otherwise the test would also pass if it had read no code at
  // all.
  const present = ['FriendMainModule', 'SeedModule', 'MeadowModule', 'reachStill'].filter((name) =>
    code.includes(name),
  );
  expect(present).toEqual(['FriendMainModule']);
});

// Vitest moves this call above the imports, so the server's compression code gets the spied
// functions too. They still do their real work unless a test replaces them.
vi.mock('node:zlib', { spy: true });

/** Serves a build with one file. Returns a function that fetches it and accepts the given encodings. */
async function served(name: string, text: string) {
  const folder = mkdtempSync(join(tmpdir(), 'pages-'));
  // Must come before `builtPages`, which reads the whole folder when it is called.
  writeFileSync(join(folder, name), text);
  const server = await GameServer.start({ pages: builtPages(folder, false) });
  onTestFinished(async () => {
    await server.stop();
    rmSync(folder, { recursive: true });
  });
  return (wanted: string) =>
    fetch(`http://127.0.0.1:${server.port}/${name}`, { headers: { 'accept-encoding': wanted } });
}

// The order in the header does not decide: `br` wins although `gzip` comes first. A weight of
// `q=0` forbids an encoding.
test.each([
  ['gzip, br', 'br'],
  ['gzip, br;q=0', 'gzip'],
  ['identity', null],
  ['gzip;q=0, identity', null],
])('a page for accept-encoding "%s" has the content-encoding %s', async (wanted, given) => {
  const page = await (await served('index.html', 'the garden'))(wanted);
  // `fetch` unpacks the body but keeps the header, so the text is the same for each encoding.
  expect([page.headers.get('content-encoding'), await page.text()]).toEqual([given, 'the garden']);
});

test('browsers keep the files of a page without asking, except tables that depend on the time', async () => {
  // The page needs a `</title>`, after which the version is inserted, and a quoted path under
  // `/web/`, which gets `?v=` with the same version.
  const page = await (await served('index.html', '<title>花园</title><img src="/web/logo.svg">'))('identity');
  const text = await page.text();
  const [, version] = /content="(.+?)"/.exec(text)!;
  expect(text).toContain(`"/web/logo.svg?v=${version}"`);
  const askAgain = async (path: string) => {
    const file = await fetch(new URL(`/files/res/config/${path}.json?v=${version}`, page.url));
    return file.headers.get('cache-control') === 'no-cache';
  };
  const files = ['xls/shop', 'tables/garden', 'xls/eventControl'];
  expect(await Promise.all(files.map(askAgain))).toEqual([false, false, true]);
});

test('if a script cannot be compressed, browsers do not cache the error, and the next request gets it', async () => {
  const get = await served('script.js', 'the pond');
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  // Fails one call only. The callback is the last argument, with or without options before it.
  vi.mocked(brotliCompress).mockImplementationOnce((...args: unknown[]) =>
    (args.at(-1) as (error: Error) => void)(new Error('no memory')),
  );
  const [failed, next] = [await get('br'), await get('br')];
  // `builtPages` sets a `max-age` of a year before it compresses, so that header must be gone from
  // the error response.
  expect([failed.status, failed.headers.get('cache-control'), log.mock.calls.length]).toEqual([500, null, 1]);
  expect([next.status, await next.text()]).toEqual([200, 'the pond']);
});
