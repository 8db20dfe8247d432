// What `npm run bench` measures inside a page.
import { Container, Sprite as Picture, type Texture, WebGLRenderer } from 'pixi.js';
import { Image } from '#engine/Image';
import { List } from '#engine/List';
import { loadTexture } from '#engine/loader';
import { Rect } from '#engine/Rect';
import { Sprite } from '#engine/Sprite';
import { DRAWS, UPLOADS } from './glCalls';

const PICTURE = 'res/itemIcon/seed/3.png';
const COUNT = 1000;
/** Small, so that the filling of pixels does not hide what the layer costs. */
const SCALE = 0.05;
const FRAMES = 20;
const ROUNDS = 60;

/** How many cells and masks a list of 1,000 rows makes when ten of them are in view. */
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

/**
 * How many times as long the layer takes for its frames as those without it: the median of many rounds, in which each
 * comes twice.
 */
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

/** What 1,000 moving pictures take with the layer, over what they take without it. */
export async function measureLayer(): Promise<number> {
  const renderer = new WebGLRenderer();
  await renderer.init({ width: 256, height: 144 });
  const texture = await loadTexture(PICTURE);
  if (!texture) throw new Error(`${PICTURE} has not come`);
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

/** Opens the gallery's section that the address names: draw calls for a frame, and uploads until it stands. */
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

/** Counts the calls of some WebGL functions from now on. */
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
