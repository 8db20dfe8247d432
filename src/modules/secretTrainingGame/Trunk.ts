import type { Sprite } from '#engine/Sprite';
import { Tween } from '#engine/Tween';
import { DROP_TIME } from '#rules/miniGame';
import { TreeItem } from './TreeItem';
import { CUT_INDEX, MAX_TREE_NUM, nextBranch, type Side } from './treeRules';

const PITCH = 57;

/** The stack of segments that still stands. */
export class Trunk {
  /** The segments, from the bottom up. */
  private _mcTreeArr: TreeItem[] = [];

  constructor(private readonly container: Sprite) {}

  /** The side of the branch at the cutting level. */
  get branchSide(): Side | '' {
    return this._mcTreeArr[CUT_INDEX].getTreeBranchSide();
  }

  /** Removes all segments, also those that are falling or flying. */
  clear(): void {
    this._mcTreeArr = [];
    for (const segment of [...this.container.children]) segment.dispose();
  }

  grow(restTime: number): void {
    while (this._mcTreeArr.length < MAX_TREE_NUM) this.addOneTree(restTime);
  }

  /** Removes the segment at the cutting level. The segments above stay where they are until `drop`. */
  cut(direction: Side): void {
    const [segment] = this._mcTreeArr.splice(CUT_INDEX, 1);
    segment.name = '';
    segment.cutDirection(direction);
  }

  drop(arrived: () => void): void {
    for (const [index, segment] of this._mcTreeArr.entries()) {
      if (index < CUT_INDEX) continue;
      segment.name = String(index);
      Tween.clearAll(segment);
      Tween.to(
        segment,
        { y: -PITCH * (index + 1) },
        DROP_TIME,
        undefined,
        index === CUT_INDEX ? arrived : undefined,
      );
    }
  }

  private addOneTree(restTime: number): void {
    const stack = this._mcTreeArr;
    const segment = new TreeItem(
      nextBranch(
        stack.map(({ type }) => type),
        restTime,
      ),
    );
    segment.name = String(stack.length);
    segment.y = (stack.at(-1)?.y ?? 0) - PITCH;
    stack.push(this.container.addChild(segment));
  }
}
