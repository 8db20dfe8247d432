import { GlobalConfig } from '#clientCore/config/GlobalConfig';
import { GameConfig } from '#core/base/GameConfig';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { Events } from '#engine/Events';
import { DRAWN_LONG_AGO, nextDrawTime } from '#engine/reactionTime';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';
import { Tween } from '#engine/Tween';
import { timer } from '#engine/timer';
import { LoadingDarkUI } from '#ui/loading/LoadingDarkUI';
import { LoadingUI } from '#ui/loading/LoadingUI';
import { holds } from './holds';
import { LayerManager } from './LayerManager';
import { Signal } from './Signal';
import { Spinner } from './Spinner';

const FullScreen = viewOf(LoadingUI);
const Dark = viewOf(LoadingDarkUI);

const ROLES = 3;
const STEP_TIME = 70;
const FADE_TIME = 400;
/** Shortest time for which a spinner is shown, in milliseconds, so that it does not flash. */
const SHORTEST_SPIN = 300;
/** Milliseconds after which a spinner appears on the black stage. */
const SPINNER_DELAY = 1000;

/**
 * The three views that cover the stage while something loads: the screen with the progress bar, the spinner, and the
 * fade to black. They share a layer. Hiding the first or the second view clears the whole layer, so the other views
 * disappear as well.
 */
export class LoadingManager {
  static readonly WIDTH = 1182;
  private static _ui?: InstanceType<typeof FullScreen>;
  private static _smallUI: Spinner;
  private static _darkUI?: InstanceType<typeof Dark>;
  /** The spinner that appears if the stage stays black for long. */
  private static _darkSpinner?: Spinner;
  private static _darkSince = DRAWN_LONG_AGO;
  private static _nowProgress = 0;
  private static _loadingMsg = '';
  private static _smallLoadingOpenTime = 0;
  private static readonly stepped = new Signal();
  private static readonly hidden = new Signal();
  private static readonly smallGone = new Signal();
  private static readonly darkened = new Signal();
  private static hiding = false;

  /** Creates the views at once. The table of tips loads afterwards. */
  static async setup(): Promise<void> {
    LoadingManager._ui = new FullScreen();
    LoadingManager._smallUI = new Spinner();
    LayerManager.loadingLayer.mouseEnabled = true;
    await xls.load('loadingTips');
    await xls.load('characterId');
  }

  static get isCovering(): boolean {
    return LayerManager.loadingLayer.children.length > 0;
  }

  /** Runs a function when no loading view covers the stage any more, or at once if none does. */
  static whenUncovered(act: () => void): void {
    const [cover] = LayerManager.loadingLayer.children;
    if (cover) cover.once(Events.UNDISPLAY, act, () => LoadingManager.whenUncovered(act));
    else act();
  }

  // ---- the screen with the bar

  static show(message: string): void {
    const ui = LoadingManager._ui;
    if (!ui) return;
    // If the screen is still fading out, finish the fade first.
    if (LoadingManager.hiding) LoadingManager.endHide();
    LoadingManager._loadingMsg = message;
    if (LoadingManager._nowProgress === 0) {
      ui.txt.text = `${message} 0%`;
      ui.imgProgress.width = 0;
      ui.imgFlower.x = ui.imgProgress.x;
    }
    ui.alpha = 1;
    // While the player enters the game, this screen appears several times. Keep the same picture, so that only one is
    // loaded.
    if (GameConfig.enterGame || !ui.imgRole.skin)
      ui.imgRole.skin = `res/bg/loadingImage/${1 + Math.floor(Math.random() * ROLES)}.png`;
    console.log(ui.imgRole.skin);
    LoadingManager.showTip();
    holds.input.take(ui);
    // Block taps until the player has entered the home map, because the game is not ready before. `ui` also blocks
    // taps, but hiding a spinner can remove `ui` too early.
    if (!GameConfig.enterGame) holds.input.take(LoadingManager);
    LayerManager.loadingLayer.addChild(ui);
  }

  /** Moves the progress bar forward, never back. The name of the step is not shown. */
  static setLoading(_step: string, percentage: number): Promise<void> {
    const ui = LoadingManager._ui;
    if (!ui?.displayed) return Promise.resolve();
    if (GlobalConfig.isIosTest) {
      LoadingManager.showTip();
      LoadingManager._loadingMsg = '正在进入Veridan大陆...';
    }
    const progress = Math.trunc(percentage);
    if (progress <= LoadingManager._nowProgress) return Promise.resolve();
    LoadingManager._nowProgress = progress;
    LoadingManager.stopBar();
    const width = (progress / 100) * LoadingManager.WIDTH;
    Tween.to<Sprite>(ui.imgFlower, { x: ui.imgProgress.x + width }, STEP_TIME);
    Tween.to<Sprite>(ui.imgProgress, { width }, STEP_TIME, undefined, () => {
      ui.txt.text = `${LoadingManager._loadingMsg}${progress}%`;
      LoadingManager.stepped.fire();
    });
    return LoadingManager.stepped.wait();
  }

  static hide(): Promise<void> {
    const ui = LoadingManager._ui;
    if (!ui) return Promise.resolve();
    if (!ui.displayed) {
      LoadingManager.endHide();
      return Promise.resolve();
    }
    LoadingManager.stopBar();
    ui.imgProgress.width = LoadingManager.WIDTH;
    LoadingManager.hiding = true;
    Tween.clearAll(ui);
    Tween.to<Sprite>(ui, { alpha: 0 }, FADE_TIME, undefined, LoadingManager.endHide);
    return LoadingManager.hidden.wait();
  }

  private static endHide(): void {
    LoadingManager.hiding = false;
    Tween.clearAll(LoadingManager._ui!);
    LoadingManager._nowProgress = 0;
    LoadingManager.removeSmallLoading();
    holds.input.release(LoadingManager);
    LoadingManager.hidden.fire();
  }

  /** Stops the animation of the bar, and resolves the promises that wait for its end. */
  private static stopBar(): void {
    Tween.clearAll(LoadingManager._ui!.imgProgress);
    Tween.clearAll(LoadingManager._ui!.imgFlower);
    LoadingManager.stepped.fire();
  }

  private static showTip(): void {
    const tips = xls.get('loadingTips')?.getValues() ?? [];
    const tip = tips[Math.floor(Math.random() * tips.length)];
    LoadingManager._ui!.txtTips.text = tip?.tipDesc ?? '';
  }

  // ---- the spinner

  static showSmall(text = ''): void {
    const ui = LoadingManager._smallUI;
    ui.ani1.play(0, true);
    LayerManager.loadingLayer.addChild(ui);
    holds.input.take(ui);
    LoadingManager._smallLoadingOpenTime = Date.now();
    ui.txt.text = text;
    timer.clear(LoadingManager, LoadingManager.endSmall);
    LoadingManager.smallGone.fire();
  }

  /** Removes the spinner: at once if `force` is set, otherwise after its shortest time on the screen. */
  static hideSmall(force?: false): Promise<void>;
  static hideSmall(force: boolean): Promise<void> | undefined;
  static hideSmall(force = false): Promise<void> | undefined {
    if (force) {
      LoadingManager.removeSmallLoading();
      return;
    }
    const gone = LoadingManager.smallGone.wait();
    if (Date.now() - LoadingManager._smallLoadingOpenTime >= SHORTEST_SPIN) LoadingManager.endSmall();
    else timer.once(SHORTEST_SPIN, LoadingManager, LoadingManager.endSmall);
    return gone;
  }

  private static endSmall(): void {
    LoadingManager.removeSmallLoading();
    LoadingManager.smallGone.fire();
  }

  /** Removes all loading views at once. */
  static removeSmallLoading(): void {
    LayerManager.loadingLayer.removeChildren();
    holds.input.release(LoadingManager._ui);
    holds.input.release(LoadingManager._smallUI);
    LoadingManager._smallUI.ani1.stop();
  }

  // ---- the fade to black

  /** Fades the stage to black. Resolves when it is black, or when the fade has been removed. */
  static showDark(): Promise<void> {
    LoadingManager._darkUI ??= LoadingManager.makeDark();
    const ui = LoadingManager._darkUI;
    // Let taps through during the fade. If the last fade was removed early, the end of its animation may have set
    // `mouseEnabled` to true.
    ui.mouseEnabled = false;
    if (!ui.parent) LoadingManager._darkSince = nextDrawTime();
    LayerManager.loadingLayer.addChild(ui);
    ui.ani1.reversed = false;
    ui.ani1.play();
    timer.once(SPINNER_DELAY, ui, LoadingManager.showDarkSpinner);
    return LoadingManager.darkened.wait();
  }

  static hideDark(): void {
    const ui = LoadingManager._darkUI;
    if (!ui?.parent) return;
    LoadingManager.hideDarkSpinner();
    // The player sees only now which nodes have changed while the stage was black. Make these nodes ignore taps for a
    // moment.
    stage.markShownAgain(LoadingManager._darkSince);
    // Restart the time limit for a double tap. The player sees the effect of the last tap only now, and may have tapped
    // again.
    stage.lastTap?.finish();
    ui.ani1.reversed = true;
    ui.ani1.play();
  }

  private static showDarkSpinner(): void {
    LoadingManager._darkSpinner ??= new Spinner();
    LoadingManager._darkUI!.addChild(LoadingManager._darkSpinner).ani1.play(0, true);
  }

  private static hideDarkSpinner(): void {
    LoadingManager._darkUI!.mouseEnabled = false;
    timer.clear(LoadingManager._darkUI, LoadingManager.showDarkSpinner);
    LoadingManager._darkSpinner?.ani1.stop();
    LoadingManager._darkSpinner?.removeSelf();
  }

  private static makeDark(): InstanceType<typeof Dark> {
    const ui = new Dark();
    ui.hitArea = LayerManager.wholeStage;
    ui.ani1.on(Events.COMPLETE, LoadingManager, () => {
      if (ui.ani1.reversed) {
        ui.removeSelf();
        return;
      }
      // While the stage is black, taps must not reach the screens behind it.
      ui.mouseEnabled = true;
      LoadingManager.darkened.fire();
    });
    ui.on(Events.UNDISPLAY, LoadingManager.darkened, LoadingManager.darkened.fire);
    ui.on(Events.UNDISPLAY, LoadingManager, LoadingManager.hideDarkSpinner);
    return ui;
  }
}
