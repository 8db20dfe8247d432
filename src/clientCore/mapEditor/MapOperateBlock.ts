import { MapGridBlock } from '#clientCore/map/MapGridBlock';
import { cellCentre, type Offset } from '#rules/hexGrid';

/** A coloured cell of the selected item's footprint. Its position is relative to the middle of the first cell. */
export class MapOperateBlock extends MapGridBlock {
  constructor({ v1, v2 }: Offset, putType: number) {
    super();
    this.setInfo(v1, v2, putType);
    const origin = cellCentre(0, 0);
    this.pos(this.x - origin.x, this.y - origin.y);
    this.alpha = 0.7;
  }
}
