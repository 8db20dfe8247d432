// Checks types, format and lint.
import { generate, generateData } from './generate';
import { succeeds } from './succeeds';

generate();
generateData();
const results = [
  await succeeds('Types', 'node_modules/typescript/bin/tsc'),
  await succeeds('Format and lint', 'node_modules/@biomejs/biome/bin/biome', [
    'check',
    '--error-on-warnings',
  ]),
];
if (results.includes(false)) process.exit(1);
