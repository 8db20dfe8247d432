// Checks types, format and lint, then runs all tests. With arguments, runs only the test files whose paths match.
import { existsSync, mkdirSync, readFileSync, rmSync } from 'node:fs';
import { resolve } from 'node:path';
import { findBrowser } from './browser';
import { startPainter } from './painter';
import { succeeds } from './succeeds';
import { kindsOf } from './testKinds';

/** Maximum number of failed test files that are run again. If more files fail, the reason is hardly a slow machine. */
const MAX_REPEATED_FILES = 3;
/** Matches a scene file. On Windows, the Tab key completes its path with backslashes. */
const SCENE_FILE = /tests[\\/]scenes[\\/](\w+)(\.ts)?$/;

const args = process.argv.slice(2);
// Files in tests/scenes have no tests of their own. `scenes.test.ts` plays the scenes of the features in `SCENES`.
const features = args.flatMap((filter) => SCENE_FILE.exec(filter)?.[1] ?? []);
if (features.length > 0) process.env.SCENES = features.join();
const filters = args.map((filter) => (SCENE_FILE.test(filter) ? 'tests/scenes.test.ts' : filter));

const test = (title: string, files: string[]) =>
  succeeds(title, 'node_modules/vitest/vitest.mjs', ['run', ...files]);

try {
  findBrowser();
} catch (error) {
  console.error((error as Error).message);
  process.exit(1);
}
// Ends this process if it finds an error.
if (filters.length === 0) await import('./check');
// Prepares only the kinds of tests that the command's arguments select.
const kinds = kindsOf(filters);
process.env.TEST_KINDS = kinds.join();
if (kinds.some((kind) => kind !== 'node')) await startPainter();
// Each run has its own folder, since runs at the same time would spoil a shared cache of prepared packages.
const folder = resolve(`dist/test-${process.pid}`);
mkdirSync(folder, { recursive: true });
process.on('exit', () => rmSync(folder, { recursive: true, force: true }));
const failures = `${folder}/failures.json`;
process.env.VITE_CACHE = `${folder}/cache`;
process.env.FAILED_FILES = failures;
// A slow or busy machine can make tests fail. So a complete run retries them, and one of selected files does not.
const isComplete = filters.length === 0;
if (isComplete) process.env.TEST_RETRIES = '2';
if (!(await test('Tests', filters))) {
  const failed: string[] = existsSync(failures) ? JSON.parse(readFileSync(failures, 'utf8')) : [];
  // A few failed files are then run again, without other tests beside them.
  const mayRepeat = isComplete && failed.length > 0 && failed.length <= MAX_REPEATED_FILES;
  if (!mayRepeat || !(await test('The files that failed, by themselves', failed))) process.exit(1);
}
if (filters.length > 0) console.log('Types and style were not checked: npm run check does that.');
