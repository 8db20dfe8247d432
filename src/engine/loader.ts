import { type Container, ImageSource, Rectangle, Texture, type TextureSource } from 'pixi.js';
import { download, hurry, LATER_STEPS_PRIORITY } from './download';
import { stage } from './stage';

export type FileType = 'image' | 'atlas' | 'json' | 'text';

/** An atlas file: one image that contains many pictures, each with its x, y, width and height. */
export interface AtlasData {
  image: string;
  frames: Record<string, [number, number, number, number]>;
}

interface LoadOptions {
  type?: FileType;
  /** Whether the content stays in memory, so that `getFile` can return it later. Pictures can be shown without this. */
  cache?: boolean;
  /** Lower numbers load first. 1 by default, except in `loadLater`. */
  priority?: number;
  /** Loads the file again, even if it is in the cache. */
  reload?: boolean;
}

const TYPES: Record<string, FileType> = {
  png: 'image',
  jpg: 'image',
  atlas: 'atlas',
  json: 'json',
  sk: 'json',
  txt: 'text',
  // The server sends a sound as a list of notes, see `synth/Score.ts`.
  mp3: 'json',
  ogg: 'json',
};

const files = new Map<string, unknown>();
const loading = new Map<string, Promise<unknown>>();
/** Textures of single picture files. `freeUnusedTextures` removes those that are not on the stage. */
const pictures = new Map<string, Texture>();
/** Textures of the pictures in atlases. They are never removed. */
const skins = new Map<string, Texture>();

let usualPriority = 1;

/**
 * Calls a function that loads files before they are needed. Other downloads come first, until somebody calls `loadFile`
 * for these files again. Files that the function loads after an `await` have the usual priority.
 */
export function loadLater<Result>(load: () => Result): Result {
  const before = usualPriority;
  usualPriority = LATER_STEPS_PRIORITY;
  try {
    return load();
  } finally {
    usualPriority = before;
  }
}

export function typeOf(path: string): FileType | undefined {
  return TYPES[path.slice(path.lastIndexOf('.') + 1).toLowerCase()];
}

/** Returns the content of a loaded file: a texture, parsed JSON, an atlas or text. Returns null if it is not loaded. */
export function getFile(path: string): unknown {
  return files.get(path) ?? null;
}

export function getTexture(path: string): Texture | null {
  return skins.get(path) ?? pictures.get(path) ?? null;
}

/**
 * Loads a file, or waits if it is already loading. It never throws: the result is null if the file cannot be loaded.
 */
export async function loadFile(path: string, options: LoadOptions = {}): Promise<unknown> {
  const { type = typeOf(path) ?? 'text', cache = true, priority = usualPriority, reload = false } = options;
  let content: unknown = reload ? null : (files.get(path) ?? getTexture(path));
  if (content === null) {
    let load = reload ? undefined : loading.get(path);
    if (load) {
      hurry(path, priority);
      if (type === 'atlas') hurry(sheetOf(path), priority);
    } else {
      load = read(path, type, priority, reload).catch(() => null);
      loading.set(path, load);
    }
    content = await load;
    if (loading.get(path) === load) loading.delete(path);
  }
  if ((cache || type === 'atlas') && content !== null) files.set(path, content);
  return content;
}

/**
 * Loads JSON files with one request. The file `together` contains the content of each, by its path. Until it has loaded,
 * `loadFile` waits for it. If it lacks a file, that one is loaded by itself.
 */
export async function loadTogether(together: string, paths: readonly string[]): Promise<void> {
  const priority = usualPriority;
  const contents = loadFile(together, { cache: false }) as Promise<Record<string, unknown> | null>;
  const parts = paths.filter((path) => !files.has(path) && !loading.has(path));
  for (const path of parts) {
    const part = contents.then((all) => all?.[path] ?? read(path, 'json', priority, false).catch(() => null));
    loading.set(path, part);
  }
  await Promise.all(parts.map((path) => loadFile(path)));
}

export async function loadTexture(path: string): Promise<Texture | null> {
  // The picture may be in an atlas that is loading. Waits for that, so that the picture is not loaded twice.
  await loading.get(`atlas/${path.slice(0, path.lastIndexOf('/'))}.atlas`);
  const file = await loadFile(path, { type: 'image' });
  return file instanceof Texture ? file : null;
}

/**
 * Frees the memory of all single pictures that the stage does not show. Atlases stay. Nodes that were removed from the
 * stage keep working: their pictures go to the graphics card again when they return.
 */
export function freeUnusedTextures(): void {
  const shown = new Set<TextureSource>();
  collectShown(stage.container, shown);
  for (const [path, texture] of pictures) if (!shown.has(texture.source)) clearFile(path);
}

/** Removes a file from the cache. A picture also leaves the graphics card. */
export function clearFile(path: string): void {
  pictures.get(path)?.source.unload();
  pictures.delete(path);
  files.delete(path);
}

/** Returns the memory that the loaded single pictures take, in bytes. */
export function pictureMemory(): number {
  let bytes = 0;
  for (const { source } of pictures.values()) bytes += source.pixelWidth * source.pixelHeight * 4;
  return bytes;
}

function collectShown(container: Container, shown: Set<TextureSource>): void {
  const { texture } = container as { texture?: Texture };
  if (texture) shown.add(texture.source);
  for (const child of container.children) collectShown(child, shown);
}

/** Returns the path of an atlas's image. Both have the same name, so that they can load at the same time. */
const sheetOf = (atlas: string) => atlas.replace(/\.atlas$/, '.png');

async function read(path: string, type: FileType, priority: number, reload: boolean): Promise<unknown> {
  if (type === 'atlas') void loadFile(sheetOf(path), { type: 'image', cache: false, priority });
  const content = await download(path, priority, reload);
  if (!content) return null;
  switch (type) {
    case 'image':
      return readPicture(path, content);
    case 'atlas':
      return readAtlas(JSON.parse(await content.text()), priority);
    case 'json':
      return JSON.parse(await content.text());
    case 'text':
      return content.text();
  }
}

async function readPicture(path: string, content: Blob): Promise<Texture> {
  const resource = await createImageBitmap(content);
  // With mipmaps, a picture still looks smooth when it is shown much smaller than it is.
  const texture = new Texture({ source: new ImageSource({ resource, autoGenerateMipmaps: true }) });
  pictures.set(path, texture);
  return texture;
}

async function readAtlas(atlas: AtlasData, priority: number): Promise<AtlasData> {
  const frames = await loadAtlas(atlas, priority);
  for (const [skin, texture] of frames) {
    skins.set(skin, texture);
    // Without mipmaps, texts in the pictures stay sharp, and a picture does not mix with the next one in the atlas.
    texture.source.autoGenerateMipmaps = false;
  }
  pictures.delete(atlas.image);
  return atlas;
}

/** Returns the textures of an atlas by path. Throws if its image cannot be loaded. */
export async function loadAtlas(atlas: AtlasData, priority = 1): Promise<Map<string, Texture>> {
  const sheet = await loadFile(atlas.image, { type: 'image', cache: false, priority });
  if (!(sheet instanceof Texture)) throw new Error(`cannot load ${atlas.image}`);
  const cutOut = ([path, frame]: [string, AtlasData['frames'][string]]) =>
    [path, new Texture({ source: sheet.source, frame: new Rectangle(...frame) })] as const;
  return new Map(Object.entries(atlas.frames).map(cutOut));
}
