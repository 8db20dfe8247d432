import { Events } from '#engine/Events';
import type { SpriteEvent } from '#engine/PointerInput';
import type { Sprite } from '#engine/Sprite';
import { VelaArc } from './VelaArc';

/**
 * A carousel with a selected item, which stands in the middle. A click selects, and so does the end of a drag. The
 * list belongs on the screen of whoever made the carousel; its scroll-bar skin comes before its items.
 */
export class VelaArc2<Cell extends Sprite = Sprite> {
  /** Told of every selection, also when the item was selected already. */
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
  /** What is left of the speed of a glide after each sixtieth of a second. */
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
  /** Takes the place of the selection by click. */
  set mouseHanlder(handler: (event: SpriteEvent, index: number, part: string) => void) {
    this._list.mouseHandler = handler;
  }

  get showIndex(): number {
    return this._showIndex;
  }
  /** An index that no item has is ignored. */
  set showIndex(index: number) {
    if (!(index >= 0 && index < this.array.length)) return;
    this._showIndex = index;
    this.go(index);
  }

  /** Brings an item to the middle and tells of it. */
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
