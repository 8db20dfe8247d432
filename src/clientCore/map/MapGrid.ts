import type { Sprite } from '#engine/Sprite';
import { MapGridBlock } from './MapGridBlock';
import type { MapGridData } from './MapGridData';

/** Shows where the item in the editor's hand may be put down. */
export class MapGrid {
  /** Spare cells, which the next map takes up. */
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

  /** Few players open the editor, and a garden has thousands of cells: they are made when they are first shown. */
  refreshGridState(putType: number): void {
    if (this.blocks.length === 0) this.addAllGridBlock();
    for (const block of this.blocks) block.showPutState(this.data.checkCanPut(block.row, block.col, putType));
  }

  destroy(): void {
    MapGrid.pool.push(...this.blocks);
    this.blocks = [];
  }
}
