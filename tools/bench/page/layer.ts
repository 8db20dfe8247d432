// The part of `npm run bench -- layer` that runs in the page.
import { Container, Sprite as Picture, type Texture, WebGLRenderer } from 'pixi.js';
import { Image } from '#engine/Image';
import { List } from '#engine/List';
import { loadTexture } from '#engine/loader';
import { Rect } from '#engine/Rect';
import { Sprite } from '#engine/Sprite';
import { DRAWS, UPLOADS } from './glCalls';

const PICTURE = 'res/itemIcon/seed/3.png';
const COUNT = 1000;
/**
 * Scale of the pictures. They are small, so that the time for drawing pixels does not hide the cost of the engine
 * layer.
 */
const SCALE = 0.05;
const FRAMES = 20;
const ROUNDS = 60;

/** Counts the cells and masks that a list creates for 1,000 rows, of which ten are visible. */
export function countList(): { cells: number; masks: number } {
  const list = new List<Rect>();
  list.cellMaker = () => new Rect().size(200, 40);
  list.vScrollBarSkin = '';
  list.size(200, 400);
  list.array = Array.from({ length: 1000 }, (_, index) => index);
  const masks = (node: Sprite): number =>
    node.children.reduce((sum, child) => sum + masks(child), node.clipArea || node.mask ? 1 : 0);
  return { cells: list.content.children.length, masks: masks(list) };
}

interface Moving {
  x: number;
  y: number;
  rotation: number;
}

/** Returns the time of `layer` divided by the time of `bare`: the median of many rounds. */
export async function compare(
  renderer: WebGLRenderer,
  rounds: number,
  bare: () => void,
  layer: () => void,
): Promise<number> {
  const { gl } = renderer;
  const timeOf = (draw: () => void) => {
    const start = performance.now();
    draw();
    // Reading a pixel waits until everything is drawn.
    gl.readPixels(0, 0, 1, 1, gl.RGBA, gl.UNSIGNED_BYTE, new Uint8Array(4));
    return performance.now() - start;
  };
  const ratios: number[] = [];
  for (let round = 0; round < rounds; round++) {
    const times = [bare, layer, layer, bare].map(timeOf);
    ratios.push((times[1] + times[2]) / (times[0] + times[3]));
    await new Promise((resolve) => setTimeout(resolve));
  }
  return ratios.sort((one, other) => one - other)[Math.floor(rounds / 2)];
}

/** Returns the time for 1,000 moving pictures with the engine layer, divided by the time in plain PixiJS. */
export async function measureLayer(): Promise<number> {
  const renderer = new WebGLRenderer();
  await renderer.init({ width: 256, height: 144 });
  const texture = await loadTexture(PICTURE);
  if (!texture) throw new Error(`${PICTURE} could not be loaded`);
  const bare = makeBare(texture);
  const layer = makeLayer();
  const show = (scene: Scene) => () => drawFrames(renderer, scene);
  return compare(renderer, ROUNDS, show(bare), show(layer));
}

interface Scene {
  root: Container;
  pictures: readonly Moving[];
}

function makeBare(texture: Texture): Scene {
  const root = new Container();
  const pictures = Array.from({ length: COUNT }, () => root.addChild(new Picture(texture)));
  for (const picture of pictures) picture.scale.set(SCALE);
  return { root, pictures };
}

function makeLayer(): Scene {
  const root = new Sprite();
  const pictures = Array.from({ length: COUNT }, () => root.addChild(new Image(PICTURE)));
  for (const picture of pictures) picture.scale(SCALE);
  return { root: root.container, pictures };
}

function drawFrames(renderer: WebGLRenderer, { root, pictures }: Scene): void {
  for (let frame = 0; frame < FRAMES; frame++) {
    pictures.forEach((picture, index) => {
      picture.x = 128 + 100 * Math.sin(frame / 9 + index);
      picture.y = 72 + 50 * Math.cos(frame / 7 + index);
      picture.rotation = frame;
    });
    renderer.render(root);
  }
}

/** Opens the gallery section in the page's address. Counts texture uploads while it loads, then draw calls a frame. */
export async function countGallery(): Promise<{ draws: number; uploads: number }> {
  const drawn = counter(DRAWS);
  const uploaded = counter(UPLOADS);
  await import('../../../src/client/gallery/main');
  await new Promise((resolve) => setTimeout(resolve, 3000));
  const uploads = uploaded();
  const before = drawn();
  const frames = 10;
  for (let frame = 0; frame < frames; frame++) await new Promise(requestAnimationFrame);
  return { draws: Math.round((drawn() - before) / frames), uploads };
}

export const countDraws = () => counter(DRAWS);

/** Starts counting the calls of some WebGL functions. Returns a function that returns the number of calls so far. */
function counter(names: readonly string[]): () => number {
  const gl = WebGL2RenderingContext.prototype as unknown as Record<string, (...args: unknown[]) => unknown>;
  let count = 0;
  for (const name of names) {
    const call = gl[name];
    gl[name] = function (...args) {
      count++;
      return call.apply(this, args);
    };
  }
  return () => count;
}
