import { type Container, ImageSource, Rectangle, Texture, type TextureSource } from 'pixi.js';
import { download } from './download';
import { stage } from './stage';

export type FileType = 'image' | 'atlas' | 'json' | 'text';

/** An atlas file: one picture that holds many skins, each at its x, y, width and height. */
export interface AtlasData {
  image: string;
  frames: Record<string, [number, number, number, number]>;
}

interface LoadOptions {
  type?: FileType;
  /** Whether `getFile` will know the content. A picture is shown either way. */
  cache?: boolean;
  /** Lower numbers load first. */
  priority?: number;
  /** Fetches the file again, whatever is known of it. */
  reload?: boolean;
}

const TYPES: Record<string, FileType> = {
  png: 'image',
  jpg: 'image',
  atlas: 'atlas',
  json: 'json',
  sk: 'json',
  txt: 'text',
  // A sound comes as its score.
  mp3: 'json',
  ogg: 'json',
};

const files = new Map<string, unknown>();
const loading = new Map<string, Promise<unknown>>();
/** Pictures that came as files of their own, and those cut out of atlases, which stay. */
const pictures = new Map<string, Texture>();
const skins = new Map<string, Texture>();

export function typeOf(path: string): FileType | undefined {
  return TYPES[path.slice(path.lastIndexOf('.') + 1).toLowerCase()];
}

/** What a path holds, once loaded: a texture, parsed JSON, an atlas or text; else null. */
export function getFile(path: string): unknown {
  return files.get(path) ?? null;
}

export function getTexture(path: string): Texture | null {
  return skins.get(path) ?? pictures.get(path) ?? null;
}

/** Loads a path, or joins the load that is under way. It never fails: null is what did not come. */
export async function loadFile(path: string, options: LoadOptions = {}): Promise<unknown> {
  const { type = typeOf(path) ?? 'text', cache = true, priority = 1, reload = false } = options;
  let content: unknown = reload ? null : (files.get(path) ?? getTexture(path));
  if (content === null) {
    let load = reload ? undefined : loading.get(path);
    if (!load) {
      load = read(path, type, priority, reload).catch(() => null);
      loading.set(path, load);
    }
    content = await load;
    if (loading.get(path) === load) loading.delete(path);
  }
  if ((cache || type === 'atlas') && content !== null) files.set(path, content);
  return content;
}

export async function loadTexture(path: string): Promise<Texture | null> {
  // A skin comes with its sheet, where that is on its way.
  await loading.get(`atlas/${path.slice(0, path.lastIndexOf('/'))}.atlas`);
  const file = await loadFile(path, { type: 'image' });
  return file instanceof Texture ? file : null;
}

/**
 * Gives back the memory of every picture that nothing on the stage shows; atlases stay. A node that is kept off
 * the stage keeps its picture, which goes to the graphics card again when the node returns.
 */
export function freeUnusedTextures(): void {
  const shown = new Set<TextureSource>();
  collectShown(stage.container, shown);
  for (const [path, texture] of pictures) if (!shown.has(texture.source)) clearFile(path);
}

/** Forgets a file. A picture gives its memory back, as above. */
export function clearFile(path: string): void {
  pictures.get(path)?.source.unload();
  pictures.delete(path);
  files.delete(path);
}

/** The bytes that the pictures of loaded files take. */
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

async function read(path: string, type: FileType, priority: number, reload: boolean): Promise<unknown> {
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
  // Figures, buildings and icons are often shown far smaller than they are drawn.
  const texture = new Texture({ source: new ImageSource({ resource, autoGenerateMipmaps: true }) });
  pictures.set(path, texture);
  return texture;
}

async function readAtlas(atlas: AtlasData, priority: number): Promise<AtlasData> {
  const frames = await loadAtlas(atlas, priority);
  for (const [skin, texture] of frames) {
    skins.set(skin, texture);
    // Its captions are sharper so, and neighbours never run into each other.
    texture.source.autoGenerateMipmaps = false;
  }
  pictures.delete(atlas.image);
  return atlas;
}

/** The textures of an atlas by their paths. It fails when the atlas's picture does not come. */
export async function loadAtlas(atlas: AtlasData, priority = 1): Promise<Map<string, Texture>> {
  const sheet = await loadFile(atlas.image, { type: 'image', cache: false, priority });
  if (!(sheet instanceof Texture)) throw new Error(`${atlas.image} did not come`);
  const cutOut = ([path, frame]: [string, AtlasData['frames'][string]]) =>
    [path, new Texture({ source: sheet.source, frame: new Rectangle(...frame) })] as const;
  return new Map(Object.entries(atlas.frames).map(cutOut));
}
