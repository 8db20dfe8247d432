import { colorMatrix, type Filter, scaleColors } from '#engine/filters';
import { Rect } from '#engine/Rect';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';

const GRAY = [0.3, 0.6, 0, 0, 0];

/** Subtracts 50 from each colour value, and then reduces the contrast. */
const makeDarkFilters = (): Filter[] => [scaleColors(1, -50), scaleColors(0.702755905511811, 18.875)];

export class DisplayUtil {
  /** Shared filters that darken a node: `node.filters = DisplayUtil.darkFilter`. An empty list removes them. */
  static readonly darkFilter: readonly Filter[] = makeDarkFilters();

  /**
   * Creates a black sheet that blocks taps on everything below it. A sheet as large as the stage keeps covering the
   * stage when the stage changes its size.
   */
  static createMask(width = stage.width, height = stage.height, alpha = 0.5): Sprite {
    const sheet = new Rect();
    sheet.fillColor = '#000000';
    sheet.size(width, height);
    sheet.alpha = alpha;
    sheet.mouseEnabled = true;
    const isWhole = width === stage.width && height === stage.height;
    return isWhole ? DisplayUtil.coverStage(sheet) : sheet;
  }

  /** Makes a node always cover the whole stage, no matter where its parent nodes are. */
  static coverStage<Node extends Sprite>(node: Node): Node {
    node.fitStage = () => {
      let [x, y] = [0, 0];
      for (let each = node.parent; each && !each.isStage; each = each.parent) {
        x += each.pivotX - each.x;
        y += each.pivotY - each.y;
      }
      // Sets the position only once, so that the node does not jump. After a jump, it would ignore taps until the
      // player has had time to see it.
      node.size(stage.width, stage.height).pos(x, y);
    };
    return node;
  }

  /**
   * Places a node as near to a point as possible so that its corners are on whole pixels. Otherwise its content would
   * blur.
   */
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
