import { colorMatrix, type Filter, scaleColors } from '#engine/filters';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';

const GRAY = [0.3, 0.6, 0, 0, 0];

/** Takes 50 off each colour, then fades what is left. */
const makeDarkFilters = (): Filter[] => [scaleColors(1, -50), scaleColors(0.702755905511811, 18.875)];

export class DisplayUtil {
  /** What darkened nodes share: `node.filters = DisplayUtil.darkFilter`, and an empty list to end it. */
  static readonly darkFilter: readonly Filter[] = makeDarkFilters();

  /** A black sheet that nothing below can be tapped through. */
  static createMask(width = stage.width, height = stage.height, alpha = 0.5): Sprite {
    const sheet = new Sprite();
    sheet.size(width, height);
    sheet.graphics.rect(0, 0, width, height).fill(0x000000);
    sheet.alpha = alpha;
    sheet.mouseEnabled = true;
    return sheet;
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
