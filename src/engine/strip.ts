import { Rectangle, Texture } from 'pixi.js';

const cut = new WeakMap<Texture, Map<string, Texture>>();

/** Returns one picture from a texture that holds equal pictures in rows and columns. `index` counts row by row. */
export function pictureOf(texture: Texture, columns: number, rows: number, index: number): Texture {
  if (columns * rows <= 1) return texture;
  let parts = cut.get(texture);
  if (!parts) {
    parts = new Map();
    cut.set(texture, parts);
  }
  const key = `${columns} ${rows} ${index}`;
  let part = parts.get(key);
  if (!part) {
    const { x, y, width, height } = texture.frame;
    const partWidth = width / columns;
    const partHeight = height / rows;
    const column = index % columns;
    const row = Math.floor(index / columns);
    const frame = new Rectangle(x + column * partWidth, y + row * partHeight, partWidth, partHeight);
    part = new Texture({ source: texture.source, frame });
    parts.set(key, part);
  }
  return part;
}
