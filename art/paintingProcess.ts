// A process of its own that draws: the game server never waits for it, and outlives it if the rasteriser fails.
import { readDrawings } from './draw';
import { make } from './make';
import type { Made, Wish } from './picture';

const ready = readDrawings();

process.on('message', async ({ path, patient }: Wish) => {
  await ready;
  let content: Buffer | null = null;
  let fault: unknown;
  try {
    content = await make(path, patient);
  } catch (error) {
    fault = error;
  }
  const made: Made = { content, fault, memory: process.memoryUsage.rss() };
  // Whoever asked may have ended meanwhile, which is no error.
  process.send!(made, undefined, undefined, () => {});
});
process.on('disconnect', () => process.exit());
