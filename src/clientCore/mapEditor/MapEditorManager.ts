import * as alert from '#clientCore/alert/alert';
import { ServerManager } from '#clientCore/channel/ServerManager';
import { MaterialBagManager } from '#clientCore/data/MaterialBagManager';
import { SeedFlowerRelateConf } from '#clientCore/data/SeedFlowerRelateConf';
import { holds } from '#clientCore/frame/holds';
import { LoadingManager } from '#clientCore/frame/LoadingManager';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { MapCamera } from '#clientCore/map/MapCamera';
import { MapInfo } from '#clientCore/map/MapInfo';
import { MapItemInfo } from '#clientCore/map/MapItemInfo';
import { MapItemsInfoManager } from '#clientCore/map/MapItemsInfoManager';
import { MapManager } from '#clientCore/map/MapManager';
import { LittleRechargManager, SHORTAGE } from '#clientCore/recharge/LittleRechargManager';
import type { ModuleName } from '#core/base/moduleNames';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as guide from '#core/guide/guide';
import * as res from '#core/res/res';
import { Events } from '#engine/Events';
import type { Sprite } from '#engine/Sprite';
import { timer } from '#engine/timer';
import type { Cell } from '#rules/hexGrid';
import { IN_PACKAGE, ITEM_KIND } from '#rules/map';
import { BAR_HEIGHT } from '#ui/mapEditor/mapEditorUI';
import { EditorTab } from './EditorTab';
import { EditSession } from './EditSession';
import type { ListEntry } from './listEntries';
import { MapEditorView } from './MapEditorView';
import { MapOperateItem } from './MapOperateItem';
import { findCorrectPos, findNextPutPos } from './startCell';
import { checkCanAddNextOne, mapFlowerIsFull, returnToStock, takeFromStock } from './stock';

/**
 * How the editor was opened. With `ui` (the editor's own button), it shows lists of items, and the player saves all
 * changes together. With `map` and `produce`, it has no lists and saves each change at once.
 */
type Opener = 'ui' | 'map' | 'produce';
type Action = 'sure' | 'cancle' | 'pushToPack';

const ANYWHERE: Cell = { row: -1, col: -1 };
const TOO_MANY_FLOWERS = '已达最大种植上限！';

const store = () => MapItemsInfoManager.instance;

/** The map editor, in which players place, move, mirror and pack the items of their home or of the family map. */
export class MapEditorManager {
  private static instance?: MapEditorManager;
  private _mainUI!: MapEditorView;
  private _mcOperateItem!: MapOperateItem;
  /** Exists only while the editor is open. */
  private session?: EditSession;
  private _whereFrom: Opener = 'ui';
  /** Whether the selected item comes from the package and not from the map. */
  private _newAddFlag = true;
  /** The item that was just placed, if another one of its kind is to follow. */
  private _lastAddMapItemInfo?: MapItemInfo;
  private _onBackOpenModule?: { mod: ModuleName; data?: unknown };

  static getInstance(): MapEditorManager {
    MapEditorManager.instance ??= new MapEditorManager();
    return MapEditorManager.instance;
  }

  setUp(): void {
    this._mcOperateItem = new MapOperateItem();
    const view = new MapEditorView(this._mcOperateItem, (entry) => this.buildingSelect(entry));
    this._mainUI = view;
    MapCamera.dragPosition = () => this._mcOperateItem.dragPosition;
    EventManager.on('leaving_map', this, this.leaveMap);
    ServerManager.onReconnect(() => this.saveOnReturn());
    const on = (button: Sprite, act: () => unknown) => view.onClick(button, () => void act.call(this));
    on(view.btnHide, this.onCloseClick);
    on(view.btnUndo, this.onUndoClick);
    on(view.btnSave, this.onSaveClick);
    on(view.btnShop, this.showShop);
    on(view.btnClearAllDesc, () => this.confirm('是否收起场景中所有装饰建筑', this.sureClearAll));
    on(view.btnReverse, () => this._mcOperateItem.reverseMapItem());
    on(view.btnSure, this.put);
    on(view.btnCancel, this.cancel);
    on(view.btnMoveToPackage, this.pack);
  }

  // ---- opening and closing

  get whereFrom(): Opener {
    return this._whereFrom;
  }

  /** Opens the editor. If it is already open, only the tab changes. */
  showUI(tab: number = EditorTab.WORKSHOPS, whereFrom: Opener = 'ui'): void {
    if (!this.session) {
      // Right after the start, this atlas may still wait behind the garden's pictures.
      void res.load('atlas/mapEditor.atlas');
      this.session = new EditSession();
      this._whereFrom = whereFrom;
      this._mainUI.show(whereFrom === 'ui');
      MapInfo.mapEditState = true;
      MapManager.refreshMapOccupyState();
      MapManager.enterEditMode();
    }
    this._mainUI.showInfoByIndex(tab);
  }

  /** Sets a screen that opens when the editor is closed the next time. */
  markReturnModule(module: { mod: ModuleName; data?: unknown }): void {
    this._onBackOpenModule = module;
  }

  /** Closes the editor because the player is leaving the map. Unsaved changes are lost. */
  leaveMap(): void {
    this._onBackOpenModule = undefined;
    this.hideUI();
  }

  /** Closes the editor without saving, after the player has lost the right to edit the map. */
  async closeWithoutSaving(): Promise<void> {
    if (!this.session) return;
    // Hide the notice of a save that still waits for its reply.
    void LoadingManager.hideSmall();
    await this.sureClose(this.session);
  }

  /**
   * Saves the changes after a reconnect, before the player is taken home. After that, a message tells the player
   * whether the changes were saved.
   */
  private async saveOnReturn(): Promise<void> {
    const { session } = this;
    if (!session?.hasChanges) return;
    this.resumePreMapItem();
    const outcome = await session.saveAfterReconnect().then(
      () => '刚才的布置已经保存好啦~',
      () => '刚才的布置没能保存，请再布置一次吧',
    );
    EventManager.once(globalEvent.ENTER_MAP_SUCC, this, alert.showFWords, [outcome]);
  }

  private hideUI(): void {
    const { session, _onBackOpenModule: next } = this;
    if (!session) return;
    this._mainUI.hide();
    holds.input.release(session);
    this.resumePreMapItem();
    this.session = this._onBackOpenModule = undefined;
    MapInfo.mapEditState = false;
    MapManager.exitEditMode();
    if (next) void ModuleManager.openUnchecked(next.mod, next.data);
    session.finish();
  }

  private onCloseClick(): void {
    // Do not return the promise: the question would stay open until the old layout has arrived.
    const leave = (session: EditSession) => void this.sureClose(session);
    if (this.session!.hasChanges) this.confirm('你还有更改没有保存，确认退出吗？', leave);
    else this.hideUI();
  }

  /**
   * Closes the editor without saving and restores the old layout at once. The server's layout replaces it, unless the
   * player has opened the editor again or left the map.
   */
  private async sureClose(session: EditSession): Promise<void> {
    const map = MapManager.curMap;
    this.resumePreMapItem();
    session.discard();
    const asked = session.fetchLayout();
    this.hideUI();
    const layout = await asked;
    if (this.session || MapManager.curMap !== map) return;
    session.showLayout(layout);
    await this.reloadWhileClosed();
  }

  /**
   * Reloads the packages. Ignores the reply if the editor is open again, because the player may have changed the
   * packages.
   */
  private reloadWhileClosed(): Promise<void> {
    return store().checkBuildingsInPackage(() => !this.session);
  }

  private confirm(text: string, yes: (session: EditSession) => unknown): void {
    const { session } = this;
    const goOn = () => session && session === this.session && yes.call(this, session);
    alert.showSmall(text, { callBack: { funArr: [goOn] } });
  }

  /** Blocks all taps until the server has replied. Rejects with null if the editor was closed meanwhile. */
  private async waitFor<Result>(request: Promise<Result>): Promise<Result> {
    const { session } = this;
    holds.input.take(session);
    return request.finally(() => {
      holds.input.release(session);
      if (this.session !== session) throw null;
    });
  }

  // ---- the lists

  refreshItemList(): void {
    this._mainUI.refreshItemList();
    this._mainUI.refreshGrid();
  }

  private buildingSelect(entry: ListEntry): void {
    if (SeedFlowerRelateConf.isFlower(entry.id) && mapFlowerIsFull()) {
      alert.showFWords(TOO_MANY_FLOWERS);
      return;
    }
    this.showOperateMapItem(entry.take());
    guide.reportAction('clickSelectDec');
  }

  private async showShop(): Promise<void> {
    const shop = await ModuleManager.open('shop.ShopModule');
    shop.once(Events.CLOSE, this, this.refreshItemList);
  }

  private sureClearAll(session: EditSession): void {
    this.resumePreMapItem();
    for (const info of store().getDecorationInMap()) session.pack(info);
    this.refreshItemList();
  }

  // ---- the selected item

  get isDraging(): boolean {
    return this._mcOperateItem.isDraging;
  }

  checkHaveOperateTarget(): boolean {
    return this.selected !== undefined;
  }

  /**
   * Whether the guide controls the editor. The guide has then already placed the item, and the player can only confirm.
   */
  get isControlledByGuide(): boolean {
    return this._mainUI.isGuided;
  }

  showOperateMapItem(info: MapItemInfo, cell = ANYWHERE, isNew = true): void {
    this.resumePreMapItem();
    this._newAddFlag = isNew;
    if (isNew) takeFromStock(info);
    const covered = this._whereFrom === 'ui' ? BAR_HEIGHT : 0;
    this._mcOperateItem.showMapItem(info, findCorrectPos(info, cell, covered));
    this._mainUI.showEditBox(true);
    this.refreshItemList();
  }

  startDragOperateMapItem(finger: number): void {
    this._mcOperateItem.startDragInit(finger);
  }

  mapItemChangePos(x: number, y: number): void {
    this._mcOperateItem.pos(x, y);
  }

  private get selected(): MapItemInfo | undefined {
    return this._mcOperateItem.getOperateMapItemInfo();
  }

  private clearSelection(): void {
    this._mcOperateItem.hideOperateMapItem();
    this._mainUI.showEditBox(false);
  }

  /** Returns the selected item to the package or to its old place on the map. */
  private resumePreMapItem(): void {
    const { selected } = this;
    if (!selected) return;
    if (selected.putState === IN_PACKAGE) returnToStock(selected);
    else store().changeMapItemState(selected);
    this.clearSelection();
  }

  // ---- the buttons of the selected item

  private put(): void {
    const info = this.selected!;
    const { cell, isReverse, buildingCanPutFlag } = this._mcOperateItem;
    if (!buildingCanPutFlag) {
      alert.showFWords('当前这个位置不能摆放！');
    } else if (info.type === ITEM_KIND.FLOWER && info.putState === IN_PACKAGE && mapFlowerIsFull()) {
      alert.showFWords(TOO_MANY_FLOWERS);
    } else {
      this.session!.put(info, cell, isReverse);
      this.finish('sure', this._newAddFlag && checkCanAddNextOne(info) ? info : undefined);
    }
  }

  private cancel(): void {
    this.resumePreMapItem();
    this.finish('cancle');
  }

  private async pack(): Promise<void> {
    const info = this.selected!;
    const session = this.session!;
    if (info.putState === IN_PACKAGE) {
      this.cancel();
    } else if (info.type === ITEM_KIND.FLOWER && !info.isTemporary) {
      alert.showFWords('已经种植的花种不会收回！');
    } else if (info.type === ITEM_KIND.FAMILY_BUILDING) {
      alert.showFWords('家族建筑不能收回！');
    } else {
      const hasProducts = info.produceCompleteNum > 0 && session.isOnServerMap(info);
      if (hasProducts && !(await this.waitGetReward(session, info))) return;
      session.pack(info);
      this.finish('pushToPack');
    }
  }

  /** Collects the finished products of a workshop. Returns false if the warehouse has no room for them. */
  private async waitGetReward(session: EditSession, workshop: MapItemInfo): Promise<boolean> {
    if (workshop.produceCompleteNum > MaterialBagManager.getCanStoreNum()) {
      alert.showFWords('仓库已满，无法收取');
      void LittleRechargManager.instacne.handleShortage(SHORTAGE.WAREHOUSE);
      return false;
    }
    await this.waitFor(session.collectProducts(workshop));
    return true;
  }

  private finish(action: Action, followed?: MapItemInfo): void {
    this._lastAddMapItemInfo = followed;
    this.clearSelection();
    this.refreshItemList();
    if (this._whereFrom === 'ui') this.putNextOneIntoMap();
    else void this.saveDirect(action);
    guide.reportAction('clickMapEditSureBtn');
  }

  private putNextOneIntoMap(): void {
    const last = this._lastAddMapItemInfo;
    if (!last) return;
    // The limit on flowers may have become lower while the last flower was being saved.
    if (last.type === ITEM_KIND.FLOWER && mapFlowerIsFull()) {
      void store().checkBuildingsInPackage();
      return;
    }
    const next = MapItemInfo.createMapItemInfoByID(last.id);
    this.showOperateMapItem(next, findNextPutPos(next, last));
    MapCamera.scrollIntoView(this._mcOperateItem.x, this._mcOperateItem.y);
  }

  // ---- saving and undoing

  private async onSaveClick(): Promise<void> {
    const session = this.session!;
    if (!session.hasChanges) {
      alert.showFWords('没有任何更改');
      this.hideUI();
      return;
    }
    this.resumePreMapItem();
    this.refreshItemList();
    LoadingManager.showSmall('保存中，请稍等。。。');
    guide.reportAction('clickMapEditSaveBtn');
    try {
      await this.save(session);
      // The changes are saved by now. If the packages cannot be reloaded, the client's own lists are still correct.
      await this.waitFor(
        store()
          .checkBuildingsInPackage()
          .catch(() => {}),
      );
    } finally {
      // Hide the notice only if this session is still open. After a map change, `hideSmall` would hide the loading
      // screen of the next map.
      if (this.session === session) await LoadingManager.hideSmall();
    }
    this.hideUI();
    guide.reportState('waitMapEditSaveComplete');
  }

  /**
   * Handles the buttons of the selected item if the editor has no lists. `cancle` closes the editor, unless an earlier
   * save has failed and its changes are still unsaved. The other actions save the change at once. Then they select the
   * next item of the same kind, or close the editor.
   */
  private async saveDirect(action: Action): Promise<void> {
    const session = this.session!;
    if (action === 'cancle') {
      if (!session.hasChanges) this.hideUI();
      return;
    }
    await this.save(session);
    // Do not select another seed if the guide has already moved on to another step.
    const isEnough = guide.isRunning() && guide.currentStep().operationBehavior !== 'clickMapEditSureBtn';
    if (this._lastAddMapItemInfo && !isEnough) {
      this.putNextOneIntoMap();
    } else {
      this.hideUI();
      void this.reloadWhileClosed();
    }
    timer.frameOnce(2, this, guide.reportState, ['waitDirectSaveSucc']);
  }

  /** Saves all changes and shows the server's new layout. If the server refuses, the changes stay unsaved. */
  private async save(session: EditSession): Promise<void> {
    session.showLayout(await this.waitFor(session.save()));
  }

  private onUndoClick(): void {
    if (this.session!.hasChanges) this.confirm('是否撤销本次的全部操作？', this.undo);
    else this.hideUI();
  }

  /**
   * Drops the changes before it requests the saved layout. Otherwise `saveOnReturn` would save them if the connection
   * broke during the request.
   */
  private async undo(session: EditSession): Promise<void> {
    this.resumePreMapItem();
    session.discard();
    this.refreshItemList();
    session.showLayout(await this.waitFor(session.fetchLayout()));
    await this.waitFor(store().checkBuildingsInPackage());
    this.refreshItemList();
  }
}
