import type { pair } from '#core/xls/xls';
import { cellsUnder } from '#rules/hexGrid';
import { current } from './current';
import { MapGridInfo } from './MapGridInfo';
import { MapInfo } from './MapInfo';
import { MapItemBase } from './MapItemBase';

/** State of all cells of the placement grid: their ground, and whether they are locked or covered by an item. */
export class MapGridData {
  mapGridInfoArr: MapGridInfo[][] = [];

  initMapGridInfo(): void {
    const codes = MapInfo.getGridInfoByMapID(MapInfo.mapID) ?? [];
    this.mapGridInfoArr = codes.map((row) => row.map((code) => new MapGridInfo(code)));
  }

  checkCanPut(row: number, col: number, putType: number): boolean {
    const cell = this.mapGridInfoArr[row]?.[col];
    if (!cell || cell.lockState || cell.occupyState) return false;
    return cell.blockType > 0 && cell.blockType === putType;
  }

  /** Marks the cells under an item as covered. Stops and returns false at a cell outside the map. */
  setOccupyState(row: number, col: number, footprint: readonly pair[]): boolean {
    for (const at of cellsUnder({ row, col }, footprint)) {
      const cell = this.mapGridInfoArr[at.row]?.[at.col];
      if (!cell) {
        console.log(`r:${at.row}  c:${at.col}`);
        return false;
      }
      cell.occupyState = true;
    }
    return true;
  }

  clearAllOccupyState(): void {
    for (const cell of this.mapGridInfoArr.flat()) cell.occupyState = false;
  }

  /** Recalculates which cells are covered by visible items. */
  refreshOccupyState(): void {
    this.clearAllOccupyState();
    for (const item of current.map?.mapItemsLayer.children ?? []) {
      if (!(item instanceof MapItemBase) || !item.visible) continue;
      const { row, col, mapItemInfo } = item;
      if (!this.setOccupyState(row, col, mapItemInfo.blockPosArr))
        console.log(`建筑ID：${mapItemInfo.id}  row:${row}  col:${col}`);
    }
  }

  expandAreas(areaIds: readonly number[]): void {
    for (const cell of this.mapGridInfoArr.flat()) if (areaIds.includes(cell.oriData)) cell.lockState = false;
  }

  destroy(): void {
    this.mapGridInfoArr = [];
  }
}
