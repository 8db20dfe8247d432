import { MapManager } from '#clientCore/map/MapManager';
import { dragFreely } from '#core/component/dragFreely';
import { viewOf } from '#core/view/viewOf';
import type * as xls from '#core/xls/xls';
import { Events } from '#engine/Events';
import type { SpriteEvent } from '#engine/PointerInput';
import { cellCentre } from '#rules/hexGrid';
import { mapExpandItemUI } from '#ui/mapDrawLine/mapExpandItemUI';

/** The picture of an area. A developer drags it over the map to find its coordinates. */
export class MapExpandItem extends viewOf(mapExpandItemUI) {
  constructor({ areaID, position: { v1, v2 } }: xls.Row<'extensionBase'>) {
    super();
    const { x, y } = v1 || v2 ? { x: v1, y: v2 } : firstCellOf(areaID);
    this.name = String(areaID);
    this.mcImg.skin = `res/map/expandUI/${areaID}.png`;
    this.txtID.text = `ID:${areaID}`;
    this.pos(x, y).updatePos();
    this.on(Events.MOUSE_DOWN, this, this.drag);
  }

  private drag(press: SpriteEvent): void {
    press.stopPropagation();
    this.parent?.addChild(this);
    dragFreely(this, this, press, () => this.updatePos());
  }

  private updatePos(): void {
    this.txtPosX.text = `x:${this.x}`;
    this.txtPosY.text = `y:${this.y}`;
  }
}

/**
 * Returns the position of an area's first cell. Searches the map that the player is on, even if the tool shows another
 * one.
 */
function firstCellOf(areaID: number): { x: number; y: number } {
  for (const [row, cells] of MapManager.mapGridInfoArr.entries()) {
    const col = cells.findIndex(({ oriData }) => oriData === areaID);
    if (col >= 0) return cellCentre(row, col);
  }
  return { x: 0, y: 0 };
}
