import * as alert from '#clientCore/alert/alert';
import { LayerManager } from '#clientCore/frame/LayerManager';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { EditorTab } from '#clientCore/mapEditor/EditorTab';
import { MapEditorManager } from '#clientCore/mapEditor/MapEditorManager';
import { MapExpandBtn } from '#clientCore/mapEditor/MapExpandBtn';
import { ignoreDoubleTap } from '#core/component/busy';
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
import { MapInfo } from './MapInfo';
import { MapItemBase } from './MapItemBase';
import { MapManager } from './MapManager';

/** Longest movement of a tap, in stage pixels. A press that moves further is a drag. */
const DRAG_DISTANCE = 20;
/**
 * Delay in milliseconds before a press on an item shows a ring that fills. When the ring is full, the map editor opens,
 * and the player can move the item.
 */
const HOLD_DELAY = 300;

type Target = MapItemBase | MapExpandBtn;

interface Press {
  finger: number;
  x: number;
  y: number;
  /** The item or button that a tap would open. */
  target?: Target;
  /** False once the press is a drag or a hold. */
  isTap: boolean;
}

/**
 * Recognizes taps, drags and long presses ("holds") on the map. A long press on an item opens the map editor, where the
 * player can move the item.
 */
export class MapTouchManager {
  private static _instance?: MapTouchManager;
  private readonly ring = new HoldRing();
  private readonly presses = new Map<number, Press>();
  /** The press that ended last. The click event comes after the release and needs the target of this press. */
  private released?: Press;

  static getInstance(): MapTouchManager {
    MapTouchManager._instance ??= new MapTouchManager();
    return MapTouchManager._instance;
  }

  setUp(): void {
    LayerManager.mapLayer.on(Events.MOUSE_DOWN, this, this.onMouseDown);
    LayerManager.mapLayer.on(Events.CLICK, this, this.onMouseClick);
    stage.on(Events.MOUSE_MOVE, this, this.onMouseMove);
    stage.on(Events.MOUSE_UP, this, this.onMouseUp);
    EventManager.on(globalEvent.JOY_STICK_START, this, this.cancelTaps);
  }

  private onMouseDown(event: SpriteEvent): void {
    const { touchId: finger, stageX: x, stageY: y } = event;
    const target = findTouchTarget(event.target);
    this.cancelHold();
    if (MapInfo.mapEditState) {
      const { isControlledByGuide, isDraging } = MapEditorManager.getInstance();
      if (isControlledByGuide || isDraging) return;
      if (target instanceof MapItemBase) this.mapItemsEnterEditMode(target, finger);
      else if (!this.moveSelectedItem(event) && !target) MapManager.onMouseDown(event);
      return;
    }
    const press = { finger, x, y, target, isTap: true };
    this.presses.set(finger, press);
    if (isMovable(target)) timer.once(HOLD_DELAY, this, this.showHoldUI, [press]);
    MapManager.onMouseDown(event);
  }

  // ---- taps and drags

  /** If a finger drags the map, the presses of all fingers no longer count as taps. */
  private onMouseMove({ touchId, stageX, stageY }: SpriteEvent): void {
    const press = this.presses.get(touchId);
    if (!press || Math.hypot(stageX - press.x, stageY - press.y) <= DRAG_DISTANCE) return;
    this.cancelTaps();
  }

  private onMouseUp({ touchId }: SpriteEvent): void {
    this.released = this.presses.get(touchId);
    MapInfo.lastPressWasTap = this.released?.isTap ?? false;
    if (this.presses.delete(touchId)) this.cancelHold();
  }

  private onMouseClick(event: SpriteEvent): void {
    const target = this.released?.target;
    if (target && MapInfo.lastPressWasTap && !MapInfo.mapEditState) tap(target, event);
  }

  private cancelTaps(): void {
    for (const press of this.presses.values()) press.isTap = false;
    this.cancelHold();
  }

  // ---- holding something to move it

  /** Shows the ring that fills while the finger is held down. From now on, the release does not count as a tap. */
  private showHoldUI(press: Press): void {
    const { finger, x, y, target } = press;
    press.isTap = false;
    if (isMovable(target))
      this.ring.start(LayerManager.uiLayer, x, y, () => this.triggerHold(target, finger));
  }

  /**
   * Opens the editor with the held item if the player is at home. Otherwise nothing happens, and the full ring stays
   * until the release.
   */
  private triggerHold(item: MapItemBase, finger: number): void {
    if (!MapInfo.isSelfHome) return;
    this.cancelHold();
    MapEditorManager.getInstance().showUI(EditorTab.WORKSHOPS, 'map');
    if (MapInfo.mapEditState) this.mapItemsEnterEditMode(item, finger);
  }

  private cancelHold(): void {
    timer.clear(this, this.showHoldUI);
    this.ring.stop();
  }

  // ---- in the editor

  /** Hands the pressed item to the editor, where it follows the finger. */
  private mapItemsEnterEditMode(item: MapItemBase, finger: number): void {
    if (!isMovable(item)) return;
    item.hideMapItem();
    MapManager.refreshMapOccupyState();
    const editor = MapEditorManager.getInstance();
    editor.showOperateMapItem(item.mapItemInfo, { row: item.row, col: item.col }, false);
    editor.startDragOperateMapItem(finger);
  }

  /**
   * Moves the item that the player is placing to the pressed cell. Returns false if the player is not placing an item.
   */
  private moveSelectedItem({ touchId, stageX, stageY }: SpriteEvent): boolean {
    const editor = MapEditorManager.getInstance();
    if (!editor.checkHaveOperateTarget()) return false;
    const point = LayerManager.mapLayer.globalToLocal(stageX, stageY);
    const { row, col } = MapInfo.calRowAndColByPosition(point.x, point.y);
    const { x, y } = MapInfo.calPositionByRowAndCol(row, col);
    editor.mapItemChangePos(x, y);
    editor.startDragOperateMapItem(touchId);
    return true;
  }
}

/** Returns the pressed node if it is an item or the button of a closed area. */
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
  ignoreDoubleTap();
  if (item instanceof MapExpandBtn) expandOneArea(item, event);
  else if (item instanceof FamilyBuildMapItem) item.openModule();
  else if (!(item instanceof BuildingMapItem || item instanceof FlowerMapItem)) return;
  else if (item.checkCanGet()) item.onRewardClick(event);
  else if (MapInfo.isSelfHome) void ModuleManager.open('produce.ProduceModule', item.mapItemInfo.id);
}
