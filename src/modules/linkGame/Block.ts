import { viewOf } from '#core/view/viewOf';
import { Tween } from '#engine/Tween';
import { BlockUI, CELL } from '#ui/linkGame/BlockUI';
import { BLOCK_DROP_TIME, flowerSkin } from './linkRules';

/** A flower on the board. */
export class Block extends viewOf(BlockUI) {
  row = 0;
  col = 0;

  constructor(
    readonly id: number,
    private readonly side: number,
  ) {
    super();
    this.size(side, side);
    this.imgIcon.skin = flowerSkin(id);
    this.imgIcon.scale(side / CELL);
  }

  set iconDisplay(shown: boolean) {
    this.imgIcon.visible = shown;
  }

  /** Places a new flower above the board, on top of the `index` other new flowers of its column. */
  bornToCol(col: number, index: number): void {
    this.pos(col * this.side, -this.side * (index + 1));
  }

  moveToPos(row: number, col: number, needAni: boolean): void {
    Object.assign(this, { row, col, name: `${row}_${col}` });
    const place = { x: col * this.side, y: row * this.side };
    Tween.clearAll(this);
    if (needAni) Tween.to<Block>(this, place, BLOCK_DROP_TIME);
    else this.pos(place.x, place.y);
  }
}
