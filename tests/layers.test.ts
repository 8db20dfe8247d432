/*
 * Checks the architecture by reading source files as text, without running them. The first test
 * compares the imports of each folder with a list of what it may use. The other tests build an
 * import graph of clientCore, follow it to find which files reach each other, and use these
 * circles to limit coupling and to rule out load-order failures.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { sep } from 'node:path';
import { join, relative } from 'node:path/posix';
import { fileURLToPath } from 'node:url';
import { describe, expect, test } from 'vitest';

const SRC = fileURLToPath(new URL('../src/', import.meta.url));

/** Returns the source files in a folder of `src`, without tests. */
const sourcesIn = (folder: string) =>
  readdirSync(join(SRC, folder), { recursive: true, encoding: 'utf8' })
    .filter((file) => /(?<!\.test)\.ts$/.test(file))
    .map((file) => file.replaceAll(sep, '/'));

const SHARED = ['#pb', '#proto', '#rules'];
const GAME = ['#clientCore', '#core', '#engine', '#ui', ...SHARED];
/** What the files of each folder can import from outside of it. A feature cannot import another one. */
const MAY_IMPORT: Record<string, readonly string[]> = {
  engine: ['pixi.js', '@tweenjs'],
  core: ['#core', '#engine', ...SHARED],
  ui: ['#engine'],
  clientCore: GAME,
  'modules/*': GAME,
  client: GAME,
};

test.each(Object.entries(MAY_IMPORT))('%s does not import from higher layers', (layer, allowed) => {
  const folder = layer.replace('/*', '');
  const depth = layer.split('/').length;
  const homeOf = (path: string) => path.split('/').slice(0, depth).join('/');
  const files = sourcesIn(folder).map((file) => `${folder}/${file}`);
  const strays = files.flatMap((file) => {
    // Matches static, bare and dynamic imports alike, including those of types, but only with
    // single quotes.
    const imports = readFileSync(join(SRC, file), 'utf8').matchAll(/\b(?:from|import)[ (]'([^']+)'/g);
    const isStray = (path: string) =>
      path.startsWith('.')
        ? homeOf(relative(SRC, join(SRC, file, '..', path))) !== homeOf(file)
        : !allowed.includes(path.split('/')[0]);
    return [...imports].filter(([, path]) => isStray(path)).map(([, path]) => `${file}: ${path}`);
  });
  // An empty list would let the next check pass without testing anything.
  expect(files).not.toEqual([]);
  expect(strays).toEqual([]);
});

describe('clientCore', () => {
  /** Folders that all features use. */
  const GROUND = /^(alert|config|data|debug|frame|unlock)\//;
  /** Limit on files that import each other in a circle. The map and its items need this many. Use an event instead. */
  const LARGEST_CIRCLE = 6;

  const sources = new Map(
    sourcesIn('clientCore').map((file) => [
      file.slice(0, -'.ts'.length),
      readFileSync(join(SRC, 'clientCore', file), 'utf8'),
    ]),
  );
  /** Imports of types are left out, since they do not exist at run time. */
  const imports = [...sources].flatMap(([file, source]) =>
    [...source.matchAll(/^(?:import|export) (?!type )([^;]*?) from '(#clientCore\/|\.)([^']+)'/gm)].map(
      ([, names, start, path]) => ({
        file,
        names,
        from: start === '.' ? join(file, '..', start + path) : path,
      }),
    ),
  );
  const needs = new Map(
    [...sources.keys()].map((start) => {
      // A Set also visits entries that are added during its loop, so this collects everything
      // reachable. With a importing b and b importing a, the set grows from a to a and b, then
      // stops.
      const found = new Set([start]);
      for (const each of found) for (const { file, from } of imports) if (file === each) found.add(from);
      return [start, found];
    }),
  );
  // Files are in one circle if each reaches the other. A file reaches itself, so one without a
  // circle yields a length of 1, and the limit counts the file too.
  const circleOf = (file: string) => [...needs.get(file)!].filter((other) => needs.get(other)?.has(file));

  test('folders that all features use do not import features', () => {
    const ofGround = imports.filter(({ file }) => GROUND.test(file));
    expect(ofGround).not.toEqual([]);
    expect(ofGround.filter(({ from }) => !GROUND.test(from))).toEqual([]);
  });

  test('no class extends another one of the same import circle, as its base class may not be loaded yet', () => {
    const inheriting = imports.filter(({ file, names }) =>
      [...sources.get(file)!.matchAll(/\bclass \w+(?:<.*>)? extends (\w+)/g)].some(([, base]) =>
        names.split(/\W+/).includes(base),
      ),
    );
    expect(inheriting).not.toEqual([]);
    expect(inheriting.filter(({ file, from }) => circleOf(file).includes(from))).toEqual([]);
  });

  test('import circles stay small', () => {
    // Finding the circle itself, not just a yes or no, makes a failure show its files.
    const circles = [...sources.keys()].map(circleOf);
    expect(circles.find((circle) => circle.length > LARGEST_CIRCLE)).toBeUndefined();
  });
});
