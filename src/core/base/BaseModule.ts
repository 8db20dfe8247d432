import { Events } from '#engine/Events';
import { freeUnusedTextures } from '#engine/loader';
import { Sprite } from '#engine/Sprite';
import { BC } from '../event/BC';
import { EventManager } from '../event/EventManager';
import { globalEvent } from '../event/globalEvent';
import { GameConfig } from './GameConfig';

/**
 * The base of every screen, dialog and panel. Whoever shows it calls its steps in the order in which they
 * stand here; a screen overrides those it needs.
 */
export class BaseModule extends Sprite {
  /** A tap on the mask closes this screen. */
  sideClose = false;
  isDialog = false;
  fullScreen = false;
  isMod = false;
  /** A pop-up that closes without shrinking. */
  isPromptlyClose = false;
  closeBtnMoveFlag = false;
  /** The point, as fractions, that a pop-up grows from. */
  offsetX = 0.5;
  offsetY = 0.5;
  /** What opens after this module has closed; it may be set as late as in `closeOver`. */
  needOpenMod?: string;
  needOpenData?: unknown;
  /** Set from a close until the screen is opened again. */
  closed = false;
  protected _data: any;
  private preloads: Promise<unknown>[] = [];

  init(data?: any): void {
    this._data = data;
  }

  addPreLoad(preload: Promise<unknown>): void {
    // One that fails early is no stray failure: `waitPreLoad` tells of it.
    preload.catch(() => {});
    this.preloads.push(preload);
  }

  get preLength(): number {
    return this.preloads.length;
  }

  async waitPreLoad(): Promise<void> {
    this.closed = false;
    await Promise.all(this.preloads);
  }

  async seqPreLoad(): Promise<void> {}

  onPreloadOver(): void {}

  addEventListeners(): void {}

  initOver(): void {}

  popupOver(): void {}

  /** Releases everything that the screen has bound through `BC` under itself. */
  removeEventListeners(): void {
    BC.removeEvent(this);
  }

  /** Runs once for every close, whichever way the screen was closed. */
  protected closeOver(): void {}

  /** Asks the screen to close. A pop-up module shrinks first; everything else closes at once. */
  destroy(): void {
    if (this.closed) return;
    if (this.fullScreen && GameConfig.enterGame) freeUnusedTextures();
    if (!this.isMod || this.isDialog || this.fullScreen) this.closeMod();
    else EventManager.event(globalEvent.CLOSE_DIALOG_MODULE, this);
  }

  closeMod(): void {
    if (this.closed) return;
    this.closed = true;
    this._data = undefined;
    this.preloads = [];
    this.removeEventListeners();
    this.removeSelf();
    this.endMotion();
    this.unload();
    this.closeOver();
    this.event(Events.CLOSE);
  }

  protected override setDisplayed(displayed: boolean): void {
    if (displayed) this.closed = false;
    super.setDisplayed(displayed);
  }
}
