import { spawn } from 'node:child_process';
import { once } from 'node:events';

/** Runs a script in a process of its own, under a title. Returns whether it succeeds. */
export async function succeeds(title: string, file: string, args: string[] = []): Promise<boolean> {
  console.log(`\n${title}`);
  const imports = ['--import', 'tsx', '--import', './tools/endWithParent.mjs'];
  const child = spawn(process.execPath, [...imports, file, ...args], { stdio: 'inherit' });
  const [status] = await once(child, 'exit');
  return status === 0;
}
