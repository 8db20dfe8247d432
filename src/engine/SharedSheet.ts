import { CanvasSource, Rectangle, Texture } from 'pixi.js';
import { download } from './download';
import { timer } from './timer';

const SIDE = 1024;
/** Pixels between two pictures. Without this gap, a picture that is scaled down would show the edge of the next one. */
const GAP = 6;
/**
 * Delay in milliseconds before new pictures are sent to the graphics card. Pictures that load in the meantime are sent
 * together.
 */
const UPLOAD_DELAY = 30;
/**
 * Usual download priority; lower numbers load first. A crowd of figures needs hundreds of pictures, which must not delay
 * the pictures of screens.
 */
const PRIORITY = 2;

interface Row {
  page: CanvasSource;
  y: number;
  height: number;
  /** The left edge of the next picture. */
  x: number;
}

/**
 * Packs small copies of pictures into a few shared textures, so that PixiJS can draw many of them at once. Each picture
 * is loaded when it is first needed. A copy is less sharp than the original, but is shown in the same size.
 */
export class SharedSheet {
  private readonly textures = new Map<string, Texture>();
  private readonly loading = new Map<string, Promise<Texture | null>>();
  private readonly rows: Row[] = [];
  private readonly changed = new Set<CanvasSource>();

  constructor(private readonly sharpness: number) {}

  getTexture(path: string): Texture | null {
    return this.textures.get(path) ?? null;
  }

  /** Loads a picture. Returns null if that fails; the next call then tries again. */
  loadTexture(path: string, priority = PRIORITY): Promise<Texture | null> {
    let load = this.loading.get(path);
    if (!load) {
      load = this.fetch(path, priority).catch(() => {
        this.loading.delete(path);
        return null;
      });
      this.loading.set(path, load);
    }
    return load;
  }

  private async fetch(path: string, priority: number): Promise<Texture> {
    const file = await download(path, priority, false);
    if (!file) throw new Error(`cannot load ${path}`);
    const picture = await createImageBitmap(file);
    const texture = this.copy(picture);
    picture.close();
    this.textures.set(path, texture);
    return texture;
  }

  private copy(picture: ImageBitmap): Texture {
    const width = Math.ceil(picture.width * this.sharpness);
    const height = Math.ceil(picture.height * this.sharpness);
    const row = this.rowFor(width, height);
    const frame = new Rectangle(row.x, row.y, width, height);
    row.x += width + GAP;
    const pen = row.page.context2D;
    pen.imageSmoothingQuality = 'high';
    pen.drawImage(picture, frame.x, frame.y, width, height);
    if (this.changed.size === 0) timer.once(UPLOAD_DELAY, this, this.upload);
    this.changed.add(row.page);
    return new Texture({ source: row.page, frame, orig: new Rectangle(0, 0, picture.width, picture.height) });
  }

  /** Returns a row with enough room that is less than twice as high as the picture, or a new row. */
  private rowFor(width: number, height: number): Row {
    const fits = (row: Row) => row.x + width + GAP <= SIDE && height <= row.height && height * 2 > row.height;
    const found = this.rows.find(fits);
    if (found) return found;
    const last = this.rows.at(-1);
    const y = last ? last.y + last.height + GAP : SIDE;
    const row =
      last && y + height + GAP <= SIDE
        ? { page: last.page, x: GAP, y, height }
        : { page: newPage(), x: GAP, y: GAP, height };
    this.rows.push(row);
    return row;
  }

  private upload(): void {
    for (const page of this.changed) page.update();
    this.changed.clear();
  }
}

const newPage = () =>
  new CanvasSource({ width: SIDE, height: SIDE, resolution: 1, autoGenerateMipmaps: true });
