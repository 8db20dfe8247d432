import { Events } from '#engine/Events';
import type { SpriteEvent } from '#engine/PointerInput';
import type { Sprite } from '#engine/Sprite';
import { VelaArc } from './VelaArc';

/**
 * A carousel whose selected item is in the middle. Items are selected by a click or by the end of a drag. The code
 * that creates the carousel adds `list` to its screen, and sets the scroll-bar skin before the items.
 */
export class VelaArc2<Cell extends Sprite = Sprite> {
  /** Called for every selection, even if the item was already selected. */
  showHandler?: (index: number) => void;
  private readonly _list = new VelaArc<Cell>();
  private _showIndex = -1;

  constructor(
    width: number,
    height: number,
    maxArcs?: number,
    minArcs?: number,
    arcx?: number,
    arcy?: number,
  ) {
    this._list.init(width, height, maxArcs, minArcs, arcx, arcy);
    this._list.settleHandler = (index) => {
      this.showIndex = index;
    };
    this._list.mouseHandler = (event, index) => {
      if (event.type === Events.CLICK) this.showIndex = index;
    };
  }

  get list(): VelaArc<Cell> {
    return this._list;
  }

  set vScrollBarSkin(skin: string) {
    this._list.vScrollBarSkin = skin;
    this._list.setScroll();
  }
  set hScrollBarSkin(skin: string) {
    this._list.hScrollBarSkin = skin;
    this._list.setScroll();
  }
  /**
   * Sets how long the list glides on after a drag: the share of its speed that remains after each sixtieth of a
   * second.
   */
  setRollRation(value: number): void {
    if (this._list.scrollBar) this._list.scrollBar.rollRatio = value;
  }

  get array(): any[] {
    return this._list.array;
  }
  set array(items: any[]) {
    this._list.setArray(items);
  }
  set itemRender(cellClass: new () => Cell) {
    this._list.itemRender = cellClass;
  }
  set renderHandler(handler: (cell: Cell, index: number) => void) {
    this._list.renderHandler = handler;
  }
  /** Replaces the handler that selects an item by a click. */
  set mouseHanlder(handler: (event: SpriteEvent, index: number, part: string) => void) {
    this._list.mouseHandler = handler;
  }

  get showIndex(): number {
    return this._showIndex;
  }
  /** Selects an item. If there is none with this index, nothing happens. */
  set showIndex(index: number) {
    if (!(index >= 0 && index < this.array.length)) return;
    this._showIndex = index;
    this.go(index);
  }

  /** Moves an item to the middle and calls `showHandler`. */
  go(index: number): void {
    if (this._list.cells.length === 0) return;
    this._list.go(index);
    this.showHandler?.(index);
  }

  dispose(): void {
    this._list.dispose();
    this.showHandler = undefined;
  }
}
