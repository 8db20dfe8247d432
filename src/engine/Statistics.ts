/*
 * Counts frames in a callback on the shared ticker and, about once a second, writes the averages
 * and totals as text into a `pre` element. Counting then starts over. The callback is never
 * removed, and `show` creates one instance at most.
 */
import { Ticker } from 'pixi.js';
import type { Sprite } from './Sprite';
import { stage } from './stage';
import { Tween } from './Tween';
import { timer } from './timer';

const EVERY = 1000;
const MEGABYTE = 2 ** 20;
const BYTES_A_PIXEL = 4;
const LOOK =
  'position:fixed; left:0; top:0; margin:0; padding:6px 10px; background:#000a; color:#fff; font:13px/1.4 monospace; pointer-events:none;';

/**
 * Starts at 1 for the node itself. A mask set without a parent is not in `children`, so it is not
 * counted.
 */
const nodesIn = (node: Sprite): number => node.children.reduce((sum, child) => sum + nodesIn(child), 1);

/** Shows frame rate, memory and numbers of objects. It is an HTML element, so that it does not count itself. */
export class Statistics {
  private static shown?: Statistics;
  private readonly board = document.body.appendChild(document.createElement('pre'));
  private since = performance.now();
  private frames = 0;
  private longestFrame = 0;

  /** Shows the statistics until the page closes. */
  static show(): void {
    Statistics.shown ??= new Statistics();
  }

  private constructor() {
    this.board.style.cssText = LOOK;
    // Unlike `deltaMS`, `elapsedMS` is not capped, so a long stall shows at its full length.
    Ticker.shared.add(({ elapsedMS }) => this.countFrame(elapsedMS));
  }

  private countFrame(length: number): void {
    this.frames++;
    this.longestFrame = Math.max(this.longestFrame, length);
    const passed = performance.now() - this.since;
    if (passed < EVERY) return;
    this.write(passed);
    // Gives the moment measured above, so the time spent in `write` belongs to the next period.
    this.since += passed;
    this.frames = this.longestFrame = 0;
  }

  private write(passed: number): void {
    const textures = stage.loadedTextures;
    const pixels = textures.reduce((sum, { pixelWidth, pixelHeight }) => sum + pixelWidth * pixelHeight, 0);
    const figures = {
      FPS: (this.frames * 1000) / passed,
      'Longest ms': this.longestFrame,
      Nodes: nodesIn(stage),
      Textures: textures.length,
      'Texture MB': (pixels * BYTES_A_PIXEL) / MEGABYTE,
      Timers: timer.count,
      Tweens: Tween.count,
    };
    // The longest names fill all 10 characters; a longer one would push its number out of line.
    this.board.textContent = Object.entries(figures)
      .map(([name, value]) => `${name.padEnd(10)}${value.toFixed(0).padStart(7)}`)
      .join('\n');
  }
}
