/*
 * Draws a decoration on the map with the picture of its item.
 */
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { MapItemBase } from './MapItemBase';

export class DecorationMapItem extends MapItemBase {
  override getImgPath(): string {
    return ItemsInfo.getItemUIUrl(this.mapItemInfo.id);
  }
}
