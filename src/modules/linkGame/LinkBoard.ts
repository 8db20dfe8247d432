/*
 * Keeps the flowers in one array per column, in step with each flower's own `row` and `col` and
 * with its sprite on the layer. `createMap` lays the tiles and plants the first flowers; `refill`
 * later replaces a chain column by column. `createMap` has to run before the other methods,
 * because the array is empty until then.
 */
import { Image } from '#engine/Image';
import type { Sprite } from '#engine/Sprite';
import { Block } from './Block';
import { type Cell, type Chapter, type Element, type Grid, randomBlockIdArr } from './linkRules';

/** The flowers of one round. */
export class LinkBoard {
  /** The flowers on the board, by column, from the top down. */
  private _mapBlock: Block[][] = [];

  constructor(
    private readonly layer: Sprite,
    private readonly chapter: Chapter,
    readonly grid: Grid,
  ) {}

  createMap(): void {
    const { mapW, mapH, size } = this.grid;
    for (const old of [...this.layer.children]) old.dispose();
    for (let col = 0; col < mapW; col++) {
      for (let row = 0; row < mapH; row++) {
        const tile = this.layer.addChild(new Image('linkGame/rect.png'));
        tile.size(size, size).pos(col * size, row * size).alpha = (row + col) % 2 ? 0.55 : 1;
      }
    }
    this._mapBlock = Array.from({ length: mapW }, (_, col) =>
      randomBlockIdArr(this.chapter, mapH).map((id, row) => {
        const block = this.plant(id);
        block.moveToPos(row, col, false);
        return block;
      }),
    );
  }

  blockAt({ row, col }: Cell): Block {
    return this._mapBlock[col][row];
  }

  blocksOf(id: number): Block[] {
    return this._mapBlock.flat().filter((block) => block.id === id);
  }

  /** Moves flowers down into the gaps that a chain of this element has left, and adds new ones from above. */
  refill(gone: readonly Block[], element: Element): void {
    // One id per removed flower, so the splices below use up the list and each column keeps its
    // height. The removed flowers leave only the array here: their sprites are the caller's to
    // dispose of.
    const ids = randomBlockIdArr(this.chapter, gone.length, element);
    this._mapBlock = this._mapBlock.map((before, col) => {
      const column = before.filter((block) => !gone.includes(block));
      // Each new flower goes in front of the one before. With two gaps, index 0 starts one side
      // above the board and lands in row 1, while index 1 starts two sides above and lands in row
      // 0.
      for (const [index, id] of ids.splice(0, before.length - column.length).entries()) {
        column.unshift(this.plant(id));
        column[0].bornToCol(col, index);
      }
      for (const [row, block] of column.entries()) block.moveToPos(row, col, true);
      return column;
    });
  }

  private plant(id: number): Block {
    return this.layer.addChild(new Block(id, this.grid.size));
  }
}
