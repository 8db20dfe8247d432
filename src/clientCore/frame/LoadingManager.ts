import { GameConfig } from '#core/base/GameConfig';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { Events } from '#engine/Events';
import type { Sprite } from '#engine/Sprite';
import { nextSight, SEEN_BEFORE } from '#engine/sight';
import { stage } from '#engine/stage';
import { Tween } from '#engine/Tween';
import { timer } from '#engine/timer';
import { LoadingDarkUI } from '#ui/loading/LoadingDarkUI';
import { LoadingUI } from '#ui/loading/LoadingUI';
import { GlobalConfig } from './GlobalConfig';
import { holds } from './holds';
import { LayerManager } from './LayerManager';
import { Signal } from './Signal';
import { Spinner } from './Spinner';

const FullScreen = viewOf(LoadingUI);
const Dark = viewOf(LoadingDarkUI);

const ROLES = 3;
const STEP = 70;
const FADE = 400;
/** How long a spinner stays that would only flash. */
const LINGER = 300;
/** How long the stage may stay black without a sign that something loads. */
const PATIENCE = 1000;

/**
 * The three views that cover the stage while something loads: the screen with the bar, the spinner, and the fade
 * to black. They share a layer, and clearing it for one ends them all; whoever waits for one then goes on.
 */
export class LoadingManager {
  static readonly WIDTH = 1182;
  private static _ui?: InstanceType<typeof FullScreen>;
  private static _smallUI: Spinner;
  private static _darkUI?: InstanceType<typeof Dark>;
  /** The spinner on the black stage. */
  private static _darkSpinner?: Spinner;
  private static _darkSince = SEEN_BEFORE;
  private static _nowProgress = 0;
  private static _loadingMsg = '';
  private static _smallLoadingOpenTime = 0;
  private static readonly stepped = new Signal();
  private static readonly hidden = new Signal();
  private static readonly smallGone = new Signal();
  private static readonly darkened = new Signal();
  private static hiding = false;

  /** The views are there at once; the tips come later. */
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

  /** Does something once no view covers the stage, or now if none does. */
  static afterwards(act: () => void): void {
    const [cover] = LayerManager.loadingLayer.children;
    if (cover) cover.once(Events.UNDISPLAY, act, () => LoadingManager.afterwards(act));
    else act();
  }

  // ---- the screen with the bar

  static show(message: string): void {
    const ui = LoadingManager._ui;
    if (!ui) return;
    // A new run begins while the last one still fades.
    if (LoadingManager.hiding) LoadingManager.endHide();
    LoadingManager._loadingMsg = message;
    if (LoadingManager._nowProgress === 0) {
      ui.txt.text = `${message} 0%`;
      ui.imgProgress.width = 0;
      ui.imgFlower.x = ui.imgProgress.x;
    }
    ui.alpha = 1;
    // The way into the game shows the screen more than once, and fetches one picture for it.
    if (GameConfig.enterGame || !ui.imgRole.skin)
      ui.imgRole.skin = `res/bg/loadingImage/${1 + Math.floor(Math.random() * ROLES)}.png`;
    console.log(ui.imgRole.skin);
    LoadingManager.showTip();
    holds.input.take(ui);
    // Until the home map is entered, a spinner that ends the screen must not give the half-made game away.
    if (!GameConfig.enterGame) holds.input.take(LoadingManager);
    LayerManager.loadingLayer.addChild(ui);
  }

  /** Moves the bar on, never back. The step's own text is not shown. */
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
    Tween.to<Sprite>(ui.imgFlower, { x: ui.imgProgress.x + width }, STEP);
    Tween.to<Sprite>(ui.imgProgress, { width }, STEP, undefined, () => {
      ui.txt.text = `${LoadingManager._loadingMsg}${progress}%`;
      LoadingManager.stepped.come();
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
    Tween.to<Sprite>(ui, { alpha: 0 }, FADE, undefined, LoadingManager.endHide);
    return LoadingManager.hidden.wait();
  }

  private static endHide(): void {
    LoadingManager.hiding = false;
    Tween.clearAll(LoadingManager._ui!);
    LoadingManager._nowProgress = 0;
    LoadingManager.removeSmallLoading();
    holds.input.release(LoadingManager);
    LoadingManager.hidden.come();
  }

  /** Whoever waits for the step that is cut short goes on. */
  private static stopBar(): void {
    Tween.clearAll(LoadingManager._ui!.imgProgress);
    Tween.clearAll(LoadingManager._ui!.imgFlower);
    LoadingManager.stepped.come();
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
    LoadingManager.smallGone.come();
  }

  /** Removes the spinner at once when forced, else after the short time that it takes to be seen. */
  static hideSmall(force?: false): Promise<void>;
  static hideSmall(force: boolean): Promise<void> | undefined;
  static hideSmall(force = false): Promise<void> | undefined {
    if (force) {
      LoadingManager.removeSmallLoading();
      return;
    }
    const gone = LoadingManager.smallGone.wait();
    if (Date.now() - LoadingManager._smallLoadingOpenTime >= LINGER) LoadingManager.endSmall();
    else timer.once(LINGER, LoadingManager, LoadingManager.endSmall);
    return gone;
  }

  private static endSmall(): void {
    LoadingManager.removeSmallLoading();
    LoadingManager.smallGone.come();
  }

  /** Takes every view off the layer at once. */
  static removeSmallLoading(): void {
    LayerManager.loadingLayer.removeChildren();
    holds.input.release(LoadingManager._ui);
    holds.input.release(LoadingManager._smallUI);
    LoadingManager._smallUI.ani1.stop();
  }

  // ---- the fade to black

  /** Resolves when the stage is black, or when the fade has been taken away. */
  static showDark(): Promise<void> {
    LoadingManager._darkUI ??= LoadingManager.makeDark();
    const ui = LoadingManager._darkUI;
    // A fade that was taken away may have ended since.
    ui.mouseEnabled = false;
    if (!ui.parent) LoadingManager._darkSince = nextSight();
    LayerManager.loadingLayer.addChild(ui);
    ui.ani1.reversed = false;
    ui.ani1.play();
    timer.once(PATIENCE, ui, LoadingManager.spinInDark);
    return LoadingManager.darkened.wait();
  }

  static hideDark(): void {
    const ui = LoadingManager._darkUI;
    if (!ui?.parent) return;
    LoadingManager.stopInDark();
    // What was there before is only uncovered again.
    stage.comeBack(LoadingManager._darkSince);
    // Until now nobody has seen what the last tap brought, and may have tapped there again.
    stage.lastTap?.finish();
    ui.ani1.reversed = true;
    ui.ani1.play();
  }

  private static spinInDark(): void {
    LoadingManager._darkSpinner ??= new Spinner();
    LoadingManager._darkUI!.addChild(LoadingManager._darkSpinner).ani1.play(0, true);
  }

  private static stopInDark(): void {
    LoadingManager._darkUI!.mouseEnabled = false;
    timer.clear(LoadingManager._darkUI, LoadingManager.spinInDark);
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
      // No tap can be meant for a screen that comes in the dark.
      ui.mouseEnabled = true;
      LoadingManager.darkened.come();
    });
    ui.on(Events.UNDISPLAY, LoadingManager.darkened, LoadingManager.darkened.come);
    ui.on(Events.UNDISPLAY, LoadingManager, LoadingManager.stopInDark);
    return ui;
  }
}
