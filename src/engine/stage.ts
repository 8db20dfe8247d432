import { Application, type TextureSource, Ticker, WebGLRenderer } from 'pixi.js';
// PixiJS downloads these parts when it starts. Imported here, they are in the first script.
import 'pixi.js/browser';
import { refreshCaches } from './caches';
import { Events } from './Events';
import { keepPageScale } from './keepPageScale';
import type { LastTap } from './LastTap';
import { PointerInput, type Touch } from './PointerInput';
import { type Place, Sprite } from './Sprite';

export const DESIGN_WIDTH = 1334;
export const DESIGN_HEIGHT = 750;
/**
 * Smallest ratio of width to height at which the stage fills the whole page. On narrower pages, there are empty bars
 * above and below the stage.
 */
const WIDE_RATIO = 16 / 9;
/** Distance between the text field with the focus and an on-screen keyboard, in page pixels. */
const KEYBOARD_GAP = 8;
/** Milliseconds that a page may need to get its full height back after the on-screen keyboard was closed. */
const KEYBOARD_CLOSE_TIME = 1000;

interface Field extends Sprite {
  focus: boolean;
}

/** The root of the display tree. Its coordinates are design pixels, which do not depend on the size of the page. */
class Stage extends Sprite {
  private readonly app = new Application();
  /** Page pixels per design pixel. */
  pageScale = 1;
  /**
   * The page size that the stage is fitted to. It is kept while the browser reports a size of 0 for a hidden window.
   */
  private page = { width: DESIGN_WIDTH, height: DESIGN_HEIGHT };
  private focusedField?: Field;
  /** If false, only one finger at a time has an effect. */
  multiTouch = true;
  /** The last position of a finger or the mouse. */
  pointer = { x: 0, y: 0 };
  /** Fingers and mouse buttons that are down, by pointer id. */
  touches: ReadonlyMap<number, Touch> = new Map();
  lastTap?: LastTap;
  private input?: PointerInput;

  override get isStage(): boolean {
    return true;
  }

  get canvas(): HTMLCanvasElement {
    return this.app.canvas;
  }

  get renderer(): Application['renderer'] {
    return this.app.renderer;
  }

  /** The pictures in graphics memory. */
  get loadedTextures(): TextureSource[] {
    const { renderer } = this.app;
    // PixiJS downloads the renderer when it starts. Named here, the renderer is in the first script.
    return renderer instanceof WebGLRenderer ? renderer.texture.managedTextures.filter(Boolean) : [];
  }

  /** Speed of all animations; 1 is normal. */
  set speed(times: number) {
    Ticker.shared.speed = times;
  }

  /** Draws at once, without waiting for the next frame. */
  draw(): void {
    this.app.render();
  }

  async start(host: HTMLElement): Promise<void> {
    await this.app.init({
      preference: 'webgl',
      // Frame timers and tweens use the same ticker, and run before each frame is drawn.
      sharedTicker: true,
      antialias: true,
      backgroundAlpha: 0,
      accessibilityOptions: { activateOnTab: false },
      eventFeatures: { move: false, globalMove: false, click: false, wheel: false },
    });
    host.appendChild(this.canvas);
    this.app.stage.addChild(this.container);
    this.renderer.runners.prerender.add({
      prerender: () => this.app.stage.renderGroup && refreshCaches(this.app.stage.renderGroup),
    });
    this.input = new PointerInput(this, this.canvas);
    keepPageScale(this.canvas);
    window.addEventListener('keydown', (native) => this.sendKey(Events.KEY_DOWN, native));
    window.addEventListener('keyup', (native) => this.sendKey(Events.KEY_UP, native));
    window.addEventListener('resize', () => this.onPageResize());
    this.watchPixels();
    this.fit();
    this.setDisplayed(true);
  }

  /** Whether a tap at this place would count now. It would not if the node there has just changed. */
  takesTap(place: Place): boolean {
    return this.input?.takesTap(place) ?? false;
  }

  /** Converts page coordinates to stage coordinates. */
  fromPage(x: number, y: number): { x: number; y: number } {
    const box = this.canvas.getBoundingClientRect();
    return {
      x: (x - box.left) / this.pageScale - this.container.x,
      y: (y - box.top) / this.pageScale - this.container.y,
    };
  }

  /** Converts stage coordinates to page coordinates. */
  toPage(x: number, y: number): { x: number; y: number } {
    const box = this.canvas.getBoundingClientRect();
    return {
      x: box.left + (this.container.x + x) * this.pageScale,
      y: box.top + (this.container.y + y) * this.pageScale,
    };
  }

  /** The text field that the player types in, or undefined. */
  set field(field: Field | undefined) {
    this.focusedField = field;
    if (field) this.showField();
    else if (window.innerHeight < this.page.height)
      setTimeout(() => this.onPageResize(), KEYBOARD_CLOSE_TIME);
  }

  /**
   * Fits the stage to the new size of the page. If only an on-screen keyboard has made the page lower, the stage
   * keeps its size, so that its texts stay readable.
   */
  private onPageResize(): void {
    const { innerWidth, innerHeight } = window;
    const field = matchMedia('(pointer: coarse)').matches ? this.focusedField : undefined;
    if (field && innerWidth === this.page.width && innerHeight < this.page.height) {
      this.showField();
      return;
    }
    // The device was turned. Close the keyboard, because the full height of the page is unknown while it is open.
    if (field && innerWidth !== this.page.width) field.focus = false;
    this.fit();
  }

  /**
   * Fits the stage again when the window moves to a screen with another pixel density. No resize event reports that.
   */
  private watchPixels(): void {
    const onChange = () => {
      this.onPageResize();
      this.watchPixels();
    };
    matchMedia(`(resolution: ${devicePixelRatio}dppx)`).addEventListener('change', onChange, { once: true });
  }

  /** Moves the stage up until the keyboard does not hide the text field. */
  private showField(): void {
    const field = this.focusedField!;
    const { top } = this.canvas.getBoundingClientRect();
    const end = field.localToGlobal(0, field.height);
    const hidden = this.toPage(end.x, end.y).y - top + KEYBOARD_GAP - window.innerHeight;
    this.moveUp(Math.max(0, Math.min(hidden, this.page.height - window.innerHeight)));
  }

  /** Moves the stage up by page pixels. Taps are ignored for a moment then, because every node has moved. */
  private moveUp(pixels: number): void {
    const { style } = this.canvas;
    const marginTop = pixels > 0 ? `${-pixels}px` : '';
    if (style.marginTop !== marginTop) this.markChanged();
    style.marginTop = marginTop;
  }

  private sendKey(type: string, native: KeyboardEvent): void {
    const isTyping =
      native.target instanceof HTMLInputElement || native.target instanceof HTMLTextAreaElement;
    if (!isTyping) this.event(type, native);
  }

  /**
   * Fits the stage to the page. On a wide page, the stage fills the whole page. On a narrower page, it is centered,
   * with empty bars above and below. If the width of the stage has changed, the nodes on it are placed again.
   */
  private fit(): void {
    const { innerWidth, innerHeight, devicePixelRatio } = window;
    if (innerWidth > 0 && innerHeight > 0) this.page = { width: innerWidth, height: innerHeight };
    const { page } = this;
    const ratio = page.width / page.height;
    const width = ratio >= WIDE_RATIO ? Math.round(ratio * DESIGN_HEIGHT) : DESIGN_WIDTH;
    const { width: before } = this;
    this.size(Math.max(DESIGN_WIDTH, width), DESIGN_HEIGHT);
    this.pageScale = Math.min(page.width / this.width, page.height / this.height);
    const [pageWidth, pageHeight] = [page.width / this.pageScale, page.height / this.pageScale];
    // The renderer works in design pixels. The third argument is the number of device pixels for each of them, so that
    // texts are sharp.
    this.renderer.resize(pageWidth, pageHeight, this.pageScale * devicePixelRatio);
    const [left, top] = [(pageWidth - this.width) / 2, (pageHeight - this.height) / 2];
    this.container.position.set(left, top);
    const [barWidth, barHeight] = [left, top].map((bar) => Math.round(bar * this.pageScale));
    this.moveUp(0);
    Object.assign(this.canvas.style, {
      width: `${page.width}px`,
      height: `${page.height}px`,
      // Cuts off the canvas in the bars, so that it neither shows there nor receives taps.
      clipPath: barWidth || barHeight ? `inset(${barHeight}px ${barWidth}px)` : '',
    });
    if (this.width !== before) this.refit();
  }
}

export const stage = new Stage();
