import { attempt } from '#engine/attempt';
import { Events } from '#engine/Events';
import { freeUnusedTextures } from '#engine/loader';
import type { Sprite } from '#engine/Sprite';
import { BC } from '../event/BC';
import { EventManager } from '../event/EventManager';
import { globalEvent } from '../event/globalEvent';
import { GameConfig } from './GameConfig';
import { cleanUpNow, onCleanup } from './lifetime';
import type { DatumOf, ModuleName } from './moduleNames';
import { ScreenKit } from './ScreenKit';

declare module '../event/EventManager' {
  interface GlobalEvents {
    [globalEvent.CLOSE_DIALOG_MODULE]: [module: BaseModule];
  }
}

/**
 * The base of every screen, dialog and panel. Whoever shows it calls its steps in the order in which they
 * stand here; a screen overrides those it needs, and writes them with the tools of `ScreenKit`.
 */
export class BaseModule extends ScreenKit {
  /** A tap on the mask closes this screen. */
  sideClose = false;
  /** Tells what the player's taps have brought: whoever has seen it taps it away where the finger lies. */
  isResult = false;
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
  needOpenMod?: ModuleName;
  needOpenData?: unknown;
  protected _data: any;
  private preloads: Promise<unknown>[] = [];

  init(data?: any): void {
    if (this.displayed) this.dropWaits();
    this._data = data;
  }

  /** Whether it shows what that datum would open it at. A screen that has pages tells which is shown. */
  isAt(_datum?: any): boolean {
    return true;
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

  /** For what the screen has bound past the kit; all else is released when it closes. */
  removeEventListeners(): void {
    BC.removeEvent(this);
  }

  /** Runs once for every close, whichever way the screen was closed. */
  protected closeOver(): void {}

  /** Sets what opens after this module has closed, with its datum checked. */
  openAfterClose<Name extends ModuleName>(name: Name, ...datum: DatumOf<Name>): void {
    this.needOpenMod = name;
    this.needOpenData = datum[0];
  }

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
    attempt(() => this.removeEventListeners());
    this.releaseAll();
    this.removeSelf();
    this.endMotion();
    this.unload();
    this.closeOver();
    this.event(Events.CLOSE);
  }

  /**
   * Takes a panel through its steps and shows it in a box of this screen, after closing the one that was shown
   * there. The panel closes with the screen, and may be shown again. Without preloads it is there at once.
   */
  async showPanel<Panel extends BaseModule>(
    box: Sprite,
    panel: Panel,
    ...data: Parameters<Panel['init']>
  ): Promise<void> {
    cleanUpNow(this, box);
    onCleanup(this, box, () => panel.closeMod());
    panel.closed = false;
    panel.init(data[0]);
    if (panel.preLength > 0) await panel.wait(panel.waitPreLoad());
    panel.onPreloadOver();
    panel.addEventListeners();
    panel.initOver();
    if (panel.closed) return;
    box.addChild(panel);
    panel.popupOver();
  }

  protected override setDisplayed(displayed: boolean): void {
    if (displayed) this.closed = false;
    super.setDisplayed(displayed);
  }
}
