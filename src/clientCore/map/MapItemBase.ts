import type { pair } from '#core/xls/xls';
import { Sprite } from '#engine/Sprite';

/** What a view needs of its record. */
interface MapItemRecord {
  id: number;
  getTime: number;
  mapPosRow: number;
  mapPosCol: number;
  blockPosArr: readonly pair[];
}

/** Something that stands on a home or family map. */
export class MapItemBase extends Sprite {
  /** The bubble over it, which lies in the layer of all items. */
  mcReward?: Sprite;

  constructor(readonly mapItemInfo: MapItemRecord) {
    super();
  }

  get row(): number {
    return this.mapItemInfo.mapPosRow;
  }
  get col(): number {
    return this.mapItemInfo.mapPosCol;
  }
  get getTime(): number {
    return this.mapItemInfo.getTime;
  }
}
