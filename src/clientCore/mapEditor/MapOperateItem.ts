import { LayerManager } from '#clientCore/frame/LayerManager';
import type { MapItemInfo } from '#clientCore/map/MapItemInfo';
import { MapManager } from '#clientCore/map/MapManager';
import { ignoreDoubleTap } from '#core/component/busy';
import { Events } from '#engine/Events';
import type { SpriteEvent, Touch } from '#engine/PointerInput';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';
import { timer } from '#engine/timer';
import { type Cell, cellAt, cellCentre, cellsUnder } from '#rules/hexGrid';
import { MapOperateUI } from './MapOperateUI';

interface Point {
  x: number;
  y: number;
}

const DRAG_ENDS = [Events.MOUSE_UP, Events.MOUSE_OUT];

/**
 * The selected item in the editor, with its cell and direction. The item's record does not change before the player
 * confirms.
 */
export class MapOperateItem extends Sprite {
  readonly _mcOperateUI = this.addChild(new MapOperateUI());
  /** First of the grid cells that the item covers. */
  cell: Cell = { row: 0, col: 0 };
  isReverse = false;
  /** Whether the item can be placed at `cell`: each cell under it must be free and of the right ground. */
  buildingCanPutFlag = false;
  isDraging = false;
  private finger?: Touch;
  private _mapItemInfo?: MapItemInfo;

  constructor() {
    super();
    this.mouseThrough = true;
    this._mcOperateUI.on(Events.MOUSE_DOWN, this, this.onPress);
  }

  getOperateMapItemInfo(): MapItemInfo | undefined {
    return this._mapItemInfo;
  }

  showMapItem(info: MapItemInfo, start: Cell): void {
    this._mapItemInfo = info;
    this.isReverse = info.isReverse;
    this._mcOperateUI.show(info, this.isReverse);
    MapManager.mapItemsLayer!.addChild(this);
    this.moveToCell(start);
  }

  hideOperateMapItem(): void {
    this.stopMove();
    this._mapItemInfo = undefined;
    this.removeSelf();
  }

  reverseMapItem(): void {
    if (!this._mapItemInfo?.canReverse) return;
    this.isReverse = !this.isReverse;
    ignoreDoubleTap();
    this._mcOperateUI.show(this._mapItemInfo, this.isReverse);
    this.showPutState();
  }

  /** Stage position of the finger that drags the item, if there is one. */
  get dragPosition(): Point | undefined {
    return this.isDraging ? this.finger?.place : undefined;
  }

  /**
   * Lets the item follow a finger. Checks every frame instead of every move, since the map can scroll under a resting
   * finger.
   */
  startDragInit(finger: number): void {
    this.isDraging = true;
    this.finger = stage.touches.get(finger);
    for (const type of DRAG_ENDS) stage.on(type, this, this.onRelease);
    timer.frameLoop(1, this, this.followFinger);
    this.moveToCell(cellAt(this.x, this.y));
  }

  private onPress(event: SpriteEvent): void {
    event.stopPropagation();
    if (!this.isDraging) this.startDragInit(event.touchId);
  }

  /** Moves the item once more, since the finger may have moved after the last frame. */
  private onRelease({ touchId }: SpriteEvent): void {
    if (touchId !== this.finger?.id) return;
    this.followFinger();
    this.stopMove();
  }

  private stopMove(): void {
    this.isDraging = false;
    for (const type of DRAG_ENDS) stage.off(type, this, this.onRelease);
    timer.clear(this, this.followFinger);
  }

  private followFinger(): void {
    const { dragPosition } = this;
    if (!dragPosition) return;
    const { x, y } = LayerManager.mapLayer.globalToLocal(dragPosition.x, dragPosition.y);
    const { row, col } = cellAt(x, y);
    if (row === this.cell.row && col === this.cell.col) return;
    console.log(`当前鼠标所在的行:${row} 列:${col}`);
    this.moveToCell({ row, col });
  }

  private moveToCell(cell: Cell): void {
    this.cell = cell;
    const { x, y } = cellCentre(cell.row, cell.col);
    this.pos(x, y);
    this.showPutState();
  }

  private showPutState(): void {
    const { blockArr, blockPosArr, putType } = this._mcOperateUI;
    const free = cellsUnder(this.cell, blockPosArr).map(({ row, col }) =>
      MapManager.checkCanPut(row, col, putType),
    );
    for (const [index, block] of blockArr.entries()) block.showPutState(free[index]);
    this.buildingCanPutFlag = free.every(Boolean);
  }
}
