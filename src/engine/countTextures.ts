import { type Texture, TexturePool } from 'pixi.js';
import { stage } from './stage';

/**
 * Counts the textures in graphics memory, to find leaks. Leaves out textures of files, because PixiJS removes them a
 * minute after they were last shown. Also leaves out the spare textures that PixiJS keeps for texts and filters: it
 * makes one for each new size, so their number grows for a while without a leak.
 */
export function countTextures(): number {
  const { _buckets: pool } = TexturePool as unknown as { _buckets: Map<unknown, Texture[]> };
  const spare = new Set([...pool.values()].flat().map(({ source }) => source));
  const staying = stage.loadedTextures.filter((source) => !source.autoGarbageCollect);
  return staying.filter((source) => !spare.has(source)).length;
}
