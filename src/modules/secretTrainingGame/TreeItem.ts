import { viewOf } from '#core/view/viewOf';
import { timer } from '#engine/timer';
import { mcTreeItemUI } from '#ui/secretTrainingGame/mcTreeItemUI';
import { BRANCH, type Branch, type Side } from './treeRules';

/** The horizontal speed of a segment that was cut, in pixels per sixtieth of a second. */
const MOVE_SPEED = 20;
const GRAVITY = 1;
const SPIN = 3;
/** A segment slides until it is this far from the trunk's axis, and falls from there. */
const CLEAR_OF_TRUNK = 100;
/** At this y a segment is below the stage, even with a branch and turned. */
const OUT_OF_SIGHT = 320;

/** A segment of the trunk. */
export class TreeItem extends viewOf(mcTreeItemUI) {
  private _speedX = 0;
  private _speedY = 0;

  constructor(readonly type: Branch) {
    super();
    this.mcLeft.visible = type === BRANCH.LEFT;
    this.mcRight.visible = type === BRANCH.RIGHT;
  }

  getTreeBranchSide(): Side | '' {
    return this.mcLeft.visible ? 'left' : this.mcRight.visible ? 'right' : '';
  }

  /** Makes the segment fly off to that side. It is disposed of below the stage. */
  cutDirection(direction: Side): void {
    this._speedX = direction === 'left' ? -MOVE_SPEED : MOVE_SPEED;
    timer.frameLoop(1, this, this.move);
  }

  private move(): void {
    if (Math.abs(this.x) > CLEAR_OF_TRUNK) {
      this._speedY += GRAVITY;
      this.rotation += Math.sign(this._speedX) * SPIN;
    }
    this.pos(this.x + this._speedX, this.y + this._speedY);
    if (this.y > OUT_OF_SIGHT) this.dispose();
  }
}
