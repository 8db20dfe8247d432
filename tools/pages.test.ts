import { mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, onTestFinished, test } from 'vitest';
import { GameServer } from '#server/core/GameServer';
import { buildPages, builtPages } from './pages';

test("a player's build has the game, but neither the door for tests nor the gallery's samples", async () => {
  const folder = await buildPages(`players-${process.pid}`, false);
  onTestFinished(() => rmSync(folder, { recursive: true }));
  const scripts = readdirSync(join(folder, 'assets')).filter((name) => name.endsWith('.js'));
  const code = scripts.map((name) => readFileSync(join(folder, 'assets', name), 'utf8')).join('');
  const present = ['FriendMainModule', 'SeedModule', 'MeadowModule', 'reachStill'].filter((name) =>
    code.includes(name),
  );
  expect(present).toEqual(['FriendMainModule']);
});

test.each([
  ['gzip, br', 'br'],
  ['gzip, br;q=0', 'gzip'],
  ['identity', null],
  ['gzip;q=0, identity', null],
])('whoever takes %s gets a page as %s', async (wanted, given) => {
  const folder = mkdtempSync(join(tmpdir(), 'pages-'));
  writeFileSync(join(folder, 'index.html'), 'the garden');
  const server = await GameServer.start({ pages: builtPages(folder, false) });
  onTestFinished(async () => {
    await server.stop();
    rmSync(folder, { recursive: true });
  });
  const page = await fetch(`http://127.0.0.1:${server.port}/`, { headers: { 'accept-encoding': wanted } });
  expect([page.headers.get('content-encoding'), await page.text()]).toEqual([given, 'the garden']);
});
