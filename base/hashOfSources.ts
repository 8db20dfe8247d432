/*
 * Condenses the paths and contents of project files into a short text, so renaming a file changes
 * it just as editing does.
 */
import { createHash } from 'node:crypto';
import { readdirSync, readFileSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';

const ROOT = fileURLToPath(new URL('../', import.meta.url));

/** Returns a hash of files of this project. A folder stands for all files in it. */
export function hashOfSources(paths: readonly string[]): string {
  // Sorting makes the result independent of the order of `paths` and of directory listings.
  const hash = createHash('sha1');
  for (const file of paths.flatMap(filesIn).sort()) hash.update(file).update(readFileSync(join(ROOT, file)));
  return hash.digest('base64url').slice(0, 12);
}

/**
 * Cutting off `ROOT`, which ends in a separator, leaves paths that are the same wherever the
 * project lies.
 */
const filesIn = (path: string): string[] =>
  statSync(join(ROOT, path)).isFile()
    ? [path]
    : readdirSync(join(ROOT, path), { recursive: true, withFileTypes: true })
        .filter((entry) => entry.isFile())
        .map(({ parentPath, name }) => join(parentPath, name).slice(ROOT.length));
