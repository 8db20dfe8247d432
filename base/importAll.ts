import { readdirSync } from 'node:fs';
import { join, relative } from 'node:path';
import { fileURLToPath, pathToFileURL } from 'node:url';
import { leaveOut } from './leaveOut';

const ROOT = fileURLToPath(new URL('..', import.meta.url));

/** Imports the files of a folder. Returns their default exports by file name, sorted. Broken files are skipped. */
export async function importAll<T>(folder: URL): Promise<Map<string, T>> {
  const found = new Map<string, T>();
  for (const name of readdirSync(folder).sort()) {
    if (!/(?<!\.test)\.ts$/.test(name)) continue;
    const file = join(fileURLToPath(folder), name);
    try {
      const module: { default?: T } = await import(/* @vite-ignore */ pathToFileURL(file).href);
      if (!module.default) throw new Error('it has no default export');
      found.set(name.slice(0, -'.ts'.length), module.default);
    } catch (error) {
      leaveOut(relative(ROOT, file), error);
    }
  }
  return found;
}
