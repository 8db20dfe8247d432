/*
 * Fails if a JSON file under res has a character that neither font of lettering.ts contains, since
 * it would be drawn as a box.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { canWrite } from './lettering';

const RES = new URL('../res/', import.meta.url);

test('the fonts have every character of the tables and stories', () => {
  // The Set keeps whole code points, once per file, and whitespace needs no glyph.
  const lacking = readdirSync(RES, { recursive: true, encoding: 'utf8' })
    .filter((file) => file.endsWith('.json'))
    .flatMap((file) =>
      [...new Set(readFileSync(new URL(file, RES), 'utf8').replace(/\s/g, ''))]
        .filter((character) => !canWrite(character))
        .map((character) => `${file}: ${character}`),
    );
  expect(lacking).toEqual([]);
});
