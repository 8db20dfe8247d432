/*
 * Measures a target once, in stage coordinates, when the object is created. A target that moves or
 * is resized therefore needs a new object, and `equals` tells whether the hole has really changed.
 */
import { Point } from '#engine/Point';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';
import type { Area } from './placeTalk';

const MARGIN = 50;

/** The hole in the guide's dark cover: the area of the target, or nearly the whole stage if there is no target. */
export class GuideHoleInfo {
  readonly pos: Point;
  readonly width: number;
  readonly height: number;

  constructor(target?: Sprite) {
    const from = target?.localToGlobal(0, 0) ?? new Point(MARGIN, MARGIN);
    const to =
      target?.localToGlobal(target.width, target.height) ??
      new Point(stage.width - MARGIN, stage.height - MARGIN);
    // A mirrored target swaps its corners, so the smaller coordinate is the origin: x values of
    // 200 and 120 give a position of 120 and a width of 80.
    this.pos = new Point(Math.floor(Math.min(from.x, to.x)), Math.floor(Math.min(from.y, to.y)));
    this.width = Math.round(Math.abs(to.x - from.x));
    this.height = Math.round(Math.abs(to.y - from.y));
  }

  get centre(): Point {
    return new Point(this.pos.x + this.width / 2, this.pos.y + this.height / 2);
  }

  get area(): Area {
    const { pos, width, height } = this;
    return { x: pos.x, y: pos.y, width, height };
  }

  /**
   * The right and bottom edges lie outside: from x 100 with width 50, 149 is inside and 150 is
   * not.
   */
  contains({ x, y }: Point): boolean {
    const { pos, width, height } = this;
    return x >= pos.x && y >= pos.y && x < pos.x + width && y < pos.y + height;
  }

  equals({ pos, width, height }: GuideHoleInfo): boolean {
    return pos.x === this.pos.x && pos.y === this.pos.y && width === this.width && height === this.height;
  }
}
