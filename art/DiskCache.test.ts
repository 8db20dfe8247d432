/*
 * Runs DiskCache against real files: which picture goes when space runs out, and whether pictures
 * still arrive when nothing can be stored.
 */
import { mkdtempSync, readdirSync, rmSync, utimesSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, onTestFinished, test } from 'vitest';
import { DiskCache } from './DiskCache';

test('a full cache deletes the least recently used picture', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'pictures-'));
  onTestFinished(() => rmSync(folder, { recursive: true }));
  // Room for two pictures of 10,000 bytes, but not for three.
  const cache = new DiskCache(folder, 25_000);
  const ask = (name: string) => cache.get(name, () => Buffer.alloc(10_000));
  for (const [second, name] of ['often', 'once'].entries()) {
    await ask(name);
    // Makes 'often' the older file, at second 0 against 1, so only its next request can save it.
    utimesSync(join(folder, name), second, second);
  }
  await ask('often');
  await ask('new');
  expect(readdirSync(folder).sort()).toEqual(['new', 'often']);
});

test('without a writable folder, everything is made again each time', async () => {
  // A folder cannot be created below package.json, which is a file.
  const cache = new DiskCache('package.json/pictures', 25_000);
  for (const made of ['first', 'second'])
    expect(String(await cache.get('name', () => Buffer.from(made)))).toBe(made);
});
