import { Point } from '#engine/Point';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';

const MARGIN = 50;

/** What the new-player guide leaves open in its cover: a thing, or nearly the whole stage. */
export class GuideHoleInfo {
  readonly pos: Point;
  readonly width: number;
  readonly height: number;

  constructor(target?: Sprite) {
    if (!target) {
      this.pos = new Point(MARGIN, MARGIN);
      this.width = stage.width - 2 * MARGIN;
      this.height = stage.height - 2 * MARGIN;
      return;
    }
    const corner = target.localToGlobal(0, 0);
    this.pos = new Point(Math.floor(corner.x), Math.floor(corner.y));
    this.width = Math.floor(target.width * Math.abs(target.scaleX));
    this.height = Math.floor(target.height * Math.abs(target.scaleY));
  }
}
