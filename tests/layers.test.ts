import { readdirSync, readFileSync } from 'node:fs';
import { join, relative } from 'node:path';
import { fileURLToPath } from 'node:url';
import { expect, test } from 'vitest';

const SRC = fileURLToPath(new URL('../src/', import.meta.url));

const SHARED = ['#pb', '#proto', '#rules'];
const GAME = ['#clientCore', '#core', '#engine', '#ui', ...SHARED];
/** What the files of each folder may import beside each other. Features don't see each other either. */
const MAY_IMPORT: Record<string, readonly string[]> = {
  engine: ['pixi.js', '@tweenjs'],
  core: ['#core', '#engine', ...SHARED],
  ui: ['#engine'],
  clientCore: GAME,
  'modules/*': GAME,
  client: GAME,
};

test.each(Object.entries(MAY_IMPORT))('%s imports nothing from above', (layer, allowed) => {
  const folder = layer.replace('/*', '');
  const depth = layer.split('/').length;
  const homeOf = (path: string) => path.split('/').slice(0, depth).join('/');
  const files = readdirSync(join(SRC, folder), { recursive: true, encoding: 'utf8' })
    .filter((file) => /(?<!\.test)\.ts$/.test(file))
    .map((file) => `${folder}/${file}`);
  const strays = files.flatMap((file) => {
    const imports = readFileSync(join(SRC, file), 'utf8').matchAll(/\b(?:from|import)[ (]'([^']+)'/g);
    const isStray = (path: string) =>
      path.startsWith('.')
        ? homeOf(relative(SRC, join(SRC, file, '..', path))) !== homeOf(file)
        : !allowed.includes(path.split('/')[0]);
    return [...imports].filter(([, path]) => isStray(path)).map(([, path]) => `${file}: ${path}`);
  });
  expect(files).not.toEqual([]);
  expect(strays).toEqual([]);
});
