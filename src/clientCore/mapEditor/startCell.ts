import { LayerManager } from '#clientCore/frame/LayerManager';
import { MapInfo } from '#clientCore/map/MapInfo';
import type { MapItemInfo } from '#clientCore/map/MapItemInfo';
import { MapManager } from '#clientCore/map/MapManager';
import * as guide from '#core/guide/guide';
import { stage } from '#engine/stage';
import { CELL_HEIGHT, type Cell, COLUMN_WIDTH, cellCentre } from '#rules/hexGrid';
import { FIRST_AREA, ON_MAP } from '#rules/map';

/** `mainID` of the guide's steps in which the player learns to build. */
const BUILDING_LESSON = 7;
/** Distance in pixels between the player and the item in the guide's building steps. */
const PLAYER_DISTANCE = 200;
const MAX_STEPS = 3;

const fits = ({ blockPosArr, putType }: MapItemInfo, { row, col }: Cell) =>
  MapInfo.checkMapItemCanPut(row, col, blockPosArr, putType);

/**
 * Returns the cell where a selected item appears. `covered` is the height of the editor's bar at the bottom of the
 * stage.
 */
export function findCorrectPos(info: MapItemInfo, preferred: Cell, covered: number): Cell {
  if (info.putState === ON_MAP) return { row: info.mapPosRow, col: info.mapPosCol };
  const wanted = preferred.row >= 0 && preferred.col >= 0 ? preferred : middleOfView(covered);
  if (!guide.isRunning()) return wanted;
  // During the guide the player can only confirm, so the item must appear where it fits.
  if (guide.currentStep().mainID !== BUILDING_LESSON) return nearestFit(info, wanted);
  const cell = autoPutFindPos(info);
  const { x, y } = cellCentre(cell.row, cell.col);
  MapManager.setSelfBodyPos(x + PLAYER_DISTANCE, y);
  return cell;
}

/**
 * Returns a free cell for the next item, to the lower right of the item `before`. If the next item fits on none of the
 * cells that are tried, returns the last of these cells.
 */
export function findNextPutPos(next: MapItemInfo, before: MapItemInfo): Cell {
  let cell = { row: before.mapPosRow, col: before.mapPosCol };
  for (let step = 0; step < MAX_STEPS; step++) {
    cell = MapInfo.findBottomRightPos(cell.row, cell.col);
    if (fits(next, cell)) break;
  }
  return cell;
}

function middleOfView(covered: number): Cell {
  const { x, y } = LayerManager.mapLayer;
  const middle = (scrolled: number, seen: number, cellSize: number) => {
    const cells = (pixels: number) => Math.floor(pixels / MapInfo.mapScale / cellSize);
    return cells(Math.abs(scrolled)) + Math.floor(cells(seen) / 2);
  };
  return { row: middle(y, stage.height - covered, CELL_HEIGHT), col: middle(x, stage.width, COLUMN_WIDTH) };
}

function nearestFit(info: MapItemInfo, wanted: Cell): Cell {
  const goal = cellCentre(wanted.row, wanted.col);
  const distanceOf = ({ row, col }: Cell) => {
    const { x, y } = cellCentre(row, col);
    return Math.hypot(x - goal.x, y - goal.y);
  };
  const cells = MapManager.mapGridInfoArr.flatMap((line, row) => line.map((_, col) => ({ row, col })));
  return cells.filter((cell) => fits(info, cell)).sort((a, b) => distanceOf(a) - distanceOf(b))[0] ?? wanted;
}

function autoPutFindPos(info: MapItemInfo): Cell {
  for (const [row, line] of MapManager.mapGridInfoArr.entries())
    for (const [col, { oriData }] of line.entries()) {
      if (oriData !== FIRST_AREA) continue;
      console.log(`check row:${row}  col:${col}`);
      if (fits(info, { row, col })) return { row, col };
    }
  return { row: 0, col: 0 };
}
