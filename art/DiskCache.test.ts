import { mkdtempSync, readdirSync, rmSync, utimesSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, onTestFinished, test } from 'vitest';
import { DiskCache } from './DiskCache';

test('a full cache forgets the picture that was unused for longest', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'pictures-'));
  onTestFinished(() => rmSync(folder, { recursive: true }));
  const cache = new DiskCache(folder, 25_000);
  const ask = (name: string) => cache.get(name, () => Buffer.alloc(10_000));
  for (const [second, name] of ['often', 'once'].entries()) {
    await ask(name);
    utimesSync(join(folder, name), second, second);
  }
  await ask('often');
  await ask('new');
  expect(readdirSync(folder).sort()).toEqual(['new', 'often']);
});

test('where nothing can be kept everything is made each time', async () => {
  const cache = new DiskCache('/dev/null/pictures', 25_000);
  for (const made of ['first', 'second'])
    expect(String(await cache.get('name', () => Buffer.from(made)))).toBe(made);
});
