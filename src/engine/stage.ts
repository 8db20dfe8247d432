import { Application, Ticker } from 'pixi.js';
import { refreshCaches } from './caches';
import { Events } from './Events';
import { keepPageScale } from './keepPageScale';
import type { LastTap } from './LastTap';
import { PointerInput, type Touch } from './PointerInput';
import { type Place, Sprite } from './Sprite';

export const DESIGN_WIDTH = 1334;
export const DESIGN_HEIGHT = 750;
/** From this ratio on the height fills the screen and the stage grows wider. */
const WIDE_RATIO = 16 / 9;
/** Page pixels between the field in which the player types and an on-screen keyboard. */
const OVER_KEYBOARD = 8;
/** The longest, in milliseconds, that a page stays small once its keyboard has nothing to type in. */
const KEYBOARD_GOES = 1000;

interface Field extends Sprite {
  focus: boolean;
}

/** The root of the display tree, in design pixels whatever the size of the page. */
class Stage extends Sprite {
  private readonly app = new Application();
  /** Page pixels for one design pixel. */
  pageScale = 1;
  /** The page's size that the stage fits. A window that has been put away may have none; then this one stays. */
  private page = { width: DESIGN_WIDTH, height: DESIGN_HEIGHT };
  private typedIn?: Field;
  /** Switched off, only one finger counts at a time. */
  multiTouch = true;
  /** Where a finger or the mouse has last pressed or moved. */
  pointer = { x: 0, y: 0 };
  /** By the finger or mouse that is down. */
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

  /** How many times as fast as the wall clock all that is drawn moves. */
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
      // Timers and tweens run on the same beat, before each frame is drawn.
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
    window.addEventListener('keydown', (native) => this.tellKey(Events.KEY_DOWN, native));
    window.addEventListener('keyup', (native) => this.tellKey(Events.KEY_UP, native));
    window.addEventListener('resize', () => this.onPageResize());
    this.watchPixels();
    this.fit();
    this.setDisplayed(true);
  }

  /** Whether a tap at that place would now do something to what lies there. */
  takesTap(place: Place): boolean {
    return this.input?.counts(place) ?? false;
  }

  /** From a point of the page to one of the stage. */
  fromPage(x: number, y: number): { x: number; y: number } {
    const box = this.canvas.getBoundingClientRect();
    return {
      x: (x - box.left) / this.pageScale - this.container.x,
      y: (y - box.top) / this.pageScale - this.container.y,
    };
  }

  /** From a point of the stage to one of the page. */
  toPage(x: number, y: number): { x: number; y: number } {
    const box = this.canvas.getBoundingClientRect();
    return {
      x: box.left + (this.container.x + x) * this.pageScale,
      y: box.top + (this.container.y + y) * this.pageScale,
    };
  }

  /** Tells in which field the player types now, if in any. */
  set field(field: Field | undefined) {
    this.typedIn = field;
    if (field) this.showField();
    else if (window.innerHeight < this.page.height) setTimeout(() => this.onPageResize(), KEYBOARD_GOES);
  }

  /**
   * An on-screen keyboard makes some browsers' pages lower. The stage then keeps its size, so that one can read what
   * one types, until the keyboard has gone.
   */
  private onPageResize(): void {
    const { innerWidth, innerHeight } = window;
    const field = matchMedia('(pointer: coarse)').matches ? this.typedIn : undefined;
    if (field && innerWidth === this.page.width && innerHeight < this.page.height) {
      this.showField();
      return;
    }
    // In a page that has been turned the keyboard leaves no room to measure.
    if (field && innerWidth !== this.page.width) field.focus = false;
    this.fit();
  }

  /** No resize tells that the window has come to a screen of finer or coarser pixels. */
  private watchPixels(): void {
    const onChange = () => {
      this.onPageResize();
      this.watchPixels();
    };
    matchMedia(`(resolution: ${devicePixelRatio}dppx)`).addEventListener('change', onChange, { once: true });
  }

  /** Lifts the stage as far as the keyboard would hide the field. */
  private showField(): void {
    const field = this.typedIn!;
    const { top } = this.canvas.getBoundingClientRect();
    const end = field.localToGlobal(0, field.height);
    const hidden = this.toPage(end.x, end.y).y - top + OVER_KEYBOARD - window.innerHeight;
    this.lift(Math.max(0, Math.min(hidden, this.page.height - window.innerHeight)));
  }

  /** All then lies elsewhere under the finger. */
  private lift(pixels: number): void {
    const { style } = this.canvas;
    const marginTop = pixels > 0 ? `${-pixels}px` : '';
    if (style.marginTop !== marginTop) this.becomeNew();
    style.marginTop = marginTop;
  }

  private tellKey(type: string, native: KeyboardEvent): void {
    const isTyping =
      native.target instanceof HTMLInputElement || native.target instanceof HTMLTextAreaElement;
    if (!isTyping) this.event(type, native);
  }

  /**
   * Makes the stage as wide as the window, or else scales it whole into the window's middle; what is then left of the
   * window are bars. Whatever lies on the stage follows.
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
    // The renderer counts in design pixels and knows how many of the device's make one, so that texts are sharp.
    this.renderer.resize(pageWidth, pageHeight, this.pageScale * devicePixelRatio);
    const [left, top] = [(pageWidth - this.width) / 2, (pageHeight - this.height) / 2];
    this.container.position.set(left, top);
    const [barWidth, barHeight] = [left, top].map((bar) => Math.round(bar * this.pageScale));
    this.lift(0);
    Object.assign(this.canvas.style, {
      width: `${page.width}px`,
      height: `${page.height}px`,
      // In the bars the browser neither shows the canvas nor sends it taps.
      clipPath: barWidth || barHeight ? `inset(${barHeight}px ${barWidth}px)` : '',
    });
    if (this.width !== before) this.refit();
  }
}

export const stage = new Stage();
