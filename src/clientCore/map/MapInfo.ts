import { LocalInfo } from '#clientCore/data/LocalInfo';
import { getJsonPath } from '#core/res/pathConfig';
import * as res from '#core/res/res';
import type { pair } from '#core/xls/xls';
import {
  CELL_HEIGHT,
  CELL_WIDTH,
  type Cell,
  COLUMN_WIDTH,
  cellAt,
  cellCentre,
  cellsUnder,
} from '#rules/hexGrid';
import { MAP_TYPE } from '#rules/map';
import { current } from './current';

interface GridCodes {
  mapID: number | string;
  gridInfo: readonly (readonly number[])[];
}

/** Data of the current map: its id, owner, size and zoom. Also has functions for the placement grid. */
export class MapInfo {
  static readonly MAP_BLOCK_WIDTH = CELL_WIDTH;
  static readonly MAP_BLOCK_HEIGHT = CELL_HEIGHT;
  static readonly MAP_BLOCK_SIDE_LENGTH = CELL_WIDTH / 2;
  static readonly MAP_GRID_WIDTH = COLUMN_WIDTH;
  static readonly mapMinScale = 0.5;
  static readonly mapMaxScale = 2.5;
  static readonly scaleChangePerFrame = 0.03;

  /** One of `MAP_TYPE`, 0 before the first map. */
  static type = 0;
  static mapID = 0;
  /** Owner of the map: a player's id for a home, a family's id for its map, or empty for a world map. */
  static mapData = '';

  /** Position where the player entered the map. */
  static arrival = { x: 0, y: 0 };
  static mapWidth = 0;
  static mapHeight = 0;
  /** Width of one ground tile. */
  static mapGridWidth = 0;
  /** Height of one ground tile. */
  static mapGridHeight = 0;
  /** Number of rows of ground tiles. */
  static row = 0;
  /** Number of columns of ground tiles. */
  static column = 0;
  static mapScale = 1;
  static mapEditState = false;
  /**
   * Whether the last press on the map was a tap. Set when the finger is lifted, before the click event. A press is no
   * tap if a finger drags or zooms the map meanwhile, even if that finger comes back, or if the map editor is open.
   */
  static lastPressWasTap = false;

  private static allMapGridInfoArr: readonly GridCodes[] = [];

  static setUp(): void {
    MapInfo.allMapGridInfoArr = res.get(getJsonPath('mapGrid')) ?? [];
  }

  static get isSelfHome(): boolean {
    return MapInfo.type === MAP_TYPE.HOME && Number.parseInt(MapInfo.mapData, 10) === LocalInfo.uid;
  }

  static get isOthersHome(): boolean {
    return MapInfo.type === MAP_TYPE.HOME && !MapInfo.isSelfHome;
  }

  static get isSelfFamily(): boolean {
    return MapInfo.type === MAP_TYPE.FAMILY && MapInfo.mapData === LocalInfo.srvUserInfo?.familyId;
  }

  static checkIsInWorldMap(mapID: number): boolean {
    return MapInfo.type === MAP_TYPE.WORLD && MapInfo.mapID === mapID;
  }

  /** Returns the ground or area code of each grid cell of a map. See `MapGridInfo` for the codes. */
  static getGridInfoByMapID(mapID: number | string): GridCodes['gridInfo'] | undefined {
    return MapInfo.allMapGridInfoArr.find((map) => String(map.mapID) === String(mapID))?.gridInfo;
  }

  static calPositionByRowAndCol(row: number, col: number): { x: number; y: number } {
    return cellCentre(row, col);
  }

  static calRowAndColByPosition(x: number, y: number): Cell {
    return cellAt(x, y);
  }

  static findBottomRightPos(row: number, col: number): Cell {
    return cellsUnder({ row, col }, [{ v1: 0, v2: 1 }])[0];
  }

  /**
   * Whether an item can be placed at this cell. Each cell under the item must be free and have the ground `putType`.
   */
  static checkMapItemCanPut(row: number, col: number, footprint: readonly pair[], putType: number): boolean {
    const grid = current.map?.mapGridData;
    return cellsUnder({ row, col }, footprint).every((cell) =>
      grid?.checkCanPut(cell.row, cell.col, putType),
    );
  }
}
