import { List } from '#engine/List';
import type { Sprite } from '#engine/Sprite';
import { Tween } from '#engine/Tween';

const SHRINK_TIME = 200;
/** Milliseconds in which the cells below a removed item move up by one pixel. */
const TIME_PER_PIXEL = 1000 / 60 / 5;

/**
 * A list that animates the removal of an item: its cell shrinks, and the cells below it move up. Not in use yet.
 */
export class VelaList<Cell extends Sprite = Sprite> extends List<Cell> {
  private removedCell: Cell | null = null;

  override get array(): any[] {
    return super.array;
  }
  /** Setting new items stops an animation that is still running. */
  override set array(items: any[] | null | undefined) {
    this.stopRemoval();
    super.array = items;
  }

  deleteItem(index: number, complete?: () => void): void {
    this.stopRemoval();
    const cell = this.getCell(index);
    if (!cell) return;
    this.removedCell = cell;
    const moveUp = () => {
      const pitch = cell.height + this.spaceY;
      for (const each of this.cells) {
        if (this.indexOf(each) > index) Tween.to<Sprite>(each, { y: each.y - pitch }, pitch * TIME_PER_PIXEL);
      }
      Tween.to<Sprite>(cell, { alpha: 0 }, pitch * TIME_PER_PIXEL, undefined, () => {
        this.array.splice(index, 1);
        this.array = this.array;
        complete?.();
      });
    };
    Tween.to<Sprite>(cell, { scaleX: 0.5, scaleY: 0.5, alpha: 0.2 }, SHRINK_TIME, undefined, moveUp);
  }

  private stopRemoval(): void {
    if (!this.removedCell) return;
    for (const cell of this.cells) Tween.clearAll(cell);
    this.removedCell.scale(1);
    this.removedCell.alpha = 1;
    this.removedCell = null;
  }
}
