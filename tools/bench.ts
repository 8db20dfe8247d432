// Runs the measurements of tools/bench: all, or one by its name with what it takes (`npm run bench -- leaks friends`).
import { readdirSync } from 'node:fs';
import { generate } from './generate';

/**
 * What a file in tools/bench exports as its default. It prints what it measures, and gives a line for each figure
 * that goes beyond its limit.
 */
type Measurement = (args: string[]) => Promise<string[]>;

const FOLDER = new URL('./bench/', import.meta.url);

const known = readdirSync(FOLDER).flatMap((file) => /^(\w+)\.ts$/.exec(file)?.[1] ?? []);
const [wanted, ...args] = process.argv.slice(2);
if (wanted && !known.includes(wanted)) {
  console.error(`There is no measurement ${wanted}. There are: ${known.join(', ')}`);
  process.exit(1);
}

generate();
const faults: string[] = [];
for (const name of wanted ? [wanted] : known) {
  console.log(`\n---- ${name}`);
  const measure: Measurement = (await import(new URL(`${name}.ts`, FOLDER).href)).default;
  // One that is broken shall not hide what the others find.
  const found = await measure(args).catch((error: Error) => [
    `${name} did not run to its end: ${error.stack}`,
  ]);
  faults.push(...found);
}
for (const fault of faults) console.error(`\n${fault}`);
// A measurement that broke off has left its browser and its server open.
process.exit(faults.length > 0 ? 1 : 0);
