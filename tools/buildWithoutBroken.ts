import { relative } from 'node:path';
import { stripVTControlCharacters } from 'node:util';
import { build, type InlineConfig, type Plugin } from 'vite';
import { leaveOut } from '../base/leaveOut';

const MODULE_INDEX = /\/src\/modules\/[^/]+\/index\.ts$/;

interface BuildFault {
  id?: string;
  message: string;
}

/**
 * Builds the client without modules that import a broken file. In the game, it is as if the omitted modules did not
 * exist.
 */
export async function buildWithoutBroken(config: InlineConfig & { root: string }): Promise<void> {
  /** The error of each broken module, by its index file. */
  const broken = new Map<string, string>();
  const importers = new Map<string, Set<string>>();
  const unresolved: BuildFault[] = [];
  const plugin: Plugin = {
    name: 'leave-out-modules',
    enforce: 'pre',
    load: (id) => (broken.has(id) ? 'export {};' : null),
    onLog(_, { code, id, message }) {
      // Records imports of missing files, since the bundler's own error for them does not name the importing file.
      if (code === 'UNRESOLVED_IMPORT') unresolved.push({ id, message });
    },
    moduleParsed({ id, importedIds }) {
      for (const imported of importedIds) importers.set(imported, new Set(importers.get(imported)).add(id));
    },
  };

  // Each build only reports the errors of its first failing step, so it is repeated until it finds no new ones.
  for (;;) {
    try {
      await build({ ...config, logLevel: 'silent', plugins: [plugin] });
      break;
    } catch (error) {
      const known = broken.size;
      const { errors = [] } = error as { errors?: BuildFault[] };
      for (const { id, message } of [...errors, ...unresolved]) {
        for (const index of id ? modulesThatNeed(id, importers) : []) broken.set(index, message);
      }
      if (broken.size === known) throw error;
    }
  }
  for (const [index, why] of broken) leaveOut(relative(config.root, index), stripVTControlCharacters(why));
}

function modulesThatNeed(file: string, importers: Map<string, Set<string>>): string[] {
  const needing = new Set([file]);
  for (const each of needing) for (const importer of importers.get(each) ?? []) needing.add(importer);
  return [...needing].filter((each) => MODULE_INDEX.test(each));
}
