import type { Sprite } from '#engine/Sprite';
import { MapGridBlock } from './MapGridBlock';
import type { MapGridData } from './MapGridData';

/** Coloured grid over the map that shows where the selected item can be placed. */
export class MapGrid {
  /** Unused cells, kept for the next map. */
  static readonly pool: MapGridBlock[] = [];
  private blocks: MapGridBlock[] = [];

  constructor(
    private readonly data: MapGridData,
    private readonly layer: Sprite,
  ) {}

  addAllGridBlock(): void {
    const cells = this.data.mapGridInfoArr.flatMap((line, row) =>
      line.map(({ blockType }, col) => ({ row, col, blockType })),
    );
    const spare = MapGrid.pool.splice(0, cells.length);
    this.blocks = cells.map(({ row, col, blockType }, index) => {
      const block = spare[index] ?? new MapGridBlock();
      block.setInfo(row, col, blockType);
      return this.layer.addChild(block);
    });
  }

  /**
   * Colours the cells for items of one ground type. Creates the cells on first use: there are thousands, and few
   * players open the editor.
   */
  refreshGridState(putType: number): void {
    if (this.blocks.length === 0) this.addAllGridBlock();
    for (const block of this.blocks) block.showPutState(this.data.checkCanPut(block.row, block.col, putType));
  }

  destroy(): void {
    MapGrid.pool.push(...this.blocks);
    this.blocks = [];
  }
}
