import { colorMatrix, type Filter, scaleColors } from '#engine/filters';
import { Rect } from '#engine/Rect';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';

const GRAY = [0.3, 0.6, 0, 0, 0];

/** Takes 50 off each colour, then fades what is left. */
const makeDarkFilters = (): Filter[] => [scaleColors(1, -50), scaleColors(0.702755905511811, 18.875)];

export class DisplayUtil {
  /** What darkened nodes share: `node.filters = DisplayUtil.darkFilter`, and an empty list to end it. */
  static readonly darkFilter: readonly Filter[] = makeDarkFilters();

  /** A black sheet that nothing below can be tapped through. One as large as the stage stays so. */
  static createMask(width = stage.width, height = stage.height, alpha = 0.5): Sprite {
    const sheet = new Rect();
    sheet.fillColor = '#000000';
    sheet.size(width, height);
    sheet.alpha = alpha;
    sheet.mouseEnabled = true;
    const isWhole = width === stage.width && height === stage.height;
    return isWhole ? DisplayUtil.coverStage(sheet) : sheet;
  }

  /** Keeps a node over the whole stage, wherever the screen rests in which it lies. */
  static coverStage<Node extends Sprite>(node: Node): Node {
    node.fitStage = () => {
      let [x, y] = [0, 0];
      for (let each = node.parent; each && !each.isStage; each = each.parent) {
        x += each.pivotX - each.x;
        y += each.pivotY - each.y;
      }
      // In one step: what leaps takes no tap until the player has seen that.
      node.size(stage.width, stage.height).pos(x, y);
    };
    return node;
  }

  /** Puts a node there as near as its corners come to whole pixels: on half ones all that it holds would blur. */
  static placeSharply(node: Sprite, x: number, y: number): void {
    const { pivotX, pivotY } = node;
    node.pos(Math.round(x - pivotX) + pivotX, Math.round(y - pivotY) + pivotY);
  }

  static setGray(node: Sprite): void {
    node.filters = [colorMatrix([...GRAY, ...GRAY, ...GRAY, 0, 0, 0, 1, 0])];
  }

  static setDark(node: Sprite): void {
    node.filters = makeDarkFilters();
  }
}
