import { createHash } from 'node:crypto';
import { readdirSync, readFileSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';

const ROOT = fileURLToPath(new URL('../../', import.meta.url));
/** What the files below `/files/` are made from. The fonts contain the characters of all sources. */
const SOURCES = ['art', 'base', 'package-lock.json', 'res', 'rules', 'server', 'src'];

let version: string | undefined;

/**
 * Returns a hash of everything that decides the content of the files below `/files/`. Pages add it to the files' URLs,
 * so that browsers can keep the files without asking for each whether it has changed.
 */
export function filesVersion(): string {
  version ??= hashOf(SOURCES.flatMap(filesIn).sort());
  return version;
}

const filesIn = (source: string): string[] =>
  statSync(join(ROOT, source)).isFile()
    ? [source]
    : readdirSync(join(ROOT, source), { recursive: true, withFileTypes: true })
        .filter((entry) => entry.isFile())
        .map(({ parentPath, name }) => join(parentPath, name).slice(ROOT.length));

function hashOf(files: string[]): string {
  const hash = createHash('sha1');
  for (const file of files) hash.update(file).update(readFileSync(join(ROOT, file)));
  return hash.digest('base64url').slice(0, 12);
}
