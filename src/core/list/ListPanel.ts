import { Box } from '#engine/Box';
import { Events } from '#engine/Events';
import { Panel } from '#engine/Panel';
import type { Sprite } from '#engine/Sprite';

/**
 * A grid that is divided into pages as wide as the panel. A drag turns one page. Unlike a `List`, it creates a cell
 * for every item at once.
 */
export class ListPanel<Cell extends Sprite = Sprite> extends Panel {
  /** The index of the last page. */
  totalPage = 0;
  /** Number of columns on a page. With 0, a page has as many as fit. */
  repeatX = 0;
  /** Number of rows on a page. With 0, a page has as many as fit. */
  repeatY = 0;
  spaceX = 0;
  spaceY = 0;
  /** Fills a cell with the item at this index. */
  renderHandler?: (cell: Cell, index: number) => void;
  /** Called with the index of the cell that was clicked. */
  selectHandler?: (index: number) => void;
  /** Called with the current page when a drag has ended. */
  scrollEnd?: (page: number) => void;

  private readonly _box = this.addChild(new Box());
  private _cells: Cell[] = [];
  private _itemRender?: new () => Cell;
  private _array: any[] = [];
  private _page = 0;

  constructor(x: number, y: number, width: number, height: number) {
    super();
    this.pos(x, y);
    this.size(width, height);
  }

  override get hScrollBarSkin(): string {
    return super.hScrollBarSkin;
  }
  override set hScrollBarSkin(skin: string) {
    const isNew = !this.hScrollBar;
    super.hScrollBarSkin = skin;
    if (!isNew) return;
    this.hScrollBar!.rollRatio = 0.9;
    this.hScrollBar!.on(Events.START, this, this.onScrollBarStart);
    this.hScrollBar!.on(Events.END, this, this.onScrollBarEnd);
  }

  /** The class of the cells. If new cells are not at position 0, 0, the whole grid is shifted by their position. */
  set itemRender(cellClass: new () => Cell) {
    this.removeCells(0);
    this._itemRender = cellClass;
    const sample = this.createItem();
    sample.visible = false;
    this.addCell(sample);
    this._box.pos(Math.trunc(sample.x), Math.trunc(sample.y));
  }

  get array(): any[] {
    return this._array;
  }
  /** The items. Setting them goes back to the first page. */
  set array(items: any[] | null) {
    this._array = items ?? [];
    this.createItems();
    this.page = 0;
  }

  getCell(index: number): Cell | null {
    return this._cells[index] ?? null;
  }

  get page(): number {
    return this._page;
  }
  set page(page: number) {
    this._page = Math.max(0, Math.min(page, this.totalPage));
    if (this.hScrollBar) this.hScrollBar.value = this._page * this.width;
  }

  /** Creates missing cells, fills all of them, and places them row by row, page after page. */
  createItems(): void {
    if (!this._itemRender) return;
    if (this._cells.length === 0) this.addCell(this.createItem());
    const [sample] = this._cells;
    const cellWidth = Math.max(1, sample.width + Math.trunc(this.spaceX));
    const cellHeight = Math.max(1, sample.height + Math.trunc(this.spaceY));
    const columns = this.repeatX || Math.ceil(this.width / cellWidth);
    const rows = this.repeatY || Math.max(1, Math.floor(this.height / cellHeight));
    const pageSize = columns * rows;
    this._array.forEach((_, index) => {
      if (!this._cells[index]) this.addCell(this.createItem());
      const cell = this._cells[index];
      const page = Math.floor(index / pageSize);
      const place = index % pageSize;
      const x = page * this.width + (place % columns) * cellWidth;
      const y = Math.floor(place / columns) * cellHeight;
      cell.pos(x + this._box.x, y + this._box.y);
      cell.name = `item${index}`;
      cell.visible = true;
      this.renderHandler?.(cell, index);
    });
    this.removeCells(this._array.length);
    this.totalPage = Math.max(0, Math.ceil(this._array.length / pageSize) - 1);
    this._box.size((this.totalPage + 1) * this.width, this.height);
    this.setRanges();
  }

  createItem(): Cell {
    return new this._itemRender!();
  }

  addCell(cell: Cell): void {
    cell.on(Events.CLICK, this, this.onCellClick, [cell]);
    this._cells.push(cell);
    this._box.addChild(cell);
  }

  listRefresh(): void {
    this.array = this._array;
  }

  /** Resets columns, rows and gaps, before the panel shows items of another kind. */
  resizeData(): void {
    this.repeatX = 0;
    this.repeatY = 0;
    this.spaceX = 0;
    this.spaceY = 0;
  }

  destroy(): void {
    this._cells = [];
    this._array = [];
    this.selectHandler = undefined;
    this.scrollEnd = undefined;
    this.dispose();
  }

  protected override setRanges(): void {
    this.hScrollBar?.setScroll(0, this.totalPage * this.width, this.hScrollBar.value);
  }

  private removeCells(from: number): void {
    for (const cell of this._cells.splice(from)) cell.dispose();
  }

  private onCellClick(cell: Cell): void {
    this.selectHandler?.(this._cells.indexOf(cell));
  }

  private onScrollBarStart(): void {
    for (const cell of this._cells) cell.visible = true;
  }

  /** Turns the page if the drag was longer than half a page, and hides the cells of all other pages. */
  private onScrollBarEnd(): void {
    const moved = this.hScrollBar!.value - this._page * this.width;
    if (Math.abs(moved) > this.width / 2) this.page += Math.sign(moved);
    else this.page = this._page;
    const left = this.hScrollBar!.value;
    for (const cell of this._cells) cell.visible = cell.x >= left && cell.x <= left + this.width;
    this.scrollEnd?.(this._page);
  }
}
