/*
 * Draws the selected item from its record: the picture, and one coloured cell for each offset of
 * its footprint. `show` rebuilds the cells on every call, and the owner reads `blockArr`,
 * `blockPosArr` and `putType` afterwards to colour them.
 */
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import type { MapItemInfo } from '#clientCore/map/MapItemInfo';
import * as pathConfig from '#core/res/pathConfig';
import { Image } from '#engine/Image';
import { Sprite } from '#engine/Sprite';
import type { Offset } from '#rules/hexGrid';
import { ITEM_KIND } from '#rules/map';
import { MapOperateBlock } from './MapOperateBlock';

/** Picture of the selected item. The coloured cells of its footprint are drawn over it. */
export class MapOperateUI extends Sprite {
  readonly img = this.addChild(new Image());
  readonly gridCon = this.addChild(new Sprite());
  /** The coloured cells, in the order of `blockPosArr`. */
  blockArr: MapOperateBlock[] = [];
  blockPosArr: readonly Offset[] = [];
  putType = 0;

  constructor() {
    super();
    this.img.mouseEnabled = true;
    // The cells lie over the picture, so they take no input and leave presses to it.
    this.gridCon.mouseEnabled = false;
  }

  show(info: MapItemInfo, isReverse: boolean): void {
    const { offsetPos, blockPosArr } = info.shapeOf(isReverse);
    this.img.skin = pictureOf(info);
    // A negative scale mirrors the picture, which is why the offset and footprint also depend on
    // the direction.
    this.img.scaleX = isReverse ? -1 : 1;
    this.img.pos(offsetPos.x, offsetPos.y);
    // Must precede `showBlocks`, which passes it to each new cell.
    this.putType = info.putType;
    this.showBlocks(blockPosArr);
  }

  private showBlocks(footprint: readonly Offset[]): void {
    for (const block of this.blockArr) block.dispose();
    this.blockPosArr = footprint;
    this.blockArr = footprint.map((at) => this.gridCon.addChild(new MapOperateBlock(at, this.putType)));
  }
}

function pictureOf({ id, type, level, flowerCurStage, isDecoration }: MapItemInfo): string {
  if (isDecoration) return ItemsInfo.getItemUIUrl(id);
  if (type === ITEM_KIND.FLOWER) return pathConfig.getSeedPath(id, flowerCurStage);
  // A level of 0 uses the picture of level 1.
  return pathConfig.getBuildingPath(id, level || 1);
}
