import { Image } from '#engine/Image';
import { CELL_HEIGHT, CELL_WIDTH, COLUMN_WIDTH, cellAt } from '#rules/hexGrid';

/** Neighbouring cells overlap at their corners, so a cell takes taps only inside its hexagon. */
const HEXAGON = {
  contains(x: number, y: number): boolean {
    const { row, col } = cellAt(x, y);
    return row === 0 && col === 0;
  },
};

/** A cell that an item may cover. `row` and `col` count from the item's own cell. */
export class MapEditBlock extends Image {
  /** Whether the cell is marked as covered. */
  oc = false;

  constructor(
    readonly row: number,
    readonly col: number,
  ) {
    super();
    this.size(CELL_WIDTH, CELL_HEIGHT).pos(COLUMN_WIDTH * col, CELL_HEIGHT * (col % 2 ? row + 0.5 : row));
    this.anchorX = this.anchorY = 0.5;
    this.alpha = 0.35;
    this.hitArea = HEXAGON;
    this.reset();
  }

  changeState(): void {
    this.mark(!this.oc);
  }

  reset(): void {
    this.mark(false);
  }

  private mark(isCovered: boolean): void {
    this.oc = isCovered;
    this.skin = isCovered ? 'commonUI/green.png' : 'commonUI/red.png';
  }
}
