import { GlobalConfig } from '#clientCore/config/GlobalConfig';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { holds } from '#clientCore/frame/holds';
import { LayerManager } from '#clientCore/frame/LayerManager';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { boxes, screens } from '#clientCore/frame/openScreens';
import { findNode } from '#clientCore/guide/findNode';
import { MapManager } from '#clientCore/map/MapManager';
import type { BattleKind } from '#clientCore/scene/battleStages';
import { SceneManager } from '#clientCore/scene/SceneManager';
import { AnimateMovieManager } from '#clientCore/story/AnimateMovieManager';
import { BaseModule } from '#core/base/BaseModule';
import { GameConfig } from '#core/base/GameConfig';
import { BC } from '#core/event/BC';
import { EventManager } from '#core/event/EventManager';
import { currentStep } from '#core/guide/guide';
import * as net from '#core/net/net';
import { RedPoint } from '#core/util/RedPoint';
import { countTextures } from '#engine/countTextures';
import { isDownloading } from '#engine/download';
import { hitTest } from '#engine/PointerInput';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';
import { Tween } from '#engine/Tween';
import { timer } from '#engine/timer';
import { pb } from '#pb';
import { KeyboardManager } from './KeyboardManager';

interface Place {
  x: number;
  y: number;
}

interface Rectangle extends Place {
  width: number;
  height: number;
}

/**
 * Functions for tests that play the game in a browser, available as `window.game`. `findNode` explains the paths of
 * nodes.
 */
const game = {
  /** Returns where a node is, in page pixels, or null if it is not visible. */
  where(path: string): Rectangle | null {
    const node = findNode(path);
    return node && isVisible(node) ? placeOf(node) : null;
  },

  /** Returns the middle of a node, or null if a tap there would not count for this node. */
  reach(path: string): Place | null {
    const place = tappableMiddle(path);
    return place && takesTap(place) ? place : null;
  },

  /** Like `reach`, but returns null until the node has been at the same place in two frames. */
  reachStill(path: string): Place | null {
    const place = tappableMiddle(path);
    const key = JSON.stringify([path, place]);
    if (key !== lastReach.key) lastReach = { key, frame };
    if (!place || lastReach.frame === frame || !takesTap(place)) return null;
    lastReach.key = '';
    return place;
  },

  takesTap,

  /** Describes the open screens and the state of a node, for error messages of tests. */
  describe(path?: string): string {
    const question = game.text('dialog.txt');
    const open = `open screens: [${game.modules()}]${question ? `; the player is asked: ${question}` : ''}`;
    if (!path) return isCalm() ? open : `something is still loading or moving; ${open}`;
    const node = findNode(path);
    if (!node) return `there is no such node; ${open}`;
    if (!isVisible(node)) return `it is hidden; ${open}`;
    const hit = hitAt(middleOf(node));
    const covered = game.reach(path) ? '' : `, a tap on its middle goes to ${hit ? nameOf(hit) : 'nothing'}`;
    return `it shows ${JSON.stringify(game.text(path))}${covered}; ${open}`;
  },

  /**
   * Returns what a node shows: a text, a number, a label, or the path of a picture. The short messages (`words`) fade
   * quickly, and a slow test may ask too late. So their last text is returned until the next tap.
   */
  text(path: string): string | null {
    const found = findNode(path);
    if (!found && ['words', 'words.txt'].includes(path)) return lastMessage;
    const node = found as { text?: string; value?: unknown; label?: string; skin?: string } | null;
    // The `text` of a button is not a string but the node that shows its label.
    const own = typeof node?.text === 'string' ? node.text : undefined;
    const shown = own ?? node?.value ?? (node?.label || node?.skin);
    return shown === undefined ? null : String(shown);
  },

  /** Returns the names of the open modules and dialogs, the topmost last. */
  modules(): string[] {
    return screens().map((screen) => screen.name || screen.constructor.name);
  },

  /** Whether the player has entered the game and no loading screen blocks input. */
  ready(): boolean {
    return GameConfig.enterGame && !holds.input.held;
  },

  /** Returns the current step of the new-player guide. */
  guideStep: currentStep,

  /**
   * Returns for how many frames in a row, up to now, the game has been calm: nothing loads or pops up, and no node
   * ignores taps because it has just appeared. Frames before the time `since` do not count.
   */
  calmFrames(since: number): number {
    return calmTimes.filter((time) => time >= since).length;
  },

  /** Draws the stage once, if the test has turned drawing off with `window.pace`. */
  drawOnce(): void {
    const pace = window.pace ?? { draws: 'all' };
    const { draws } = pace;
    pace.draws = 'all';
    stage.draw();
    pace.draws = draws;
  },

  /** Returns how many listeners, timers and other resources the client holds, to find leaks. */
  held(): Record<string, number> {
    return {
      bindings: BC.count,
      listeners: EventManager.listenerCount,
      redPoints: RedPoint.count,
      timers: timer.count,
      tweens: Tween.count,
      textures: countTextures(),
    };
  },

  /** The root of all nodes. */
  stage,

  async open(name: string, datum?: unknown): Promise<void> {
    await ModuleManager.openUnchecked(name, datum).catch((reason) => {
      throw new Error(`${name} did not open: ${reason?.stack ?? JSON.stringify(reason)}`);
    });
  },

  /** Resolves once the page has handled all that the server has sent so far. The server replies in order. */
  async catchUp(): Promise<void> {
    await net.sendAndWait(new pb.cs_sync_user_online(), true);
  },

  /** Takes the player to the home of another player, and to a place in it, if given. */
  async visit(uid: number, place?: { x: number; y: number }): Promise<void> {
    await MapManager.enterHome(uid, place);
  },

  /** Starts a battle, as the screens of the stages do. */
  battle(kind: BattleKind, stageId: number): Promise<void> {
    return SceneManager.ins.enter(kind, stageId);
  },

  /** Starts a story, as a task does. */
  story(id: number): void {
    AnimateMovieManager.showAnimateMovie(String(id));
  },

  /** Turns on the debug keys, which otherwise work only on the internal network. */
  bindDebugKeys(): void {
    GlobalConfig.domain = 'elsewhere.invalid';
    KeyboardManager.setUp();
  },

  closeAll(): void {
    ModuleManager.closeAllOpenModule();
    DialogMgr.ins.closeAllDialog();
    for (const box of boxes()) box.destroy();
  },

  /** Returns the names of all modules that can be opened. */
  async names(): Promise<string[]> {
    const scripts = Object.entries(import.meta.glob('/src/modules/*/index.ts'));
    const found = scripts.map(async ([path, load]) => {
      const classes = Object.entries((await load()) as Record<string, { prototype?: unknown }>);
      return classes
        .filter(([, { prototype }]) => prototype instanceof BaseModule)
        .map(([name]) => `${path.split('/').at(-2)}.${name}`);
    });
    return (await Promise.all(found)).flat();
  },
};

let frame = 0;
let lastReach = { key: '', frame };
let lastMessage: string | null = null;
/** Times of the latest calm frames (see `calmFrames`). A frame that is not calm clears the list. */
let calmTimes: number[] = [];
const MOST_CALM_FRAMES = 100;

function watchFrames(): void {
  requestAnimationFrame(watchFrames);
  frame++;
  lastMessage = findNode('words') ? game.text('words.txt') : lastMessage;
  calmTimes = isCalm() ? [...calmTimes.slice(-MOST_CALM_FRAMES), performance.now()] : [];
}

function isCalm(): boolean {
  const isBusy =
    LayerManager.loadingLayer?.children.length !== 0 ||
    ModuleManager.opening ||
    isDownloading() ||
    !stage.takesTap(stage.pointer);
  return !isBusy && ![...screens(), ...boxes()].some((screen) => Tween.isMoving(screen));
}

function isVisible(node: Sprite): boolean {
  if (!node.displayed) return false;
  for (let each: Sprite | null = node; each; each = each.parent) {
    if (!each.visible || each.alpha === 0 || each.scaleX === 0 || each.scaleY === 0) return false;
  }
  return true;
}

/** Returns the middle of a node, or null if the node is hidden or if another node covers its middle. */
function tappableMiddle(path: string): Place | null {
  const node = findNode(path);
  if (!node || !isVisible(node)) return null;
  if (screens().some((screen) => screen.mouseEnabled === false && node.isWithin(screen))) return null;
  const middle = middleOf(node);
  const hit = hitAt(middle);
  return hit && (hit.isWithin(node) || node.isWithin(hit)) ? middle : null;
}

function middleOf(node: Sprite): Place {
  const { x, y, width, height } = placeOf(node);
  return { x: x + width / 2, y: y + height / 2 };
}

function hitAt({ x, y }: Place): Sprite | null {
  const point = stage.fromPage(x, y);
  return hitTest(stage, stage.globalToLocal(point.x, point.y));
}

/**
 * Whether a tap at this place counts. If something has just appeared or changed there, taps are ignored for a moment.
 */
function takesTap({ x, y }: Place): boolean {
  return stage.takesTap(stage.fromPage(x, y));
}

function nameOf(node: Sprite): string {
  const own = node.name || node.constructor.name;
  return node.parent && node.parent !== stage ? `${nameOf(node.parent)} > ${own}` : own;
}

function placeOf(node: Sprite): Rectangle {
  const corners = [
    [0, 0],
    [node.width, 0],
    [0, node.height],
    [node.width, node.height],
  ].map(([x, y]) => {
    const corner = node.localToGlobal(x, y);
    return stage.toPage(corner.x, corner.y);
  });
  const xs = corners.map((corner) => corner.x);
  const ys = corners.map((corner) => corner.y);
  const [x, y] = [Math.min(...xs), Math.min(...ys)];
  return { x, y, width: Math.max(...xs) - x, height: Math.max(...ys) - y };
}

declare global {
  interface Window {
    game: typeof game;
    /** Set by tests before the page starts. `draws` limits what is drawn, and `speed` makes the game run faster. */
    pace?: { draws: string; speed: number };
  }
}
window.game = game;
stage.speed = window.pace?.speed ?? 1;
window.addEventListener('pointerdown', () => (lastMessage = null), true);
watchFrames();
