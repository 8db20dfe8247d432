import { showFWords } from '#clientCore/alert/messages';
import type { BaseModule } from '#core/base/BaseModule';
import { GameConfig } from '#core/base/GameConfig';
import type { DatumOf, ModuleName, Namespace } from '#core/base/moduleNames';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import { ErrorCode } from '#core/net/ErrorCode';
import { pendingSettled } from '#core/net/pendingWork';
import { allowUnhandled } from '#core/net/rejections';
import { LoadScript, type Script, setScripts } from '#core/res/LoadScript';
import * as pathConfig from '#core/res/pathConfig';
import * as res from '#core/res/res';
import { UnpackJsonManager } from '#core/res/UnpackJsonManager';
import { HashMap } from '#core/util/HashMap';
import * as xls from '#core/xls/xls';
import { postponeWaiting } from '#engine/download';
import { Events } from '#engine/Events';
import { Image } from '#engine/Image';
import { runSafely } from '#engine/runSafely';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';
import { holds } from './holds';
import { LayerManager } from './LayerManager';
import { LoadingManager } from './LoadingManager';
import { waitForLargePictures } from './largePictures';
import { ModuleMgr } from './ModuleMgr';
import { SCREENS_CLOSED } from './unlessScreensClose';

interface OpenOptions<Next extends ModuleName = ModuleName> {
  /** Name of the module that opens after this one has closed. */
  openWhenClose?: Next;
  /** Data for the module `openWhenClose`. */
  openData?: DatumOf<Next>[0];
}

interface Opened {
  namespace: string;
  module: BaseModule;
}

interface Opening {
  fullScreen: boolean;
  /** Stops the opening, no matter what it is waiting for. `open` then rejects with `reason`. */
  cancel: (reason: object) => void;
}

const SCRIPTS = {
  ...import.meta.glob(['/src/modules/*/index.ts', '!/src/modules/gallery/*']),
  // The sample modules of the gallery are only for developers and tests.
  ...(import.meta.env.MODE === 'development' || import.meta.env.MODE === 'test'
    ? import.meta.glob('/src/modules/gallery/index.ts')
    : {}),
};
setScripts(Object.fromEntries(Object.entries(SCRIPTS).map(([path, load]) => [path.split('/').at(-2), load])));
/** Rejection reason: the module does not exist yet. */
const NOT_BUILT = { id: 0, desc: '这里还在装修，敬请期待~' };
/** Rejection reason: the module was closed while it was loading. */
const CLOSED_EARLY = { id: 0, desc: 'closed before it was shown' };
/** Rejection reason: the player has left for another map or a battle while the module was loading. */
const PLACE_LEFT = { id: 0, desc: 'the player has left for another place' };
for (const reason of [NOT_BUILT, CLOSED_EARLY, PLACE_LEFT]) allowUnhandled(reason);
/**
 * Rejection reasons for which this class shows a message. Other failures are reported elsewhere, or need no message.
 */
const SHOWN_REASONS = [NOT_BUILT, ErrorCode.OUT_TIME];

/** Layers that are hidden behind a full-screen module, so that they are not drawn. */
const COVERED_LAYERS = [holds.map, holds.interface, holds.joystick];
const INPUTS = [holds.mapInput, holds.interfaceInput, holds.joystickInput, holds.peopleUpdates];
/**
 * Layout values that remove a button's distances to the edges of its parent. With these distances, the layout would
 * move the button back to its old place.
 */
const NO_EDGES = {
  left: undefined,
  right: undefined,
  top: undefined,
  bottom: undefined,
  centerX: undefined,
  centerY: undefined,
};

/**
 * Opens and closes modules by name. "family.FamilyModule" is the class `FamilyModule` in the folder `modules/family`.
 */
export class ModuleManager {
  private static _moduleXlsHash = new HashMap<xls.Row<'moduleOpen'>>();
  /** The namespaces whose files have been loaded. */
  private static _moduleCacheHashMap = new HashMap<true>();
  /** The open modules, in the order of opening. A namespace can occur twice. */
  private static _opend: Opened[] = [];
  private static _mcBgImg: Image;
  private static _opening?: Opening;
  private static isStopped = false;

  static setup(): void {
    ModuleManager._moduleXlsHash.clear();
    for (const row of xls.get('moduleOpen')?.getValues() ?? [])
      ModuleManager._moduleXlsHash.add(row.name, row);
    const picture = new Image();
    picture.flanked = true;
    picture.fitStage = () => void picture.pos(stage.width / 2, stage.height / 2);
    ModuleManager._mcBgImg = picture;
    EventManager.on('reconnect_closes_screens', ModuleManager, () =>
      ModuleManager._opening?.cancel(SCREENS_CLOSED),
    );
  }

  /**
   * Opens a module, and resolves with it when it is shown. Only one module can open at a time: while another one is
   * opening, the promise rejects with null and nothing happens. After any other rejection, everything is as it was
   * before. After `stopOpening`, the promise never settles.
   */
  static open<Name extends ModuleName, Next extends ModuleName = never>(
    name: Name,
    ...rest: [...DatumOf<Name>, options?: OpenOptions<Next>]
  ): Promise<BaseModule>;
  static open(name: string, data?: unknown, options: OpenOptions = {}): Promise<BaseModule> {
    if (ModuleManager.isStopped) return new Promise(() => {});
    return ModuleManager._opening ? Promise.reject(null) : ModuleManager.load(name, data, options);
  }

  /** Like `open`, for names from a table or an address, which the compiler cannot check. */
  static openUnchecked(name: string, ...rest: [data?: unknown, options?: OpenOptions]): Promise<BaseModule> {
    return ModuleManager.open(name as ModuleName, ...(rest as []));
  }

  static get opening(): boolean {
    return ModuleManager._opening !== undefined;
  }

  static get curShowModuleNum(): number {
    return ModuleManager._opend.length;
  }

  /** Whether the first open module covers the stage. Throws if no module is open. */
  static get isFullScreen(): boolean {
    return ModuleManager._opend[0].module.fullScreen;
  }

  static checkModuleOpen(namespace: Namespace): boolean {
    return ModuleManager._opend.some((each) => each.namespace === namespace);
  }

  /** Whether a module of the feature is open and already shows the page that `datum` selects. */
  static isAt(namespace: Namespace, datum: unknown): boolean {
    return ModuleManager._opend.some((each) => each.namespace === namespace && each.module.isAt(datum));
  }

  static closeModuleByName(namespace: Namespace, openWhenClose?: ModuleName): void {
    const opened = ModuleManager._opend.findLast((each) => each.namespace === namespace);
    if (!opened) return;
    if (openWhenClose) opened.module.needOpenMod = openWhenClose;
    opened.module.destroy();
    ModuleManager.forget(opened);
  }

  /** Closes all open modules. The modules that were set to open after them do not open. */
  static closeAllOpenModule(): void {
    EventManager.event(globalEvent.CLOSING_ALL_MODULE);
    for (const opened of [...ModuleManager._opend]) {
      opened.module.needOpenMod = undefined;
      opened.module.needOpenData = undefined;
      opened.module.destroy();
      ModuleManager.forget(opened);
    }
  }

  /**
   * Stops a module that is still opening. Called when the player leaves for another map or a fight, because the module
   * was meant for the old place.
   */
  static cancelOpening(): void {
    ModuleManager._opening?.cancel(PLACE_LEFT);
  }

  /**
   * Keeps all further modules from opening. Called when the player has to enter again: the server may no longer have the
   * modules' scripts, and an error message would cover the reason.
   */
  static stopOpening(): void {
    ModuleManager.isStopped = true;
  }

  /**
   * Loads the files of a module before it is opened for the first time. If `name` contains the class, also loads the
   * files that its static method `loadAhead` names.
   */
  static loadModule(name: ModuleName | Namespace): Promise<unknown>[] {
    const [namespace, className] = name.split('.');
    ModuleManager._moduleCacheHashMap.add(namespace, true);
    const { loadJs, loadatlas, loadUnpack } = ModuleManager;
    const script = loadJs(namespace).then((classes) =>
      (classes[className] as { loadAhead?(): Promise<unknown> } | undefined)?.loadAhead?.(),
    );
    return [script, loadatlas(namespace), loadUnpack(namespace)];
  }

  // ---- opening

  private static async load(name: string, data: unknown, options: OpenOptions): Promise<BaseModule> {
    const [namespace] = name.split('.');
    const className = name.slice(name.lastIndexOf('.') + 1);
    const row = ModuleManager._moduleXlsHash.get(name);
    const fullScreen = row?.fullScreen === 1;
    const bg = row?.bg ?? '';
    const isFirst = !ModuleManager._moduleCacheHashMap.has(namespace);
    let cancel!: Opening['cancel'];
    const end = new Promise<never>((_, reject) => {
      cancel = reject;
    });
    const unlessCancelled = <Result>(work: Result) => Promise.race([end, work]);
    ModuleManager._opening = { fullScreen, cancel };
    let module: BaseModule | undefined;
    let uncover = () => {};
    try {
      if (!(`/src/modules/${namespace}/index.ts` in SCRIPTS)) throw NOT_BUILT;
      // The player waits for this module now, not for the rest of the garden behind it.
      if (GameConfig.enterGame) postponeWaiting();
      if (fullScreen) {
        // Starts this download before the fade, because the two take about as long.
        void ModuleManager.loadModuleBg(bg);
        uncover = LoadingManager.hideDark;
        await unlessCancelled(LoadingManager.showDark());
      } else if (isFirst) {
        uncover = () => LoadingManager.hideSmall(true);
        LoadingManager.showSmall();
      }
      ModuleManager.beforeModuleLoad(fullScreen);
      const files = Promise.all([
        ModuleManager.loadJs(namespace).catch((reason) => {
          showFWords('网络开小差啦，请再试一次~');
          throw reason;
        }),
        ModuleManager.loadatlas(namespace),
        ModuleManager.loadUnpack(namespace),
        ModuleManager.loadModuleBg(bg),
        // Wait for the replies to earlier requests. Otherwise the screen would show old data, and might save it again.
        pendingSettled(),
      ]);
      const [script] = await unlessCancelled(files);
      const ModuleClass = script[className] as (new () => BaseModule) | undefined;
      if (!ModuleClass) throw NOT_BUILT;
      module = new ModuleClass();
      module.name = name;
      await unlessCancelled(ModuleManager.prepare(module, data, fullScreen, options));
      // Hide the spinner only if it was shown above. Otherwise, this would remove loading views of other code.
      if (!fullScreen && isFirst) await unlessCancelled(LoadingManager.hideSmall());
      throwIfClosed(module);
      ModuleManager.afterModuleLoad({ namespace, module }, fullScreen, bg);
      throwIfClosed(module);
      console.log(`加载了 ${namespace} 模块-------------------`);
      ModuleManager._moduleCacheHashMap.add(namespace, true);
      return module;
    } catch (reason) {
      // Remove the loading view that was shown above. Other code does this after a lost connection. After a change of
      // the map, other code removes the spinner, but not the fade to black.
      if (reason !== SCREENS_CLOSED && (fullScreen || reason !== PLACE_LEFT)) void uncover();
      showFWords(SHOWN_REASONS.find((each) => each === reason)?.desc ?? '');
      // Closing a half-built module may throw. That must not hide the first error.
      runSafely(() => module?.closeMod());
      if (module && reason !== CLOSED_EARLY) module.needOpenMod = undefined;
      if (fullScreen && !ModuleManager._opend.some((each) => each.module.fullScreen))
        for (const hold of COVERED_LAYERS) hold.release(ModuleManager);
      throw reason;
    } finally {
      ModuleManager._opening = undefined;
      queueMicrotask(ModuleManager.handleModuleClose);
      if (module?.closed) ModuleManager.openNext(module);
    }
  }

  private static beforeModuleLoad(fullScreen: boolean): void {
    if (fullScreen) for (const hold of COVERED_LAYERS) hold.take(ModuleManager);
    holds.people.take(ModuleManager);
  }

  private static loadJs(namespace: string): Promise<Script> {
    return LoadScript(namespace);
  }

  private static loadatlas(namespace: string): Promise<void> {
    return res.load(`atlas/${namespace}.atlas`);
  }

  private static loadUnpack(namespace: string): Promise<void> {
    return UnpackJsonManager.load(namespace, false);
  }

  private static loadModuleBg(bg: string): Promise<void> {
    return res.load(bg && pathConfig.getModuleBgImg(bg), 'image', false);
  }

  /** Passes the data to a module, and runs its steps for loading and setup before it is shown. */
  private static async prepare(
    module: BaseModule,
    data: unknown,
    fullScreen: boolean,
    { openWhenClose, openData }: OpenOptions,
  ): Promise<void> {
    module.init(data);
    module.isMod = true;
    module.fullScreen = fullScreen;
    if (openWhenClose) Object.assign(module, { needOpenMod: openWhenClose, needOpenData: openData });
    throwIfClosed(module);
    await module.waitPreLoad();
    throwIfClosed(module);
    await module.seqPreLoad();
    throwIfClosed(module);
    module.onPreloadOver();
    module.addEventListeners();
    module.initOver();
  }

  private static afterModuleLoad(opened: Opened, fullScreen: boolean, bg: string): void {
    const { module } = opened;
    const isFirst = ModuleManager._opend.length === 0;
    ModuleManager._opend.push(opened);
    module.once(Events.CLOSE, ModuleManager, ModuleManager.onModClose, [opened]);
    for (const hold of INPUTS) hold.take(ModuleManager);
    if (!fullScreen) {
      ModuleMgr.ins.open(module);
      return;
    }
    ModuleManager.showBackground(bg, isFirst);
    LayerManager.mainLayer.addChild(module);
    ModuleManager.handleCloseBtn(module);
    module.popupOver();
    void ModuleManager.uncover(module);
  }

  /**
   * Ends the fade to black when the large pictures have loaded. If another full-screen module is opening, the stage
   * stays black for that one.
   */
  private static async uncover(module: BaseModule): Promise<void> {
    await waitForLargePictures(module);
    if (!ModuleManager._opening?.fullScreen) LoadingManager.hideDark();
  }

  private static showBackground(bg: string, isFirst: boolean): void {
    const picture = ModuleManager._mcBgImg;
    if (bg) {
      picture.skin = pathConfig.getModuleBgImg(bg);
      picture.anchorX = picture.anchorY = 0.5;
      LayerManager.screenShotLayer.addChild(picture);
    } else if (isFirst) {
      picture.removeSelf();
    }
  }

  /**
   * Moves the close button and the title to the left edge of the stage, because wide stages have room beside the
   * module.
   */
  private static handleCloseBtn(module: BaseModule): void {
    const { btnClose, btnBack, imgHeading } = module as Partial<
      Record<'btnClose' | 'btnBack' | 'imgHeading', Sprite>
    >;
    const button = btnClose ?? btnBack;
    if (button) {
      LayerManager.keepLeft(Object.assign(button, NO_EDGES), 60).y = 40;
      module.closeBtnMoveFlag = true;
    }
    // The title of a window inside the module stays where it is.
    if (imgHeading?.parent === module) LayerManager.keepLeft(imgHeading);
    module.hitArea = LayerManager.wholeStage;
  }

  // ---- closing

  private static onModClose(opened: Opened): void {
    console.log(`close module name: ${opened.namespace}`);
    ModuleManager.forget(opened);
    // A pop-up below the closed module needs its mask again.
    if (opened.module.fullScreen) EventManager.event(globalEvent.CHECK_MASK);
    ModuleManager.openNext(opened.module);
  }

  private static openNext({ needOpenMod, needOpenData }: BaseModule): void {
    if (needOpenMod) void ModuleManager.openUnchecked(needOpenMod, needOpenData);
  }

  /**
   * Removes a module from the list of open ones. The map is shown again only in a microtask. If another module opens
   * right after this one has closed, the map stays hidden and does not flash.
   */
  private static forget(opened: Opened): void {
    ModuleManager._opend = ModuleManager._opend.filter((each) => each !== opened);
    queueMicrotask(ModuleManager.handleModuleClose);
  }

  /** Shows and unlocks the layers again when no module is open any more. */
  private static handleModuleClose(): void {
    const { _opend, _opening } = ModuleManager;
    if (_opend.length > 0) return;
    for (const hold of INPUTS) hold.release(ModuleManager);
    if (!_opening) holds.people.release(ModuleManager);
    if (_opening?.fullScreen) return;
    for (const hold of COVERED_LAYERS) hold.release(ModuleManager);
    if (ModuleManager._mcBgImg.parent) void ModuleManager.removeBackground();
  }

  /**
   * Removes the background picture while the stage is black. If a full-screen module opens meanwhile, the picture and
   * the black stage belong to that module.
   */
  private static async removeBackground(): Promise<void> {
    await LoadingManager.showDark();
    const { _opend, _opening } = ModuleManager;
    if (_opening?.fullScreen || _opend[0]?.module.fullScreen) return;
    ModuleManager._mcBgImg.removeSelf();
    LoadingManager.hideDark();
  }
}

function throwIfClosed(module: BaseModule): void {
  if (module.closed) throw CLOSED_EARLY;
}
