import { type Texture, TexturePool, type WebGLRenderer } from 'pixi.js';
import { stage } from './stage';

/**
 * The textures on the graphics card that stay there until somebody gives them back. Those of files are not among them,
 * since PixiJS itself sends them away a minute after they were last shown. Nor are the spare ones that it keeps for the
 * next texts and filters: it makes one for each new size, so they grow for a while although nothing is lost.
 */
export function countTextures(): number {
  const { _buckets: pool } = TexturePool as unknown as { _buckets: Map<unknown, Texture[]> };
  const spare = new Set([...pool.values()].flat().map(({ source }) => source));
  const { managedTextures } = (stage.renderer as WebGLRenderer).texture;
  const staying = managedTextures.filter((source) => source && !source.autoGarbageCollect);
  return staying.filter((source) => !spare.has(source)).length;
}
