// Draws in a process of its own, so that the game server never waits for a drawing, and survives a crash of the
// rasteriser.
import { make } from './make';
import { readDrawings } from './pathRules';
import type { PaintReply, PaintRequest } from './picture';

const ready = readDrawings();

process.on('message', async ({ path, patient }: PaintRequest) => {
  await ready;
  let content: Buffer | null = null;
  let fault: unknown;
  try {
    content = await make(path, patient);
  } catch (error) {
    fault = error;
  }
  const made: PaintReply = { content, fault, memory: process.memoryUsage.rss() };
  // Ignores errors, since the server may have ended meanwhile.
  process.send!(made, undefined, undefined, () => {});
});
process.on('disconnect', () => process.exit());
