// Runs the benchmarks in tools/bench: all, or one by its name, with its arguments (`npm run bench -- leaks friends`).
import { readdirSync } from 'node:fs';
import { generate } from './generate';

/**
 * The default export of each file in tools/bench. It prints its results, and returns an error message for each result
 * that is beyond its limit.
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
  // An error in one benchmark must not stop the others.
  const found = await measure(args).catch((error: Error) => [`${name} failed: ${error.stack}`]);
  faults.push(...found);
}
for (const fault of faults) console.error(`\n${fault}`);
// Exits here, since a benchmark that failed may have left its browser and server running.
process.exit(faults.length > 0 ? 1 : 0);
