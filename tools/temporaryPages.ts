import { rmSync } from 'node:fs';
import { buildPages } from './pages';

/** Builds the client into a folder that is deleted when this process ends. */
export async function temporaryPages(name: string): Promise<string> {
  const folder = await buildPages(`${name}-${process.pid}`, true);
  process.on('exit', () => rmSync(folder, { recursive: true, force: true }));
  return folder;
}
