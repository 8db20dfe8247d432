/** How much a page draws, and how fast time passes in it. Without a graphics card, drawing takes most of the time. */
export interface Pace {
  /**
   * `all`: as for a player. `offscreen`: what is drawn to be shown later, and the screen only for a picture.
   * `none`: everything is prepared and handed to WebGL, which keeps no picture and paints nothing.
   */
  draws: 'all' | 'offscreen' | 'none';
  /** Speed of tweens, timelines and skeletons. At 1 they run in real time. */
  speed: number;
  /** Milliseconds between frames. By default there are as few frames as a player would accept. */
  pause?: number;
  /** Whether the page loads music and sounds. Otherwise it gets empty ones, without a request. */
  hears?: boolean;
  /** Milliseconds by which each message to and from the server is delayed. */
  delay?: number;
}

export const REAL: Pace = { draws: 'all', speed: 1 };
export const FOR_PICTURES: Pace = { draws: 'offscreen', speed: 4 };
export const FAST: Pace = { draws: 'none', speed: 4 };
/** Simulates a usual internet connection, on which replies take some time. */
export const AFAR: Pace = { ...FAST, delay: 200 };

/** Runs in the page before its own scripts, so it cannot use anything outside of this function. */
export function setPace(pace: Pace): void {
  window.pace = pace;

  const ask = window.fetch.bind(window);
  if (!pace.hears)
    window.fetch = async (url, options) =>
      /\.(mp3|ogg)(\?|$)/.test(String(url)) ? new Response() : ask(url, options);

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
