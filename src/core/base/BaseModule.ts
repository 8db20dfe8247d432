import { Events } from '#engine/Events';
import { freeUnusedTextures } from '#engine/loader';
import { runSafely } from '#engine/runSafely';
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
 * Base class of all screens, dialogs and panels. The code that opens a screen calls the methods from `init` to
 * `popupOver` in the order in which they are defined here. Screens override the ones that they need, and use the
 * tools of `ScreenKit`.
 */
export class BaseModule extends ScreenKit {
  /** Whether a tap on the dark mask behind the screen closes it. */
  sideClose = false;
  /**
   * Whether the screen only shows the result of a tap, such as a reward. Quick taps on the mask behind it then close
   * the screen. For other screens, the mask ignores quick taps (see `isDeliberate`).
   */
  isResult = false;
  isDialog = false;
  fullScreen = false;
  isMod = false;
  /** Whether the pop-up closes at once, without its shrinking animation. */
  isPromptlyClose = false;
  closeBtnMoveFlag = false;
  /** Horizontal position of the point from which a pop-up grows, as a fraction of its width. */
  offsetX = 0.5;
  /** Vertical position of the same point, as a fraction of the height. */
  offsetY = 0.5;
  /** Module that opens after this one has closed. Can still be set in `closeOver`. */
  needOpenMod?: ModuleName;
  /** The datum that `needOpenMod` is opened with. */
  needOpenData?: unknown;
  protected _data: any;
  private preloads: Promise<unknown>[] = [];

  init(data?: any): void {
    if (this.displayed) this.cancelWaits();
    this._data = data;
  }

  /**
   * Whether the screen already shows what `init` would show for this datum. Screens with several pages override this
   * method.
   */
  isAt(_datum?: any): boolean {
    return true;
  }

  addPreLoad(preload: Promise<unknown>): void {
    // `waitPreLoad` reports failures. Without this line, the browser would also report an early one as unhandled.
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

  /** Override this to remove listeners that were added without `ScreenKit`. All others are removed automatically. */
  removeEventListeners(): void {
    BC.removeEvent(this);
  }

  /** Called once after each close, no matter how the screen was closed. */
  protected closeOver(): void {}

  /** Sets the module that opens after this one has closed. The compiler checks that the datum fits the module. */
  openAfterClose<Name extends ModuleName>(name: Name, ...datum: DatumOf<Name>): void {
    this.needOpenMod = name;
    this.needOpenData = datum[0];
  }

  /** Closes the screen. A pop-up module shrinks first; all other screens close at once. */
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
    runSafely(() => this.removeEventListeners());
    this.releaseAll();
    this.removeSelf();
    this.stopAnimations();
    this.unload();
    this.closeOver();
    this.event(Events.CLOSE);
  }

  /**
   * Opens a panel inside a box of this screen, and closes the panel that was there before. The panel also closes with
   * the screen, and can be shown again later. If it has nothing to load, it appears at once.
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
