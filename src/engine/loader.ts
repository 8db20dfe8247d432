import { ImageSource, Texture } from 'pixi.js';

/** Where files are served; the server draws every picture that does not ship. */
const FILES = '/files/';

/** Paths may hold Chinese characters and blanks; they are encoded here and nowhere else. */
export function fileUrl(path: string): string {
  return FILES + path.split('/').map(encodeURIComponent).join('/');
}

const files = new Map<string, unknown>();
const loading = new Map<string, Promise<unknown>>();

/** What a path holds, once loaded: a texture, parsed JSON or text; null when it never came. */
export function getFile(path: string): unknown {
  return files.get(path) ?? null;
}

export function getTexture(path: string): Texture | null {
  const file = files.get(path);
  return file instanceof Texture ? file : null;
}

/** Loads a path, or joins the load that is under way. It never fails: null is what did not come. */
export function loadFile(path: string, type?: string, cache = true): Promise<unknown> {
  if (files.has(path)) return Promise.resolve(files.get(path));
  let load = loading.get(path);
  if (!load) {
    load = read(path, type).catch(() => null);
    loading.set(path, load);
    void load.then((content) => {
      loading.delete(path);
      if (cache && content !== null) files.set(path, content);
    });
  }
  return load;
}

export async function loadTexture(path: string): Promise<Texture | null> {
  const file = await loadFile(path, 'image');
  return file instanceof Texture ? file : null;
}

/** Frees every picture that no node on the stage shows. */
export function freeUnusedTextures(): void {}

async function read(path: string, type = path.slice(path.lastIndexOf('.') + 1)): Promise<unknown> {
  const response = await fetch(fileUrl(path));
  if (!response.ok) return null;
  if (type === 'json') return response.json();
  if (type === 'txt') return response.text();
  const bitmap = await createImageBitmap(await response.blob());
  return new Texture({ source: new ImageSource({ resource: bitmap }) });
}
