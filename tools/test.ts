// Types, format and lint, then every test: in a browser page beside the code, and whole journeys.
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { rmSync } from 'node:fs';
import { resolve } from 'node:path';
import { findBrowser } from './browser';
import { generate, generateData } from './generate';
import { startPainter } from './painter';
import { kindsOf } from './testKinds';

const SCENE_FILE = /tests\/scenes\/(\w+)(\.ts)?$/;

const asked = process.argv.slice(2);
// The scenes of a feature are no test file: one test plays those that are named.
const features = asked.flatMap((filter) => SCENE_FILE.exec(filter)?.[1] ?? []);
if (features.length > 0) process.env.SCENES = features.join();
const filters = asked.map((filter) => (SCENE_FILE.test(filter) ? 'tests/scenes.test.ts' : filter));

async function run(title: string, file: string, args: string[]): Promise<void> {
  console.log(`\n${title}`);
  const child = spawn(process.execPath, ['--import', 'tsx', file, ...args], { stdio: 'inherit' });
  const [status] = await once(child, 'exit');
  if (status !== 0) process.exit(status ?? 1);
}

try {
  findBrowser();
} catch (error) {
  console.error((error as Error).message);
  process.exit(1);
}
generate();
generateData();
if (filters.length === 0) {
  await run('Types', 'node_modules/typescript/bin/tsc', []);
  await run('Format and lint', 'node_modules/@biomejs/biome/bin/biome', ['check', '--error-on-warnings']);
}
// Only what the wanted tests need is prepared.
const kinds = kindsOf(filters);
process.env.TEST_KINDS = kinds.join();
if (kinds.some((kind) => kind !== 'node')) await startPainter();
// Runs at the same time would spoil one shared cache of prepared packages.
const cache = resolve(`dist/test-${process.pid}-cache`);
process.env.VITE_CACHE = cache;
process.on('exit', () => rmSync(cache, { recursive: true, force: true }));
await run('Tests', 'node_modules/vitest/vitest.mjs', ['run', ...filters]);
if (filters.length > 0) console.log('Types and style were not checked: only a run of all tests does that.');
