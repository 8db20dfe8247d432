import { Events } from '#engine/Events';
import { List } from '#engine/List';
import type { Sprite } from '#engine/Sprite';

/**
 * A list with a single line that looks curved: the item in the middle of the view has its full size and is shifted to
 * the side, and items further out are smaller. After a drag, the nearest item moves to the middle.
 */
export class VelaArc<Cell extends Sprite = Sprite> extends List<Cell> {
  /**
   * Called after a drag with the index of the item nearest to the middle. By default, that item moves to the middle.
   */
  settleHandler: (index: number) => void = this.go;
  private maxArcs = 1;
  private minArcs = 1;
  private arcx = 0;
  private arcy = 0;

  /**
   * Sets the size of the view and the shape of the curve. `maxArcs` is the scale of an item in the middle of the view,
   * `minArcs` the scale at its ends. The item in the middle is shifted to the side: by `arcx` pixels in a vertical
   * list, by `arcy` in a horizontal one.
   */
  init(width: number, height: number, maxArcs = 1, minArcs = 1, arcx = 0, arcy = 0): void {
    this.size(width, height);
    this.maxArcs = maxArcs;
    this.minArcs = minArcs;
    this.arcx = arcx;
    this.arcy = arcy;
    this.placeHandler = this.placeOnCurve;
  }

  /**
   * Limits the list to a single line, and moves the nearest item to the middle after a drag. Call this after the list
   * has got its scroll bar.
   */
  setScroll(): void {
    if (this.vScrollBar) this.repeatX = 1;
    else this.repeatY = 1;
    this.scrollBar!.rollRatio = 0.8;
    this.scrollBar!.on(Events.END, this, this.endScroll);
  }

  /**
   * Sets the items. The list can then scroll beyond both ends, so that the first and the last item can reach the
   * middle.
   */
  setArray(items: any[]): void {
    this.array = items;
    const [cell] = this.cells;
    if (cell) this.endSpace = Math.floor(this.middle - (this.vScrollBar ? cell.height : cell.width) / 2);
  }

  /** Scrolls smoothly until the item is in the middle. */
  go(index: number): void {
    this.scrollBar!.tweenTo(this.placeOf(index) - this.endSpace);
  }

  override set cellMaker(make: () => Cell) {
    super.cellMaker = () => {
      const cell = make();
      cell.anchorX = 0.5;
      cell.anchorY = 0.5;
      return cell;
    };
  }

  /** Half the length of the view, in the direction in which the list scrolls. */
  private get middle(): number {
    return (this.vScrollBar ? this.height : this.width) / 2;
  }

  /** Distance between the centres of a cell and of the view. */
  private distanceOf(cell: Cell): number {
    return Math.abs((this.vScrollBar ? cell.y : cell.x) - this.scrollBar!.value - this.middle);
  }

  private placeOnCurve(cell: Cell): void {
    const nearness = 1 - this.distanceOf(cell) / this.middle;
    cell.scale(this.minArcs + (this.maxArcs - this.minArcs) * nearness);
    if (this.vScrollBar) cell.x += nearness * this.arcx;
    else cell.y += nearness * this.arcy;
  }

  private endScroll(): void {
    const { cells } = this;
    if (cells.length === 0) return;
    const nearest = cells.reduce((best, cell) =>
      this.distanceOf(cell) < this.distanceOf(best) ? cell : best,
    );
    this.settleHandler(this.indexOf(nearest));
  }
}
