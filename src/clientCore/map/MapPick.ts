import type * as xls from '#core/xls/xls';
import type { pb } from '#pb';

declare module '#core/xls/xls' {
  interface Tables {
    mapObject: {
      id: number;
      /** The item that it gives. */
      mapObjId: number;
      mapId: number;
      /** Seconds between two gains, and seconds that a whole pick takes. */
      reapTime: xls.pair;
    };
  }
}

/** What can be picked on a world map. */
export class MapPick {
  initMapItems(_entry: pb.sc_enter_map): void {}

  startLoadItems(): void {}

  destroy(): void {}
}
