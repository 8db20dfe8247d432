import { readdirSync } from 'node:fs';
import { sep } from 'node:path';

/** The folders of each kind of test: those in a browser page, those in Node.js, and journeys through the whole game. */
export const TEST_FOLDERS = {
  page: ['src'],
  node: ['server', 'art', 'rules', 'proto', 'tools'],
  journeys: ['tests'],
};

export type TestKind = keyof typeof TEST_FOLDERS;

/** Returns the kinds that have a test file with one of these texts in its path, or all kinds if there is none. */
export function kindsOf(filters: readonly string[]): TestKind[] {
  const all = Object.keys(TEST_FOLDERS) as TestKind[];
  const isWanted = (path: string) => path.endsWith('.test.ts') && filters.some((text) => path.includes(text));
  const hasWanted = (folder: string) =>
    readdirSync(folder, { recursive: true, encoding: 'utf8' }).some((file) =>
      isWanted(`${folder}/${file.replaceAll(sep, '/')}`),
    );
  const wanted = all.filter((kind) => TEST_FOLDERS[kind].some(hasWanted));
  return wanted.length > 0 ? wanted : all;
}
