/*
 * Builds the sprite for one item to pick: a looping glow with the item's icon on top, both centred
 * in a square of `SIZE`.
 */
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import * as xls from '#core/xls/xls';
import { Image } from '#engine/Image';
import { Sprite } from '#engine/Sprite';
import type { pb } from '#pb';
import { PICK_ITEM_SIZE as SIZE } from '#rules/mapPick';
import { MapPickAnimate } from './MapPickAnimate';

/** An item that players can pick on a world map. */
export class MapPickItem extends Sprite {
  constructor(public info: pb.PickItem) {
    super();
    this.size(SIZE, SIZE);
    this.pos(info.pos!.x, info.pos!.y);
    this.addChild(MapPickAnimate.createAnimate().pos(SIZE / 2, SIZE / 2));
    const { mapObjId } = xls.get('mapObject').get(info.posId)!;
    const icon = this.addChild(new Image(ItemsInfo.getItemIconUrl(mapObjId)));
    // With its anchor in the middle, the icon stays centred whatever the size of its picture.
    icon.anchorX = 0.5;
    icon.anchorY = 0.5;
    icon.scale(0.6).pos(SIZE / 2, SIZE / 2);
  }

  /**
   * Swaps only the record. The position and the icon stay as the constructor set them.
   */
  refreshData(info: pb.PickItem): void {
    this.info = info;
  }

  destroy(): void {
    this.dispose();
  }
}
