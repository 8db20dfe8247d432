/** How much of its work a page does. Without a graphics card, drawing is nearly all of it. */
export interface Pace {
  /**
   * `all`: as for a player. `offscreen`: what is drawn to be shown later, and the screen only for a picture.
   * `none`: everything is prepared and handed to WebGL, which keeps no picture and paints nothing.
   */
  draws: 'all' | 'offscreen' | 'none';
  /** How many times as fast as the wall clock tweens, timelines and skeletons run. */
  speed: number;
  /** Milliseconds between a frame and the wish for the next: by default as few frames as a player would forgive. */
  pause?: number;
  /** Whether it gets music and sounds. Otherwise each is empty at once, and no server is asked. */
  hears?: boolean;
  /** Milliseconds that each message to the server or from it takes. */
  delay?: number;
}

export const REAL: Pace = { draws: 'all', speed: 1 };
export const FOR_PICTURES: Pace = { draws: 'offscreen', speed: 4 };
export const FAST: Pace = { draws: 'none', speed: 4 };
/** On a usual line, where no reply is there at once. */
export const AFAR: Pace = { ...FAST, delay: 200 };

/** Runs in the page before any of its own scripts, so it can use nothing from outside. */
export function setPace(pace: Pace): void {
  window.pace = pace;

  const ask = window.fetch.bind(window);
  if (!pace.hears)
    window.fetch = async (url, options) =>
      /\.(mp3|ogg)$/.test(String(url)) ? new Response() : ask(url, options);

  const { pause = 25 } = pace;
  const drawNext = window.requestAnimationFrame.bind(window);
  if (pause) window.requestAnimationFrame = (draw) => window.setTimeout(() => drawNext(draw), pause);

  type Methods = Record<string, (this: WebGL2RenderingContext, ...args: unknown[]) => unknown>;
  const gl = WebGL2RenderingContext.prototype as unknown as Methods;
  const { bindFramebuffer } = gl;
  let onScreen = true;
  gl.bindFramebuffer = function (target, buffer) {
    if (target !== this.READ_FRAMEBUFFER) onScreen = buffer === null;
    bindFramebuffer.call(this, target, buffer);
  };
  const draws = ['drawArrays', 'drawElements'].flatMap((name) => [name, `${name}Instanced`]);
  for (const name of [...draws, 'clear', 'blitFramebuffer']) {
    const paint = gl[name];
    gl[name] = function (...args) {
      if (pace.draws === 'all' || (pace.draws === 'offscreen' && !onScreen)) paint.apply(this, args);
    };
  }

  if (pace.draws !== 'none') return;
  for (const name of ['texImage2D', 'texSubImage2D', 'generateMipmap']) gl[name] = () => {};
  const canvas = HTMLCanvasElement.prototype as unknown as Methods;
  const { getContext } = canvas;
  canvas.getContext = function (kind, options) {
    return getContext.call(this, kind, { ...(options as object), antialias: false });
  };
}
