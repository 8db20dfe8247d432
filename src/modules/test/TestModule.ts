/*
 * Turns the text fields of one window into debugging actions. A handler reads its field, converts
 * the text to an id or to data where needed, and passes it to the manager in charge. The last
 * module, parameter and story are kept in `storage` and filled in again by `init`. Ids of red
 * points and unlocks are looked up in their tables first, and after each single change the mark is
 * drawn from the state read back, not from the expected one.
 */
import * as alert from '#clientCore/alert/alert';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { isClosing } from '#clientCore/frame/popup';
import { markOf } from '#clientCore/produce/demands';
import { LittleRechargManager } from '#clientCore/recharge/LittleRechargManager';
import { AnimateMovieManager } from '#clientCore/story/AnimateMovieManager';
import { SystemOpenManager } from '#clientCore/unlock/SystemOpenManager';
import { BC } from '#core/event/BC';
import { RedPoint } from '#core/util/RedPoint';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { Events } from '#engine/Events';
import { stage } from '#engine/stage';
import { storage } from '#engine/storage';
import { TestModuleUI } from '#ui/test/TestModuleUI';
import { ClothTestPanel } from './ClothTestPanel';
import { idIn } from './idIn';
import { WITHOUT_ENTRANCE } from './withoutEntrance';

/**
 * The storage keys of the remembered inputs. Under a changed key, the text saved before is no
 * longer found.
 */
const SAVED = { module: 'TEST_MOD_LOCALSAVE', datum: 'TEST_PARAM_LOCALSAVE', story: 'TEST_ANI_LOCALSAVE' };

/**
 * The window for developers. It opens any screen or story, and switches red points and features on or off, only in this
 * client.
 */
export class TestModule extends viewOf(TestModuleUI) {
  private readonly features = SystemOpenManager.ins;

  override init(): void {
    // Load the two tables here, as the window can also open before the player has signed in.
    this.addPreLoad(Promise.all([xls.load('littleRed'), xls.load('systemTable')]));
    this.txtMod.text = storage.getItem(SAVED.module) ?? '';
    this.txtModParam.text = storage.getItem(SAVED.datum) ?? '';
    this.txtAnimate.text = storage.getItem(SAVED.story) ?? '';
    // The labels are one comma-separated string. The heading takes index 0, which moves each
    // module name up by one.
    this.comboHidden.labels = ['没有入口的模块', ...WITHOUT_ENTRANCE].join();
    this.comboHidden.selectedIndex = 0;
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, this.destroy);
    this.onClick(this.btnMap, this.destroy);
    this.onClick(this.btnOpenMod, this.onOpenMod);
    this.onClick(this.btnOpenAni, this.onOpenAni);
    this.onClick(this.btnCheckRed, () => this.withRedPoint(this.showRed));
    // `withRedPoint` checks the id for all three red point buttons, so their handlers can count on
    // a row in `littleRed`.
    this.onClick(this.btnRedState, () => this.withRedPoint(this.onChangeRed));
    this.onClick(this.btnRefresh, () => this.withRedPoint(this.onRefreshRed));
    this.onClick(this.btnCheckAll, this.onCheckAllRed);
    this.onClick(this.btnCheckOpen, this.onCheckOpen);
    this.onClick(this.btnOpenState, this.onChangeOpen);
    this.onClick(this.btnCheckAllOpen, this.onCheckAllOpen);
    this.onClick(this.btnOpenAll, this.onOpenAll);
    this.onClick(this.btnOpenLimitCharge, this.onOpenLimitRecharge);
    this.onClick(this.btnCloth, this.onCloth);
    BC.addEvent(this, this.comboHidden, Events.CHANGE, this, this.onPickModule);
    BC.addEvent(this, stage, Events.KEY_DOWN, this, this.onKeyDown);
  }

  private onKeyDown({ code }: KeyboardEvent): void {
    if (code === 'Escape') this.destroy();
  }

  // ---- opening screens and stories

  private onPickModule(): void {
    // Index 1 gives the first name. The heading gives 0 - 1 = -1, which finds nothing, so the
    // typed name stays.
    const name = WITHOUT_ENTRANCE[this.comboHidden.selectedIndex - 1];
    if (name) this.txtMod.text = name;
  }

  /**
   * Opens the module with the given name. `ModuleManager` looks up the name in the build's list of modules, and never
   * uses it as a path.
   */
  private onOpenMod(): void {
    // Both fields are read before `destroy` takes the window down.
    const [name, datum] = [this.txtMod.text.trim(), this.txtModParam.text.trim()];
    if (!name) return;
    this.destroy();
    storage.setItem(SAVED.module, name);
    // An empty parameter is not saved, so the last one that was saved comes back next time.
    if (datum) storage.setItem(SAVED.datum, datum);
    void ModuleManager.openUnchecked(name, datum ? parsed(datum) : undefined);
  }

  private onOpenAni(): void {
    // Unlike the ids read with `idIn`, the story id stays a string.
    const id = this.txtAnimate.text.trim();
    if (!id) return;
    this.destroy();
    AnimateMovieManager.showAnimateMovie(id);
    storage.setItem(SAVED.story, id);
  }

  private onOpenLimitRecharge(): Promise<void> {
    return LittleRechargManager.instacne.activeWindowById(idIn(this.txtLimitRecharge));
  }

  private onCloth(): void {
    const panel = new ClothTestPanel();
    // The window is only hidden, so its fields keep their text while the panel is open.
    this.visible = false;
    // The listener is removed if Esc closes this window, which is below the panel.
    BC.addOnceEvent(this, panel, Events.CLOSE, this, () => {
      // Comes back into view when the panel closes, unless this window is itself on the way out.
      this.visible = !isClosing(this);
    });
    void DialogMgr.ins.open(panel, false);
  }

  // ---- red points

  private withRedPoint(act: (id: number) => unknown): unknown {
    const id = idIn(this.txtRed);
    // The methods are passed in unbound, so `call` gives them `this`. An empty field gives NaN,
    // which has no row and ends in the message. The result is returned, so the promise of
    // `onRefreshRed` reaches the caller.
    return xls.get('littleRed').has(id) ? act.call(this, id) : alert.showFWords(`littleRed表中找不到${id}`);
  }

  private showRed(id: number): void {
    this.btnRedState.skin = markOf(isLit(id));
  }

  private onChangeRed(id: number): void {
    // Lit points are put out and the others lit, so pressing twice restores the first state.
    if (isLit(id)) RedPoint.updateSub([id]);
    else RedPoint.updateAdd([id]);
    this.showRed(id);
  }

  private async onRefreshRed(id: number): Promise<void> {
    // The mark is drawn only after the wait, as before it the old state would be shown.
    await this.wait(RedPoint.reqRedPointRefresh(id));
    this.showRed(id);
  }

  private onCheckAllRed(): void {
    alert.showFWords('所有红点数据打印到控制台了!');
    printStates('littleRed', isLit);
  }

  // ---- unlocks

  private onCheckOpen(): void {
    const feature = xls.get('systemTable').get(idIn(this.txtOpen));
    // An unknown id leaves the name and the mark of the last feature found on screen.
    if (!feature) return;
    this.txtOpenName.text = feature.name;
    this.btnOpenState.skin = markOf(this.features.getIsOpen(feature.id));
  }

  private onChangeOpen(): void {
    const id = idIn(this.txtOpen);
    // Flips the present state. For an id without a row nothing changes here, and `onCheckOpen`
    // returns early as well.
    if (xls.get('systemTable').has(id)) this.features.debugOpen(id, !this.features.getIsOpen(id));
    this.onCheckOpen();
  }

  private onCheckAllOpen(): void {
    printStates('systemTable', (id) => this.features.getIsOpen(id));
  }

  private onOpenAll(): void {
    // Features that are already open are set to open again, so the result does not depend on their
    // earlier state.
    for (const { id } of xls.get('systemTable').getValues()) this.features.debugOpen(id, true);
  }
}

/**
 * `checkShow` takes a list of ids, so the single id is wrapped in one.
 */
const isLit = (id: number) => RedPoint.checkShow([id]);

/** Text that is not valid JSON is returned as it is. */
function parsed(text: string): unknown {
  try {
    // `12` becomes a number and `[1,2]` an array, while `abc` throws and is handed on as a string.
    return JSON.parse(text);
  } catch {
    return text;
  }
}

function printStates(table: 'littleRed' | 'systemTable', stateOf: (id: number) => boolean): void {
  const ids = xls.get(table).getKeys();
  // Builds one object with an entry for each id, which the console shows as a table. `Number`
  // converts the keys, as `stateOf` takes numbers.
  console.table(Object.fromEntries(ids.map((id) => [id, stateOf(Number(id))])));
}
