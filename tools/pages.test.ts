import { readdirSync, readFileSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { expect, onTestFinished, test } from 'vitest';
import { buildPages } from './pages';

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
