import { Events } from '#engine/Events';
import { freeUnusedTextures } from '#engine/loader';
import { Sprite } from '#engine/Sprite';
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
  /** What opens after this module has closed. */
  needOpenMod?: string;
  needOpenData?: unknown;
  protected _data: any;
  private preloads: Promise<unknown>[] = [];

  init(data?: any): void {
    this._data = data;
  }

  addPreLoad(preload: Promise<unknown>): void {
    this.preloads.push(preload);
  }

  get preLength(): number {
    return this.preloads.length;
  }

  async waitPreLoad(): Promise<void> {
    await Promise.all(this.preloads);
  }

  async seqPreLoad(): Promise<void> {}

  onPreloadOver(): void {}

  addEventListeners(): void {}

  initOver(): void {}

  popupOver(): void {}

  removeEventListeners(): void {}

  /** Asks the screen to close. A pop-up module shrinks first; everything else closes at once. */
  destroy(): void {
    if (this.fullScreen && GameConfig.enterGame) freeUnusedTextures();
    if (!this.isMod || this.isDialog || this.fullScreen) this.closeMod();
    else EventManager.event(globalEvent.CLOSE_DIALOG_MODULE, this);
  }

  closeMod(): void {
    this._data = undefined;
    this.preloads = [];
    this.removeEventListeners();
    this.removeSelf();
    this.event(Events.CLOSE);
  }
}
