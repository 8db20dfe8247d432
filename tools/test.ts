// Types, format and lint, then every test: in a browser page beside the code, and whole journeys.
import { spawnSync } from 'node:child_process';
import { rmSync } from 'node:fs';
import { findBrowser } from './browser';
import { generate } from './generate';
import { buildPages } from './pages';

const SCENE_FILE = /tests\/scenes\/(\w+)(\.ts)?$/;

const asked = process.argv.slice(2);
// The scenes of a feature are no test file: one test plays those that are named.
const features = asked.flatMap((filter) => SCENE_FILE.exec(filter)?.[1] ?? []);
if (features.length > 0) process.env.SCENES = features.join();
const filters = asked.map((filter) => (SCENE_FILE.test(filter) ? 'tests/scenes.test.ts' : filter));

function run(title: string, file: string, args: string[]): void {
  console.log(`\n${title}`);
  const result = spawnSync(process.execPath, ['--import', 'tsx', file, ...args], { stdio: 'inherit' });
  if (result.status !== 0) process.exit(result.status ?? 1);
}

try {
  findBrowser();
} catch (error) {
  console.error((error as Error).message);
  process.exit(1);
}
generate();
if (filters.length === 0) {
  run('Types', 'node_modules/typescript/bin/tsc', []);
  run('Format and lint', 'node_modules/@biomejs/biome/bin/biome', ['check', '--error-on-warnings']);
}
const pages = await buildPages(`test-${process.pid}`);
process.env.PAGES = pages;
// Runs at the same time would spoil one shared cache of prepared packages.
process.env.VITE_CACHE = `${pages}-cache`;
process.on('exit', () => {
  for (const folder of [pages, `${pages}-cache`]) rmSync(folder, { recursive: true, force: true });
});
run('Tests', 'node_modules/vitest/vitest.mjs', ['run', ...filters]);
