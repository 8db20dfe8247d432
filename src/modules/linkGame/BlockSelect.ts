import { viewOf } from '#core/view/viewOf';
import { Ease, Tween } from '#engine/Tween';
import { BlockSelectUI } from '#ui/linkGame/BlockSelectUI';
import { CELL } from '#ui/linkGame/BlockUI';
import { flowerSkin } from './linkRules';

const SWELL_TIME = 150;
const WAITING = 0.8;

/**
 * A copy of a flower above the dimmed board, for each flower that may join the chain. It is small, and grows when the
 * flower joins.
 */
export class BlockSelect extends viewOf(BlockSelectUI) {
  constructor(
    id: number,
    private readonly side: number,
  ) {
    super();
    this.size(side, side);
    this.imgIcon.skin = flowerSkin(id);
    this.imgIcon.scale(side / CELL);
    this.joined = false;
  }

  set joined(joined: boolean) {
    const scale = (this.side / CELL) * (joined ? 1 : WAITING);
    this.imgFrame.alpha = joined ? 1 : 0.25;
    Tween.clearAll(this.imgIcon);
    Tween.to(this.imgIcon, { scaleX: scale, scaleY: scale }, SWELL_TIME, joined ? Ease.backOut : undefined);
  }

  setPos(row: number, col: number): void {
    this.pos(col * this.side, row * this.side);
  }
}
