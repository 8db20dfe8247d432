import { ImageSource, Texture } from 'pixi.js';

/** Where files are served; the server draws every picture that does not ship. */
const FILES = '/files/';

/** Paths may hold Chinese characters and blanks; they are encoded here and nowhere else. */
export function fileUrl(path: string): string {
  return FILES + path.split('/').map(encodeURIComponent).join('/');
}

const textures = new Map<string, Texture>();
const loading = new Map<string, Promise<Texture | null>>();

export function getTexture(path: string): Texture | null {
  return textures.get(path) ?? null;
}

/** Loads a picture, or joins the load that is under way; null when there is none. */
export function loadTexture(path: string): Promise<Texture | null> {
  const known = textures.get(path);
  if (known) return Promise.resolve(known);
  let load = loading.get(path);
  if (!load) {
    load = fetchTexture(path).finally(() => loading.delete(path));
    loading.set(path, load);
  }
  return load;
}

async function fetchTexture(path: string): Promise<Texture | null> {
  try {
    const response = await fetch(fileUrl(path));
    if (!response.ok) return null;
    const bitmap = await createImageBitmap(await response.blob());
    const texture = new Texture({ source: new ImageSource({ resource: bitmap }) });
    textures.set(path, texture);
    return texture;
  } catch {
    return null;
  }
}
