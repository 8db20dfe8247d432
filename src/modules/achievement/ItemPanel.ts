/*
 * Places cells in rows of six on two layers of a scrolling panel; the scroll range is right only
 * if `setScrollMax` runs after the last `add`.
 */
import type { Panel } from '#engine/Panel';
import { Sprite } from '#engine/Sprite';
import { ItemSet } from './ItemSet';

const COLUMNS = 6;
const PITCH = { x: ItemSet.WIDTH + 20, y: ItemSet.HEIGHT + 10 };

/** The grid of cells on the collection tab. */
export class ItemPanel {
  private readonly backgrounds = new Sprite();
  private readonly icons = new Sprite();
  private readonly cells = new Map<number, ItemSet>();

  constructor(private readonly host: Panel) {
    host.addChild(this.backgrounds);
    host.addChild(this.icons);
  }

  add(id: number): void {
    const { size: place } = this.cells;
    const cell = ItemSet.create();
    cell.addTo(this.backgrounds, this.icons);
    // The eighth cell has place 7: column 1, row 1, so x is 158 and y is 146.
    cell.pos((place % COLUMNS) * PITCH.x, Math.floor(place / COLUMNS) * PITCH.y);
    this.cells.set(id, cell);
  }

  setScrollMax(): void {
    const { host } = this;
    // The last row has no gap below it: 50 cells make 9 rows, 8 * 146 + 136 = 1304.
    const height = (Math.ceil(this.cells.size / COLUMNS) - 1) * PITCH.y + ItemSet.HEIGHT;
    for (const layer of [this.backgrounds, this.icons]) layer.size(host.width, height);
    host.scrollBar!.max = height - host.height;
  }

  dispose(): void {
    for (const cell of this.cells.values()) cell.dispose();
    this.cells.clear();
  }
}
