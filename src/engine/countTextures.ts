import { type Texture, TexturePool, type WebGLRenderer } from 'pixi.js';
import { stage } from './stage';

/**
 * The textures on the graphics card, without the spare ones that PixiJS keeps for the next texts and filters: of
 * those it makes one for each new size, so they grow for a while although nothing is lost.
 */
export function countTextures(): number {
  const { _buckets: pool } = TexturePool as unknown as { _buckets: Map<unknown, Texture[]> };
  const spare = new Set([...pool.values()].flat().map(({ source }) => source));
  const { managedTextures } = (stage.renderer as WebGLRenderer).texture;
  return managedTextures.filter((source) => source && !spare.has(source)).length;
}
