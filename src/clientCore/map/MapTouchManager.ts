import * as alert from '#clientCore/alert/alert';
import { LayerManager } from '#clientCore/frame/LayerManager';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { EditorTab } from '#clientCore/mapEditor/EditorTab';
import { MapEditorManager } from '#clientCore/mapEditor/MapEditorManager';
import { MapExpandBtn } from '#clientCore/mapEditor/MapExpandBtn';
import { countOnce } from '#core/component/busy';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import { Events } from '#engine/Events';
import type { SpriteEvent } from '#engine/PointerInput';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';
import { timer } from '#engine/timer';
import { BuildingMapItem } from './BuildingMapItem';
import { FAMILY_TREE, FamilyBuildMapItem } from './FamilyBuildMapItem';
import { FlowerMapItem } from './FlowerMapItem';
import { HoldRing } from './HoldRing';
import { DRAG_DISTANCE, MapInfo } from './MapInfo';
import { MapItemBase } from './MapItemBase';
import { MapManager } from './MapManager';

/** Milliseconds until a press counts as a hold. */
const HOLD_DELAY = 300;

type Target = MapItemBase | MapExpandBtn;

/** Tells what a finger on the map means: a tap on something there, a drag, or a hold that picks it up. */
export class MapTouchManager {
  private static _instance?: MapTouchManager;
  private readonly ring = new HoldRing();
  private _curClickItem?: Target;
  private _hasDrawUIShowed = false;
  private _stageClickPos = { x: 0, y: 0 };

  static getInstance(): MapTouchManager {
    MapTouchManager._instance ??= new MapTouchManager();
    return MapTouchManager._instance;
  }

  setUp(): void {
    LayerManager.mapLayer.on(Events.MOUSE_DOWN, this, this.onMouseDown);
    LayerManager.mapLayer.on(Events.CLICK, this, this.onMouseClick);
    EventManager.on(globalEvent.JOY_STICK_START, this, this.forgetTarget);
  }

  private onMouseDown(event: SpriteEvent): void {
    const { stageX: x, stageY: y, target } = event;
    this.onBuildingRelease();
    this._hasDrawUIShowed = false;
    this._stageClickPos = { x, y };
    this._curClickItem = findTouchTarget(target);
    stage.on(Events.MOUSE_MOVE, this, this.onPlayDragMove);
    if (MapInfo.mapEditState) {
      if (MapEditorManager.getInstance().isHandTied) return;
      if (this._curClickItem instanceof MapItemBase) this.mapItemsEnterEditMode();
      else if (!this.moveHeldItem(x, y) && !this._curClickItem) MapManager.onMouseDown(event);
      return;
    }
    if (isMovable(this._curClickItem)) this.startHold();
    MapManager.onMouseDown(event);
  }

  // ---- taps and drags

  private onPlayDragMove({ stageX, stageY }: SpriteEvent): void {
    const { x, y } = this._stageClickPos;
    if (Math.hypot(stageX - x, stageY - y) <= DRAG_DISTANCE) return;
    this.forgetTarget();
    this.onBuildingRelease();
  }

  /** Also hears the release of a press on a bubble, which has no target here. */
  private onMouseClick(event: SpriteEvent): void {
    const item = this._curClickItem;
    if (item && !this._hasDrawUIShowed && !MapInfo.mapEditState) tap(item, event);
    this.onBuildingRelease();
    this.forgetTarget();
  }

  private forgetTarget(): void {
    this._curClickItem = undefined;
    stage.off(Events.MOUSE_MOVE, this, this.onPlayDragMove);
  }

  // ---- holding something to move it

  private startHold(): void {
    timer.once(HOLD_DELAY, this, this.showHoldUI);
    stage.on(Events.MOUSE_UP, this, this.onBuildingRelease);
  }

  private showHoldUI(): void {
    this._hasDrawUIShowed = true;
    const { x, y } = this._stageClickPos;
    this.ring.start(LayerManager.uiLayer, x, y, () => this.triggerHold());
  }

  /** Away from home the ring stays full until the finger leaves. */
  private triggerHold(): void {
    if (!MapInfo.isSelfHome) return;
    this.onBuildingRelease();
    if (!this._curClickItem) return;
    MapEditorManager.getInstance().showUI(EditorTab.WORKSHOPS, 'map');
    if (MapInfo.mapEditState) this.mapItemsEnterEditMode();
  }

  private onBuildingRelease(): void {
    timer.clear(this, this.showHoldUI);
    stage.off(Events.MOUSE_UP, this, this.onBuildingRelease);
    this.ring.stop();
  }

  // ---- in the editor

  /** Hands the touched item to the editor, which lets it follow the finger. */
  private mapItemsEnterEditMode(): void {
    const item = this._curClickItem;
    if (!isMovable(item)) return;
    item.hideMapItem();
    MapManager.refreshMapOccupyState();
    const editor = MapEditorManager.getInstance();
    editor.showOperateMapItem(item.mapItemInfo, { row: item.row, col: item.col }, false);
    editor.startDragOperateMapItem();
  }

  /** The item in the editor's hand comes to the cell that was pressed; false when there is none. */
  private moveHeldItem(stageX: number, stageY: number): boolean {
    const editor = MapEditorManager.getInstance();
    if (!editor.checkHaveOperateTarget()) return false;
    const point = LayerManager.mapLayer.globalToLocal(stageX, stageY);
    const { row, col } = MapInfo.calRowAndColByPosition(point.x, point.y);
    const { x, y } = MapInfo.calPositionByRowAndCol(row, col);
    editor.mapItemChangePos(x, y);
    editor.startDragOperateMapItem();
    return true;
  }
}

/** The engine finds what was pressed by the pixels of its picture. */
function findTouchTarget(pressed: Sprite): Target | undefined {
  return pressed instanceof MapItemBase || pressed instanceof MapExpandBtn ? pressed : undefined;
}

function isMovable(item: Target | undefined): item is MapItemBase {
  return item instanceof MapItemBase && item.mapItemInfo.id !== FAMILY_TREE;
}

function expandOneArea({ areaId }: MapExpandBtn, { stageX: x, stageY: y }: SpriteEvent): void {
  if (MapInfo.isSelfHome) MapManager.curMap?.mapExpend?.expandArea(areaId, { x, y });
  else alert.showFWords('在别人家园不能操作!');
}

function tap(item: Target, event: SpriteEvent): void {
  countOnce();
  if (item instanceof MapExpandBtn) expandOneArea(item, event);
  else if (item instanceof FamilyBuildMapItem) item.openModule();
  else if (!(item instanceof BuildingMapItem || item instanceof FlowerMapItem)) return;
  else if (item.checkCanGet()) item.onRewardClick(event);
  else if (MapInfo.isSelfHome) void ModuleManager.open('produce.ProduceModule', item.mapItemInfo.id);
}
