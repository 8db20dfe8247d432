import { Events } from '#engine/Events';
import { List } from '#engine/List';
import type { Sprite } from '#engine/Sprite';

/**
 * A list of one line that curves: the item in the middle of the view has its full size, those further out shrink
 * and swing to the side. After a drag it glides on to the item nearest to the middle.
 */
export class VelaArc<Cell extends Sprite = Sprite> extends List<Cell> {
  /** Told which item is nearest to the middle once a drag has come to rest. */
  settleHandler: (index: number) => void = this.go;
  private maxArcs = 1;
  private minArcs = 1;
  private arcx = 0;
  private arcy = 0;

  /**
   * `maxArcs` is the scale in the middle and `minArcs` that half a view away from it. By `arcx` and `arcy` the item
   * in the middle stands aside from its place.
   */
  init(width: number, height: number, maxArcs = 1, minArcs = 1, arcx = 0, arcy = 0): void {
    this.size(width, height);
    this.maxArcs = maxArcs;
    this.minArcs = minArcs;
    this.arcx = arcx;
    this.arcy = arcy;
    this.placeHandler = this.bend;
  }

  /** To be called once the list has its scroll bar. */
  setScroll(): void {
    if (this.vScrollBar) this.repeatX = 1;
    else this.repeatY = 1;
    this.scrollBar!.rollRatio = 0.8;
    this.scrollBar!.on(Events.END, this, this.endScroll);
  }

  /** The range grows at both ends, so that the first and the last item reach the middle too. */
  setArray(items: any[]): void {
    this.array = items;
    const [cell] = this.cells;
    if (cell) this.endSpace = Math.floor(this.middle - (this.vScrollBar ? cell.height : cell.width) / 2);
  }

  /** Glides until the item stands in the middle. */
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

  /** Half the length of the view. */
  private get middle(): number {
    return (this.vScrollBar ? this.height : this.width) / 2;
  }

  /** How far a cell's middle lies from that of the view. */
  private distanceOf(cell: Cell): number {
    return Math.abs((this.vScrollBar ? cell.y : cell.x) - this.scrollBar!.value - this.middle);
  }

  private bend(cell: Cell): void {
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
