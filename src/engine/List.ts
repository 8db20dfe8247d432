import type { Point } from 'pixi.js';
import { Button } from './Button';
import { Events } from './Events';
import { Label } from './Label';
import { lookOf } from './lookOf';
import { Panel } from './Panel';
import type { SpriteEvent } from './PointerInput';
import { asSmoothMove, DRAWN_LONG_AGO, StateHistory, withoutTapDelay } from './reactionTime';
import type { Place, Sprite } from './Sprite';

/** The key of a row, and the position of its cell's top left corner. */
interface RowPlace {
  key: unknown;
  x: number;
  y: number;
}

const CELL_EVENTS = [Events.MOUSE_DOWN, Events.MOUSE_UP, Events.MOUSE_OUT, Events.CLICK];

/**
 * Shows items in columns and rows. Only items in view have a cell; when an item scrolls out of view, its cell is used
 * for another one. Without a scroll bar, the list shows as many items as fit into it and does not clip them.
 */
export class List<Cell extends Sprite = Sprite, Item = any> extends Panel {
  /**
   * Called when a cell is pressed, released, clicked, or left by the pointer, which also happens when a drag begins.
   * Receives the index of the item and the name of the node that was hit.
   */
  mouseHandler?: (event: SpriteEvent, index: number, part: string) => void;
  /** Called when an item is selected, by a click or from code. */
  selectHandler?: (index: number) => void;
  /** Whether a click selects an item. */
  selectEnable = false;
  /**
   * Returns a key that identifies an item. Set this if server replies replace the items with new objects. Taps then
   * still hit the right item after the rows have moved. Without this, a new object counts as the same item if its index
   * is the same.
   */
  keyOf?: (item: Item) => unknown;
  /** Moves or scales a cell after the list has placed it. Called again whenever the list scrolls. */
  placeHandler?: (cell: Cell, index: number) => void;

  private items: Item[] = [];
  private newCell?: () => Cell;
  private fill?: (cell: Cell, index: number) => void;
  private selected = -1;
  /** The cells in view, by item index. */
  private readonly visibleCells = new Map<number, Cell>();
  /** The key of the item that each cell shows. */
  private readonly keys = new WeakMap<Cell, unknown>();
  private readonly rowHistory = new StateHistory<RowPlace[]>();
  private unusedCells: Cell[] = [];

  private columns = 0;
  private rows = 0;
  private gapX = 0;
  private gapY = 0;
  private margin = 0;
  private cellWidth = 0;
  private cellHeight = 0;
  /** Number of cells in a line. If the list scrolls vertically, a line is a row; otherwise it is a column. */
  private perLine = 1;

  // ---- items and cells

  /** The items. If they are replaced, the list keeps its scroll position, unless there are too few items for it. */
  get array(): Item[] {
    return this.items;
  }
  set array(items: readonly Item[] | null | undefined) {
    this.items = (items ?? []) as Item[];
    if (this.selected >= this.items.length) this.selected = -1;
    this.refresh();
  }
  get length(): number {
    return this.items.length;
  }

  /** The class of the cells. */
  set itemRender(cellClass: new () => Cell) {
    this.cellMaker = () => new cellClass();
  }
  /** Function that creates a cell, as an alternative to `itemRender`. */
  set cellMaker(make: () => Cell) {
    for (const cell of [...this.visibleCells.values(), ...this.unusedCells]) cell.dispose();
    this.visibleCells.clear();
    this.unusedCells = [];
    this.cellWidth = this.cellHeight = 0;
    this.newCell = make;
    this.refresh();
  }

  /** Function that fills a cell with the item at an index. The cell's `dataSource` is already set to that item. */
  get renderHandler(): ((cell: Cell, index: number) => void) | undefined {
    return this.fill;
  }
  set renderHandler(handler: ((cell: Cell, index: number) => void) | undefined) {
    this.fill = handler;
    this.refresh();
  }

  /** The cells in view, in the order of their items. */
  get cells(): Cell[] {
    return [...this.visibleCells].sort(([a], [b]) => a - b).map(([, cell]) => cell);
  }
  /** Returns the cell of an item, or null if the item is not in view. */
  getCell(index: number): Cell | null {
    return this.visibleCells.get(index) ?? null;
  }
  /** Returns the index of the item that a cell shows, or -1. */
  indexOf(cell: Sprite): number {
    for (const [index, each] of this.visibleCells) if (each === cell) return index;
    return -1;
  }

  /**
   * Returns a value that changes when a tap on this part of a row would do something else. For a button, this is the
   * item, so changed texts in the row do not matter. For other parts, the value contains the texts and pictures of the
   * row.
   */
  override actionKeyOf(part: Sprite): unknown {
    const cell = this.cells.find((each) => part.isWithin(each));
    if (!cell) return undefined;
    const index = this.indexOf(cell);
    if (isOnButton(part, cell)) return this.items[index];
    const key = this.keyAt(index);
    return `${key instanceof Object ? this.length : key} ${lookOf(cell)}`;
  }

  /**
   * Returns the key of the row that contains a node. If the items are objects and `keyOf` is not set, the key is the
   * index of the row, because a reply may replace the objects.
   */
  override rowKeyOf(part: Sprite): unknown {
    const found = [...this.visibleCells].find(([, cell]) => part.isWithin(cell));
    if (!found) return undefined;
    const key = this.keyAt(found[0]);
    return key instanceof Object ? found[0] : key;
  }

  /** Updates layout and content of all cells. Call it after a change inside the items. */
  refresh(): void {
    const before = this.rowPlaces;
    const known = new Map(this.visibleCells);
    this.arrange();
    for (const [index, cell] of known) {
      if (!this.visibleCells.has(index)) continue;
      const key = this.keyAt(index);
      const hasMovedHere = key !== this.keys.get(cell) && before.some((row) => row.key === key);
      if (hasMovedHere) withoutTapDelay(() => this.refillCell(cell, index));
      else this.fillCell(cell, index);
    }
    this.recordChange(before);
  }
  /** Fills the cell of one item again, if the item is in view. */
  refreshCell(index: number): void {
    const cell = this.visibleCells.get(index);
    if (cell) this.fillCell(cell, index);
  }

  /** Redirects a tap to the row that was at this place when the player aimed. Returns null if that row has gone. */
  override correctTapPlace(place: Place, time: number): Place | null {
    const past = this.rowHistory.stateSeenAt(time);
    if (!past || this.scrollBar?.isRunning) return place;
    const { x, y } = this.globalToLocal(place.x, place.y);
    const now = this.rowPlaces;
    const [meant, found] = [past, now].map((places) => places.find((row) => this.covers(row, x, y)));
    if (!meant) return !found || this.wasBrieflyMissing(found, time) ? place : null;
    const [before, after] = [past, now].map((places) => places.filter(({ key }) => key === meant.key));
    if (after.some((row) => row.x === meant.x && row.y === meant.y)) return place;
    if (before.length === 1 && after.length === 1)
      return this.localToGlobal(x + after[0].x - meant.x, y + after[0].y - meant.y);
    const isNextRow = past.some(({ key }) => key === found?.key);
    return this.wasReplaced(meant.key) && !isNextRow ? place : null;
  }

  /** Whether a row was missing only for a moment. Lists are often empty until a reply brings the same rows again. */
  private wasBrieflyMissing({ key, x, y }: RowPlace, time: number): boolean {
    const before = this.rowHistory.stateBeforeBriefChange(time);
    return before?.some((row) => row.key === key && row.x === x && row.y === y) ?? false;
  }

  /**
   * Whether the list receives taps at a point. This includes places where a row has just disappeared, because the
   * player may have aimed at that row.
   */
  override hitsSelf(x: number, y: number): boolean {
    if (super.hitsSelf(x, y)) return true;
    const past = this.rowHistory.stateSeenAt(performance.now());
    return past?.some((row) => this.covers(row, x, y)) ?? false;
  }

  private covers(row: RowPlace, x: number, y: number): boolean {
    return x >= row.x && x < row.x + this.cellWidth && y >= row.y && y < row.y + this.cellHeight;
  }

  private get rowPlaces(): RowPlace[] {
    const { content } = this;
    return [...this.visibleCells.values()].map((cell) => ({
      key: this.keys.get(cell),
      x: content.x + cell.x - cell.pivotX,
      y: content.y + cell.y - cell.pivotY,
    }));
  }

  private keyAt(index: number): unknown {
    return this.keyOf ? this.keyOf(this.items[index]) : this.items[index];
  }

  /** Whether an item was replaced by a new object, so that its new place is unknown. */
  private wasReplaced(key: unknown): boolean {
    return !this.keyOf && key instanceof Object && !this.items.includes(key as Item);
  }

  private recordChange(before: RowPlace[]): void {
    const now = this.rowPlaces;
    const isSame = (row: RowPlace, index: number) =>
      row.key === now[index].key && row.x === now[index].x && row.y === now[index].y;
    if (before.length === now.length && before.every(isSame)) return;
    this.rowHistory.addState(before);
  }

  // ---- selection

  /** Index of the selected item, or -1. `selectHandler` is not called for -1. */
  get selectedIndex(): number {
    return this.selected;
  }
  set selectedIndex(index: number) {
    if (this.selected === index) return;
    const before = this.selected;
    this.selected = index;
    this.refreshCell(before);
    this.refreshCell(index);
    if (index >= 0) this.selectHandler?.(index);
  }
  get selectedItem(): Item | null {
    return this.items[this.selected] ?? null;
  }

  // ---- layout

  /** Number of columns; 0 means as many as fit. */
  get repeatX(): number {
    return this.columns;
  }
  set repeatX(value: number) {
    this.columns = value;
    this.arrange();
  }
  /** Number of rows; 0 means as many as fit. */
  get repeatY(): number {
    return this.rows;
  }
  set repeatY(value: number) {
    this.rows = value;
    this.arrange();
  }
  get spaceX(): number {
    return this.gapX;
  }
  set spaceX(value: number) {
    this.gapX = value;
    this.arrange();
  }
  get spaceY(): number {
    return this.gapY;
  }
  set spaceY(value: number) {
    this.gapY = value;
    this.arrange();
  }
  /** Pixels that the list can scroll beyond the first and the last item. */
  get endSpace(): number {
    return this.margin;
  }
  set endSpace(value: number) {
    this.margin = value;
    this.setRanges();
  }

  // ---- scrolling

  /**
   * Index of the first item in view. During a scroll animation, this is already the item that will be first at the end.
   */
  get startIndex(): number {
    const lines = Math.floor((this.scrollBar?.goal ?? 0) / this.linePitch + 0.01);
    return Math.max(0, lines || 0) * this.perLine;
  }
  /** Scrolls until an item is in the first visible line. */
  scrollTo(index: number): void {
    if (this.scrollBar) this.scrollBar.value = this.placeOf(index);
  }
  /** Scrolls to an item with an animation. Taps are ignored until the player has had time to see the new rows. */
  tweenTo(index: number, duration = 200, complete?: () => void): void {
    const { scrollBar } = this;
    if (!scrollBar) return;
    const start = scrollBar.value;
    scrollBar.tweenTo(this.placeOf(index), duration, () => {
      if (scrollBar.value !== start) this.markChanged();
      complete?.();
    });
    if (scrollBar.goal !== start) this.markChanged();
  }
  /** Returns the scroll value at which an item is in the first visible line. */
  placeOf(index: number): number {
    return Math.floor(index / this.perLine) * this.linePitch;
  }

  protected override get alwaysClips(): boolean {
    return false;
  }

  protected override resized(): void {
    super.resized();
    if (this.newCell) this.arrange();
  }

  protected override contentWidth(): number {
    return this.hScrollBar && this.columns
      ? extent(this.columns, this.cellWidth, this.gapX)
      : this.content.width;
  }
  protected override contentHeight(): number {
    return this.vScrollBar && this.rows ? extent(this.rows, this.cellHeight, this.gapY) : this.content.height;
  }

  protected override setRanges(): void {
    const { scrollBar, content, margin } = this;
    if (!scrollBar) return;
    const view = scrollBar.isVertical ? this.height : this.width;
    const whole = scrollBar.isVertical ? content.height : content.width;
    scrollBar.pageLength = view;
    scrollBar.setScroll(-margin, Math.max(0, whole - view) + margin, scrollBar.value);
  }

  protected override scrolled(): void {
    super.scrolled();
    this.showCells();
    if (this.placeHandler) this.placeCells();
  }

  private get linePitch(): number {
    return this.hScrollBar ? this.cellWidth + this.gapX : this.cellHeight + this.gapY;
  }

  /** Computes lines and scroll range, and places the cells. */
  private arrange(): void {
    if (!this.newCell) return;
    if (this.cellWidth === 0 && this.items.length > 0) this.takeCellSize();
    this.perLine = this.countPerLine();
    const lines = Math.ceil(this.shownLength / this.perLine);
    const across = Math.min(this.perLine, this.items.length);
    const [columns, rows] = this.hScrollBar ? [lines, across] : [across, lines];
    this.content.size(extent(columns, this.cellWidth, this.gapX), extent(rows, this.cellHeight, this.gapY));
    // Taps count immediately after these moves, because the list itself finds the row that the player aimed at.
    asSmoothMove(() => {
      this.setRanges();
      this.showCells();
      this.placeCells();
    });
  }

  private countPerLine(): number {
    const { columns, rows } = this;
    if (this.hScrollBar)
      return rows || (this.hasOwnHeight ? countFitting(this.height, this.cellHeight, this.gapY) : 1);
    if (columns) return columns;
    if (this.hasOwnWidth) return countFitting(this.width, this.cellWidth, this.gapX);
    return rows && !this.vScrollBar ? Math.max(1, Math.ceil(this.items.length / rows)) : 1;
  }

  /** Number of items that the player can get to see, by scrolling if there is a scroll bar. */
  private get shownLength(): number {
    if (this.scrollBar) return this.items.length;
    const fitting = this.hasOwnHeight
      ? countFitting(this.height, this.cellHeight, this.gapY)
      : Number.POSITIVE_INFINITY;
    return Math.min(this.items.length, (this.rows || fitting) * this.perLine);
  }

  /** Gives every item in view a cell. Uses the cells of items that are no longer in view. */
  private showCells(): void {
    const [first, end] = this.cellWidth > 0 ? this.itemsInView() : [0, 0];
    for (const [index, cell] of this.visibleCells) {
      if (index >= first && index < end) continue;
      this.visibleCells.delete(index);
      cell.visible = false;
      this.unusedCells.push(cell);
    }
    for (let index = first; index < end; index++)
      if (!this.visibleCells.has(index)) withoutTapDelay(() => this.showCell(index));
  }

  private showCell(index: number): void {
    const cell = this.unusedCells.pop() ?? this.makeCell();
    this.visibleCells.set(index, cell);
    cell.visible = true;
    this.placeCell(cell, index);
    this.fillCell(cell, index);
  }

  private fillCell(cell: Cell, index: number): void {
    Object.assign(cell, { dataSource: this.items[index] });
    this.keys.set(cell, this.keyAt(index));
    this.fill?.(cell, index);
  }

  /**
   * Fills a cell with a row that another cell showed before. Taps on the row count at once, because the row itself has
   * not changed. Earlier changes of this cell belonged to another row.
   */
  private refillCell(cell: Cell, index: number): void {
    cell.markShownAgain(DRAWN_LONG_AGO);
    this.fillCell(cell, index);
  }

  private itemsInView(): [first: number, end: number] {
    const { scrollBar, perLine, linePitch } = this;
    const length = this.shownLength;
    if (!scrollBar) return [0, length];
    const view = scrollBar.isVertical ? this.height : this.width;
    const first = Math.max(0, Math.floor(scrollBar.value / linePitch)) * perLine;
    const end = Math.ceil((scrollBar.value + view) / linePitch) * perLine;
    return [first, Math.min(end, length)];
  }

  private placeCells(): void {
    for (const [index, cell] of this.visibleCells) this.placeCell(cell, index);
  }

  private placeCell(cell: Cell, index: number): void {
    const line = Math.floor(index / this.perLine);
    const across = index % this.perLine;
    const [column, row] = this.hScrollBar ? [line, across] : [across, line];
    cell.pos(
      column * (this.cellWidth + this.gapX) + cell.pivotX,
      row * (this.cellHeight + this.gapY) + cell.pivotY,
    );
    this.placeHandler?.(cell, index);
  }

  private makeCell(): Cell {
    const cell = this.addChild(this.newCell!());
    cell.visible = false;
    for (const type of CELL_EVENTS) cell.on(type, this, this.onCellMouse, [cell]);
    return cell;
  }

  /**
   * Takes the size of all cells from the first cell. If this cell has no size yet, because its picture is loading,
   * tries again later.
   */
  private takeCellSize(): void {
    if (this.unusedCells.length === 0) this.unusedCells.push(this.makeCell());
    const [sample] = this.unusedCells;
    if (sample.width > 0 && sample.height > 0) {
      this.cellWidth = sample.width;
      this.cellHeight = sample.height;
      sample.off(Events.RESIZE, this, this.arrange);
    } else {
      sample.on(Events.RESIZE, this, this.arrange);
    }
  }

  private onCellMouse(cell: Cell, event: SpriteEvent): void {
    const index = this.indexOf(cell);
    if (index < 0) return;
    const part = partAt(cell, cell.globalToLocal(event.stageX, event.stageY));
    if (event.type === Events.CLICK && this.selectEnable) this.selectedIndex = index;
    this.mouseHandler?.(event, index, part);
  }
}

function extent(count: number, size: number, space: number): number {
  return count > 0 ? count * (size + space) - space : 0;
}

/** Returns how many cells fit into a length. The last one counts even if a tenth of it does not fit. */
function countFitting(length: number, size: number, space: number): number {
  return size > 0 ? Math.max(1, Math.floor((length + space) / (size + space) + 0.1)) : 1;
}

function isOnButton(part: Sprite, cell: Sprite): boolean {
  for (let node: Sprite | null = part; node && node !== cell; node = node.parent)
    if (node instanceof Button) return true;
  return false;
}

/** Returns the name of the topmost node with a name at a point. Labels are skipped, unless they have `mouseEnabled`. */
function partAt(node: Sprite, point: Point): string {
  for (const child of node.children.toReversed()) {
    if (!child.visible || child.mouseEnabled === false) continue;
    if (child instanceof Label && !child.mouseEnabled) continue;
    const inside = child.parentToLocal(point);
    const part = partAt(child, inside) || (child.hitsSelf(inside.x, inside.y) ? child.name : '');
    if (part) return part;
  }
  return '';
}
