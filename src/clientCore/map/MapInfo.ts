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

/** Stage pixels beyond which a press drags the map. */
export const DRAG_DISTANCE = 20;

interface GridCodes {
  mapID: number | string;
  gridInfo: readonly (readonly number[])[];
}

/** Which map the player is on, how it is shown, and the geometry of its placement grid. */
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
  /** The owner: a player's id for a home, a family's for its map, nothing for the world's maps. */
  static mapData = '';

  /** Where the player came in. */
  static arrival = { x: 0, y: 0 };
  static mapWidth = 0;
  static mapHeight = 0;
  /** The size of a tile of the ground, and how many there are. */
  static mapGridWidth = 0;
  static mapGridHeight = 0;
  static row = 0;
  static column = 0;
  static mapScale = 1;
  /** Whether the map editor is open. */
  static mapEditState = false;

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

  /** The grid's codes, shared with all who ask. */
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

  /** Whether every cell under an item accepts one of its kind. */
  static checkMapItemCanPut(row: number, col: number, footprint: readonly pair[], putType: number): boolean {
    const grid = current.map?.mapGridData;
    return cellsUnder({ row, col }, footprint).every((cell) =>
      grid?.checkCanPut(cell.row, cell.col, putType),
    );
  }
}
